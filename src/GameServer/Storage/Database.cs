using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Vaskel.GameServer;

/// <summary>
/// Runs work on the store, one piece after another on a thread of its own. Each piece happens wholly or not at all, and
/// is on the disk when its task ends. Pieces that queue up share one wait for the disk.
/// </summary>
sealed class Database : IDisposable
{
    const int LargestBatch = 64;
    const int BytesOfAMegabyte = 1 << 20;

    readonly BlockingCollection<Job> jobs = [];
    readonly string file;
    readonly Statements sql;
    readonly Store store;
    readonly Thread thread;

    /// <param name="updates">Whether saves of an older version may be changed, which it can't read afterwards.</param>
    /// <exception cref="ServerStartException">The saves can't be used.</exception>
    public Database(string folder, bool updates)
    {
        file = PathIn(folder);
        sql = new Statements(file);
        try
        {
            if (sql.IsReadOnly)
                throw new ServerStartException(
                    $"{file} may only be read here. Make it the file of whoever runs the server"
                );
            sql.Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON");
            if (Schema.Outdated(sql) is { } version)
                PrepareUpdate(folder, version, updates);
            Schema.BringUpToDate(sql);
        }
        catch (Exception error)
        {
            sql.Dispose();
            throw error is SqliteException failure
                ? new ServerStartException(
                    $"{file} can't be used: {error.Message.TrimEnd('.')}. If it is damaged, the command \"restore\" puts a backup in its place",
                    error
                )
                {
                    IsDamage = IsDamage(failure),
                }
                : error;
        }
        store = new Store(sql);
        thread = new Thread(Work) { Name = "Database", IsBackground = true };
        thread.Start();
    }

    public static string PathIn(string folder) => Path.Combine(folder, "players.db");

    /// <summary>Whether the file itself is at fault.</summary>
    public static bool IsDamage(SqliteException error) =>
        error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB;

    /// <summary>Whether a full disk has ended a piece of work, or the batch that it was in.</summary>
    public static bool IsDiskFull(Exception error) =>
        (error as SqliteException ?? error.InnerException) is SqliteException { SqliteErrorCode: raw.SQLITE_FULL };

    public Task<T> Run<T>(Func<Store, T> work)
    {
        var job = new Job<T>(work);
        jobs.Add(job);
        return job.Task;
    }

    public void Dispose()
    {
        jobs.CompleteAdding();
        thread.Join();
        sql.Dispose();
    }

    static void PrepareUpdate(string folder, int version, bool isWanted)
    {
        if (!isWanted)
            throw new ServerStartException(
                "These saves are from an older Vaskel. Use its commands, or start this server once: it brings them up to date"
            );
        try
        {
            var copy = SaveFolder.KeepBeforeUpdate(folder, version);
            Log.Info($"[SERVER] The saves are brought up to date. For an older Vaskel they are kept in {copy}");
        }
        catch (SqliteException error) when (IsDiskFull(error))
        {
            throw new ServerStartException(
                $"There is no room in {folder} to keep a copy of the saves before the update changes them. It takes "
                    + $"{new FileInfo(PathIn(folder)).Length / BytesOfAMegabyte + 1} MB",
                error
            );
        }
    }

    void Work()
    {
        foreach (var first in jobs.GetConsumingEnumerable())
        {
            List<Job> batch = [first];
            while (batch.Count < LargestBatch && jobs.TryTake(out var next))
                batch.Add(next);
            var failure = Commit(batch);
            batch.ForEach(job => job.Finish(failure));
        }
    }

    /// <summary>Returns the reason why the whole batch is lost, or null if it is on the disk.</summary>
    IOException? Commit(List<Job> batch)
    {
        try
        {
            sql.Run("BEGIN IMMEDIATE");
            foreach (var job in batch)
            {
                sql.Run("SAVEPOINT job");
                if (!job.Run(store))
                    sql.Run("ROLLBACK TO job");
                sql.Run("RELEASE job");
            }
            sql.Run("COMMIT");
            return null;
        }
        catch (SqliteException error)
        {
            sql.RollBack();
            return new IOException($"{file} can't be written: {error.Message.TrimEnd('.')}. Is the disk full?", error);
        }
    }

    abstract class Job
    {
        /// <summary>False if the work has thrown.</summary>
        public abstract bool Run(Store store);

        public abstract void Finish(Exception? failure);
    }

    sealed class Job<T>(Func<Store, T> work) : Job
    {
        readonly TaskCompletionSource<T> completion = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T? result;
        Exception? thrown;

        public Task<T> Task => completion.Task;

        public override bool Run(Store store)
        {
            try
            {
                result = work(store);
            }
            catch (Exception error)
            {
                thrown = error;
            }
            return thrown == null;
        }

        public override void Finish(Exception? failure)
        {
            if ((thrown ?? failure) is { } error)
                completion.SetException(error);
            else
                completion.SetResult(result!);
        }
    }
}
