/*
 * Holds the references through which the duel lobby reaches its scene, and has no logic of its
 * own. MenuMode_PvP_1v1_Lobby uses them through elements from Awake onwards, mostly without null
 * checks, so they must be filled in before that. The null! marks only quiet the compiler; they
 * don't give a field a value.
 */
using Ulvar;

/// <summary>The elements of the screen where duels begin and end.</summary>
public sealed class UIElementCollection_PvP_1v1_Lobby : UIElementCollection
{
    public UIElement uiElementCharacterPlayer = null!;
    public UIElement uiElementCharacterOpponent = null!;
    /// <summary>
    /// ReturnToChests puts this figure back in its neutral pose after a result.
    /// </summary>
    public SpawnViewer spawnViewerPlayer = null!;
    public SpawnViewer spawnViewerOpponent = null!;

    public UIElement uiElementStats = null!;
    public XUIButtonHelper buttonStanding = null!;
    public XUIButtonHelper buttonTrophies = null!;
    public XUIButtonHelper buttonWinningStreak = null!;

    public UIElement uiElementChests = null!;
    public UITextBlock uiTextBlockChestsPrompt = null!;
    /// <summary>
    /// The order matters: the lobby takes the first entry for its chest lessons and for
    /// GetChestButton. An empty array is allowed there and gives null.
    /// </summary>
    public XUIPvPChest[] chestUIs = [];
    public UIViewport3D uiViewportChestModels = null!;
    /// <summary>
    /// XUIPvPChest.PositionAt3D reckons with four places round this ring when it works out how far
    /// a chest is from the front.
    /// </summary>
    public Transform transformChestModels = null!; // the ring that turns a chest to the front
    public Transform[] transformChestModelSlots = []; // on that ring, one for each chest

    public UIElement uiElementBonus = null!;
    public UITextBlock uiTextBlockBonusWinTotal = null!;
    public UITextBlock uiTextBlockBonusWin = null!;
    public UITextBlock uiTextBlockBonusWinWeapon = null!;
    public UITextBlock uiTextBlockBonusWinPerk = null!;
    public UITextBlock uiTextBlockBonusWinGear = null!;
    public UITextBlock uiTextBlockBonusWinStreak = null!;
    public UITextBlock uiTextBlockBonusLoseTotal = null!;
    public UITextBlock uiTextBlockBonusLose = null!;
    public UITextBlock uiTextBlockBonusLoseWeapon = null!;
    public UITextBlock uiTextBlockBonusLosePerk = null!;

    public UIElement uiElementInfo = null!;
    public UITextBlock uiTextBlockInfoMapName = null!;
    public UITextBlock uiTextBlockInfoMapTime = null!;
    public UITextBlock uiTextBlockInfoModeName = null!;
    public UIGrid uiGridNextMapTime = null!;

    public UIElement uiElementVS = null!;
    public TimelineController timelineVS = null!;

    public UIElement uiElementCost = null!;
    public XUIButtonHelper buttonCost1 = null!;
    public XUIButtonHelper buttonCost2 = null!;
    public XUIButtonHelper buttonCost3 = null!;

    public UIElement uiElementStanding = null!;
    public UIElement uiElementStandingPlayer = null!;
    public UIElement uiElementStandingOpponent = null!;
    public UITextBlock uiTextBlockStandingPlayerTrophies = null!;
    public UITextBlock uiTextBlockStandingPlayerWinStreak = null!;
    public UITextBlock uiTextBlockStandingOpponentTrophies = null!;
    public UITextBlock uiTextBlockStandingOpponentWinStreak = null!;

    public UIElement uiElementSearch = null!;
    public UIImage uiImageSearch = null!;
    public UITextBlock uiTextBlockBotTime = null!;

    public UIElement uiElementResult = null!;
    public UITextBlock uiTextBlockResult = null!;
    public UITextBlock uiTextBlockResultTrophies = null!;

    /// <summary>
    /// Answers only in the Chests and Intro modes.
    /// </summary>
    public XUIButtonHelper buttonActionLeft = null!; // to the armoury
    /// <summary>
    /// The lobby works with the button inside it, which must be present, and hides the progress bar
    /// in Awake. Whether that inner button is enabled also decides if the back action may cancel a
    /// search.
    /// </summary>
    public XUIDownloadButton buttonActionRight = null!; // the next step

    /// <summary>
    /// The parent that Begin hands over for the globe.
    /// </summary>
    public Transform transformEarth = null!;
    public Camera cameraEarth = null!;
    public Light lightEarth = null!;

    public SceneObject locationBkgnd = null!;
    public TimelineController locationBkgndTimelineController = null!;
    public MeshRenderer locationBkgndMeshRenderer = null!;
}

/// <summary>
/// Adds no members; it fixes the type argument, so that this screen has a collection type that
/// isn't generic.
/// </summary>
public sealed class MenuMode_ElementCollection_PvP_1v1_Lobby
    : MenuMode_ElementCollection<UIElementCollection_PvP_1v1_Lobby>;
