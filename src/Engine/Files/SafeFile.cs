namespace Vaskel;

/// <summary>Writes whole files so that a crash or a loss of power leaves either the old one or the new one.</summary>
public static class SafeFile
{
    public static void Write(string file, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var beside = file + ".new";
        using (var stream = File.Create(beside))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(beside, file, overwrite: true);
    }
}
