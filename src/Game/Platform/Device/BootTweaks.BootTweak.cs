public partial class BootTweaks
{
    /// <summary>One set of these settings; those that it lacks are off, zero or none.</summary>
    public class BootTweak
    {
        public int version;
        public int requestTimeout; // seconds
        public bool analytics;
        public bool attribution;
        public string[]? lowPerfDevices_iOS; // models that are warned of being slow, on any system
        public string[]? iapIds; // the store's products
        public string[]? adjIdsAnd; // for each of them, what its sale is reported as
        public string? errMsgAnd; // stops the game at its start, with this message
        public string? errUrlAnd; // where to read more about it
        public string[]? RlogIps;
        public int[]? RlogPorts;
        public int RlogSvcMask;
        public string[]? RlogTestAdrs; // pages that answer with the address of whoever asks; none, and nobody is asked
        public string[]? RlogIds;
        public string[]? RlogInclude;
        public string[]? RlogExclude;
        public int RlogFlags;
        public int RlogQSize;
        public int RlogQDrain;
        public float RlogThreshold;
    }
}
