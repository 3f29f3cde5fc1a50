namespace Patch2;

/// <summary>Passes on what arrives piece by piece, and has the sender wait while the buffer is full.</summary>
sealed class Downloader : WebReceiver, IDownloader
{
    const int Part = 206; // the answer to whoever asks for the rest of a file

    readonly string address;
    readonly Apply.MyBuffer buffer;
    readonly int? expectedLen;
    readonly int known;
    readonly Action<ReadOnlySpan<byte>>? passedOn;
    readonly WebRequest request;
    double lastPieceAt = Time.PreciseUnscaledNow;
    int received;
    bool isTooLong;

    /// <param name="expectedLen">
    /// The bytes that the file must have; they come as the buffer is emptied. Without it, the whole file has to fit.
    /// </param>
    /// <param name="passedOn">Hears of every piece that has reached the buffer.</param>
    /// <param name="known">Bytes at the start of the file that are there already.</param>
    public Downloader(
        string address,
        Apply.MyBuffer buffer,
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
    /// Whether there is no use in asking again. A busy server answers otherwise after a while, and so does a proxy whose
    /// server is being started anew.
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
        // Whoever asks for a header may ask for one that doesn't exist: then an old version needs a whole set.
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
