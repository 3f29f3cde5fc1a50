/// <summary>Shows developers the box that cameras use to decide whether its skin is in view.</summary>
public sealed class SkinRendererBounds : ScriptComponent
{
    static readonly Colour yellow = new(1, 1, 0);

    protected override void OnLateFrame()
    {
        if (DebugLines.Shown && Get<SkinnedRenderer>() is { } skin)
            DebugUlvar.DrawDebugBox(skin.Bounds, yellow);
    }
}
