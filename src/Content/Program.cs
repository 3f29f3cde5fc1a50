using System.Diagnostics;
using Vaskel.Content;

// Writes the game's content. The client's build calls it: Vaskel.Content <folder of all sources> <folder for packages>
if (args is not [var sources, var packages])
{
    Console.Error.WriteLine("Say where the source code is, and where the packages go.");
    return 1;
}
var failed = false;
Log.Written += line =>
{
    Console.Error.WriteLine(line.Text);
    failed |= line.Kind >= LogKind.Error;
};
var clock = Stopwatch.StartNew();
var written = ContentBuild.Run(sources, packages, ContentBuild.Packs);
if (written.Count > 0)
    Console.WriteLine($"Content made in {clock.Elapsed.TotalSeconds:0.0} s: {string.Join(", ", written)}");
return failed ? 1 : 0;
