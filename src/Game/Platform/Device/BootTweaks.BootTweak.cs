public partial class BootTweaks
{
    /// <summary>One set of boot settings. Missing ones are off, 0 or null.</summary>
    public class BootTweak
    {
        public int version;
        public int requestTimeout; // seconds
        public bool analytics;
        public bool attribution;
        public string[]? lowPerfDevices_iOS; // models whose players are warned that they are slow, on any system
        public string[]? iapIds; // the store's products
        public string[]? adjIdsAnd; // for each product, the token with which its sale is reported
        public string? errMsgAnd; // if set, stops the game at the start with this message
        public string? errUrlAnd; // a page with more information on that
        public string[]? RlogIps;
        public int[]? RlogPorts;
        public int RlogSvcMask;
        public string[]? RlogTestAdrs; // pages that return the caller's address; if null, none is asked
        public string[]? RlogIds;
        public string[]? RlogInclude;
        public string[]? RlogExclude;
        public int RlogFlags;
        public int RlogQSize;
        public int RlogQDrain;
        public float RlogThreshold;
    }
}
