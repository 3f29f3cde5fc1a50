/// <summary>Moves a figure inwards where a narrow picture would cut it off.</summary>
public sealed class StaysInPicture : ScriptComponent
{
    const float HalfAFigure = 0.35f;

    public float view; // metres from the middle to the edge, at the figure's distance, in a square picture

    protected override void OnWake()
    {
        var picture = UIManager.AspectCorrecUIReferenceSize;
        var most = MathF.Max(0, view * picture.Width / picture.Height - HalfAFigure);
        var place = Transform.LocalPosition;
        Transform.LocalPosition = place with { X = Math.Clamp(place.X, -most, most) };
    }
}
