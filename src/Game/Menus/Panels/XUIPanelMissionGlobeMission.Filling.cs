// How the card grows to fill the screen.
public sealed partial class XUIPanelMissionGlobeMission
{
    const int FillingZIndex = 20;
    const float FillSeconds = 0.5f;

    // The height of the content, in heights of the header.
    const float UsualContent = 4;
    const float ContentOnANarrowScreen = 5.5f;
    const float NarrowAspect = 4 / 3f;
    const float WideAspect = 37 / 16f;

    (float Width, float Height, Vector2 Offset, int ZIndex, RectOffset Margin)? usual;

    /// <summary>
    /// Needs RememberLayout to have run, as OnWake sees to, because the margins shrink from the
    /// remembered ones. Without it the access to usual throws.
    /// </summary>
    public void ScaleToFill(bool immediate, Action? onComplete)
    {
        var card = GetUI();
        var scalar = UIManager.DefinitionScalar;
        var place = UIHelper.GetRegionRect(card);
        var (size, screen) = (card.RenderSize.ToVector() / scalar, card.Root!.RenderSize.ToVector() / scalar);
        var margin = usual!.Value.Margin;
        // The narrower the screen, the taller the content row. At 4:3 the share is 0 and gives
        // 5.5, at 37:16 it is 1 and gives 4; 16:9 has a share of about 0.45 and gives about 4.8.
        var content = Blend.Linear(
            ContentOnANarrowScreen,
            UsualContent,
            (screen.X / screen.Y - NarrowAspect) / (WideAspect - NarrowAspect)
        );
        card.ZIndex = FillingZIndex;
        uiButtonBlocker.SceneObject.Active = true;
        uiParallaxViewport.Width = 2 * screen.Y;
        if (!immediate)
        {
            Tween.Value(SceneObject, 0f, 1, FillSeconds, Lay).Ease(TweenEase.CubicInOut).OnComplete(onComplete);
            return;
        }
        Lay(1);
        onComplete?.Invoke();

        void Lay(float share)
        {
            (card.Width, card.Height) = (Blend.Linear(size.X, screen.X, share), Blend.Linear(size.Y, screen.Y, share));
            // Cancels the distance from the region's corner as the share rises. A card at (300,
            // 150) with a scalar of 1.5 ends at an offset of (-200, -100), and is at half of that
            // when share is 0.5.
            card.Offset = -new Vector2(place.X, place.Y) / scalar * share;
            uiElementPanel.SetMargin(
                Shrunk(margin.left),
                Shrunk(margin.right),
                Shrunk(margin.top),
                Shrunk(margin.bottom)
            );
            SetContentLayout(Blend.Linear(UsualContent, content, share));

            // The cast drops the fraction: a side of 25 at a share of 0.5 becomes 12, and at 1 it
            // is 0.
            int Shrunk(int side) => (int)(side * (1 - share));
        }
    }

    public void RestoreUIToDefault()
    {
        if (usual is not { } layout)
            return;
        var card = GetUI();
        // Must come before the layout is put back, or a growth still under way would call Lay
        // again and overwrite it.
        Tween.CancelAll(SceneObject);
        (card.Width, card.Height, card.Offset, card.ZIndex, uiElementPanel.Margin) = layout;
        uiButtonBlocker.SceneObject.Active = false;
        SetContentLayout(UsualContent);
    }

    /// <summary>
    /// Call this while the card has its usual size. A call during growth would make the enlarged
    /// layout the one that RestoreUIToDefault returns to.
    /// </summary>
    void RememberLayout()
    {
        var card = GetUI();
        usual = (card.Width, card.Height, card.Offset, card.ZIndex, uiElementPanel.Margin);
    }

    void SetContentLayout(float content) => uiGridMainLayout.SetRowHeight(1, ElementSetters.Stars(content));
}
