namespace Vaskel;

/// <summary>Writes whole files so that a crash or a loss of power leaves either the old file or the new one.</summary>
public static class SafeFile
{
    /// <param name="ownerOnly">Whether other users of the machine are kept from reading the file.</param>
    public static void Write(string file, ReadOnlySpan<byte> bytes, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var beside = file + ".new";
        using (var stream = File.Create(beside))
        {
            if (ownerOnly && !OperatingSystem.IsWindows())
                File.SetUnixFileMode(stream.SafeFileHandle, UnixFileMode.UserRead | UnixFileMode.UserWrite);
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        PatientFile.Move(beside, file, overwrite: true);
    }
}
