namespace Patch2;

/// <summary>Brings one file of a patch set into a buffer. Begins when it is made.</summary>
interface IDownloader : IDisposable
{
    /// <summary>Why it failed, once it is done; none if it went well.</summary>
    string? Error { get; }

    /// <summary>Bytes of the file that have reached the buffer, in this download and in those that it goes on from.</summary>
    int PassedOn { get; }

    /// <summary>Ask once a frame.</summary>
    bool IsDone();
}
