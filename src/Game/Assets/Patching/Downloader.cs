namespace Patch2;

/// <summary>Passes on what arrives piece by piece, and has the sender wait while the buffer is full.</summary>
sealed class Downloader : WebReceiver, IDownloader
{
    readonly string address;
    readonly Apply.MyBuffer buffer;
    readonly int? expectedLen;
    readonly Action<int>? progress;
    readonly WebRequest request;
    double lastPieceAt = Time.PreciseUnscaledNow;
    int received;

    /// <param name="expectedLen">
    /// The bytes that the file must have; they come as the buffer is emptied. Without it, the whole file has to fit.
    /// </param>
    /// <param name="progress">Hears of every piece how long it is.</param>
    /// <param name="known">Bytes that an earlier download has passed on before its line was lost.</param>
    public Downloader(string address, Apply.MyBuffer buffer, int? expectedLen, Action<int>? progress, int known)
    {
        PassedOn = known;
        this.address = address;
        this.buffer = buffer;
        this.expectedLen = expectedLen;
        this.progress = progress;
        Log.Info($"[pta] Download start {address} T:{Time.FrameCount}");
        request = WebRequest.Get(WithScheme(address), Apply.DnldTimeoutEngine, this).Send();
    }

    internal static string WithScheme(string address) => address.Contains("://") ? address : $"file://{address}";

    public string? Error { get; private set; }

    public int PassedOn { get; private set; }

    protected override int Room => expectedLen == null ? int.MaxValue : buffer.Room;

    public bool IsDone()
    {
        if (Apply.DnldTimeoutUser > 0 && Time.PreciseUnscaledNow > lastPieceAt + Apply.DnldTimeoutUser)
        {
            Log.Warning("[pta] ToAbort");
            request.Abort();
        }
        if (!request.Done)
            return false;
        Error = FindError();
        // Whoever asks for a header may ask for one that doesn't exist: then an old version needs a whole set.
        if (Error == null)
            Log.Info($"[pta] Download end {address} T:{Time.FrameCount}");
        else if (expectedLen == null && request.ResponseCode == 404)
            Log.Info($"[pta] Nothing at {address} T:{Time.FrameCount}");
        else
            Log.Error($"[pta] Download error {address} {Error} T:{Time.FrameCount}");
        return true;
    }

    public void Dispose() => request.Dispose();

    protected override bool Receive(ReadOnlySpan<byte> piece)
    {
        lastPieceAt = Time.PreciseUnscaledNow;
        received += piece.Length;
        if (piece.Length > buffer.Room || received > expectedLen)
            return false;
        piece = piece[^Math.Clamp(received - PassedOn, 0, piece.Length)..];
        buffer.Enqueue(piece);
        PassedOn += piece.Length;
        progress?.Invoke(piece.Length);
        return true;
    }

    string? FindError()
    {
        if (MetaConstsManager.metaConsts is { patchRcCheck: true } && request.ResponseCode is not (0 or 200))
            return $"DnldRc={request.ResponseCode}";
        var isOfWrongLength = received > expectedLen || (received < expectedLen && request.Error == null);
        return isOfWrongLength ? $"DnldLen:exp={expectedLen},got={received}" : request.Error;
    }
}
