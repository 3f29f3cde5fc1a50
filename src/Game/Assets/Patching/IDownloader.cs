namespace Patch2;

/// <summary>Fetches one file of a patch set into a buffer. Starts when created.</summary>
interface IDownloader : IDisposable
{
    /// <summary>Why the download failed, once it is done; null if it succeeded.</summary>
    string? Error { get; }

    /// <summary>Whether it failed for good: another try would get the same answer.</summary>
    bool IsRefused { get; }

    /// <summary>Call this once a frame.</summary>
    bool IsDone();
}
