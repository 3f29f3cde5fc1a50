namespace Patch2;

public sealed partial class Apply
{
    /// <summary>One pack, and the version to bring it to.</summary>
    public sealed class ApplySet
    {
        public string PatchDataSrcPath = ""; // the root of the patch sets: a web address or a folder
        public string PatchDataFolder = ""; // the pack's name, on the server and on this machine
        public string NewVersionPath = ""; // the folder of all packs on this machine
        public string NewVersionId = "";
        public int VariantId;
        public int UnpackChunkSize = Apply.UnpackChunkSize;
        public int FileCopyChunkSize = Apply.FileCopyChunkSize;

        /// <summary>The set to download; null until its header has been read.</summary>
        public PatchHeader? Header { get; internal set; }

        /// <summary>The version that the set starts from.</summary>
        public string OldVersionId { get; internal set; } = "";

        /// <summary>Whether the pack already has the version.</summary>
        public bool SkipApply { get; internal set; }

        /// <summary>Whether the set is still needed and can start from what is installed now.</summary>
        internal bool FitsWhatIsInstalled
        {
            get
            {
                var installed = GetInstalledVersion(this);
                return installed != NewVersionId && (OldVersionId == installed || OldVersionId == ZeroPatchVersionId);
            }
        }

        internal string PackFolder => $"{NewVersionPath.TrimEnd('/')}/{PatchDataFolder}";

        /// <summary>Only valid once the set's header has been read.</summary>
        internal VariantInfo Variant => Header!.Vars.Find(variant => variant.Id == VariantId)!;
    }
}
