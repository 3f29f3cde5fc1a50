public partial class MetaConsts
{
    public string[]? devCapsOverride; // a model, a memory level and a performance level, separated by bars
    public int devCapsMemDefaultLevelMax;
    public int devCapsPerfDefaultLevelMax;
    public int devCapsMips;
    public int[] devCapsData = []; // triples of a year class, a memory level and a performance level
    public string[]? deviceSettings_gameLODBiasLevels; // a performance level, a bar and the bias up to that level
    public bool disableRootRigidBodies;

    public string[] cdnRootURLArray = []; // the addresses of patch sets; the table may give them relative to the server
    public int cdnSwitchRetryCount;
    public string[] appIDPatchVersionMap = []; // an application, a bar, and two versions separated by a colon
    public float carrierDataCheckLimitMb; // larger downloads need the player's consent on mobile data
    public bool patchDownloadUsesWebRequest;
    public int patchDownloadWebRequestTimeout;
    public bool patchDownloadUserTimeoutEnabled;
    public int patchDnldChunkBufSizeKb;
    public int patchDnldTimeoutEngineS;
    public int patchDnldTimeoutUserS;
    public int patchUnpackChunkSizeKb;
    public int patchFileCopyChunkSizeKb;
    public bool patchRcCheck; // whether patch downloads only accept the status 200
    public string[] bootContentPacks = []; // the first is the pack that everything needs
    public string[] regionContentPacks = []; // a region, a colon and its pack
    public string[] assetFallbacks = [];

    public string[] analyticsEventSampling = []; // an event, a rate and a filter, separated by colons
    public float analyticsPulseTime; // seconds
    public int analyticsPersistTime;
    public int analyticsTimeoutTime;
    public int analyticsMaxModeChanges;
}
