/*
 * Finds out, before any content is downloaded, which patch set each pack needs and how much work
 * that makes. GetHeaders runs DownloadSetHeader for one pack after another, which leaves either
 * SkipApply or a checked Header on the set. Only then does it sum the progress total, since the
 * lengths come from the headers.
 */
using System.Collections;
using System.Text;

namespace Patch2;

public sealed partial class Apply
{
    const string NoHeader = "DnldHdrFail";
    /// <summary>
    /// In bytes; the text is UTF-16, so this holds at most 32768 code units.
    /// </summary>
    const int LongestHeader = 65536;

    IEnumerator GetHeaders(ApplyInfo info)
    {
        foreach (var set in info.ApplySets)
            yield return DownloadSetHeader(info, set);
        progressTotal = progressDone = 0;
        // Skipped sets have no header, so reading their Variant would fail.
        foreach (var set in info.ApplySets.Where(static set => !set.SkipApply))
        {
            var variant = set.Variant;
            info.CbHeader?.Invoke(set.PatchDataFolder, variant.DownloadLength);
            progressTotal += variant.DownloadLength + ShareOfUnpacked * variant.UnpackedLength;
        }
    }

    /// <summary>Finds the set that leads to the new version: from the installed one, or else from scratch.</summary>
    IEnumerator DownloadSetHeader(ApplyInfo info, ApplySet set)
    {
        // Validate has to run first: it pads NewVersionId, say "12" to "00012", the form in which
        // the installed version is compared below.
        var installed = Validate(info, set) ? GetInstalledVersion(set) : ZeroPatchVersionId;
        set.OldVersionId = installed;
        set.SkipApply = installed == set.NewVersionId;
        if (set.SkipApply)
        {
            Log.Info($"[pta] {installed} > {set.NewVersionId} : skip");
            yield break;
        }
        string[] from = [installed, ZeroPatchVersionId];
        // A distrusted pack tries the set from scratch first. With nothing installed both entries
        // are equal, and Distinct leaves one try.
        if (PackUpdate.IsDistrusted(set.PackFolder))
            Array.Reverse(from);
        foreach (var old in from.Distinct())
        {
            // HeaderAddress builds the address from this, so it has to change before each try.
            set.OldVersionId = old;
            var header = new ByteQueue(LongestHeader);
            foreach (var wait in DownloadHeader(info, HeaderAddress(info, set), header))
                yield return wait;
            if (download!.Error != null)
                continue;
            set.Header = ReadHeader(set, header.Queued);
            Log.Info($"[pta] {old} > {set.NewVersionId} : apply");
            yield break;
        }
        var failure = Failed(NoHeader, $"Dnld hdr fail : {HeaderAddress(info, set)}");
        throw download!.IsRefused ? new MissingSetException() : failure;
    }

    static PatchHeader ReadHeader(ApplySet set, ReadOnlySpan<byte> text)
    {
        var header = UlvarJson.ToObject<PatchHeader>(Encoding.Unicode.GetString(text), UlvarJson.JsonLib.MapperJson);
        if (header?.Vars.Find(variant => variant.Id == set.VariantId) is not { } variant)
            throw Failed("BadVariantId", $"Bad VariantId : {set.VariantId}");
        // Later sums rely on this check, such as DownloadLength, which has to fit an int.
        variant.Check();
        return header;
    }

    static string HeaderAddress(ApplyInfo info, ApplySet set) => SetAddress(info, set) + HdrFilename;

    static string SetAddress(ApplyInfo info, ApplySet set) =>
        set.PatchDataSrcPath
        + VersionBaseFolder(
            info.ProjectName,
            info.PlatformName,
            set.OldVersionId,
            set.NewVersionId,
            set.PatchDataFolder
        );

    /// <summary>
    /// Logs at once but only returns the exception; the caller has to throw it.
    /// </summary>
    internal static PatchException Failed(string code, string why)
    {
        Log.Error($"[pta] {why}");
        return new PatchException(code);
    }
}
