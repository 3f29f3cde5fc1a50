/*
 * Holds the references through which the mission screen reads and changes its scene; it has no
 * logic of its own. Fields set to null! have to be assigned before the screen uses them, since
 * MenuMode_InGame reads them without a check. Those marked MayBeEmpty may be missing, and the
 * alert code tests for that. The order within several arrays carries meaning, because the code
 * picks their elements by index.
 */
using Ulvar;

/// <summary>The elements of the screen over a mission.</summary>
public sealed class UIElementCollection_InGame : UIElementCollection
{
    // The controls
    public UIElement uiElementHUD = null!; // the display sets its visibility
    public UIElement uiElementControls = null!; // fades in with the display; the sight fades by itself
    public UIElement uiElementZoom = null!;
    public UIElement uiElementFire = null!;
    public UIElement uiBottomStrip = null!; // where tutorials point when they have no other target
    public HUD_ZoomSlider hudZoomSlider = null!;
    /// <summary>
    /// Feeds the touch detector made in Awake, and also carries the tween of the flash, so
    /// cancelling tweens on it stops that flash.
    /// </summary>
    public UIElement uiButtonFireRegion = null!;
    public UIElement uiButtonReloadRegion = null!;
    public UIImage[] colouredImagesFireButton = []; // these flash when pressed
    public UIImage[] colouredImagesReloadButton = [];
    public UIImage uiImageReloadProgress = null!;
    public UITextBlock uiTextBlock_ClipAmount = null!;
    public UITextBlock uiTextBlock_ClipSize = null!;
    /// <summary>
    /// Hidden in duels and arenas, where the match can't be paused.
    /// </summary>
    public XUIButtonHelper xuiButtonPause = null!;
    public UIElement uiGridThermalTimer = null!;
    public XUIInGameThermalButton buttonThermal = null!;
    /// <summary>
    /// Needs entries at 0, 1 and 2, because ButtonOf indexes it without checking the length.
    /// </summary>
    public XUIInGamePowerUpButton[] buttonPowerUpList = []; // by MenuMode_InGame.PowerUpBtn

    // What the mission says
    public UIGrid uiGrid_Objective = null!;
    public UITextBlock uiTextBlock_Objective = null!;
    public UIElement uiElementMissionTimer = null!; // the clock below it, with its caption
    public UITextBlock uiTextBlock_MissionTimer = null!;
    public UIElement uiElementChatter = null!;
    public UITextBlock uiTextBlock_MissionChatter = null!;
    /// <summary>
    /// Needs the ranges "Show", "Hide" and "Default", the last of which clears a line cut off by
    /// the end of a mission.
    /// </summary>
    public TimelineController timelineChatter = null!;
    public UIElement uiElementAlert = null!;

    /// <summary>
    /// Needs the ranges "Alert_0" to "Alert_4", as an alert of 1 gives step 4. If either timeline
    /// is missing, both are passed over in favour of the segments.
    /// </summary>
    [MayBeEmpty]
    public TimelineController? uiTimelineAlert; // without these two timelines, the segments below are coloured

    /// <summary>
    /// Plays "Play" at each new step above 0, provided that the meter's own range could be played.
    /// </summary>
    [MayBeEmpty]
    public TimelineController? uiTimelineAlertCircle;

    /// <summary>
    /// Lit from step 1 on, that is, from a quarter of the way to the alarm.
    /// </summary>
    [MayBeEmpty]
    public UIImage? uiImageAlertCentre;

    /// <summary>
    /// The segment at index i lights at step i + 2. With four steps, indexes 0 to 2 can light, the
    /// last one at the alarm itself.
    /// </summary>
    [MayBeEmpty]
    public UIImage?[] uiImagesAlertLeft = []; // from the centre outwards

    /// <summary>
    /// Follows the same index rule as the left side, but is walked by its own length.
    /// </summary>
    [MayBeEmpty]
    public UIImage?[] uiImagesAlertRight = [];

    /// <summary>
    /// The length also limits how many messages are kept: with three blocks, a fourth message
    /// pushes out the oldest.
    /// </summary>
    public UITextBlock[] uiTextBlockScoringMessages = []; // newest first

    // Over the whole picture
    public TimelineController timelineHit = null!;
    public UIElement uiBlood = null!;
    public UIElement uiBlood2 = null!;
    public UIElement uiNoBlood1 = null!;
    public UIElement uiNoBlood2 = null!;
    public UIBorder globalFader = null!;
    /// <summary>
    /// Its visibility is the letterbox state that other code reads, and Update hides the controls
    /// while it shows.
    /// </summary>
    public UIGrid uiGridLetterbox = null!;
    public UIBorder uiBorderLetterboxTop = null!;
    public UIBorder uiBorderLetterboxBottom = null!;
    public XUIInGamePause pauseUI = null!;

    // A lost mission
    public UIElement uiElementSniped = null!;
    public UITextBlock uiElementSnipedText = null!;
    public UIElement uiElementSnipedTitle = null!; // says that the mission is lost
    public UIElement uiBorderSnipedBlood = null!;
    public UIElement uiBorderSnipedNoBlood = null!;
    public TimelineController uiTimelineSnipedText = null!;

    // The arena
    public UIGrid uiGridArenaScore = null!;
    public UITextBlock uiTextBlockKillStreakValue = null!;
    public UITextBlock uiTextBlockKillStreakMax = null!;
    public UITextBlock uiTextBlockKillingSpree = null!;
    public TimelineController timelineKillingSpree = null!;
    public UIGrid uiGridArenaRanking = null!;
    /// <summary>
    /// The rows are made in code and the column is emptied before each filling, so children placed
    /// here in the scene don't survive.
    /// </summary>
    public UIStackPanel uiStackPanelArenaRanking = null!;
    /// <summary>
    /// While this shows, the letterbox is dismissed at once, unless the game is paused or an
    /// earlier case decides.
    /// </summary>
    public UIElement uiElementScorecard = null!;
    public UITextBlock uiTextBlockScorecardTitle = null!;
    public UIStackPanel uiStackPanelScorecard = null!;
    public UIElement uiElementScorecardRespawn = null!;
    public UITextBlock uiTextBlockScorecardRespawnTimer = null!;
    public UIImage uiImageScorecardRespawnTimerProgress = null!;
    public UIImage uiImageScorecardRespawnTimerIcon = null!;
    public XUIPurchaseButton xuiButtonRespawnNow = null!;
    public UITextBlock uiTextBlockScorecardKillStreakValue = null!;
    public UITextBlock uiTextBlockScorecardKillStreakTip = null!;

    // A duel
    public UIGrid uiGridPvPNotify = null!;
    public UITextBlock uiTextBlockPvpNotify = null!;
    public UIElement uiGridPvPOpponent = null!;
    public UITextBlock uiTextBlock_PvpMode = null!;
    public UITextBlock uiTextBlock_PvpEnemyName = null!;
    public UITextBlock uiTextBlock_PvPTimerHeader = null!;
    public UITextBlock uiTextBlock_PvPTimer = null!;
    public TimelineController timelinePvpTimerPulse = null!;
    public UIElement uiGridPVPHeat = null!;
    public UIImage uiImagePVPHeatL = null!;
    public UIImage uiImagePVPHeatR = null!;
    public Colour pvpHeatColorCold = new(0, 0, 1);
    public Colour pvpHeatColorHot = new(1, 0, 0);
    public UIElement uiGridPVPHeatDir = null!;
    public UIImage[] uiImagePVPDirArrows = []; // up, down, left, right
    public XUIInGamePvPRound pvpRoundUI = null!;
    public PVPWinLoseHUD pvpWinLoseHUD = null!;
}

/// <summary>
/// Gives the generic collection a plain class name for this screen's elements; it adds nothing to
/// the base.
/// </summary>
public sealed class MenuMode_ElementCollection_InGame : MenuMode_ElementCollection<UIElementCollection_InGame>;
