namespace Patch2;

public sealed partial class Apply
{
    /// <summary>One pack, and the version that it should have.</summary>
    public sealed class ApplySet
    {
        public string PatchDataSrcPath = ""; // below which the patch sets are: a web address, or a folder
        public string PatchDataFolder = ""; // the pack's name, there and here
        public string NewVersionPath = ""; // the folder of all packs here
        public string NewVersionId = "";
        public int VariantId;
        public int UnpackChunkSize = Apply.UnpackChunkSize;
        public int FileCopyChunkSize = Apply.FileCopyChunkSize;

        /// <summary>The set to download; none before its header is read.</summary>
        public PatchHeader? Header { get; internal set; }

        /// <summary>The version that the set starts from.</summary>
        public string OldVersionId { get; internal set; } = "";

        /// <summary>The pack has the version already.</summary>
        public bool SkipApply { get; internal set; }

        /// <summary>The set whose header was read is still needed, and can start from what is installed now.</summary>
        internal bool FitsWhatIsInstalled
        {
            get
            {
                var installed = GetInstalledVersion(this);
                return installed != NewVersionId && (OldVersionId == installed || OldVersionId == ZeroPatchVersionId);
            }
        }

        internal string PackFolder => $"{NewVersionPath.TrimEnd('/')}/{PatchDataFolder}";

        /// <summary>For a set whose header is read.</summary>
        internal VariantInfo Variant => Header!.Vars.Find(variant => variant.Id == VariantId)!;
    }
}
