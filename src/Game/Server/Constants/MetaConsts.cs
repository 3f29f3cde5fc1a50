/// <summary>The numbers, limits and lists that the server sets for all players.</summary>
public sealed partial class MetaConsts
{
    public int tweakVersion;
    public int bootTweakVersion; // a saved boot tweak with a different version is deleted
    public int svrUrlInd = -1; // index of the address that the next start tries first; negative for the current one
    public bool loadingParallax;
    public float uiSpinnerVisDelay; // seconds
    public bool asyncLoading;

    public string defaultRegion = "";
    public int bragBlockerDuration_Generic; // seconds
    public string[] uiMissionGridVisibleTypes = []; // the weapon types, in their order in loadouts
    public string[]? uiMissionSelectVisibleCampaignRegionsForDisplayONLY;
    public int uiMissionMaxPlayableRegion; // counted from 0
    public string[] showIntroHashes = []; // a mission type, a colon, and the stage that begins with the region's film
    public string[] uiMissionTypesSortedForDisplayONLY = [];
    public int uiMainMenuPanelTimer_Default;
    public int uiMainMenuPanelTimer_Score;
    public string[] filterRewardCards = [];
    public string[] filterRewardCards_ForceIn = [];
    public string[] filterRewardCards_ForceOut = [];
    public float failMissionRewardPercent; // a share, from 0 to 1
    public MetaABTestString exp01Data = ""; // selects the column of mission costs
    public MetaABTestString exp04Data = ""; // selects the columns of mission rewards
    public MetaABTestString exp05Data = ""; // selects the starter offer

    public int languageTextEntryMaxWordLength;
    public string[] languageSortedAvailableList = []; // those that players can choose; empty for all
    public int playerMaxNameLength;
    public string[] nameBlackListCodes = []; // hexadecimal ranges of characters that aren't allowed in names
    public int appFeedbackLimit;
    public string[] fontFallback = [];

    public string[] profileStartingCards = []; // what a new player owns
    public string gearCardGroupSortFields = "";
    public string[] gearHiddenCards = [];
    public string[] perkHiddenCards = [];
    public string perkCardGroupSortFields = "";
    public int[] perkSlotUnlockGearRatings = []; // for each slot, in ascending order
    public bool[] permit0 = []; // the permissions of each role, by MetaUserPermitIndex
    public bool[] permit3416 = [];
    public bool[] permit5082 = [];
    public bool[] permit6739 = [];
}
