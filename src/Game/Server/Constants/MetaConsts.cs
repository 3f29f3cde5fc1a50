/// <summary>The numbers, limits and lists that the server sets for all players.</summary>
public sealed partial class MetaConsts
{
    public int tweakVersion;
    public int bootTweakVersion; // a kept boot tweak of another version is thrown away
    public int svrUrlInd = -1; // which of the server's addresses the next start tries first; negative for the one that has answered
    public bool loadingParallax;
    public float uiSpinnerVisDelay; // seconds
    public bool asyncLoading;

    public string defaultRegion = "";
    public int bragBlockerDuration_Generic; // seconds
    public string[] uiMissionGridVisibleTypes = []; // the weapon types, in the order in which loadouts keep them
    public string[]? uiMissionSelectVisibleCampaignRegionsForDisplayONLY;
    public int uiMissionMaxPlayableRegion; // counted from 0
    public string[] showIntroHashes = []; // a mission type, a colon and the stage that opens with its region's cutscene
    public string[] uiMissionTypesSortedForDisplayONLY = [];
    public int uiMainMenuPanelTimer_Default;
    public int uiMainMenuPanelTimer_Score;
    public string[] filterRewardCards = [];
    public string[] filterRewardCards_ForceIn = [];
    public string[] filterRewardCards_ForceOut = [];
    public float failMissionRewardPercent; // a share, from 0 to 1
    public MetaABTestString exp01Data = ""; // names the column of mission costs
    public MetaABTestString exp04Data = ""; // names the columns of mission rewards
    public MetaABTestString exp05Data = ""; // picks the starter offer

    public int languageTextEntryMaxWordLength;
    public string[] languageSortedAvailableList = []; // names of languages
    public int playerMaxNameLength;
    public string[] nameBlackListCodes = []; // hexadecimal ranges of characters that no name may have
    public int appFeedbackLimit;
    public string[] fontFallback = [];

    public string[] profileStartingCards = []; // what a new player owns
    public string gearCardGroupSortFields = "";
    public string[] gearHiddenCards = [];
    public string[] perkHiddenCards = [];
    public string perkCardGroupSortFields = "";
    public int[] perkSlotUnlockGearRatings = []; // for each slot, rising
    public bool[] permit0 = []; // what each role may do, by MetaUserPermitIndex
    public bool[] permit3416 = [];
    public bool[] permit5082 = [];
    public bool[] permit6739 = [];
}
