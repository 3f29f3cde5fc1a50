using Ulvar;

/// <summary>The elements of the screen on which missions are chosen.</summary>
public sealed class UIElementCollection_MissionSelect : UIElementCollection
{
    public UIElement uiElementMission = null!; // the page with the globe
    public SpawnViewer spawnViewer = null!;
    public Camera cameraMarksman = null!; // off during a briefing, whose people have their own
    public XUIDownloadButton buttonDownloadRegionData = null!;

    public Transform transformEarth = null!;
    public Camera cameraEarth = null!;
    public Light lightEarth = null!;
    public GlobeRegionMarker[] regionMarkers = [];
    public TimelineController locationBkgndTimelineController = null!;
    public MeshRenderer locationBkgndMeshRenderer = null!;

    public UIElement uiElementMissionRegion = null!;
    public UITextBlock uiTextBlockMissionRegionName = null!;
    public UITextBlock uiTextBlockMissionRegionZone = null!;
    public UITextBlock uiTextBlockMissionRegionZoneBadge = null!;
    public UIElement uiElementMissionRegionCards = null!; // says that the region unlocks cards
    public XUIButtonHelper buttonMissionRegion = null!;
    public XUIButtonHelper buttonMissionRegionPrev = null!;
    public XUIButtonHelper buttonMissionRegionNext = null!;

    public UIElement uiElementRegionLocked = null!;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockRegionLockedStory,
        uiTextBlockRegionLockedPrompt;

    public UIElement uiElementsMissionType = null!;
    public UIElement[] uiElementsMissionTypePanelParents = []; // each holds the button of one type
    public UIButtonFadeIn fadeInMissionType = null!;

    public UIElement uiElementMissionPanels = null!;
    public XUIButtonHelper buttonMissionPrev = null!;
    public XUIButtonHelper buttonMissionNext = null!;
    public UIScrollViewer uiScrollViewerMissions = null!;
    public UIStackPanel uiStackPanelMissions = null!;
    public UIElement uiElementMissionPanelStore = null!; // holds the panels that show no mission
    public XUIPanelMissionSelectMission[] missionPanels = [];
    public XUIPanelMissionSelectMission[] previousMissionPanels = []; // as many; they slide out when the type changes

    public UIElement uiElementStarBar = null!;
    public UIElement uiElementPrompt = null!;
    public UIElement uiElementWeaponCriteria = null!;
    public XUIPanelWeapon[] weaponCriteriaPanelList = [];
    public XUIButtonHelper buttonLoadOut = null!;
    public XUIButtonHelper buttonContinue = null!;

    public UIElement uiElementLoading = null!; // the page with the mission that is about to begin
    public UIBorder uiBorderLoadingTransition = null!; // grows over the one page before the other shows
    public XUIPanelMissionGlobeMission loadingMissionPanel = null!;
}

public sealed class MenuMode_ElementCollection_MissionSelect
    : MenuMode_ElementCollection<UIElementCollection_MissionSelect>;
