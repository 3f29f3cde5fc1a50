namespace Patch2;

// What has arrived of a patch set. It stays beside the pack until the new version is installed, so that an update which
// breaks off is gone on with later.
public sealed partial class PackUpdate
{
    string? arrived; // the folder; none if the disk has no room for it

    /// <summary>Has the files of this set kept, and no others, if the disk has room for them beside the new version.</summary>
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

    /// <summary>The beginning of a file of the set, as far as it has arrived. What is written to it is kept.</summary>
    public Stream OpenArrived(string name)
    {
        if (arrived == null)
            return Stream.Null;
        var file = $"{arrived}/{name}";
        return File.Exists(file) ? PatientFile.Open(file, FileAccess.ReadWrite, NoBuffer) : CreateFile(file);
    }

    /// <summary>The next update downloads everything again.</summary>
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

    long FreeRoom() =>
        new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(staged)! : staged).AvailableFreeSpace;

    static string ArrivedBeside(string folder) => $"{folder}.arrived";
}
