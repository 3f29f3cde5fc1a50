public sealed partial class GameAssetManager
{
    /// <summary>How one pack gets from the version that it has to the one that it should have.</summary>
    public sealed record PatchUpdateParams(
        string Platform,
        string[] CdnRootURLs,
        string PatchInstalledVersion,
        string PatchOldVersion,
        string PatchNewVersion
    )
    {
        /// <summary>The installed version of a pack that has to be installed anew, whatever is there.</summary>
        public const string Reinstall = "XXXX";

        public const string Project = "Vaskel1";

        public bool NeedsUpdate => PatchInstalledVersion != PatchNewVersion;
    }
}
