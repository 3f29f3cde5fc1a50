using System.Diagnostics;
using Vaskel.Content;

// Writes the game's content. The client's build calls it: Vaskel.Content <folder of all sources> <the game's data folder>
if (args is not [var sources, var data])
{
    Console.Error.WriteLine("Say where the source code is, and where the content goes.");
    return 1;
}
var failed = false;
Log.Written += line =>
{
    Console.Error.WriteLine(line.Text);
    failed |= line.Kind >= LogKind.Error;
};
Folders.Data = Path.GetFullPath(data);
var clock = Stopwatch.StartNew();
ResourceFile.Save();
var written = ContentBuild.Run(sources, Folders.Packages, ContentBuild.Packs);
if (written.Count > 0)
    Console.WriteLine($"Content made in {clock.Elapsed.TotalSeconds:0.0} s: {string.Join(", ", written)}");
return failed ? 1 : 0;
