// How far in front the strip lies. A transition, or anything else, can lift it for a while.
public sealed partial class MenuOverlay_RightStrip
{
    const int RequiredZIndex = 75;

    readonly Stack<int> stateStackZDepth = [];
    int? preTransitionZDepth;

    public static void PromoteDepth(int newDepth, bool forTransition)
    {
        if (Strip is not { } strip || Root?.Child is not { } content)
            return;
        if (!forTransition)
            strip.stateStackZDepth.Push(content.ZIndex);
        else if (strip.preTransitionZDepth == null)
            strip.preTransitionZDepth = content.ZIndex;
        else
            return;
        content.ZIndex = newDepth;
    }

    public static void RevertDepth(bool forTransition)
    {
        if (Strip is not { } strip || Root?.Child is not { } content)
            return;
        if (forTransition)
            (content.ZIndex, strip.preTransitionZDepth) = (strip.preTransitionZDepth ?? content.ZIndex, null);
        else
            content.ZIndex = strip.stateStackZDepth.TryPop(out var earlier) ? earlier : RequiredZIndex;
    }
}
