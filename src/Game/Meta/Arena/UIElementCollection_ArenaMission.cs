/*
 * Gives the arena's screen one typed place for its scene objects, and holds no logic of its own.
 * The fields fall into the globe and map information, the characters with their timelines, the
 * panel of what a match pays, the panel of what it has paid, and the action buttons. The class at
 * the end ties this set to the generic element collection for menu screens.
 */
using Ulvar;

/// <summary>The elements of the arena's screen.</summary>
public sealed class UIElementCollection_ArenaMission : UIElementCollection
{
    /// <summary>
    /// Nothing here assigns these fields: null! only quiets the compiler, so reading one before it
    /// has been filled gives null.
    /// </summary>
    public Transform transformEarth = null!;
    public MeshRenderer locationBkgndMeshRenderer = null!; // behind the globe

    public UIElement uiElementInfo = null!;
    public UIImage uiImageInfoMap = null!;
    public UITextBlock uiTextBlockInfoMapName = null!;
    public UITextBlock uiTextBlockInfoMapInfo = null!;
    public UITextBlock uiTextBlockInfoMapTime = null!;

    public SpawnViewer spawnViewerPlayer = null!;
    public UIElement uiElementCharacterPlayer = null!;
    /// <summary>
    /// Starts empty rather than null, so a loop over it before it is filled does nothing.
    /// </summary>
    public UIElement[] uiElementCharacterOpponents = [];
    public TimelineController timelineOpponents = null!;
    public TimelineController timelineVS = null!;

    // What a match pays
    public UIElement uiElementRewards = null!;
    /// <summary>
    /// The results below repeat this layout of three stacks, a dropdown with its arrow, and a cost,
    /// so a change to one panel may need its counterpart.
    /// </summary>
    public UIStackPanel uiStackRewardsRank = null!;
    public UIStackPanel uiStackRewardsLeft = null!;
    public UIStackPanel uiStackRewardsRight = null!;
    public XUIButtonHelper buttonRewardsPanelDropdown = null!;
    public UIElement uiElementRewardsPanelDropdown = null!;
    public UIImage uiImageRewardsPanelDropdownArrow = null!;
    public UIElement uiElementRewardCost = null!;
    public XUIButtonHelper buttonWinningStreak = null!;

    // What it has paid
    public UIElement uiElementResults = null!;
    public UIElement uiElementResultsRankHeader = null!;
    /// <summary>
    /// Image and text block form the kind of pair that RewardTally takes, as do the two fields
    /// after them.
    /// </summary>
    public UIImage uiImageRewards_CashTotal = null!;
    public UITextBlock uiTextBlockRewards_CashTotal = null!;
    public UIImage uiImageRewards_ClanPointsTotal = null!;
    public UITextBlock uiTextBlockRewards_ClanPointsTotal = null!;
    public UIStackPanel uiStackResultsRank = null!;
    public UIStackPanel uiStackResultsLeft = null!;
    public UIStackPanel uiStackResultsRight = null!;
    public XUIButtonHelper buttonResultsPanelDropdown = null!;
    public UIElement uiElementResultsPanelDropdown = null!;
    public UIImage uiImageResultsPanelDropdownArrow = null!;
    public UIElement uiElementResultCost = null!;
    public TimelineController timelineResults = null!;

    public XUIButtonHelper buttonActionLeft = null!;
    /// <summary>
    /// Differs in type from the left button, so code can't handle both as XUIButtonHelper.
    /// </summary>
    public XUIDownloadButton buttonActionRight = null!;
}

public sealed class MenuMode_ElementCollection_ArenaMission
    : MenuMode_ElementCollection<UIElementCollection_ArenaMission>;
