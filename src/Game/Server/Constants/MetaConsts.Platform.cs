public partial class MetaConsts
{
    public string[]? devCapsOverride; // a model, a memory level and a performance level, with bars between them
    public int devCapsMemDefaultLevelMax;
    public int devCapsPerfDefaultLevelMax;
    public int devCapsMips;
    public int[] devCapsData = []; // triples of a year class, a memory level and a performance level
    public string[]? deviceSettings_gameLODBiasLevels; // a performance level, a bar and the bias up to that level
    public bool disableRootRigidBodies;

    public string[] cdnRootURLArray = []; // where patch sets are; the table may give them relative to the server
    public int cdnSwitchRetryCount;
    public string[] appIDPatchVersionMap = []; // an application, a bar, and two versions with a colon between them
    public float carrierDataCheckLimitMb; // larger downloads ask first on a carrier's network
    public bool patchDownloadUsesWebRequest;
    public int patchDownloadWebRequestTimeout;
    public bool patchDownloadUserTimeoutEnabled;
    public int patchDnldChunkBufSizeKb;
    public int patchDnldTimeoutEngineS;
    public int patchDnldTimeoutUserS;
    public int patchUnpackChunkSizeKb;
    public int patchFileCopyChunkSizeKb;
    public bool patchRcCheck; // patch downloads accept no other answer than 200
    public string[] bootContentPacks = []; // the first is the one that everything needs
    public string[] regionContentPacks = []; // a region, a colon and its pack
    public string[] assetFallbacks = [];

    public string[] analyticsEventSampling = []; // an event, a rate and a filter, with colons between them
    public float analyticsPulseTime; // seconds
    public int analyticsPersistTime;
    public int analyticsTimeoutTime;
    public int analyticsMaxModeChanges;
}
