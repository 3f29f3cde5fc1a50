using System.Collections;

namespace Patch2;

public sealed partial class Apply
{
    IEnumerator ApplySets(ApplyInfo info)
    {
        if (!info.ApplySets.TrueForAll(set => Validate(info, set)))
            throw new PatchException("BadParams");
        if (info.ApplySets.Exists(static set => !set.SkipApply && !set.CanApply))
            yield return GetHeaders(info);
        foreach (var set in info.ApplySets.Where(static set => !set.SkipApply))
            yield return ApplyPatchSet(info, set);
    }

    IEnumerator ApplyPatchSet(ApplyInfo info, ApplySet set)
    {
        pack = new PackUpdate(set.PackFolder);
        if (set.OldVersionId != ZeroPatchVersionId)
            pack.KeepPresentFiles();
        pack.CheckRoom(set.Variant.UnpackedLength);
        var commands = new PatchCommands(pack, set.Variant.UnpackedLength);
        var downloaded = new MyBuffer(DnldChunkBufSize);
        unpacker = new Unpacker(downloaded, commands);
        var unpacking = routines.StartCoroutine(Unpack(info, set), OnExceptionHandler);
        for (var file = 0; file < set.Variant.PLens.Count; file++)
        {
            unpacker.Begin(set.Variant.ULens[file]);
            for (var fragment = 0; fragment < set.Variant.PLens[file].Count; fragment++)
            {
                download = StartFragment(info, set, downloaded, file, fragment);
                while (!download.IsDone())
                    yield return null;
                if (download.Error != null)
                    throw Failed("DnldFail", $"Dnld fail : {FragmentAddress(info, set, file, fragment)}");
            }
            while (!unpacker.IsIdle)
                yield return null;
            unpacker.End();
        }
        unpacking.Stop();
        if (!commands.IsComplete)
            throw new InvalidDataException("A patch set stops before its end");
        pack.WriteVersion(set.NewVersionId);
        var flushing = BackgroundWork.Start(pack.Flush);
        yield return flushing;
        if (flushing.Failure != null)
            throw flushing.Failure;
        foreach (var step in pack.Commit())
            step();
        set.SkipApply = true;
        EndSet();
    }

    IEnumerator Unpack(ApplyInfo info, ApplySet set)
    {
        while (true)
        {
            Progress(info, ShareOfUnpacked * unpacker!.Run(set.UnpackChunkSize, set.FileCopyChunkSize));
            yield return null;
        }
    }

    Downloader StartFragment(ApplyInfo info, ApplySet set, MyBuffer buffer, int file, int fragment) =>
        new(
            FragmentAddress(info, set, file, fragment),
            buffer,
            set.Variant.PLens[file][fragment],
            length => Progress(info, length)
        );

    static string FragmentAddress(ApplyInfo info, ApplySet set, int file, int fragment) =>
        FragmentFilename(VariantBaseFolder(SetAddress(info, set), set.VariantId), file, fragment);
}
