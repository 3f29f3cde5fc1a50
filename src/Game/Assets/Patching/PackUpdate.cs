namespace Patch2;

/// <summary>
/// A new version of a pack, built next to the current one. The current one doesn't change before <see cref="Commit"/>;
/// once that has begun, the change is always finished, if necessary at the next start.
/// </summary>
public sealed partial class PackUpdate : IDisposable
{
    public const string VersionFile = "_pver_.ver";

    // Nothing may be buffered until a file is closed: an error then would come too late to handle.
    const int NoBuffer = 0;

    readonly string folder;
    readonly string staged;
    readonly string aside; // the file that a delta is making
    readonly Dictionary<string, string> kept = []; // unchanged files: their new path, and their current one
    IDisposable? turn;
    long room;

    PackUpdate(string folder, IDisposable turn)
    {
        this.folder = folder;
        this.turn = turn;
        staged = StagedBeside(folder);
        aside = $"{folder}.part";
    }

    // The system's error code: ERROR_DISK_FULL on Windows, ENOSPC elsewhere.
    static int DiskFull => OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28;

    /// <summary>Begins a version without any files. Null while another update of the pack runs: try later.</summary>
    public static PackUpdate? TryBegin(string folder)
    {
        if (PackLock.TryTake(folder) is not { } turn)
            return null;
        var update = new PackUpdate(folder, turn);
        try
        {
            update.Begin();
            return update;
        }
        catch
        {
            update.Dispose();
            throw;
        }
    }

    /// <summary>Starts from the current version instead of from scratch.</summary>
    public void KeepPresentFiles()
    {
        var present = new DirectoryInfo(folder);
        foreach (var item in present.EnumerateFileSystemInfos("*", SearchOption.AllDirectories).Prepend(present))
        {
            if (item.Attributes.HasFlag(FileAttributes.ReparsePoint))
                throw new InvalidDataException($"{item.FullName} is a link and leads out of the pack");
            var path = AssetManager.FixPath(Path.GetRelativePath(folder, item.FullName));
            if (item is FileInfo && path is not (VersionFile or DistrustMark))
                kept[path] = path;
        }
    }

    /// <summary>Whether the exception means that the disk is full.</summary>
    public static bool IsDiskFull(Exception? error) => error is IOException && error.HResult == DiskFull;

    /// <exception cref="IOException">The disk doesn't have enough room.</exception>
    public void CheckRoom(long bytes)
    {
        if (bytes > room)
            throw new IOException($"The update of {folder} needs more room than the disk has", DiskFull);
    }

    /// <summary>Reserves room on the disk before it is used.</summary>
    /// <exception cref="IOException">There isn't enough left.</exception>
    public void TakeRoom(long bytes)
    {
        CheckRoom(bytes);
        room -= bytes;
    }

    /// <summary>Creates an empty file, replacing any existing one.</summary>
    public FileStream Create(string path)
    {
        kept.Remove(path);
        return CreateFile(Staged(path));
    }

    public FileStream OpenToRead(string path) => PatientFile.Open(Find(path));

    public FileStream OpenToChange(string path)
    {
        if (kept.ContainsKey(path))
        {
            Copy(Find(path), Staged(path));
            kept.Remove(path);
        }
        return PatientFile.Open(Find(path), FileAccess.ReadWrite, NoBuffer);
    }

    /// <summary>Creates a file without a final path; <see cref="PutInPlace"/> gives it one.</summary>
    public FileStream CreateAside() => CreateFile(aside);

    public void PutInPlace(string path)
    {
        kept.Remove(path);
        PatientFile.Move(aside, Staged(path), overwrite: true);
    }

    public void Move(string to, string from)
    {
        var source = Find(from);
        if (to == from)
            return;
        Delete(to);
        if (kept.Remove(from, out var present))
            kept[to] = present;
        else
            PatientFile.Move(source, Staged(to));
    }

    public void Duplicate(string to, string from)
    {
        if (kept.ContainsKey(to) || File.Exists(Staged(to)))
            throw new InvalidDataException($"The pack has a file {to} already");
        Copy(Find(from), Staged(to));
    }

    public void Delete(string path)
    {
        if (!kept.Remove(path) && File.Exists($"{staged}/{path}"))
            PatientFile.Delete($"{staged}/{path}");
    }

    public void CreateFolder(string path) => Directory.CreateDirectory($"{staged}/{path}");

    public void DeleteFolder(string path)
    {
        foreach (var file in kept.Keys.Where(file => path.Length == 0 || file.StartsWith($"{path}/")).ToArray())
            kept.Remove(file);
        PatientFile.DeleteFolder($"{staged}/{path}");
        Directory.CreateDirectory(staged); // the deleted folder may have been the whole pack
    }

    /// <summary>Discards what isn't committed, and lets other updates of the pack begin.</summary>
    public void Dispose()
    {
        if (turn == null)
            return;
        try
        {
            Discard();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[PATCH] {staged} stays until the next update: {error.Message}");
        }
        turn.Dispose();
        turn = null;
    }

    void Begin()
    {
        // Finishes an interrupted update if it was committed, and otherwise discards it.
        FinishOrGiveUp(folder);
        Discard();
        Directory.CreateDirectory(staged);
        room = FreeRoom();
    }

    void Discard()
    {
        if (File.Exists(aside))
            PatientFile.Delete(aside);
        if (!File.Exists(MovesBeside(folder)))
            PatientFile.DeleteFolder(staged);
    }

    /// <summary>Where a file's content is now.</summary>
    string Find(string path)
    {
        if (kept.TryGetValue(path, out var present))
            return $"{folder}/{present}";
        var file = Staged(path);
        return File.Exists(file) ? file : throw new InvalidDataException($"The pack has no file {path}");
    }

    /// <summary>The path for a new file. Creates its folder.</summary>
    string Staged(string path)
    {
        if (path.Length == 0)
            throw new InvalidDataException("A file has no name");
        var file = $"{staged}/{path}";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return file;
    }

    void Copy(string from, string to)
    {
        TakeRoom(new FileInfo(from).Length);
        File.Copy(from, to);
    }

    static FileStream CreateFile(string file) =>
        new(file, FileMode.Create, FileAccess.ReadWrite, FileShare.Read, NoBuffer);
}
