/*
 * Brings the packs up to date one at a time: each set takes hold of its pack, builds the new
 * version and commits it before the next set begins. While a set is built, two routines share a
 * byte queue: the download loop fills it, and Unpack empties it a little each frame. The fields
 * pack and unpacker hold the set in progress, so that a failure or an abort can release it through
 * EndSet.
 */
using System.Collections;

namespace Patch2;

public sealed partial class Apply
{
    IEnumerator ApplySets(ApplyInfo info)
    {
        if (!info.ApplySets.TrueForAll(set => Validate(info, set)))
            throw new PatchException("BadParams");
        if (info.ApplySets.Exists(static set => !set.SkipApply && set.Header == null))
            yield return GetHeaders(info);
        foreach (var set in info.ApplySets.Where(static set => !set.SkipApply))
        {
            while ((pack = PackUpdate.TryBegin(set.PackFolder)) == null)
                yield return null;
            // The wait for the pack may have let another applier change its version, so the header
            // is chosen again and may turn out to be unnecessary.
            if (!set.FitsWhatIsInstalled) // another update was faster
                yield return DownloadSetHeader(info, set);
            if (set.SkipApply)
            {
                // Commit isn't reached on this path, so the pack has to be released here.
                EndSet();
                continue;
            }
            yield return ApplyPatchSet(info, set, pack);
            yield return Commit(set, pack);
        }
    }

    /// <summary>Downloads the set and builds the new version from it, next to the current one.</summary>
    IEnumerator ApplyPatchSet(ApplyInfo info, ApplySet set, PackUpdate update)
    {
        var variant = set.Variant;
        if (set.OldVersionId != ZeroPatchVersionId)
            update.KeepPresentFiles();
        update.KeepArrived(
            $"{set.OldVersionId}_{set.NewVersionId}_{set.VariantId}",
            variant.DownloadLength,
            variant.UnpackedLength
        );
        update.CheckRoom(variant.UnpackedLength);
        var commands = new PatchCommands(update, variant.UnpackedLength);
        var downloaded = new ByteQueue(DnldChunkBufSize);
        unpacker = new Unpacker(downloaded, commands);
        var unpacking = routines.StartCoroutine(Unpack(info, set), OnExceptionHandler);
        for (var file = 0; file < variant.PLens.Count; file++)
        {
            unpacker.Begin(variant.ULens[file]);
            for (var fragment = 0; fragment < variant.PLens[file].Count; fragment++)
            {
                foreach (var wait in DownloadFragment(info, update, set, file, fragment, downloaded))
                    yield return wait;
            }
            // The file's last bytes may still be queued, and only the other routine takes them
            // out.
            while (!unpacker.IsIdle)
                yield return null;
            unpacker.End();
        }
        // Unpack loops without an end of its own.
        unpacking.Stop();
        // This exception type also makes OnExceptionHandler call Distrust and ForgetArrived on the
        // pack.
        if (!commands.IsComplete)
            throw new InvalidDataException("A patch set stops before its end");
    }

    /// <summary>Replaces the current version with the new one.</summary>
    IEnumerator Commit(ApplySet set, PackUpdate update)
    {
        update.WriteVersion(set.NewVersionId);
        var flushing = BackgroundWork.Start(update.Flush);
        yield return flushing;
        // Rethrown here, a background failure reaches OnExceptionHandler before anything is
        // committed.
        if (flushing.Failure != null)
            throw flushing.Failure;
        // There is no yield between the steps, so no other routine or abort on the main thread can
        // come between them.
        foreach (var step in update.Commit())
            step();
        set.SkipApply = true;
        EndSet();
    }

    IEnumerator Unpack(ApplyInfo info, ApplySet set)
    {
        while (true)
        {
            // If Run returns 65536, progressDone grows by 131072.
            Progress(info, ShareOfUnpacked * unpacker!.Run(set.UnpackChunkSize, set.FileCopyChunkSize));
            yield return null;
        }
    }
}
