/// <summary>How this build gets its patches.</summary>
public static class PlayerPatchSettings
{
    /// <summary>The only version that players may be brought to; empty for the latest.</summary>
    public const string Version = "";

    /// <summary>For developers: patches come with the program instead of over the network.</summary>
    public static readonly bool localDeploy = false;

    /// <summary>The version of those patches.</summary>
    public const string localBuildVersion = "DEV1006";

    /// <summary>Packs are updated by sessions, with patches of the second generation. Nothing drives those of the first.</summary>
    public const bool patchV2 = true;
}
