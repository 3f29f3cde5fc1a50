// How far in front the strip lies. A dialog or a transition can lift it above itself for a while.
public sealed partial class MenuOverlay_TopStrip
{
    public UIElement[] zDepthAdjustForwards = []; // lie in front of the strip by the content's depth
    public UIElement[] zDepthAdjustBackwards = []; // and behind it by the same

    readonly Stack<DepthItem> stateStackDepth = [];
    DepthItem? preTransitionDepth;

    /// <param name="layer">The default layer, 0, leaves the strip on its own.</param>
    public static void SetDepths(int depth, int promoteContentDepth, int layer) =>
        GetInstance()?.Apply(new DepthItem(depth, promoteContentDepth, layer));

    public static void PromoteDepth(int newDepth, int promoteContentDepth, bool forTransition, int layer)
    {
        if (GetInstance() is not { } strip)
            return;
        strip.offerUI?.Hide();
        if (!forTransition)
            strip.stateStackDepth.Push(strip.CurrentDepth());
        else if (strip.preTransitionDepth == null)
            strip.preTransitionDepth = strip.CurrentDepth();
        else
            return;
        strip.Apply(new DepthItem(newDepth, promoteContentDepth, layer));
    }

    public static void RevertDepth(bool forTransition)
    {
        if (GetInstance() is not { } strip)
            return;
        if (!forTransition)
        {
            strip.Apply(strip.stateStackDepth.TryPop(out var earlier) ? earlier : DepthItem.Usual);
        }
        else if (strip.preTransitionDepth is { } earlier)
        {
            strip.Apply(earlier);
            strip.preTransitionDepth = null;
        }
        strip.offerUI?.Show();
    }

    DepthItem CurrentDepth()
    {
        var content = zDepthAdjustForwards.FirstOrDefault()?.ZIndex ?? -zDepthAdjustBackwards.FirstOrDefault()?.ZIndex;
        return new DepthItem(GetUIRoot()?.Child?.ZIndex ?? 0, content ?? 0, GetUIRoot()?.Layer ?? 0);
    }

    void Apply(DepthItem depths)
    {
        if (depths.Layer != 0)
            GetUIRoot().MoveToLayer(depths.Layer);
        GetUIRoot()?.Child?.ZIndex = depths.Depth;
        foreach (var element in zDepthAdjustForwards)
            element.ZIndex = depths.ContentDepth;
        foreach (var element in zDepthAdjustBackwards)
            element.ZIndex = -depths.ContentDepth;
    }

    readonly record struct DepthItem(int Depth, int ContentDepth, int Layer)
    {
        public static DepthItem Usual => new(-250, 300, 0);
    }
}
