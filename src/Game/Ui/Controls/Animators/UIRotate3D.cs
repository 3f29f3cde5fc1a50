/// <summary>Makes the element beside it sway about its two flat axes.</summary>
public sealed class UIRotate3D : ScriptComponent
{
    public float speedX,
        speedY; // radians a second
    public float ampX = 20,
        ampY = 20; // degrees

    float time;

    protected override void OnFrame()
    {
        time += Time.Delta;
        if (Get<UIElement>() is { } element)
            element.Rotation = new Vector3(
                ampX * MathF.Sin(time * speedX),
                ampY * MathF.Sin(time * speedY),
                element.Rotation.Z
            );
    }
}
