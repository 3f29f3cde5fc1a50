using System.Buffers.Binary;
using System.Diagnostics;
using System.Text;
using LibPack;
using Patch2;

namespace LibPatchApply;

/// <summary>
/// Applies patches of the first generation to a folder. It never waits: its owner calls <see cref="Step"/> again and
/// again, and brings the files that it asks for. The folder changes as a whole, at the end.
/// </summary>
public sealed partial class Apply : IDisposable
{
    const string LibVersionId = "00"; // of the format
    const string DataFileExt = ".ulvar";
    const int MostFiles = 1000; // their names have three digits
    const int LargestFile = 1 << 28; // unpacked; no patch has ever come near it

    readonly nint context = ulvar_zstd.DecompressContextAlloc();
    StepData stepData = new();
    IEnumerator<StepCmds>? steps;
    Func<int, string> nameOf = static _ => "";
    string oldVersionId = "";
    string newVersionId = "";
    string localRootPath = "";
    Dictionary<string, int> options = [];
    PackUpdate? folder;
    CommandTranslator? translator;

    /// <summary>Files of the set, its header included; -1 before that is read.</summary>
    public int NumPatchFiles => options.GetValueOrDefault("NumOutputFiles", -1);

    /// <summary>Bytes of the whole set; -1 if they aren't known.</summary>
    public int TotalDownloadSize => options.GetValueOrDefault("TotalOutputFileLen", -1);

    /// <summary>The file of a set below the root of all patches; number 0 is its header.</summary>
    public static string MakeCdnFilename(string project, string platform, string oldId, string newId, int file)
    {
        var from = oldId.Length > 0 ? oldId : new string('-', newId.Length);
        return $"{project}/{platform}/{from}_{newId}/{LibVersionId}/{file:D3}{DataFileExt}";
    }

    /// <summary>Begins with a set.</summary>
    /// <param name="oldVersionId">Empty for a set that needs nothing to be there.</param>
    public void Init(string project, string platform, string oldVersionId, string newVersionId, string localRootPath)
    {
        nameOf = file => MakeCdnFilename(project, platform, oldVersionId, newVersionId, file);
        this.oldVersionId = oldVersionId;
        this.newVersionId = newVersionId;
        this.localRootPath = AssetManager.FixPath(localRootPath).TrimEnd('/');
        options = [];
        stepData = new StepData();
        steps = Run();
    }

    public StepData Step()
    {
        if (steps == null || stepData.Cmd is StepCmds.AsyncDownloadFile or StepCmds.Done or StepCmds.Error)
            return stepData;
        try
        {
            stepData.Cmd = steps.MoveNext() ? steps.Current : StepCmds.Done;
        }
        catch (Exception error)
        {
            (stepData.Cmd, stepData.Excep) = (StepCmds.Error, error);
            Log.Error(StatusMsg(error, complete: false));
            folder?.Dispose();
        }
        return stepData;
    }

    /// <summary>How far the set has come and what took how long, for the log.</summary>
    public string StatusMsg(Exception? error, bool complete) =>
        $"PAT ov:{oldVersionId} nv:{newVersionId} cd:{translator?.CurDir} cc:{stepData.CmdCountCur} "
        + $"pt:{translator?.PatTime ?? default} ut:{stepData.UnpTime} tt:{DateTime.UtcNow - stepData.StartTime} "
        + $"em:{error?.Message} co:{complete}";

    public void Dispose()
    {
        steps?.Dispose();
        folder?.Dispose();
        ulvar_zstd.DecompressContextFree(context);
    }

    IEnumerator<StepCmds> Run()
    {
        stepData.Filename = nameOf(0);
        yield return StepCmds.AsyncDownloadFile;
        ReadHeader(stepData.Data!);
        yield return StepCmds.PreloadFiles;
        folder = new PackUpdate(localRootPath);
        if (Directory.Exists(localRootPath))
            folder.KeepPresentFiles();
        using var commands = new PatchCommands(folder, long.MaxValue) { NeedsHashes = true };
        translator = new CommandTranslator(commands);
        var unpacked = new byte[options["MaxUnpFileLen"]];
        foreach (var name in stepData.PreloadFilenames)
        {
            stepData.Filename = name;
            yield return StepCmds.AsyncDownloadFile;
            CarryOut(stepData.Data!, unpacked);
            yield return StepCmds.Working;
        }
        translator.End();
        folder.Flush();
        foreach (var step in folder.Commit())
            step();
    }

    void ReadHeader(byte[] header)
    {
        options = UlvarJson
            .ToObject<Dictionary<string, object?>>(Encoding.Unicode.GetString(header), UlvarJson.JsonLib.DictJson)!
            .ToDictionary(static entry => entry.Key, static entry => int.TryParse($"{entry.Value}", out var n) ? n : 0);
        if (options["NumOutputFiles"] is < 1 or > MostFiles || options["MaxUnpFileLen"] is < 0 or > LargestFile)
            throw new InvalidDataException("The header claims more than a patch can have");
        stepData.CmdCountMax = options["NumOutputCmds"];
        stepData.PreloadFilenames = [.. Enumerable.Range(1, options["NumOutputFiles"] - 1).Select(nameOf)];
    }

    void CarryOut(byte[] file, byte[] unpacked)
    {
        var start = Stopwatch.GetTimestamp();
        var packed = file.AsSpan(0, file.Length - sizeof(ushort));
        var commandCount = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(packed.Length));
        var length = Utils.Decompress(
            packed,
            unpacked,
            (CompressionTypes)options.GetValueOrDefault("CompressionType"),
            context
        );
        if (length < 0)
            throw new InvalidDataException($"Decompress {length}");
        stepData.UnpTime += Stopwatch.GetElapsedTime(start);
        translator!.Translate(unpacked.AsSpan(0, length), commandCount);
        stepData.CmdCountCur += commandCount;
    }
}
