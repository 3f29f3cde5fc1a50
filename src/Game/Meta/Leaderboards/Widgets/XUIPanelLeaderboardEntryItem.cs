/*
 * Fills one row of a leaderboard from a MetaLBSlot and colours it by place, ownership and
 * selection. Populate has to come first: it stores the position, the slot and whether the row is
 * the player's own, then calls SetSelected(false) to apply the colours. After that, SetSelected
 * can be called alone whenever the selection changes. A click only hands the row to the callback
 * given to Populate, which can read Position and SlotData from it; the row doesn't select itself.
 */
using static LeaderboardManager.LeaderboardItem;
using static MenuMode_Helpers;

/// <summary>A row of a leaderboard: a player or a cartel, with its place and what it has.</summary>
public sealed class XUIPanelLeaderboardEntryItem : XUIWidget
{
    const int Gap = 2;
    const int GapToOwnRow = 32; // sets a player below the best apart from them

    /// <summary>
    /// Indexed by Position - 1, so the first pair is for position 1. The length of the array
    /// decides how many places get a badge.
    /// </summary>
    static readonly (Colour Background, Colour Gradient)[] badges =
    [
        (FromBytes(242, 169, 59), FromBytes(247, 200, 122)),
        (FromBytes(163, 175, 186), FromBytes(214, 222, 229)),
        (FromBytes(158, 77, 57), FromBytes(187, 106, 83)),
    ];

    public XUIButtonHelper? buttonPanel;
    public UIBorder? uiBorderPositionBkgnd;
    public UIBorder? uiBorderPositionGradient;
    public UITextBlock? uiTextBlockPosition;
    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockInfo;
    public UIElement? uiElementCartelDetails;
    public UITextBlock? uiTextBlockCartelDetailsCount;
    public UIImage? uiImageLeague;
    public UIImage? uiImageCommodity;
    public UITextBlock? uiTextBlockCommodity;
    public UIElement? uiElementSelected;
    public UIElement? uiElementGlow;
    public XUICartelIcon? cartelIcon;

    /// <summary>
    /// Whether the slot is the player's own in this category. Kept because SetSelected needs it
    /// long after Populate has returned.
    /// </summary>
    bool isHighlighted;

    /// <summary>From 1.</summary>
    public int Position { get; private set; }

    public MetaLBSlot? SlotData { get; private set; }

    /// <summary>Players may not have a name yet.</summary>
    public static string NameOf(MetaLBSlot entry, Category category) =>
        category == Category.Cartel ? entry.CartelName
        : entry.Name is { text: [_, ..] } name ? name
        : TextManager.Msg("TX_LEADERBOARD_Nameless");

    /// <param name="addSpacer">Sets it apart from the row above.</param>
    public void Populate(
        Category category,
        int position,
        MetaLBSlot data,
        string commodityType,
        bool addSpacer,
        Action<XUIPanelLeaderboardEntryItem> onClick
    )
    {
        (Position, SlotData, isHighlighted) = (position, data, LeaderboardManager.GetIsPlayer(data, category));
        buttonPanel.OnClick(() => onClick(this));
        var isCartel = category == Category.Cartel;
        // The pattern needs at least one character, so a player whose cartel name is empty counts
        // as having no cartel.
        var hasCartel = isCartel || data.CartelName is { text: [_, ..] };
        uiTextBlockPosition?.Text = WithValue("TX_LEADERBOARD_Item_Position", position);
        uiTextBlockName?.Text = NameOf(data, category);
        // A cartel's name is already in the name line, so its info line stays empty.
        uiTextBlockInfo.ShowText(
            isCartel ? ""
            : hasCartel ? data.CartelName
            : TextManager.Msg("TX_GENERIC_NOCARTEL")
        );
        cartelIcon?.Show(hasCartel ? data.CartelIcon : XUICartelIcon.emptyIconCodex);
        uiTextBlockCommodity?.Text = FormatNumber(data.Value);
        uiImageCommodity?.AtlasSprite = GetCommodityAtlasSprite(commodityType, ensureGreyscale: false);
        uiImageCommodity.SetColour(GetCommodityImageColour(commodityType, usePointsColouring: true));
        // Set for cartels too, but the next line takes the image away from them.
        uiImageLeague?.AtlasSprite = XUICharacter.ShieldOf(LeagueManager.Instance.GetAt(data.League));
        uiImageLeague.SetPresent(!isCartel);
        uiElementCartelDetails.SetPresent(isCartel);
        uiTextBlockCartelDetailsCount?.Text =
            $"{FormatNumber(data.NumMembers)}/{FormatNumber(MetaConstsManager.metaConsts.cartelMaxMembers)}";
        // The gap on top is 32 instead of 2 if the caller asks for a spacer; the bottom gap stays
        // 2.
        GetUI().SetMargin(left: 0, right: 0, top: addSpacer ? GapToOwnRow : Gap, bottom: Gap);
        // Needs the fields set at the top of this method, and clears a selection left from earlier
        // data.
        SetSelected(false);
    }

    /// <summary>
    /// The player's own row keeps its glow whether selected or not, and never shows the selection
    /// mark as well.
    /// </summary>
    public void SetSelected(bool isSelected)
    {
        uiElementGlow.SetShown(isHighlighted);
        uiElementSelected.SetShown(isSelected && !isHighlighted);
        var ink = isHighlighted ? UIPalette.cO : UIPalette.cW;
        foreach (var text in new[] { uiTextBlockName, uiTextBlockCommodity, uiTextBlockCartelDetailsCount })
            text.SetColour(ink);
        // Position 3 takes badges[2], while position 4 has no badge. Positions must start at 1, as
        // 0 would lead to index -1.
        var hasBadge = Position <= badges.Length;
        uiBorderPositionBkgnd.SetShown(hasBadge);
        uiBorderPositionGradient.SetShown(hasBadge);
        // The number lies on the badge if there is one, and so can't take the ink of the other
        // texts.
        uiTextBlockPosition.SetColour(hasBadge ? UIPalette.cBk : ink);
        if (!hasBadge)
            return;
        uiBorderPositionBkgnd.SetColour(badges[Position - 1].Background);
        uiBorderPositionGradient.SetColour(badges[Position - 1].Gradient);
    }
}
