using Patch2;

public sealed partial class AssetManager
{
    /// <summary>One update of a set of packs: its task and its progress.</summary>
    public sealed class ApplySession : IDisposable
    {
        readonly Dictionary<string, int> sizes = [];

        internal ApplySession(
            string cdnRootURL,
            string project,
            string platform,
            string newVersion,
            IEnumerable<string> packIDs
        ) => Info = BuildApplyInfo(this, cdnRootURL, project, platform, newVersion, packIDs);

        public Apply Apply { get; } = new();

        /// <summary>The progress of all packs together, from 0 to 1.</summary>
        public float Progress { get; private set; }

        /// <summary>The download size in bytes of each pack that needs an update, once its header is read.</summary>
        public IReadOnlyDictionary<string, int> Sizes => sizes;

        public bool Error => Exception != null;

        /// <summary>What ended the last phase of this update; null if it succeeded.</summary>
        public Exception? Exception => Apply.Failure;

        internal Apply.ApplyInfo Info { get; }

        /// <summary>The update's current state.</summary>
        public PatchApplyStatus Status =>
            new(
                Progress,
                StatusCode,
                Apply.IsRunning,
                sizes.Count > 0 ? sizes.Values.Sum() : PatchApplyStatus.UnknownSize,
                Info.ApplySets.FirstOrDefault()?.OldVersionId ?? "",
                Info.ApplySets.FirstOrDefault()?.NewVersionId ?? "",
                Exception?.Message ?? ""
            );

        PatchApplyStatusCode StatusCode =>
            Exception switch
            {
                _ when PackUpdate.IsDiskFull(Exception) => PatchApplyStatusCode.ErrorNoDiscSpace,
                not null => PatchApplyStatusCode.ErrorGeneric,
                _ when Info.ApplySets.TrueForAll(static set => set.SkipApply) => PatchApplyStatusCode.Complete,
                _ when sizes.Count > 0 && Progress == 0 => PatchApplyStatusCode.HeaderDownloaded,
                _ => PatchApplyStatusCode.OK,
            };

        /// <summary>Changes the address from which the patch sets come.</summary>
        public void SetCDNRoot(string url) => Info.ApplySets.ForEach(set => set.PatchDataSrcPath = url);

        internal void SetProgress(float value) => Progress = value;

        internal void SetSize(string pack, int size) => sizes[pack] = size;

        public void Abort() => Apply.Abort();

        public void Dispose() => Apply.Dispose();

        /// <summary>The version of a pack according to its folder; empty if it isn't installed.</summary>
        public string ReadPatchDataVersion(string packID) =>
            Apply.ReadVersionFromFile(MakeSet(packID, Info.PlatformName));

        public bool VersionDataExists(string packID) => ReadPatchDataVersion(packID).Length > 0;
    }

    /// <summary>The task for an applier that brings packs to a version. The session receives its progress.</summary>
    /// <param name="platform">The folder of the content platform, in which the packs are installed.</param>
    public static Apply.ApplyInfo BuildApplyInfo(
        ApplySession session,
        string cdnRootURL,
        string project,
        string platform,
        string newVersion,
        IEnumerable<string> packIDs
    )
    {
        var info = new Apply.ApplyInfo
        {
            ProjectName = project,
            PlatformName = platform,
            WholeFiles = !Instance.patchDownloadUsesWebRequest,
            CbProgress = (_, value) => session.SetProgress(value),
            CbHeader = session.SetSize,
        };
        foreach (var pack in packIDs)
        {
            var set = MakeSet(pack, platform);
            set.PatchDataSrcPath = cdnRootURL;
            set.NewVersionId = newVersion;
            info.ApplySets.Add(set);
        }
        return info;
    }

    static Apply.ApplySet MakeSet(string pack, string platform)
    {
        const int AllAtOnce = 1000 << 20; // bytes a frame
        var set = new Apply.ApplySet { PatchDataFolder = pack, NewVersionPath = $"{ResolveDataPathRoot}{platform}/" };
        if (PlayerPatchSettings.localDeploy)
            set.UnpackChunkSize = AllAtOnce;
        return set;
    }
}
