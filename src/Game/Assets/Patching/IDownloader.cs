namespace Patch2;

/// <summary>Brings one file of a patch set into a buffer. Begins when it is made.</summary>
interface IDownloader : IDisposable
{
    /// <summary>Why it failed, once it is done; none if it went well.</summary>
    string? Error { get; }

    /// <summary>It failed for good: another try would get the same answer.</summary>
    bool IsRefused { get; }

    /// <summary>Ask once a frame.</summary>
    bool IsDone();
}
