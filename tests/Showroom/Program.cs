using Vaskel.Showroom;

// Shows one exhibit in a window: dotnet run --project tests/Showroom -- [exhibit] [--picture file.png]
Log.Written += line => Console.Error.WriteLine($"{line.Text}\n{line.Trace}");
var pictureAt = Array.IndexOf(args, "--picture");
var file = pictureAt >= 0 && pictureAt + 1 < args.Length ? args[pictureAt + 1] : null;
var wanted = string.Join(' ', args.Where((_, i) => pictureAt < 0 || i < pictureAt));
var exhibit = Gallery.Exhibits.FirstOrDefault(item =>
    Gallery.NameOf(item).Contains(wanted, StringComparison.OrdinalIgnoreCase)
);
if (exhibit == null || wanted == "")
{
    Console.WriteLine("Exhibits:");
    foreach (var item in Gallery.Exhibits)
        Console.WriteLine($"  {Gallery.NameOf(item)}");
    return wanted == "" ? 0 : 1;
}

using var gallery = new Gallery(exhibit);
if (file == null)
{
    gallery.Open();
    return 0;
}
var picture = gallery.TakePicture(exhibit.Frames);
File.WriteAllBytes(file, picture.Pixels.EncodePng());
var fault = exhibit.FindFault(picture);
var (wall, processor) = gallery.TimeFrame();
Console.WriteLine(
    $"{Gallery.NameOf(exhibit)}: {gallery.Device.CallCount} calls, {gallery.Device.TriangleCount} triangles, "
        + $"{wall:0.0} ms a frame, {processor:0} ms of all processors. {fault}"
);
return fault == null ? 0 : 1;
