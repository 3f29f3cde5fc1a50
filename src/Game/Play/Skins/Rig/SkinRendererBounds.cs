/// <summary>Shows developers the box by which cameras know whether they see the skin on the same object.</summary>
public sealed class SkinRendererBounds : ScriptComponent
{
    static readonly Colour yellow = new(1, 1, 0);

    protected override void OnLateFrame()
    {
        if (DebugLines.Shown && Get<SkinnedRenderer>() is { } skin)
            DebugUlvar.DrawDebugBox(skin.Bounds, yellow);
    }
}
