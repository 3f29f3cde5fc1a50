using Patch2;

public sealed partial class AssetManager
{
    /// <summary>One update of a set of packs: what it is to do, and how far it has come.</summary>
    public sealed class ApplySession : IDisposable
    {
        const int AllAtOnce = 1000 << 20; // bytes a frame

        readonly Dictionary<string, int> sizes = [];

        /// <param name="platform">The content platform's folder, in which the packs are installed.</param>
        internal ApplySession(
            string cdnRootURL,
            string project,
            string platform,
            string newVersion,
            IEnumerable<string> packIDs
        )
        {
            Info = new Apply.ApplyInfo
            {
                ProjectName = project,
                PlatformName = platform,
                CbProgress = (_, value) => Progress = value,
                CbHeader = (pack, size) => sizes[pack] = size,
            };
            foreach (var pack in packIDs)
            {
                var set = MakeSet(pack, platform);
                set.PatchDataSrcPath = cdnRootURL;
                set.NewVersionId = newVersion;
                Info.ApplySets.Add(set);
            }
        }

        public Apply Apply { get; } = new();

        /// <summary>Of all packs together, from 0 to 1.</summary>
        public float Progress { get; private set; }

        /// <summary>Bytes to download for each pack that needs an update, once its header is read.</summary>
        public IReadOnlyDictionary<string, int> Sizes => sizes;

        public bool Error => Exception != null;

        /// <summary>What ended the last phase of this update; none if it went well.</summary>
        public Exception? Exception => Apply.Failure;

        internal Apply.ApplyInfo Info { get; }

        public void Abort() => Apply.Abort();

        public void Dispose() => Apply.Dispose();

        /// <summary>The version of a pack as its folder names it; empty if it isn't installed.</summary>
        public string ReadPatchDataVersion(string packID) =>
            Apply.ReadVersionFromFile(MakeSet(packID, Info.PlatformName));

        public bool VersionDataExists(string packID) => ReadPatchDataVersion(packID).Length > 0;

        static Apply.ApplySet MakeSet(string pack, string platform)
        {
            var set = new Apply.ApplySet
            {
                PatchDataFolder = pack,
                NewVersionPath = $"{ResolveDataPathRoot}{platform}/",
            };
            if (PlayerPatchSettings.localDeploy)
                set.UnpackChunkSize = AllAtOnce;
            return set;
        }
    }
}
