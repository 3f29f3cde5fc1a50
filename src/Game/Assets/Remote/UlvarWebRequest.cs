/// <summary>One download of a whole file.</summary>
public sealed class UlvarWebRequest : IDisposable
{
    readonly WebRequest request;
    bool isSent;

    /// <param name="timeout">Seconds that it may take; 0 for any.</param>
    /// <param name="useWWW">Begins at once instead of with <see cref="Send"/>, and may take any time.</param>
    public UlvarWebRequest(string url, int timeout, bool useWWW)
    {
        request = WebRequest.Get(url, useWWW ? 0 : timeout);
        if (useWWW)
            Send();
    }

    /// <summary>From 0 to 1; 1 once it has ended in any way.</summary>
    public float progress => request.Progress;

    public bool isDone => request.Done;

    public byte[] bytes => request.Bytes;

    /// <summary>Why it failed; none as long as it hasn't.</summary>
    public string? error => request.Error;

    /// <summary>What the server answered, such as 200; 0 if it didn't.</summary>
    public int ResponseCode => request.ResponseCode;

    /// <summary>Begins, unless it has begun.</summary>
    public void Send()
    {
        if (!isSent)
            request.Send();
        isSent = true;
    }

    public void Dispose() => request.Dispose();
}
