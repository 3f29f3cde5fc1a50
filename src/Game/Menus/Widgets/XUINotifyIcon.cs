/// <summary>The small disc that marks something new, with a digit or an exclamation mark.</summary>
public sealed class XUINotifyIcon : XUIWidget
{
    const float FadeSeconds = 0.4f;
    const float LingerSeconds = 1;
    const float BarelyVisible = 0.1f;

    public UIElement? uiElementContent; // the disc with its text
    public UIImage? uiImageMain;
    public UITextBlock? uiTextBlockMain;

    /// <summary>Shows while what the badge follows is scrolled out to that side.</summary>
    [MayBeEmpty]
    public UIImage? uiImageLeft,
        uiImageRight;

    /// <summary>
    /// Below 1 means hidden. Starting at -1 rather than 0 lets the first Show through, whatever its
    /// count.
    /// </summary>
    int shownCount = -1;
    Badge shownBadge = Badge.Unknown;
    UIScrollViewer? uiScrollViewer;
    UIElement? uiElementToTrack;
    bool useParentMargin;
    /// <summary>
    /// The fade drives this one and the owner sets the multiplier; the parts get the product, so
    /// neither overwrites the other.
    /// </summary>
    float alpha = 1;
    float alphaMultiplier = 1;

    public enum Badge
    {
        Green,
        Red,
        Unknown,
    }

    public UIElement? GetUIElement() => GetUI();

    public void Show(bool hasPending, Badge badge) => Show(hasPending ? 1 : 0, badge, showActualCount: false);

    public void Show(int count, Badge badge, bool showActualCount)
    {
        // Lets callers repeat the same state in each frame without restarting a fade.
        if (count == shownCount && badge == shownBadge)
            return;
        shownBadge = badge;
        if (count < 1)
        {
            Hide(immediate: false);
            return;
        }
        uiImageMain?.AtlasSprite = badge == Badge.Green ? "HUD_Notify_Green" : "HUD_Notify";
        // A count of 9 shows as "9", and 10 shows as "!".
        uiTextBlockMain?.Text = showActualCount && count <= 9 ? $"{count}" : "!";
        uiElementContent?.SceneObject.Active = true;
        // Fades in only when coming from hidden, so going from 2 to 3 just changes the text. It
        // must read the old count before the next step overwrites it.
        if (shownCount < 1)
            Fade(from: 0, to: 1);
        shownCount = count;
    }

    /// <param name="immediate">If false, it lingers, and fades. A fade that has begun runs to its end.</param>
    public void Hide(bool immediate)
    {
        var showing = shownCount >= 1;
        // The count drops to 0 as soon as a fade-out starts, so a hidden badge with a running
        // tween is still fading and is left to finish.
        if (!showing && Tween.IsAnyRunning(SceneObject))
            return;
        shownCount = 0;
        // A badge that can hardly be seen, say with alpha 1 and multiplier 0.05, goes at once
        // instead of lingering.
        if (showing && !immediate && alpha * alphaMultiplier >= BarelyVisible)
        {
            Fade(from: 1, to: 0).Delay(LingerSeconds).OnComplete(Vanish);
            return;
        }
        Tween.CancelAll(SceneObject);
        Vanish();
    }

    public void SetAlpha(float value)
    {
        alpha = value;
        foreach (var part in (ReadOnlySpan<UIElement?>)[uiImageMain, uiTextBlockMain, uiImageLeft, uiImageRight])
            part.SetAlpha(alpha * alphaMultiplier);
    }

    public void SetAlphaMultiplier(float newValue)
    {
        alphaMultiplier = newValue;
        SetAlpha(alpha);
    }

    /// <summary>Makes the badge count the cards of two kinds that are new or can be upgraded.</summary>
    public void TrackCards(
        string missionType,
        string? cardTypeA,
        string? gearSlotA,
        string? cardTypeB,
        string? gearSlotB
    ) => CardUIStateManager.Instance.AddTrackedNotify(this, missionType, cardTypeA, gearSlotA, cardTypeB, gearSlotB);

    public void RemoveCardTracking()
    {
        if (!CardUIStateManager.ValidInstance())
            return;
        CardUIStateManager.Instance.RemoveTrackedNotify(this);
        Hide(immediate: true);
    }

    /// <summary>Follows an element in a horizontal list, and waits at the edge while that is out of sight.</summary>
    public void Track(UIScrollViewer? viewer, UIElement? element) =>
        (uiScrollViewer, uiElementToTrack) = (viewer, element);

    public void SetUseParentMargin(bool use) => useParentMargin = use;

    protected override void OnWake()
    {
        base.OnWake();
        // Show may have run before the object woke, so the state comes from the count.
        uiElementContent?.SceneObject.Active = shownCount >= 1;
        ShowEdges(left: false, right: false);
    }

    protected override void OnFrame()
    {
        if (!uiScrollViewer.Alive() || !uiElementToTrack.Alive() || uiElementContent == null)
            return;
        var width = uiElementContent.FinalRect.Width;
        var margin = useParentMargin ? (uiElementToTrack.Parent?.Margin.left ?? 0) * UIManager.DefinitionScalar : 0;
        // Works in scaled units, so the margin is multiplied by the scalar and the final offset
        // divided by it. Take a badge 40 wide, a viewer 300 wide and an element ending at 500,
        // without margin. Scrolled to 600, x is -140 and the badge waits at the left; at 100, x is
        // 360, past the rightmost 260, and it waits at the right; at 300 it sits at 160.
        var x = uiElementToTrack.FinalRect.XMax + margin - width - uiScrollViewer.ScrollPosition.X;
        var rightmost = uiScrollViewer.FinalRect.Width - width;
        // In a viewer narrower than the badge, rightmost is negative and x could meet both tests;
        // the check for x >= 0 lets the left side win.
        ShowEdges(left: x < 0, right: x >= 0 && x > rightmost);
        var place =
            x < 0 ? HalfWidthOf(uiImageLeft)
            : x > rightmost ? rightmost - HalfWidthOf(uiImageRight)
            : x;
        uiElementContent.OffsetX = place / UIManager.DefinitionScalar;

        static float HalfWidthOf(UIElement? marker) => marker?.FinalRect.Width / 2 ?? 0;
    }

    protected override void OnDestroyed()
    {
        if (CardUIStateManager.ValidInstance())
            CardUIStateManager.Instance.RemoveTrackedNotify(this);
    }

    Tween Fade(float from, float to)
    {
        // Two tweens would fight over the alpha. The start value is set at once, because Hide
        // delays the tween it gets back and the badge has to be fully visible meanwhile.
        Tween.CancelAll(SceneObject);
        SetAlpha(from);
        return Tween.Value(SceneObject, from, to, FadeSeconds, SetAlpha);
    }

    void Vanish() => uiElementContent?.SceneObject.Active = false;

    void ShowEdges(bool left, bool right)
    {
        uiImageLeft?.SceneObject.Active = left;
        uiImageRight?.SceneObject.Active = right;
    }
}
