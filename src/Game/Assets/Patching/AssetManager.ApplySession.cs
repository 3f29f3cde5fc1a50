using Patch2;

public sealed partial class AssetManager
{
    /// <summary>One update of a set of packs: what it is to do, and how far it has come.</summary>
    public sealed class ApplySession : IDisposable
    {
        readonly Dictionary<string, float> progress = [];
        readonly Dictionary<string, int> sizes = [];

        /// <param name="platform">The content platform's folder, in which the packs are installed.</param>
        internal ApplySession(string project, string platform, string newVersion, IEnumerable<string> packIDs)
        {
            Info = new Apply.ApplyInfo
            {
                ProjectName = project,
                PlatformName = platform,
                CbProgress = SetProgress,
                CbHeader = SetSize,
            };
            foreach (var pack in packIDs)
            {
                (progress[pack], sizes[pack]) = (0, 0);
                Info.ApplySets.Add(MakeSet(pack, platform, newVersion));
            }
        }

        public Apply Apply { get; } = new();

        /// <summary>By pack, from 0 to 1.</summary>
        public IReadOnlyDictionary<string, float> Progress => progress;

        /// <summary>Bytes to download, by pack; 0 before its header is read, and for one that needs no update.</summary>
        public IReadOnlyDictionary<string, int> Sizes => sizes;

        public bool Error => Apply.ResultError;

        public Exception? Exception => Apply.ResultException;

        internal Apply.ApplyInfo Info { get; }

        public void SetCDNRoot(string url)
        {
            foreach (var set in Info.ApplySets)
                set.PatchDataSrcPath = url;
        }

        public void Abort() => Apply.Abort();

        public void Dispose() => Apply.Dispose();

        /// <summary>The version of a pack as its folder names it; empty if it isn't installed.</summary>
        public string ReadPatchDataVersion(string packID) =>
            Apply.ReadVersionFromFile(MakeSet(packID, Info.PlatformName, newVersion: ""));

        public bool VersionDataExists(string packID) => ReadPatchDataVersion(packID).Length > 0;

        /// <summary>The applier knows only how far it has come with all packs together.</summary>
        void SetProgress(string id, float value)
        {
            foreach (var pack in sizes.Keys)
                progress[pack] = value;
        }

        void SetSize(string id, int size) => sizes[id] = size;

        static Apply.ApplySet MakeSet(string pack, string platform, string newVersion)
        {
            var set = new Apply.ApplySet
            {
                PatchDataFolder = pack,
                NewVersionId = newVersion,
                NewVersionPath = $"{ResolveDataPathRoot}{platform}/",
            };
            if (PlayerPatchSettings.localDeploy)
                set.UnpackChunkSize = int.MaxValue;
            return set;
        }
    }
}
