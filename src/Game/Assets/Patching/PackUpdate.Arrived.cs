namespace Patch2;

// The downloaded part of a patch set. It stays next to the pack until the new version is installed, so that an
// interrupted update can be resumed later.
public sealed partial class PackUpdate
{
    string? arrived; // the folder; null if the disk has no room for it

    /// <summary>Keeps this set's files if the disk has room for the new version too. Deletes other sets.</summary>
    public void KeepArrived(string set, long packedLength, long unpackedLength)
    {
        var all = Directory.CreateDirectory(ArrivedBeside(folder));
        foreach (var other in all.GetDirectories().Where(one => one.Name != set))
            PatientFile.DeleteFolder(other.FullName);
        var kept = all.CreateSubdirectory(set);
        var missing = packedLength - kept.EnumerateFiles().Sum(static file => file.Length);
        arrived = kept.FullName;
        room = FreeRoom() - missing;
        if (room >= unpackedLength)
            return;
        ForgetArrived();
        room = FreeRoom();
    }

    /// <summary>The part of a file that has arrived so far. Whatever is written to the stream is kept.</summary>
    public Stream OpenArrived(string name)
    {
        if (arrived == null)
            return Stream.Null;
        var file = $"{arrived}/{name}";
        return File.Exists(file) ? PatientFile.Open(file, FileAccess.ReadWrite, NoBuffer) : CreateFile(file);
    }

    /// <summary>Makes the next update download everything again.</summary>
    public void ForgetArrived()
    {
        arrived = null;
        try
        {
            PatientFile.DeleteFolder(ArrivedBeside(folder));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[PATCH] What has arrived for {folder} stays until it is installed: {error.Message}");
        }
    }

    /// <summary>Windows tells it of drives only. A network share counts as large enough.</summary>
    long FreeRoom()
    {
        if (!OperatingSystem.IsWindows())
            return new DriveInfo(staged).AvailableFreeSpace;
        return Path.GetPathRoot(staged) is [_, ':', ..] and var drive
            ? new DriveInfo(drive).AvailableFreeSpace
            : long.MaxValue;
    }

    static string ArrivedBeside(string folder) => $"{folder}.arrived";
}
