/// <summary>How this build gets its patches.</summary>
public static class PlayerPatchSettings
{
    /// <summary>The only version to which players may be updated; empty for the latest.</summary>
    public const string Version = "";

    /// <summary>For developers: patches come with the program instead of over the network.</summary>
    public static readonly bool localDeploy = false;

    /// <summary>The version of the patches that come with the program.</summary>
    public const string localBuildVersion = "DEV1006";

    /// <summary>Packs are updated by sessions, with second-generation patches. Nothing uses the first.</summary>
    public const bool patchV2 = true;
}
