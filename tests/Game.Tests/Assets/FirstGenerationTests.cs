/*
 * Builds patch sets in memory, serves them over local HTTP and lets Apply carry them out on a
 * temporary folder. Publish fills the dictionary that the server answers from, and Run steps the
 * applier until it is done or has failed. Whenever a step asks for a file, Download fetches it
 * through an AssetManager coroutine, which moves on only while the engine is stepped. The tests
 * then compare the folder and the exception kept in the last step.
 */
using System.Text;
using LibPack;
using LibPatchApply;
using Vaskel.Content;

namespace Vaskel.Tests.Assets;

public sealed class FirstGenerationTests : IDisposable
{
    const string HeaderFile = "/P/android/----_1234/00/000.ulvar";

    readonly Engine engine = new();
    readonly string root = Directory.CreateTempSubdirectory("first").FullName;
    readonly Dictionary<string, byte[]> files = [];
    readonly LocalServer server;

    /// <summary>
    /// The dictionary is read at each request, so a test can still spoil a file after Publish.
    /// </summary>
    public FirstGenerationTests() =>
        server = new LocalServer(request => request.Response.Close(files[request.Request.Url!.AbsolutePath], true));

    public void Dispose()
    {
        server.Dispose();
        engine.Dispose();
        Directory.Delete(root, recursive: true);
    }

    /// <summary>
    /// A command is one byte, the name's length in bytes, the UTF-16 name and, only if data is
    /// given, its length and the data. Command(5, "a/b") has 1 + 2 + 6 = 9 bytes. An empty array
    /// still writes a length of zero, while null writes nothing.
    /// </summary>
    static byte[] Command(byte command, string name, byte[]? data = null) =>
        [
            command,
            .. BitConverter.GetBytes((ushort)(name.Length * 2)),
            .. Encoding.Unicode.GetBytes(name),
            .. data == null ? [] : BitConverter.GetBytes(data.Length),
            .. data ?? [],
        ];

    /// <summary>Puts a set on the network whose files are cut after so many unpacked bytes.</summary>
    void Publish(CompressionTypes type, int fileLength, params byte[][] commands)
    {
        // The cut ignores where commands end, so one command can run on through several files.
        var parts = commands.SelectMany(command => command).Chunk(fileLength).ToArray();
        var begun = new byte[parts.Length]; // how many commands begin in each file
        // A command counts for the file that holds its first byte. With files of 500 bytes, a
        // command of 9 bytes and one of 2017 both begin in file 0; the next begins at 2026, in
        // file 4, and files 1 to 3 count none.
        for (var (i, at) = (0, 0); i < commands.Length; at += commands[i++].Length)
            begun[at / fileLength]++;
        for (var i = 0; i < parts.Length; i++)
        {
            Assert.True(Utils.Compress(parts[i], out var packed, type));
            // The count follows the packed data as two bytes, the second of them zero, so a file
            // can begin at most 255 commands here. Numbers start at 1 because 000 is the header.
            files["/" + Apply.MakeCdnFilename("P", "android", "", "1234", i + 1)] = [.. packed!, begun[i], 0];
        }
        // NumOutputFiles includes the header itself, hence one more than the parts.
        var header =
            $"{{\"DataVersionId\":\"1234\",\"NumOutputFiles\":{parts.Length + 1},\"CompressionType\":{(int)type},\"NumOutputCmds\":{commands.Length},\"MaxUnpFileLen\":{fileLength}}}";
        files[HeaderFile] = Encoding.Unicode.GetBytes(header);
    }

    Apply.StepData Run()
    {
        using var applier = new Apply();
        applier.Init("P", "android", "", "1234", $"{root}/pack");
        // The step is fetched once and the loop goes on reading it, which relies on the applier
        // changing this same object at each Step.
        var step = applier.Step();
        while (step.Cmd is not (Apply.StepCmds.Done or Apply.StepCmds.Error))
        {
            // The data has to be in the step before the applier goes on.
            if (step.Cmd == Apply.StepCmds.AsyncDownloadFile)
                Download(applier, step);
            applier.Step();
        }
        return step;
    }

    void Download(Apply applier, Apply.StepData step)
    {
        var manager = AssetManager.Instance;
        var downloading = manager.StartCoroutine(
            manager.DownloadPatchFile_Async(
                applier,
                server.Address.TrimEnd('/'),
                step.Filename,
                unlimitedTime: !manager.patchDownloadUsesWebRequest,
                manager.patchDownloadWebRequestTimeout,
                manager.patchDownloadHasUserTimeout,
                (done, error, _, data) =>
                {
                    Assert.False(error);
                    // The callback may also report progress, so the data is taken only once it
                    // says done.
                    if (done)
                        step.Data = data;
                }
            )
        );
        while (!downloading.Finished)
            engine.Step();
    }

    [Theory]
    [InlineData(CompressionTypes.None)]
    [InlineData(CompressionTypes.LZ4)]
    [InlineData(CompressionTypes.LZMA2)]
    public void A_set_changes_a_folder(CompressionTypes type)
    {
        foreach (var file in (string[])["old", "gone/file", "kept"])
            SafeFile.Write($"{root}/pack/{file}", "some text that was there before"u8);
        // The bytes wrap around after 255, and 2000 of them need more than four files of 500.
        var large = Enumerable.Range(0, 2000).Select(i => (byte)i).ToArray();
        // The order matters: command 5 makes a/b the folder that "large" lands in, and the empty
        // name leads back to the top for the later ones. Command 9 is passed over but still
        // counted, which makes seven.
        Publish(
            type,
            500,
            Command(5, "a/b"),
            Command(4, "large", large), // goes on over several files
            Command(5, ""),
            Command(9, "unknown"),
            Command(2, "old", Delta.Make("some text that was there before"u8, "some text that is new"u8)),
            Command(1, "gone"),
            Command(4, "empty", [])
        );

        var step = Run();
        Assert.Null(step.Excep);
        Assert.Equal((7, 7), (step.CmdCountCur, step.CmdCountMax));
        Assert.Equal(large, File.ReadAllBytes($"{root}/pack/a/b/large"));
        Assert.Equal("some text that is new", File.ReadAllText($"{root}/pack/old"));
        // The folder is listed in no sure order, so the names are sorted. "gone" has vanished with
        // its content, and no working files are left beside the rest.
        Assert.Equal(
            ["a", "empty", "kept", "old"],
            Directory.GetFileSystemEntries($"{root}/pack").Select(Path.GetFileName).Order(StringComparer.Ordinal)
        );
    }

    [Theory]
    [InlineData(4, "../outside", 1)]
    [InlineData(4, "more", 50, 30)] // the data of the last file is cut off
    [InlineData(2, "kept", 50)] // not a delta
    public void What_is_refused_leaves_the_folder_as_it_was(byte command, string name, int length, int missing = 0)
    {
        SafeFile.Write($"{root}/pack/kept", "text"u8);
        // A good command comes first, to show that its file does not stay behind either. Cutting
        // 30 bytes leaves 20 where the command's length promises 50.
        Publish(
            CompressionTypes.None,
            10_000,
            Command(4, "new", [1]),
            Command(command, name, new byte[length])[..^missing]
        );
        Assert.IsType<InvalidDataException>(Run().Excep);
        // The search starts above the pack, so a file written to "../outside" or left in a working
        // folder would be found too.
        Assert.Equal([$"{root}/pack/kept"], Directory.GetFiles(root, "*", SearchOption.AllDirectories));
        Assert.Equal("text", File.ReadAllText($"{root}/pack/kept"));
    }

    [Theory]
    [InlineData(false, "WebRequest")]
    [InlineData(true, "WWW")]
    public void A_file_that_cannot_be_downloaded_is_reported_once_and_kept_in_the_log(bool unlimitedTime, string way)
    {
        var manager = AssetManager.Instance;
        manager.patchDownloadUsesWebRequest = !unlimitedTime;
        var answers = new List<(bool Done, bool Error)>();
        var downloading = manager.StartCoroutine(
            manager.DownloadPatchFile_Async(
                null,
                $"file://{root}",
                "lost",
                unlimitedTime,
                30,
                false,
                (done, error, _, _) => answers.Add((done, error))
            )
        );
        while (!downloading.Finished)
            engine.Step();
        // Failure comes as done and error together, in a single call.
        Assert.Equal([(true, true)], answers);
        Assert.Equal(2, manager.GetPatchLog().Count(line => line.StartsWith($"[PATCH] : {way} : ")));
    }

    [Fact]
    public void A_set_that_has_lost_commands_is_refused()
    {
        Publish(CompressionTypes.None, 10_000, Command(4, "one", [1]), Command(4, "two", [2]));
        // The second byte from the end is the count of commands, so the file now claims one while
        // the header still says two.
        files[HeaderFile.Replace("000.", "001.")][^2]--;
        Assert.IsType<InvalidDataException>(Run().Excep);
        Assert.Empty(Directory.GetFileSystemEntries(root));
    }

    [Theory]
    [InlineData("NumOutputFiles", 2)]
    [InlineData("MaxUnpFileLen", 10_000)]
    public void A_header_that_claims_too_much_is_refused_before_it_takes_memory(string claim, int truth)
    {
        Publish(CompressionTypes.None, 10_000, Command(4, "new", [1]));
        var header = Encoding.Unicode.GetString(files[HeaderFile]);
        // The replacement only takes hold if truth is what Publish wrote: one part and the header
        // make 2 files.
        files[HeaderFile] = Encoding.Unicode.GetBytes(header.Replace($"{claim}\":{truth}", $"{claim}\":500000000"));
        var before = GC.GetTotalAllocatedBytes();
        Assert.IsType<InvalidDataException>(Run().Excep);
        // The counter covers everything allocated meanwhile, even what was collected, so a buffer
        // of the claimed 500,000,000 bytes could not hide.
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 10_000_000);
    }
}
