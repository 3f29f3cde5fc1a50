namespace Patch2;

/// <summary>Unpacks the files of a patch set as they arrive, and executes their commands piece by piece.</summary>
/// <param name="downloaded">Where the packed files arrive, one after the other.</param>
sealed class Unpacker(Apply.ByteQueue downloaded, PatchCommands commands) : IDisposable
{
    /// <summary>The failure code for files that don't unpack correctly.</summary>
    public const string Failure = "UnpackRet";

    const int PieceLength = 1 << 18;

    readonly ulvar_zstd.ZstdDecompressStream stream =
        ulvar_zstd.DecompressStreamAlloc() ?? throw Apply.Failed("UnpackInit", "Unpack Init");

    readonly Apply.ByteQueue unpacked = new(PieceLength);
    int expected;
    bool mayHoldMore;

    /// <summary>Whether everything that has arrived is unpacked and executed.</summary>
    public bool IsIdle => downloaded.IsQueueEmpty && unpacked.IsQueueEmpty && !mayHoldMore;

    public void Begin(int unpackedLength)
    {
        if (!ulvar_zstd.DecompressInit(stream))
            throw Apply.Failed("UnpackInit", "Unpack Init");
        expected = unpackedLength;
    }

    /// <summary>Ends a packed file, which must be complete by now.</summary>
    public void End()
    {
        if (expected != 0)
            throw Failed($"{expected} bytes are missing");
        if (!stream.IsAtEndOfFrame)
            throw Failed("the end with the checksum is missing");
    }

    /// <summary>Does one frame's work, and returns how many bytes were unpacked.</summary>
    public int Run(int most, int mostCopied)
    {
        commands.CopyLeft = mostCopied;
        var left = most;
        while (commands.Run(unpacked) && left > 0 && !IsIdle)
            left -= Unpack(left);
        return most - left;
    }

    public void Dispose()
    {
        commands.Dispose();
        ulvar_zstd.DecompressStreamFree(stream);
    }

    int Unpack(int most)
    {
        (stream.Input.Position, stream.Output.Position) = (0, 0);
        var result = ulvar_zstd.Decompress(stream, downloaded.Queued, unpacked.Free, most);
        if (result < 0)
            throw Failed($"{result}");
        downloaded.Dequeue(stream.Input.Position);
        var length = stream.Output.Position;
        mayHoldMore = length == Math.Min(most, PieceLength);
        if (length > expected)
            throw Failed("there is more than the set's header says");
        expected -= length;
        unpacked.Enqueue(length);
        return length;
    }

    static Apply.PatchException Failed(string why) => Apply.Failed(Failure, $"Unpack Ret : {why}");
}
