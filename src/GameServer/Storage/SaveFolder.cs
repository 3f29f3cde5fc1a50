using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

/// <summary>The folder of a server's saves: locks it, and copies all its data into one file and back.</summary>
public static class SaveFolder
{
    // The files that the database keeps beside its own belong to it alone: they would ruin another database.
    static readonly string[] partsOfDatabase = ["", "-wal", "-shm"];

    /// <summary>Where a game's own server keeps the backup that it makes by itself.</summary>
    public static string OwnBackup(string folder) => Path.Combine(folder, "backup.db");

    /// <summary>Null if there is no such backup.</summary>
    public static DateTime? OwnBackupTime(string folder) =>
        File.Exists(OwnBackup(folder)) ? File.GetLastWriteTimeUtc(OwnBackup(folder)) : null;

    internal static void KeepOwnBackup(string folder)
    {
        BackUp(folder, OwnBackup(folder));
        File.SetLastWriteTimeUtc(OwnBackup(folder), WallClock.UtcNow);
    }

    /// <summary>Copies the saves beside them, for whoever goes back to the version that has made them.</summary>
    /// <returns>The copy.</returns>
    internal static string KeepBeforeUpdate(string folder, int version)
    {
        var copy = Path.Combine(folder, $"before-update-{version}.db");
        BackUp(folder, copy);
        return copy;
    }

    /// <summary>Keeps other servers out until it is disposed.</summary>
    /// <exception cref="ServerStartException">Another server has the folder already.</exception>
    internal static FileStream Lock(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return File.Open(
                Path.Combine(folder, "server.lock"),
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.None
            );
        }
        catch (IOException error) when (error.HResult == PatientFile.InUse)
        {
            throw new ServerStartException($"Vaskel is running already with the saves in {folder}", error)
            {
                IsRunning = true,
            };
        }
    }

    /// <summary>Copies the saves as of one moment, even while the server runs. Replaces an older backup.</summary>
    internal static void BackUp(string folder, string file)
    {
        var part = $"{file}.part"; // so that a backup that was cut short can't pass for a whole one
        using (var sql = new Statements(Database.PathIn(folder)))
            Copy(sql, part);
        File.Move(part, file, overwrite: true);
    }

    /// <summary>Puts a backup in the place of the saves.</summary>
    /// <returns>The folder to which the earlier saves have been moved; null if there were none.</returns>
    /// <exception cref="ServerStartException">A server is running there, or the file is no backup.</exception>
    public static string? Restore(string folder, string backup)
    {
        if (!File.Exists(backup))
            throw new ServerStartException($"There is no file {backup}");
        using var held = Lock(folder);
        var database = Database.PathIn(folder);
        var part = $"{database}.part";
        try
        {
            using var sql = new Statements(backup);
            if (Schema.VersionOf(sql) == 0)
                throw new ServerStartException($"{backup} is no backup of a server") { IsDamage = true };
            if (Store.DamageIn(sql) is { } damage)
                throw new ServerStartException($"{backup} is damaged itself: {damage}") { IsDamage = true };
            Copy(sql, part);
        }
        catch (SqliteException error)
        {
            throw new ServerStartException($"{backup} can't be used: {error.Message}", error)
            {
                IsDamage = Database.IsDamage(error),
            };
        }
        var former = MoveAside(FilesOfDatabase(folder), folder);
        File.Move(part, database);
        return former;
    }

    /// <summary>
    /// Takes the own backup if the saves are gone, as after a power cut in the middle of <see cref="Restore"/>. Otherwise
    /// everybody would begin anew without a word, and the next backup would replace the good one.
    /// </summary>
    internal static void BringBackLost(string folder)
    {
        var (database, backup) = (Database.PathIn(folder), OwnBackup(folder));
        if (!File.Exists(backup) || new FileInfo(database) is { Exists: true, Length: > 0 })
            return;
        MoveAside(FilesOfDatabase(folder), folder);
        var part = $"{database}.part";
        File.Copy(backup, part, overwrite: true);
        File.Move(part, database);
        Log.Info($"[SERVER] There were no saves in {folder}, so its backup takes their place");
    }

    /// <summary>Lets everybody begin anew. The saves and their own backup are kept in a folder beside.</summary>
    /// <returns>As <see cref="Restore"/>.</returns>
    public static string? PutAside(string folder)
    {
        using var held = Lock(folder);
        return MoveAside([.. FilesOfDatabase(folder), OwnBackup(folder)], folder);
    }

    static string[] FilesOfDatabase(string folder) =>
        Array.ConvertAll(partsOfDatabase, part => Database.PathIn(folder) + part);

    static string? MoveAside(string[] files, string folder)
    {
        var present = Array.FindAll(files, File.Exists);
        if (present.Length == 0)
            return null;
        var former = Enumerable
            .Range(1, int.MaxValue)
            .Select(number => Path.Combine(folder, $"replaced-{number}"))
            .First(static path => !Directory.Exists(path));
        Directory.CreateDirectory(former);
        foreach (var file in present)
            PatientFile.Move(file, Path.Combine(former, Path.GetFileName(file)));
        return former;
    }

    static void Copy(Statements from, string to)
    {
        File.Delete(to);
        try
        {
            from.Run("VACUUM INTO $1", to);
            using var written = File.OpenHandle(to, access: FileAccess.ReadWrite);
            RandomAccess.FlushToDisk(written);
        }
        catch
        {
            File.Delete(to);
            throw;
        }
    }
}
