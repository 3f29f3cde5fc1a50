/// <summary>The settings that the game fetches before anything else runs.</summary>
public static class BootTweaks
{
    static BootTweaks() => Engine.Ended += static () => BootTweakData = new BootTweak();

    public static BootTweak BootTweakData { get; private set; } = new();

    /// <summary>One set of these settings; those that it lacks are off, zero or none.</summary>
    public class BootTweak
    {
        public bool analytics;
        public bool attribution;
        public string[]? RlogIps;
        public int[]? RlogPorts;
        public int RlogSvcMask;
        public string[]? RlogTestAdrs;
        public string[]? RlogIds;
        public string[]? RlogInclude;
        public string[]? RlogExclude;
        public int RlogFlags;
        public int RlogQSize;
        public int RlogQDrain;
        public float RlogThreshold;
    }
}
