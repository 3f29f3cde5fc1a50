public sealed partial class GameAssetManager
{
    /// <summary>The version that one pack has, the one that it should have, and where patch sets are.</summary>
    public sealed record PatchUpdateParams(string CdnRootURL, string PatchInstalledVersion, string PatchNewVersion)
    {
        /// <summary>The installed version of a pack that has to be installed anew, whatever is there.</summary>
        public const string Reinstall = "XXXX";

        public const string Project = "Vaskel1";

        public bool NeedsUpdate => PatchInstalledVersion != PatchNewVersion;
    }
}
