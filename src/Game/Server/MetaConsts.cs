/// <summary>The numbers, limits and lists that the server sets for all players.</summary>
public sealed class MetaConsts
{
    public string[] profileStartingCards = []; // the gear that a new player wears
    public string[] uiMissionGridVisibleTypes = []; // the weapon types, in the order in which loadouts keep them
    public int uiMissionMaxPlayableRegion;
    public int[] cashToHard = []; // pairs of an amount and its premium price, for amounts in between too
    public int[] goldToHard = [];
    public bool patchRcCheck; // patch downloads accept no other answer than 200
    public string[] bootContentPacks = []; // the first is the one that everything needs
    public string[] regionContentPacks = []; // a region, a colon and its pack
    public string[] appIDPatchVersionMap = []; // an application, a bar, and two versions with a colon between them
    public string[] cdnRootURLArray = []; // where patch sets are
    public float carrierDataCheckLimitMb; // larger downloads ask first on a carrier's network
    public float dynamicOfferRemoteContentCacheTimeout; // seconds to keep downloaded pictures that nobody uses
}
