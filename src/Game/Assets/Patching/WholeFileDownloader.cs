namespace Patch2;

/// <summary>
/// Passes nothing on until the file is complete, for senders that can't wait. The file may take any time, and have any
/// length that the buffer's reader accepts.
/// </summary>
/// <param name="isHeader">Nobody empties the buffer, so the file has to fit.</param>
/// <param name="passedOn">Hears of every piece that has reached the buffer.</param>
/// <param name="known">Bytes at the start of the file that are there already.</param>
sealed class WholeFileDownloader(
    string address,
    Apply.ByteQueue buffer,
    bool isHeader,
    Action<ReadOnlySpan<byte>>? passedOn,
    int known
) : IDownloader
{
    readonly UlvarWebRequest request = new(Downloader.WithScheme(address), timeout: 0, unlimitedTime: true);
    int at = known;

    public string? Error { get; private set; }

    public bool IsRefused => request.error == null || Downloader.IsRefusal(address, request.ResponseCode);

    public bool IsDone()
    {
        if (!request.isDone)
            return false;
        var left = request.bytes.AsSpan(Math.Min(at, request.bytes.Length));
        Error = isHeader && left.Length > buffer.Room ? $"{left.Length} bytes are too many" : request.error;
        if (Error != null)
        {
            Log.Info($"[pta] Download error {address} {Error}");
            return true;
        }
        var piece = left[..Math.Min(left.Length, buffer.Room)];
        buffer.Enqueue(piece);
        at += piece.Length;
        passedOn?.Invoke(piece);
        return piece.Length == left.Length;
    }

    public void Dispose() => request.Dispose();
}
