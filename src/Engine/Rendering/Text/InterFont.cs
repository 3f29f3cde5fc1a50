using System.Reflection;

namespace Vaskel;

/// <summary>The font files that come with the engine: Inter, in several weights.</summary>
public static class InterFont
{
    /// <param name="weight">"Regular", "Medium", "Bold" and others.</param>
    public static byte[] Read(string weight)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("Fonts/Inter.dll")!;
        var package = new byte[stream.Length];
        stream.ReadExactly(package);
        using var files = new BinaryReader(Assembly.Load(package).GetManifestResourceStream("!AvaloniaResources")!);

        // The files follow one another after a table of their names, positions and sizes.
        var firstFile = files.ReadInt32() + files.BaseStream.Position;
        var version = files.ReadInt32();
        if (version != 2)
            throw new InvalidDataException($"The fonts' table has version {version}, not 2");
        for (var left = files.ReadInt32(); left > 0; left--)
        {
            var (name, place, size) = (files.ReadString(), files.ReadInt32(), files.ReadInt32());
            if (name != $"/Assets/Inter-{weight}.ttf")
                continue;
            files.BaseStream.Position = firstFile + place;
            return files.ReadBytes(size);
        }
        throw new FileNotFoundException($"Inter has no weight {weight}");
    }
}
