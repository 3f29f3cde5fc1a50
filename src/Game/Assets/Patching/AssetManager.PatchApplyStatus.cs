public sealed partial class AssetManager
{
    public enum PatchApplyStatusCode
    {
        OK = 0,
        Complete = 1,
        VersionInfo = 2,
        HeaderDownloaded = 3,
        ErrorGeneric = 4,
        ErrorNoDiscSpace = 5,
    }

    /// <summary>The state of a pack update, as written to the log.</summary>
    /// <param name="Progress">From 0 to 1. Packs are applied while they arrive, so this covers both.</param>
    /// <param name="ContinuePatch">Whether the update is still running.</param>
    /// <param name="TotalDownloadSize">Bytes.</param>
    /// <param name="PatchLog">What went wrong.</param>
    public sealed record PatchApplyStatus(
        float Progress,
        PatchApplyStatusCode StatusCode,
        bool ContinuePatch,
        int TotalDownloadSize,
        string OldVersion,
        string NewVersion,
        string PatchLog
    )
    {
        /// <summary>The size before the headers are read.</summary>
        public const int UnknownSize = -1;

        public override string ToString() =>
            $"{StatusCode} {OldVersion} > {NewVersion} : {Progress:P0} of {TotalDownloadSize} bytes {PatchLog}";
    }
}
