using System.Collections;

namespace Patch2;

// Downloads the files of patch sets. Connections fail and servers restart: an interrupted download is retried and
// resumes where it stopped, even in a later update. Callers run these steps inline, since waiting for a separate
// routine would cost frames.
public sealed partial class Apply
{
    const double SecondsBetweenTries = 1;
    const int PieceLength = 1 << 16;

    double lastPieceAt;

    IEnumerable DownloadHeader(ApplyInfo info, string address, ByteQueue header) =>
        Download(() =>
        {
            header.Dequeue(header.QueuedLength);
            return Begin(info, address, header, length: null, passedOn: null, known: 0);
        });

    IEnumerable DownloadFragment(
        ApplyInfo info,
        PackUpdate update,
        ApplySet set,
        int file,
        int fragment,
        ByteQueue buffer
    )
    {
        var length = set.Variant.PLens[file][fragment];
        using var arrived = update.OpenArrived(FragmentFilename("", file, fragment));
        if (arrived.Length > length)
            arrived.SetLength(0);
        var known = 0;
        var piece = arrived.Length > 0 ? new byte[PieceLength] : [];
        while (known < arrived.Length)
        {
            var count = arrived.Read(piece, 0, Math.Min(piece.Length, buffer.Room));
            if (count == 0)
                yield return null;
            buffer.Enqueue(piece.AsSpan(0, count));
            Count(count);
        }
        if (known == length)
            yield break;
        var address = FragmentFilename(VariantBaseFolder(SetAddress(info, set), set.VariantId), file, fragment);
        foreach (var wait in Download(() => Begin(info, address, buffer, length, Keep, known)))
            yield return wait;
        if (download!.Error == null)
            yield break;
        if (download.IsRefused)
        {
            arrived.Dispose(); // Windows deletes no open file
            update.ForgetArrived(); // it may belong to a different set than the server has now
        }
        throw Failed("DnldFail", $"Dnld fail : {address}");

        void Keep(ReadOnlySpan<byte> bytes)
        {
            if (bytes.Length == 0)
                return; // it was known already
            lastPieceAt = Time.PreciseUnscaledNow;
            arrived.Write(bytes);
            Count(bytes.Length);
        }

        void Count(int bytes)
        {
            known += bytes;
            Progress(info, bytes);
        }
    }

    /// <summary>Retries until the file is complete, or is refused, or nothing new has arrived for too long.</summary>
    IEnumerable Download(Func<IDownloader> begin)
    {
        lastPieceAt = Time.PreciseUnscaledNow;
        while (true)
        {
            download = begin();
            while (!download.IsDone())
                yield return null;
            var now = Time.PreciseUnscaledNow;
            if (download.Error == null || download.IsRefused || IsTooLate(now))
                yield break;
            while (Time.PreciseUnscaledNow < now + SecondsBetweenTries)
                yield return null;
        }
    }

    bool IsTooLate(double now) => DnldTimeoutUser > 0 && now >= lastPieceAt + DnldTimeoutUser;

    /// <param name="length">Null for a header, which may have any length.</param>
    IDownloader Begin(
        ApplyInfo info,
        string address,
        ByteQueue buffer,
        int? length,
        Action<ReadOnlySpan<byte>>? passedOn,
        int known
    ) =>
        info.WholeFiles
            ? new WholeFileDownloader(address, buffer, isHeader: length == null, passedOn, known)
            : new Downloader(address, buffer, length, passedOn, known);
}
