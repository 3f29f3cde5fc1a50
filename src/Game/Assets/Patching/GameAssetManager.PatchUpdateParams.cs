public sealed partial class GameAssetManager
{
    /// <summary>One pack's installed version, its target version, and the address of the patch sets.</summary>
    public sealed record PatchUpdateParams(string CdnRootURL, string PatchInstalledVersion, string PatchNewVersion)
    {
        /// <summary>Marks a pack that has to be reinstalled, whatever is there.</summary>
        public const string Reinstall = "XXXX";

        public const string Project = "Vaskel1";

        public bool NeedsUpdate => PatchInstalledVersion != PatchNewVersion;
    }
}
