using System.Buffers.Binary;
using System.Diagnostics;
using System.Text;
using LibPack;
using Patch2;

namespace LibPatchApply;

/// <summary>
/// Applies first-generation patches to a folder. It never waits: its owner calls <see cref="Step"/> repeatedly, and
/// supplies the files that it asks for. The folder changes as a whole, at the end.
/// </summary>
public sealed partial class Apply : IDisposable
{
    const string LibVersionId = "00"; // the format's version
    const string DataFileExt = ".ulvar";
    const int MostFiles = 1000; // the file number has three digits
    const int LargestFile = 1 << 28; // bytes, unpacked

    StepData stepData = new();
    IEnumerator<StepCmds>? steps;
    Func<int, string> nameOf = static _ => "";
    string oldVersionId = "";
    string newVersionId = "";
    string localRootPath = "";
    Dictionary<string, int> options = [];
    CommandTranslator? translator;

    /// <summary>The values in the set's header; empty until it has been read.</summary>
    public IReadOnlyDictionary<string, int> Options => options;

    /// <summary>A set's file, relative to the root of all patches; number 0 is its header.</summary>
    public static string MakeCdnFilename(string project, string platform, string oldId, string newId, int file)
    {
        var from = oldId.Length > 0 ? oldId : new string('-', newId.Length);
        return $"{project}/{platform}/{from}_{newId}/{LibVersionId}/{file:D3}{DataFileExt}";
    }

    public string MakeCDNHeaderFileName() => nameOf(0);

    /// <summary>Begins a set, and gives up any unfinished one.</summary>
    /// <param name="oldVersionId">Empty for a set that doesn't need an installed version.</param>
    public void Init(string project, string platform, string oldVersionId, string newVersionId, string localRootPath)
    {
        Teardown();
        nameOf = file => MakeCdnFilename(project, platform, oldVersionId, newVersionId, file);
        this.oldVersionId = oldVersionId;
        this.newVersionId = newVersionId;
        this.localRootPath = AssetManager.FixPath(localRootPath).TrimEnd('/');
        options = [];
        translator = null;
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
        }
        stepData.PatTime = translator?.PatTime ?? default;
        stepData.TotTime = WallClock.UtcNow - stepData.StartTime;
        if (stepData.Excep != null)
            Log.Error(StatusMsg(stepData.Excep, complete: false));
        return stepData;
    }

    /// <summary>The set's progress and timings, for the log.</summary>
    public string StatusMsg(Exception? error, bool complete) =>
        $"PAT ov:{oldVersionId} nv:{newVersionId} cd:{translator?.CurDir} cc:{stepData.CmdCountCur} "
        + $"pt:{stepData.PatTime} ut:{stepData.UnpTime} tt:{stepData.TotTime} em:{error?.Message} co:{complete}";

    /// <summary>Gives up an unfinished set; the folder stays as it was.</summary>
    public void Teardown()
    {
        steps?.Dispose();
        steps = null;
    }

    public void Dispose() => Teardown();

    IEnumerator<StepCmds> Run()
    {
        stepData.Filename = MakeCDNHeaderFileName();
        yield return StepCmds.AsyncDownloadFile;
        ReadHeader(stepData.Data!);
        yield return StepCmds.PreloadFiles;
        PackUpdate? begun;
        while ((begun = PackUpdate.TryBegin(localRootPath)) == null)
            yield return StepCmds.Working;
        using var update = begun;
        if (Directory.Exists(localRootPath))
            update.KeepPresentFiles();
        foreach (var want in CarryOutFiles(update))
            yield return want;
        update.Flush();
        foreach (var step in update.Commit())
            step();
    }

    /// <summary>Takes one step for each file that is unpacked, and one for each command.</summary>
    IEnumerable<StepCmds> CarryOutFiles(PackUpdate update)
    {
        using var commands = new PatchCommands(update, long.MaxValue) { NeedsHashes = true };
        translator = new CommandTranslator(commands);
        var unpacked = new byte[options["MaxUnpFileLen"]];
        foreach (var name in stepData.PreloadFilenames)
        {
            stepData.Filename = name;
            yield return StepCmds.AsyncDownloadFile;
            var left = translator.PassOn(Unpack(stepData.Data!, unpacked));
            stepData.Data = null;
            for (; stepData.FileCmdCountCur < stepData.FileCmdCountMax; stepData.FileCmdCountCur++)
            {
                yield return StepCmds.Working;
                left = translator.Translate(left);
                stepData.CmdCountCur++;
            }
        }
        translator.End();
        if (stepData.CmdCountCur != stepData.CmdCountMax)
            throw new InvalidDataException($"The set has {stepData.CmdCountCur} of {stepData.CmdCountMax} commands");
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

    /// <summary>A file is one packed block, followed by the number of commands that start in it.</summary>
    ReadOnlyMemory<byte> Unpack(byte[] file, byte[] unpacked)
    {
        var start = Stopwatch.GetTimestamp();
        var packed = file.AsSpan(0, file.Length - sizeof(ushort));
        stepData.FileCmdCountCur = 0;
        stepData.FileCmdCountMax = BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(packed.Length));
        var length = Utils.Decompress(packed, unpacked, (CompressionTypes)options.GetValueOrDefault("CompressionType"));
        if (length < 0)
            throw new InvalidDataException($"Decompress {length}");
        stepData.UnpTime += Stopwatch.GetElapsedTime(start);
        return unpacked.AsMemory(0, length);
    }
}
