/// <summary>One download of a whole file.</summary>
public sealed class UlvarWebRequest : IDisposable
{
    readonly WebRequest request;
    bool isSent;

    /// <param name="timeout">The time limit in seconds; 0 for none.</param>
    /// <param name="unlimitedTime">Starts at once instead of with <see cref="Send"/>, and has no time limit.</param>
    public UlvarWebRequest(string url, int timeout, bool unlimitedTime)
    {
        request = WebRequest.Get(url, unlimitedTime ? 0 : timeout);
        if (unlimitedTime)
            Send();
    }

    /// <summary>From 0 to 1; 1 once the download has ended, even if it failed.</summary>
    public float progress => request.Progress;

    public bool isDone => request.Done;

    public byte[] bytes => request.Bytes;

    /// <summary>Why the download failed; null unless it has.</summary>
    public string? error => request.Error;

    /// <summary>The server's status code, such as 200; 0 without an answer.</summary>
    public int ResponseCode => request.ResponseCode;

    /// <summary>Starts the download, unless it has started already.</summary>
    public void Send()
    {
        if (!isSent)
            request.Send();
        isSent = true;
    }

    public void Dispose() => request.Dispose();
}
