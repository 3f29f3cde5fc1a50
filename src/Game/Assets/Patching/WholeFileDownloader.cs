namespace Patch2;

/// <summary>
/// Passes nothing on before the whole file is there, for senders that can't wait. The file may take any time, and any
/// length that the buffer's reader accepts.
/// </summary>
/// <param name="isHeader">Nobody empties the buffer, so the file has to fit.</param>
sealed class WholeFileDownloader(string address, Apply.MyBuffer buffer, bool isHeader, Action<int>? progress)
    : IDownloader
{
    readonly UlvarWebRequest request = new(Downloader.WithScheme(address), timeout: 0, useWWW: true);

    public string? Error { get; private set; }

    public int PassedOn { get; private set; }

    public bool IsDone()
    {
        if (!request.isDone)
            return false;
        var left = request.bytes.AsSpan(PassedOn);
        Error = isHeader && left.Length > buffer.Room ? $"{left.Length} bytes are too many" : request.error;
        if (Error != null)
        {
            Log.Info($"[pta] Download error {address} {Error}");
            return true;
        }
        var piece = left[..Math.Min(left.Length, buffer.Room)];
        buffer.Enqueue(piece);
        PassedOn += piece.Length;
        progress?.Invoke(piece.Length);
        return piece.Length == left.Length;
    }

    public void Dispose() => request.Dispose();
}
