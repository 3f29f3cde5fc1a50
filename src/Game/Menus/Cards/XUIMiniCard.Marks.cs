/*
 * Switches the marks on the card, and greys it out and back. The marks act straight on the
 * elements, and each filling hides them, so owners set them again afterwards. The band and the
 * level bar share a place: ShowOverlay hides the bar, and the locked, owned and similar states are
 * built on the band. SetGreyedOut keeps the colours it replaces in coloursBeforeGreying, and puts
 * them back when greying ends or the card is filled anew.
 */
using System.Globalization;
using static MenuMode_Helpers;

// The badges, bands and colours that owners set after filling the card.
public sealed partial class XUIMiniCard
{
    /// <summary>
    /// At level 0 the bar still fills this share, so a sliver stays visible.
    /// </summary>
    const float LeastFill = 0.01f;

    static readonly Colour colourOverlayBkgndDefault = FromBytes(28, 51, 68, 254);
    static readonly Colour colourGreyCardImage = FromBytes(32, 128, 255); // to the art's material: pale and dim
    static readonly Colour colourGreyGenericForeground = FromBytes(68, 68, 68);

    /// <summary>
    /// Greying adds an entry for each element it handles, missing ones included, so IsGreyedOut can
    /// go by the count alone.
    /// </summary>
    readonly List<(UIElement? Element, Colour Colour)> coloursBeforeGreying = [];
    bool disableShowAsGreyedOut;

    bool IsGreyedOut => coloursBeforeGreying.Count > 0;

    public void SetGreyedOut(bool grey)
    {
        if (disableShowAsGreyedOut)
            return;
        // Ends a press highlight first; otherwise the brightened art would be saved as its normal
        // colour.
        RestoreArt();
        // The old colours return even if the card is to be greyed again. Without this, a second
        // call with true would save the grey as the original, and the real colours would be lost.
        foreach (var (element, colour) in coloursBeforeGreying)
            element.SetColour(SetRGB(element.GetColour(), colour));
        coloursBeforeGreying.Clear();
        if (!grey)
            return;
        Grey(uiImageCard, static _ => colourGreyCardImage);
        Grey(uiTextBlockRank, static _ => colourGreyGenericForeground);
        Grey(uiBorderCardBackground, SetToGrey);
        Grey(uiBorderXPBarBG, SetToGrey);
        Grey(uiBorderXPProgress, SetToGrey);
        Grey(uiBorderRarity, static colour => ScaleValue(colour, 0.5f));
    }

    public void ShowAsLocked() => ShowStatus(TextManager.Msg("TX_MINICARD_Mystery_Locked"));

    public void ShowAsOwned() => ShowStatus(TextManager.Msg("TX_MINICARD_Mystery_Owned"));

    public void ShowAsComingSoon() => ShowStatus(TextManager.Msg("TX_MINICARD_Mystery_ComingSoon"));

    /// <param name="minRegion">Counted from 0.</param>
    public void ShowAsRegionLocked(int minRegion)
    {
        // The text counts regions from 1, so a minRegion of 2 is shown as 3. The grey of the band
        // has to follow this call, which sets the usual band colour.
        ShowStatus(WithValue("TX_MINICARD_Mystery_RegionLocked", minRegion + 1));
        uiBorderOverlayBackground.SetColour(SetToGrey(colourOverlayBkgndDefault));
        SetRarityColour(SetToGrey(uiBorderRarity.GetColour()));
    }

    /// <summary>
    /// Leaves cardRarity alone, so the reveal still plays the card's own flourish. On a greyed card
    /// the colour lasts only until greying ends, when the saved one is put back.
    /// </summary>
    public void SetRarityColour(Colour colour) => uiBorderRarity.SetColour(colour);

    public void ShowEquipped(bool show) => uiGridEquipped.SetShown(show);

    public void HideEquipped() => ShowEquipped(false);

    public void ShowNew(bool show) => uiGridNew.SetShown(show);

    public void HideNew() => ShowNew(false);

    public void ShowMysteryImage(bool show)
    {
        // The two images take turns, so hiding the mystery image also switches the art on again.
        SafeUI.SetActive(uiImageMystery, show);
        SafeUI.SetActive(uiImageCard, !show);
    }

    public void HideMysteryImage() => ShowMysteryImage(false);

    public void ShowCount(string text)
    {
        uiTextBlockCount?.Text = text;
        uiGridCount.SetPresent(true);
    }

    public void ShowCount(long number, bool asCommodity) =>
        ShowCount(WithValue(asCommodity ? "TX_MINICARD_CommodityCount" : "TX_MINICARD_Count", number));

    public void HideCount() => uiGridCount.SetPresent(false);

    public void ShowOverlay(string text) => ShowOverlay(text, colourOverlayBkgndDefault);

    /// <summary>A band with a text, in the place of the level bar.</summary>
    public void ShowOverlay(string text, Colour backgroundColour)
    {
        uiBorderOverlayBackground.SetColour(backgroundColour);
        uiTextBlockOverlay?.Text = text;
        uiGridOverlay.SetShown(true);
        // HideOverlay doesn't bring the bar back; that takes another ShowXP.
        HideXP();
    }

    public void HideOverlay() => uiGridOverlay.SetShown(false);

    public void ShowGlow(Colour colour)
    {
        uiImageCardGlow.SetColour(colour);
        uiImageCardGlow.SetPresent(true);
    }

    public void HideGlow() => uiImageCardGlow.SetPresent(false);

    public void ShowRank()
    {
        if (metaCard != null)
            ShowIconRank(cardRank);
    }

    public void ShowIconRank(int rankLevel)
    {
        uiTextBlockRank?.Text = rankLevel.ToString(CultureInfo.InvariantCulture);
        uiGridRank.SetShown(true);
    }

    public void HideIconRank() => uiGridRank.SetShown(false);

    public void ShowXP(int level, int maxLevel, int rank, int maxRank)
    {
        // The end needs both the highest rank and the highest level. With 10 levels and 3 ranks,
        // level 10 at rank 3 is the end, with a full bar and the closing text. Level 10 at rank 1
        // can be promoted. Level 4 fills 0.4 of the bar and shows both numbers.
        var isAtItsEnd = rank >= maxRank && level >= maxLevel;
        var canBePromoted = !isAtItsEnd && level >= maxLevel;
        // The check for 0 avoids 0 / 0, which is NaN for floats and would pass through the clamp.
        // The cast keeps 4 / 10 from becoming 0 as a whole number.
        var share = maxLevel == 0 ? 0 : (float)level / maxLevel;
        uiGridXPProgress.SetShare(isAtItsEnd ? 1 : float.Clamp(share, LeastFill, 1));
        uiBorderXPProgress?.AtlasSprite = canBePromoted ? "MET_Grad_XPMax" : "MET_Grad_XP";
        goXPProgressFull?.Active = canBePromoted;
        uiTextBlockXP?.Text = isAtItsEnd
            ? TextManager.Msg("TX_MINICARD_MaxLevel")
            : $"{FormatNumber(level)}/{FormatNumber(maxLevel)}";
        uiGridXP.SetShown(true);
    }

    public void HideXP() => uiGridXP.SetShown(false);

    // Some templates have only one of the two text blocks.
    public void ShowImageText(string text) => ShowInTheMiddle(uiTextBlockCard ?? uiTextBlockMystery, text);

    public void ShowImageMysteryText(string text) => ShowInTheMiddle(uiTextBlockMystery ?? uiTextBlockCard, text);

    public void HideImageText()
    {
        uiTextBlockCard.SetShown(false);
        uiTextBlockMystery.SetShown(false);
    }

    /// <summary>Gives the art the whole card.</summary>
    public void HideFooter()
    {
        // With rows 1 and 2 at zero stars, row 0 takes their height. Clear doesn't undo this, so
        // the footer stays away through later fillings.
        uiGridPopulated.SetRowHeight(1, ElementSetters.Stars(0));
        uiGridPopulated.SetRowHeight(2, ElementSetters.Stars(0));
        uiGridFooter.SetShown(false);
    }

    void ShowInTheMiddle(UITextBlock? block, string text)
    {
        // Both blocks are hidden first, so that an earlier text in the other block can't stay
        // beside the new one.
        HideImageText();
        block?.Text = text;
        block.SetShown(true);
    }

    void ShowStatus(string text)
    {
        // The count, the glow and the equipped mark stay. The level bar goes too, through
        // ShowOverlay.
        HideIconRank();
        HideNew();
        ShowOverlay(text);
    }

    // Leaves the opacity as it is, since the card may be fading.
    void Grey(UIElement? element, Func<Colour, Colour> greyed)
    {
        var colour = element.GetColour();
        coloursBeforeGreying.Add((element, colour));
        element.SetColour(SetRGB(colour, greyed(colour)));
    }
}
