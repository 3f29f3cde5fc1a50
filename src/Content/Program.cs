using System.Diagnostics;
using Vaskel.Content;

// Writes the game's content, or its icon. The client's build calls it: Vaskel.Content <the game's data folder>
Log.Written += line =>
{
    var text = line.Kind == LogKind.Exception ? $"{line.Text}\n{line.Trace}" : line.Text;
    Console.Error.WriteLine(line.Kind < LogKind.Error ? text : Error(text));
};
return args switch
{
    ["--pack", var id, var folder] => MakePack(id, folder),
    ["--icon", var file] => WriteIcon(file),
    [var data] => BuildAll(Path.GetFullPath(data)),
    _ => Fail("Say where the content goes."),
};

static int MakePack(string id, string folder)
{
    try
    {
        return new BuiltPack(Pack.All.Single(pack => pack.Id == id), folder).Make() ? 0 : 1;
    }
    catch (InvalidDataException slip) // in a table
    {
        return Fail(Error($"{id}: {slip.Message}"));
    }
    catch (Exception error) // a builder's
    {
        var builder = new StackTrace(error, fNeedFileInfo: true)
            .GetFrames()
            .FirstOrDefault(static frame => frame.GetFileName() != null);
        var place = $"{Path.GetFileName(builder?.GetFileName())}, line {builder?.GetFileLineNumber()}";
        return Fail(Error($"{id}: {error.Message} ({place})\n{error}"));
    }
}

static int BuildAll(string data)
{
    var clock = Stopwatch.StartNew();
    var (made, failed) = new ContentBuild(data, Pack.All).Run();
    if (made.Length > 0)
        Console.WriteLine($"Content made in {clock.Elapsed.TotalSeconds:0.0} s: {string.Join(", ", made)}");
    return failed.Length == 0 ? 0 : Fail(Error($"these packs could not be made: {string.Join(", ", failed)}"));
}

static int WriteIcon(string file)
{
    File.WriteAllBytes(file, ProgramIcon.Make());
    return 0;
}

// A build that has been told to be quiet shows only lines that begin like this.
static string Error(string text) => $"error : {text}";

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    return 1;
}
