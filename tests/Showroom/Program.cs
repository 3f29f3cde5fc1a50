using System.Globalization;
using Vaskel.Showroom;

// dotnet run -c Release --project tests/Showroom -- [exhibit] [--picture FILE.png | --all FOLDER] [--size 1920x1080]
// Shows an exhibit in a window, or writes a picture of it, or of all whose names hold the words.
// With --nodes FILE.md it writes a list of all nodes that graphs can be made of.
Log.Written += line => Console.Error.WriteLine($"{line.Text}\n{line.Trace}".TrimEnd());
var wanted = string.Join(' ', args.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal)));
var size = Option("--size")?.Split('x').Select(side => int.Parse(side, CultureInfo.InvariantCulture)).ToArray();
var exhibits = Gallery
    .Exhibits.Where(item => Gallery.NameOf(item).Contains(wanted, StringComparison.OrdinalIgnoreCase))
    .ToList();

if (Option("--nodes") is { } list)
{
    File.WriteAllText(list, NodeList.Write());
    return 0;
}
if (exhibits.Count > 0 && Option("--all") is { } folder)
{
    Directory.CreateDirectory(folder);
    return exhibits.Count(exhibit => !Photograph(exhibit, Path.Combine(folder, $"{Gallery.NameOf(exhibit)}.png")));
}
if (exhibits.Count == 0 || wanted == "")
{
    Console.WriteLine("Exhibits:");
    foreach (var item in Gallery.Exhibits)
        Console.WriteLine($"  {Gallery.NameOf(item)}");
    return wanted == "" ? 0 : 1;
}
if (Option("--picture") is { } file)
    return Photograph(exhibits[0], file) ? 0 : 1;
using (var gallery = Open(exhibits[0]))
    gallery.Open();
return 0;

string? Option(string name) => args.SkipWhile(word => word != name).ElementAtOrDefault(1);

Gallery Open(Exhibit exhibit)
{
    if (size is [var width, var height])
        Screen.SetSize(width, height);
    return new Gallery(exhibit);
}

// True if the picture shows what it should.
bool Photograph(Exhibit exhibit, string file)
{
    using var gallery = Open(exhibit);
    var picture = gallery.TakePicture(exhibit.Frames);
    File.WriteAllBytes(file, picture.Pixels.EncodePng());
    var fault = exhibit.FindFault(picture);
    var (wall, processor) = gallery.TimeFrame(frames: Option("--all") == null ? 60 : 2);
    Console.WriteLine(
        $"{Gallery.NameOf(exhibit)}: {gallery.Device.CallCount} calls, {gallery.Device.TriangleCount} triangles, "
            + $"{wall:0.0} ms a frame, {processor:0} ms of all processors. {fault}"
    );
    return fault == null;
}
