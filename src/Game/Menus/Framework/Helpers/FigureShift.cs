/// <summary>Moves a figure inwards where a narrow picture would cut it off, and outwards with the panels beside it in a wide one.</summary>
public sealed class FigureShift : ScriptComponent
{
    public float view; // metres from the middle to the edge, at the figure's distance, in a square picture
    public float room; // metres that the figure needs to each side
    public bool followsEdge; // as the panels of most screens do

    protected override void OnWake()
    {
        var shape = (float)Screen.Width / Screen.Height;
        var place = Transform.LocalPosition;
        if (followsEdge && shape > ProjectGlobals.uiReferenceShape)
            place.X += MathF.CopySign(view * (shape - ProjectGlobals.uiReferenceShape), place.X);
        var most = MathF.Max(0, view * shape - room);
        Transform.LocalPosition = place with { X = Math.Clamp(place.X, -most, most) };
    }
}
