/// <summary>A tile of the main menu that leads to one way to play: a picture, a few lines, and the energy that it takes.</summary>
public sealed partial class XUIPanelTypeE : XUIWidget
{
    const float CrossFadeSeconds = 2.5f;

    // The pictures' material reads red as saturation.
    static readonly Colour colourImageGreyed = new(0, 1, 1);

    public XUIButtonHelper? button;
    public UITextBlock? uiTextBlockTitle;
    public UIImage? uiImageMain;
    public UIImage? uiImageMainPrevious; // lies over it while it fades away
    public UIImage? uiImageMainOverlay;
    public UITextBlock? uiTextBlockProgress;
    public UITextBlock? uiTextBlockInfo;
    public UIElement? uiElementZone;
    public UITextBlock? uiTextBlockZone;
    public UIImage? uiImageFooterEnergy;
    public UITextBlock? uiTextBlockFooterEnergyValue;
    public UITextBlock? uiTextBlockFooterEnergyTotal;
    public UITextBlock? uiTextBlockFooter;
    public XUINotifyIcon? notificationWidget;

    readonly XUIImageLoader imageLoaderOverlay = new();
    /// <summary>
    /// Holds the current picture, or the one being loaded, while previousImageLoader keeps the
    /// material of the picture that fades out. LoadDynamicImage swaps the two, so neither can be
    /// readonly.
    /// </summary>
    XUIImageLoader imageLoader = new();
    XUIImageLoader previousImageLoader = new();
    /// <summary>
    /// Set when loading begins, not when it ends, so it may name a picture that can't be seen yet.
    /// </summary>
    string imagePath = "";
    Tween? crossFade;
    string energyCommodity = "";
    /// <summary>
    /// The number last written to the text. PopulateEnergy sets it to -1 so that ShowEnergy takes
    /// the amount for a new one and writes it.
    /// </summary>
    long shownEnergy;

    public void SetTitle(string text) => uiTextBlockTitle?.Text = text;

    public void ShowInfo(string text) => uiTextBlockInfo?.Text = text;

    /// <summary>
    /// Null and empty text both take the footer away.
    /// </summary>
    public void SetFooter(string? text)
    {
        uiTextBlockFooter?.Text = text ?? "";
        uiTextBlockFooter.SetPresent(!string.IsNullOrEmpty(text));
    }

    public void ShowProgressText(string text, bool showAsGreyed)
    {
        uiTextBlockProgress?.Text = text;
        uiTextBlockProgress.SetColour(showAsGreyed ? UIPalette.cGyM : UIPalette.cGyL);
        uiTextBlockProgress.SetShown(true);
    }

    public void HideProgressText() => uiTextBlockProgress.SetShown(false);

    public void ShowZone(int regionIndex)
    {
        // The index counts from 0 but players count from 1, so index 0 reads as zone 1.
        uiTextBlockZone?.Text = TextManager
            .Msg("TX_MISSION_Region_ShortSingle")
            .Replace("<MIN>", MenuMode_Helpers.FormatNumber(regionIndex + 1));
        uiElementZone.SetPresent(true);
    }

    public void HideZone() => uiElementZone.SetPresent(false);

    /// <param name="location">The path of a material, without its extension.</param>
    public void ShowOverlayImage(string? location)
    {
        // Clears the last overlay first, so a call without a location simply leaves the tile
        // without one.
        HideOverlayImage();
        imageLoaderOverlay.Bind(uiImageMainOverlay, handleImageVisibility: true);
        if (!string.IsNullOrEmpty(location))
            imageLoaderOverlay.LoadFromPath(location, onLoaded: null, addMatExtension: true);
    }

    public void HideOverlayImage()
    {
        imageLoaderOverlay.CleanUp();
        uiImageMainOverlay.SetShown(false);
    }

    public void ShowNotifyWidget(int count, XUINotifyIcon.Badge badge, bool showActualCount) =>
        notificationWidget?.Show(count, badge, showActualCount);

    public void HideNotifyWidget() => notificationWidget?.Hide(immediate: false);

    /// <summary>The amount keeps counting up as the energy comes back.</summary>
    public void PopulateEnergy(string commodity, bool showAsGreyed)
    {
        (energyCommodity, shownEnergy) = (commodity, -1);
        // The commodity is stored before this check, so OnFrame counts its amount even if there is
        // no definition to give a colour and a cap.
        if (CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>(commodity) is not { } definition)
            return;
        var colour = MenuMode_Helpers.ConvertArrayToColour(definition.colour, Colour.White);
        uiTextBlockFooterEnergyValue.SetColour(showAsGreyed ? MenuMode_Helpers.SetToGrey(colour) : colour);
        uiTextBlockFooterEnergyTotal?.Text = MenuMode_Helpers.WithValue(
            "TX_ENERGY_CapAndDivider",
            definition.produceCap
        );
        uiImageFooterEnergy?.AtlasSprite = showAsGreyed ? "MET_Stamina_Empty" : $"MET_{commodity}";
        ShowEnergy();
    }

    /// <summary>Fades to another picture. Ignored while one is loading, or if there is no such picture.</summary>
    /// <param name="path">The path of a material.</param>
    public void LoadDynamicImage(string? path)
    {
        // A path that is turned down during loading isn't remembered, so the caller has to ask for
        // it again.
        if (
            string.IsNullOrEmpty(path)
            || path == imagePath
            || imageLoader.GetIsLoading()
            || !AssetManager.AssetExists(path)
        )
            return;
        // Has to come before the swap: it ends a running fade and empties the loader that is about
        // to take the new picture. If A is on show and B is asked for, the emptied loader loads B
        // while the other keeps A's material alive for the fade.
        UnloadPrevImage();
        (imagePath, imageLoader, previousImageLoader) = (path, previousImageLoader, imageLoader);
        imageLoader.LoadFromPath(path, ShowLoadedImage, addMatExtension: false);
    }

    public void ColourImage(bool showAsGreyed)
    {
        // Both images get the colour, so the tile doesn't change its tone during a cross-fade. The
        // fade itself works on TintColour and leaves this alone.
        var colour = showAsGreyed ? colourImageGreyed : Colour.White;
        uiImageMain?.VertexColour = colour;
        uiImageMainPrevious?.VertexColour = colour;
    }

    public void SetEventHandler(Action<UIControl> onClick) => button?.SetEventHandler(onClick);

    public void InstallEventHandlers()
    {
        button?.InstallEventHandlers();
        buttonScoreBrag.OnClick(Brag);
    }

    public void RemoveEventHandlers()
    {
        button?.RemoveEventHandlers();
        buttonScoreBrag?.RemoveEventHandlers();
    }

    public void CleanUp()
    {
        // Immediate, so that no score fade runs on after the clean-up and the tile's own lines are
        // back in place.
        HideScore(immediate: true);
        HideOverlayImage();
        UnloadPrevImage();
        // The image lets go of the material before its loader cleans up.
        ShowPicture(uiImageMain, null);
        imageLoader.CleanUp();
        // Without this, LoadDynamicImage would take the same path for the current picture and
        // refuse to load it again.
        imagePath = "";
    }

    protected override void OnFrame()
    {
        // The commodity is empty until PopulateEnergy is called, and until then there is no amount
        // to follow.
        if (energyCommodity != "" && ProfileManager.ValidInstance())
            ShowEnergy();
        CycleScores();
    }

    static void ShowPicture(UIImage? image, Material? material)
    {
        // A null material both clears the image and hides it.
        image?.ImageMaterial = material;
        image.SetShown(material != null);
    }

    void ShowEnergy()
    {
        // The cast drops any fraction, so 4.2 and 4.9 both count as 4 and the text is written
        // again when the whole number changes.
        var amount = (long)ProfileManager.Instance.CommodityProduction(energyCommodity);
        if (amount != shownEnergy)
            uiTextBlockFooterEnergyValue?.Text = MenuMode_Helpers.FormatNumber(shownEnergy = amount);
    }

    void ShowLoadedImage()
    {
        ShowPicture(uiImageMain, imageLoader.GetMaterial());
        // The first picture has nothing to fade from and simply appears. Without an image for the
        // old picture there is no fade either, and its material stays loaded until the next
        // UnloadPrevImage.
        if (previousImageLoader.GetMaterial() is not { } old || uiImageMainPrevious is not { } previous)
            return;
        // The new picture is already in place at full strength underneath, so fading out the old
        // one on top is enough to blend them.
        ShowPicture(previous, old);
        crossFade = Tween
            .Value(
                previous.SceneObject,
                1,
                0,
                CrossFadeSeconds,
                alpha => previous.TintColour = Colour.White with { A = alpha }
            )
            .OnComplete(UnloadPrevImage);
    }

    void UnloadPrevImage()
    {
        // Called before a swap, at the end of a fade and on clean-up. A fade left running would
        // call this once more on completion and unload whatever picture had become the previous
        // one by then.
        crossFade?.Cancel();
        ShowPicture(uiImageMainPrevious, null);
        previousImageLoader.CleanUp();
    }
}
