using static UIElement;

/// <summary>Makes the root beside it lay out everything again each frame. For few and small screens.</summary>
public sealed class iPhoneX : ScriptComponent
{
    UIRoot? root;

    protected override void OnStart() => root = Get<UIRoot>();

    protected override void OnFrame()
    {
        if (!root.Alive())
            return;
        root.InvalidateRecursive(
            InvalidateFlags.Measure | InvalidateFlags.Arrange | InvalidateFlags.Render | InvalidateFlags.Mesh,
            refreshRelationships: true
        );
        root.ForceUpdate();
    }
}
