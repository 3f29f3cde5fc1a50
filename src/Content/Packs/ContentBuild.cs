using System.Diagnostics;

namespace Vaskel.Content;

/// <summary>Brings a data folder up to date: builds packs whose code has changed, and puts all together.</summary>
/// <param name="data">The folder that the program reads. The server hands out its subfolder "Served".</param>
public sealed class ContentBuild(string data, params IReadOnlyList<Pack> packs)
{
    // Its time is that of the code against which the content was last checked. The client's build looks at it too.
    readonly string checkedFile = $"{data}!/made.txt";
    readonly BuiltPack[] built = [.. packs.Select(pack => new BuiltPack(pack, $"{data}!/built/{pack.Id}"))];

    /// <summary>Builds one pack and returns whether it is sound.</summary>
    public Func<BuiltPack, bool> Make { get; init; } = InOwnProcess;

    public string Data => data;

    public IReadOnlyList<BuiltPack> Built => built;

    /// <returns>The packs that were built, and those of them that failed; the next build tries those again.</returns>
    public (string[] Made, string[] Failed) Run()
    {
        using var turn = WaitForTurn();
        var codeTime = CodeTime();
        var shipment = new Shipment(data, built);
        if (shipment.IsThere && File.Exists(checkedFile) && File.GetLastWriteTimeUtc(checkedFile) >= codeTime)
            return ([], []);
        var code = new CodeMarks();
        var marks = built.ToDictionary(one => one, one => code.Of(one.Pack));
        var stale = Array.FindAll(built, one => one.Mark != marks[one]);
        Parallel.ForEach(
            stale,
            new ParallelOptions { MaxDegreeOfParallelism = Make == InOwnProcess ? Environment.ProcessorCount : 1 },
            one =>
            {
                AssetManager.DeleteDirectory(one.Folder); // a build that is cut short mustn't pass for a whole one
                if (Make(one))
                    one.Mark = marks[one];
            }
        );
        var failed = Array.FindAll(stale, one => one.Mark == null);
        if (failed.Length == 0)
        {
            shipment.Write();
            File.WriteAllText(checkedFile, "");
            File.SetLastWriteTimeUtc(checkedFile, codeTime);
        }
        return (Ids(stale), Ids(failed));

        static string[] Ids(BuiltPack[] some) => Array.ConvertAll(some, one => one.Pack.Id);
    }

    static DateTime CodeTime() =>
        new[] { typeof(Engine), typeof(AssetManager), typeof(Pack) }.Max(static type =>
            File.GetLastWriteTimeUtc(type.Assembly.Location)
        );

    // A process can run only one engine at a time, so packs that are built in parallel need a process each.
    static bool InOwnProcess(BuiltPack one)
    {
        var dotnet = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        using var process = Process.Start(dotnet, [typeof(Pack).Assembly.Location, "--pack", one.Pack.Id, one.Folder]);
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    /// <summary>The program's build and a test run may start at the same time.</summary>
    FileStream WaitForTurn()
    {
        var file = $"{Directory.CreateDirectory($"{data}!").FullName}/build.lock";
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(100))
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (waited.Elapsed < TimeSpan.FromMinutes(10)) { }
        }
    }
}
