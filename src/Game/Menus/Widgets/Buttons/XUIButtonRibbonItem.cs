/// <summary>One button of a ribbon: a picture, and a label that opens when it is chosen.</summary>
public sealed class XUIButtonRibbonItem : XUIWidget
{
    /// <summary>
    /// With this growth, ShowHighlight takes the star width from 1 for a plain button to 1.5 for
    /// the chosen one.
    /// </summary>
    const float Growth = 0.5f;
    const int Rise = 26;
    const int ShadowWidth = 15;
    const int DepthHighlighted = 5;
    const float PressedScale = 0.9f;

    static readonly Colour colourTopImageDefault = MenuMode_Helpers.FromBytes(45, 45, 46);

    public bool bobTemp = true; // a child named "GunBackgroundTEMP" shows behind the chosen button's band
    public UIButton? uiButton;
    public UIGrid? uiGridLayout; // the label is in row 1
    public UIImage? uiImageTop;
    public UIImage? uiImageTopOutline;
    public UIBorder? uiBorderTop;
    public UITextBlock? uiTextBlockBottom;
    public UIBorder? uiBorderBottom;
    public UIBorder? uiBorderShadowLeft;
    public UIBorder? uiBorderShadowRight;
    public UIImage? uiImageSeparator;
    public UIBorder[] uiBorderOutlines = [];

    SceneObject? backgroundAnimation;
    /// <summary>
    /// Handed back to onClickDelegate on a click, so that one delegate can serve several buttons.
    /// </summary>
    int userData;
    Action<int>? onClickDelegate;
    bool isEnabled = true;
    bool isHighlighted;
    /// <summary>
    /// Set when the highlight is switched or forced, and cleared by the last frame of
    /// UpdateAnimation. Between the two, the button is repainted at each step.
    /// </summary>
    bool animating;
    float starWidth = 1;

    public UIButton? GetUIButton() => uiButton;

    public float GetButtonStarWidth() => starWidth;

    public bool IsEnabled() => isEnabled;

    public void SetClickDelegate(int number, Action<int>? onClick) => (userData, onClickDelegate) = (number, onClick);

    /// <summary>
    /// Returns the picture to full size in either case, so that a button disabled while it is held
    /// down does not stay shrunken.
    /// </summary>
    public void EnableButton(bool enableButton = true)
    {
        isEnabled = enableButton;
        ShowPressed(false);
    }

    public void DisableButton() => EnableButton(false);

    /// <summary>
    /// Only notes the direction of the change; UpdateAnimation paints it. Repeating the same state
    /// has no effect, so the ribbon can call this on each frame of a change. With force, a button
    /// is painted even if its state is the same, as a newly added one must be.
    /// </summary>
    public void HighlightButton(bool highlightButton, bool force)
    {
        if (highlightButton != isHighlighted || force)
            (isHighlighted, animating) = (highlightButton, true);
    }

    public void InstallEventHandlers()
    {
        if (uiButton == null)
            return;
        // Handlers are added to those already there, so without this a second installation would
        // make one release click twice.
        uiButton.ResetAllEvents();
        uiButton.onClickEvent += _ => ShowPressed(isEnabled);
        uiButton.onLeaveEvent += _ => ShowPressed(false);
        uiButton.onReleaseEvent += _ => Click();
    }

    public void RemoveEventHandlers() => uiButton?.ResetAllEvents();

    /// <returns>Whether this button is one that changes.</returns>
    public bool UpdateAnimation(float normalisedAnimTime, bool lastFrame)
    {
        if (!animating)
            return false;
        // The last frame still paints and returns true, so that the ribbon also sets the final
        // column width.
        animating = !lastFrame;
        // A button that closes runs the same time backwards. At 0.25 the chosen one is 1.125 stars
        // wide and the former one 1.375, so together they keep to 2.5 and the other columns hold
        // still.
        ShowHighlight(isHighlighted ? normalisedAnimTime : 1 - normalisedAnimTime);
        return true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        backgroundAnimation = Helper.FindInChildren(SceneObject, "GunBackgroundTEMP");
        backgroundAnimation?.Active = false;
    }

    protected override void OnLateFrame()
    {
        if (!bobTemp || backgroundAnimation == null || uiBorderTop == null || GetUI() is not { } element)
            return;
        backgroundAnimation.Active = isHighlighted;
        if (!isHighlighted)
            return;
        var whole = UIUtility.CalculateRenderRect2(element, false);
        var band = UIUtility.CalculateRenderRect2(uiBorderTop, false);
        // Half the difference of the sums of the edges is the distance between the two centres.
        // With a whole from 0 to 100 and a band from 0 to 60, x becomes 20.
        backgroundAnimation.Transform.LocalPosition = new Vector3(
            (whole.XMin + whole.XMax - band.XMin - band.XMax) / 2,
            (whole.YMin + whole.YMax - band.YMin - band.YMax) / 2,
            1
        );
        backgroundAnimation.Transform.LocalScale = new Vector3(band.Width, band.Height, 1);
    }

    void Click()
    {
        if (!isEnabled)
            return;
        XUIAudioHelper.Play(XUIAudioHelper.SFX.Select);
        // The picture is back at full size before the delegate runs, whatever the delegate then
        // does with the menu.
        ShowPressed(false);
        onClickDelegate?.Invoke(userData);
    }

    void ShowPressed(bool pressed)
    {
        uiImageTop?.Scale = new Vector2(pressed ? PressedScale : 1);
        uiImageTopOutline?.Scale = new Vector2(pressed ? PressedScale : 1);
    }

    /// <summary>
    /// Paints the state between plain, at 0, and chosen, at 1. Everything is worked out from the
    /// amount alone, so calls may come in any order.
    /// </summary>
    void ShowHighlight(float amount)
    {
        starWidth = 1 + Growth * amount;
        GetUI()?.ZIndex = Share(DepthHighlighted);
        GetUI().SetMargin(top: Share(-Rise));
        uiBorderShadowLeft.SetMargin(left: Share(-ShadowWidth));
        uiBorderShadowRight.SetMargin(right: Share(-ShadowWidth));
        uiGridLayout.SetRowHeight(1, ElementSetters.Stars(amount));

        var accent = Blend.Linear(colourTopImageDefault, UIPalette.cO, amount);
        uiImageTop.SetColour(accent);
        foreach (var outline in uiBorderOutlines)
            outline.SetColour(accent);
        uiImageTopOutline.SetColour(Blend.Linear(UIPalette.cGyM, UIPalette.cW, amount));
        uiBorderBottom.SetColour(Blend.Linear(UIPalette.cGyVD, UIPalette.cBk, amount));
        uiBorderTop.SetColour(UIPalette.cGyVD with { A = 0.99f * (1 - amount) });
        uiTextBlockBottom.SetAlpha(amount);
        uiImageSeparator.SetAlpha(amount);

        // Depth and margins are whole numbers, and halves go to the even neighbour: at 0.5 the
        // depth is 2, the top margin -13 and the shadow margins -8.
        int Share(int whole) => (int)MathF.Round(whole * amount);
    }
}
