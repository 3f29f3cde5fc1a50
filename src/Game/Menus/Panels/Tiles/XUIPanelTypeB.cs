/*
 * Shows a tile whose picture is exchanged with a cross-fade. Three loaders take turns: nextPicture
 * loads, picture holds what is on show, and previousPicture holds what is fading out.
 * LoadDynamicImage starts a load, CrossFadeTo passes the roles on when it is done, and
 * UnloadPrevImage frees the old picture after the fade, or sooner if another arrives. The header
 * shows either a plain sub text or an energy, which OnFrame follows for as long as energyCommodity
 * is set. ReleaseDynamicImage undoes the loading, also when the tile is destroyed.
 */
using static MenuMode_Helpers;

/// <summary>A tile with a picture that changes softly, a header that can follow an energy, a bar and a footer.</summary>
public sealed class XUIPanelTypeB : XUIWidget
{
    const float CrossFadeSeconds = 2.5f;

    static readonly Colour colourImageGreyed = FromBytes(0, 255, 255); // to the picture's material: no saturation
    static readonly Colour colourProgress = FromBytes(135, 235, 255);

    public XUIButtonHelper? button;
    public UITextBlock? uiTextBlockHeaderTitle;
    public UITextBlock? uiTextBlockHeaderSubLeft;
    public UITextBlock? uiTextBlockHeaderSubRight;
    public UIImage? uiImageHeader;
    public UIImage? uiImageMain;
    public UIImage? uiImageMainPrevious; // lies above the main one while it fades
    public UIElement? uiElementProgress;
    public UIImage? uiImageProgress;
    public UITextBlock? uiTextBlockProgress;
    public UIElement? uiElementFooter;
    public UIImage? uiImageFooter;
    public UITextBlock? uiTextBlockFooterLine1;
    public UITextBlock? uiTextBlockFooterLine2;
    public XUINotifyIcon? notificationWidget;

    XUIObjectLoader picture = new();
    XUIObjectLoader previousPicture = new();
    XUIObjectLoader nextPicture = new();
    string picturePath = "";
    Material? imageInitialMaterial;
    string energyCommodity = "";
    long energyShown;

    public void PopulateHeader(string title)
    {
        uiTextBlockHeaderTitle?.Text = title;
        // This also stops following an energy, so PopulateHeaderEnergy has to be called after
        // PopulateHeader.
        PopulateHeaderSubText("");
    }

    public void PopulateHeaderEnergy(string commodity, bool showAsGreyed)
    {
        // A commodity without a definition leaves the header as it was.
        if (CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>(commodity) is not { } energy)
            return;
        (energyCommodity, energyShown) = (commodity, -1);
        // The -1 set above differs from any amount of zero or more, so the figure is written even
        // if it equals the one shown before.
        ShowEnergy();
        var colour = ConvertArrayToColour(energy.colour, FromBytes(255, 0, 255));
        uiTextBlockHeaderSubLeft.SetColour(showAsGreyed ? SetToGrey(colour) : colour);
        uiTextBlockHeaderSubRight.ShowText(WithValue("TX_ENERGY_CapAndDivider", energy.produceCap));
        uiImageHeader.ShowSprite(showAsGreyed ? "MET_Stamina_Empty" : $"MET_{commodity}");
    }

    public void PopulateHeaderSubText(string subText)
    {
        // Without this, OnFrame could write the energy's amount over the sub text.
        energyCommodity = "";
        uiTextBlockHeaderSubLeft.ShowText(subText);
        uiTextBlockHeaderSubRight.SetPresent(false);
        uiImageHeader.SetPresent(false);
    }

    /// <summary>Remembers the tile's own picture, which comes back when the loaded one is released.</summary>
    public void PrepareForDynamicImage() => imageInitialMaterial = uiImageMain?.ImageMaterial;

    /// <summary>Keeps the current picture if there is no such material.</summary>
    public void LoadDynamicImage(string path)
    {
        // Asking again for the same path does nothing, even while it is still loading, so callers
        // may repeat the call without restarting the fade.
        if (path == picturePath || !AssetManager.AssetExists(path))
            return;
        // Only the first load may remember the material. If B follows A, the image may already
        // show A, and A would be taken for the tile's own picture.
        if (picturePath == "")
            PrepareForDynamicImage();
        picturePath = path;
        nextPicture.LoadFromPath(path, CrossFadeTo);
    }

    public void ReleaseDynamicImage()
    {
        // Comes first, to stop a running fade before its pictures are released.
        UnloadPrevImage();
        // The image gets its own material back before the loaders let go of the loaded one. With
        // an empty path nothing was replaced.
        if (picturePath != "" && uiImageMain.Alive())
            uiImageMain.ImageMaterial = imageInitialMaterial;
        picture.CleanUp();
        nextPicture.CleanUp();
        // Lets the same path be loaded again, and makes the next load remember the tile's own
        // material anew.
        picturePath = "";
    }

    public void ColourImage(bool showAsGreyed)
    {
        uiImageMain.SetColour(showAsGreyed ? colourImageGreyed : Colour.White);
        // Both pictures can be seen during a fade, so they are greyed together.
        uiImageMainPrevious.SetColour(uiImageMain.GetColour());
    }

    public void ShowProgress(float ratio, bool showAsGreyed)
    {
        // A ratio of 1.3 gives a full bar and 100 percent; 0.456 fills that share and is written
        // as 46.
        ratio = float.Clamp(ratio, 0, 1);
        uiImageProgress?.FillAmount = ratio;
        uiImageProgress.SetColour(showAsGreyed ? SetToGrey(colourProgress) : colourProgress);
        uiTextBlockProgress?.Text = FormatNumberAsPercentage((long)MathF.Round(ratio * 100));
        uiTextBlockProgress.SetColour(uiImageProgress.GetColour());
        uiElementProgress.SetShown(true);
    }

    public void HideProgress() => uiElementProgress.SetShown(false);

    public void ShowFooter(string text1, string text2, string icon)
    {
        SetFooterText1(text1);
        SetFooterText2(text2);
        SetFooterIcon(icon);
    }

    public void SetFooterText1(string text) => uiTextBlockFooterLine1.ShowText(text);

    public void SetFooterText2(string text) => uiTextBlockFooterLine2.ShowText(text);

    public void SetFooterIcon(string icon)
    {
        uiImageFooter.ShowSprite(icon);
        uiElementFooter.SetPresent(true);
    }

    public void HideFooter() => uiElementFooter.SetPresent(false);

    public void ShowNotifyWidget(int count, XUINotifyIcon.Badge badge, bool showActualCount) =>
        notificationWidget?.Show(count, badge, showActualCount);

    public void HideNotifyWidget() => notificationWidget?.Hide(false);

    public void SetEventHandler(Action<UIControl>? onClick, int userData)
    {
        // The number travels on the control, which the handler receives as its argument.
        button?.GetUIButton()?.UserData = userData;
        button?.SetEventHandler(onClick);
    }

    public void InstallEventHandlers() => button?.InstallEventHandlers();

    public void RemoveEventHandlers() => button?.RemoveEventHandlers();

    protected override void OnFrame()
    {
        if (energyCommodity != "" && ProfileManager.ValidInstance())
            ShowEnergy();
    }

    protected override void OnDestroyed() => ReleaseDynamicImage();

    void ShowEnergy()
    {
        // The fraction is cut off, so a production of 4.9 shows as 4, and the text is written only
        // when the whole number changes.
        var amount = (long)ProfileManager.Instance.CommodityProduction(energyCommodity);
        if (amount != energyShown)
            uiTextBlockHeaderSubLeft.ShowText(FormatNumber(energyShown = amount));
    }

    void CrossFadeTo(AssetRef asset)
    {
        // Ends a fade that is still running and empties previousPicture, which becomes the loader
        // for the next picture in the exchange below.
        UnloadPrevImage();
        (previousPicture, picture, nextPicture) = (picture, nextPicture, previousPicture);
        // When B arrives while A is on show, previousPicture now holds A and fades out. At the
        // first load it holds nothing, so the tile's own picture gives way at once, without a
        // fade.
        if (previousPicture.GetIsLoaded() && uiImageMainPrevious is { } old)
        {
            (old.ImageMaterial, old.TintColour) = (uiImageMain?.ImageMaterial, Colour.White);
            old.SetShown(true);
            Tween
                .Value(
                    old.SceneObject,
                    1,
                    0,
                    CrossFadeSeconds,
                    alpha => old.TintColour = old.TintColour with { A = alpha }
                )
                .OnComplete(UnloadPrevImage);
        }
        // Has to come after the fade is set up, which copies the old material from this image.
        uiImageMain?.ImageMaterial = asset.GetAsset<Material>();
    }

    void UnloadPrevImage()
    {
        if (uiImageMainPrevious.Alive())
        {
            // A fade left running would go on changing the tint, and its completion could unload a
            // picture that came later.
            Tween.CancelAll(uiImageMainPrevious.SceneObject);
            uiImageMainPrevious.SetShown(false);
            uiImageMainPrevious.ImageMaterial = null;
        }
        // The loader holds its asset apart from the image, so it is cleaned up even if the image
        // is gone.
        previousPicture.CleanUp();
    }
}
