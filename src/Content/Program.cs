using System.Diagnostics;
using Vaskel.Content;

// Writes the game's content, or its icon. The client's build calls it: Vaskel.Content <the game's data folder>
Log.Written += line =>
    Console.Error.WriteLine(line.Kind == LogKind.Exception ? $"{line.Text}\n{line.Trace}" : line.Text);
return args switch
{
    ["--pack", var id, var folder] => new BuiltPack(Pack.All.Single(pack => pack.Id == id), folder).Make() ? 0 : 1,
    ["--icon", var file] => WriteIcon(file),
    [var data] => BuildAll(Path.GetFullPath(data)),
    _ => Fail("Say where the content goes."),
};

static int BuildAll(string data)
{
    var clock = Stopwatch.StartNew();
    var (made, failed) = new ContentBuild(data, Pack.All).Run();
    if (made.Length > 0)
        Console.WriteLine($"Content made in {clock.Elapsed.TotalSeconds:0.0} s: {string.Join(", ", made)}");
    return failed.Length == 0 ? 0 : Fail($"error: these packs could not be made: {string.Join(", ", failed)}");
}

static int WriteIcon(string file)
{
    File.WriteAllBytes(file, ProgramIcon.Make());
    return 0;
}

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    return 1;
}
