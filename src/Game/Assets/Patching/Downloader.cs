namespace Patch2;

/// <summary>Passes on data piece by piece, and makes the sender wait while the buffer is full.</summary>
sealed class Downloader : WebReceiver, IDownloader
{
    const int Part = 206; // the response to a request for the rest of a file

    readonly string address;
    readonly Apply.ByteQueue buffer;
    readonly int? expectedLen;
    readonly int known;
    readonly Action<ReadOnlySpan<byte>>? passedOn;
    readonly WebRequest request;
    double lastPieceAt = Time.PreciseUnscaledNow;
    int received;
    bool isTooLong;

    /// <param name="expectedLen">
    /// The length that the file must have; it arrives as the buffer is emptied. If null, the whole file has to fit.
    /// </param>
    /// <param name="passedOn">Receives every piece that has reached the buffer.</param>
    /// <param name="known">How many bytes at the start of the file are already there.</param>
    public Downloader(
        string address,
        Apply.ByteQueue buffer,
        int? expectedLen,
        Action<ReadOnlySpan<byte>>? passedOn,
        int known
    )
    {
        this.address = address;
        this.buffer = buffer;
        this.expectedLen = expectedLen;
        this.passedOn = passedOn;
        this.known = known;
        Log.Info($"[pta] Download start {address} T:{Time.FrameCount}");
        request = WebRequest.Get(WithScheme(address), Apply.DnldTimeoutEngine, this, known).Send();
    }

    public string? Error { get; private set; }

    public bool IsRefused => isTooLong || IsRefusal(address, request.ResponseCode);

    protected override int Room => expectedLen == null ? int.MaxValue : buffer.Room;

    internal static string WithScheme(string address) => address.Contains("://") ? address : $"file://{address}";

    /// <summary>
    /// Whether asking again is pointless. A busy server, or a proxy whose server is restarting, may answer differently
    /// after a while.
    /// </summary>
    internal static bool IsRefusal(string address, int responseCode) =>
        responseCode is >= 400 and < 500 and not (408 or 429) || Folders.FromAddress(WithScheme(address)) != null;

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
        // A header may be requested that doesn't exist: an old version then needs a full set.
        if (Error == null)
            Log.Info($"[pta] Download end {address} T:{Time.FrameCount}");
        else if (expectedLen == null && request.ResponseCode == 404)
            Log.Info($"[pta] Nothing at {address} T:{Time.FrameCount}");
        else
            Log.Warning($"[pta] Download error {address} {Error} T:{Time.FrameCount}");
        return true;
    }

    public void Dispose() => request.Dispose();

    protected override bool Receive(ReadOnlySpan<byte> piece)
    {
        lastPieceAt = Time.PreciseUnscaledNow;
        if (received == 0 && request.ResponseCode == Part)
            received = known;
        var start = received;
        received += piece.Length;
        isTooLong = piece.Length > buffer.Room || received > expectedLen;
        if (isTooLong)
            return false;
        piece = piece[Math.Clamp(known - start, 0, piece.Length)..];
        buffer.Enqueue(piece);
        passedOn?.Invoke(piece);
        return true;
    }

    string? FindError()
    {
        if (MetaConstsManager.metaConsts is { patchRcCheck: true } && request.ResponseCode is not (0 or 200 or Part))
            return $"DnldRc={request.ResponseCode}";
        var isOfWrongLength = isTooLong || (received < expectedLen && request.Error == null);
        return isOfWrongLength ? $"DnldLen:exp={expectedLen},got={received}" : request.Error;
    }
}
