using System.Diagnostics.CodeAnalysis;
using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

/// <summary>An SQLite connection that prepares each statement once. Values are the parameters $1, $2 etc.</summary>
sealed class Statements : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public Statements(string file)
    {
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString()
        );
        connection.Open();
    }

    /// <summary>A number that the database keeps for whoever made it; 0 at first.</summary>
    public int Version
    {
        get => First(static row => row.GetInt32(0), "PRAGMA user_version");
        set
        {
            using var command = new SqliteCommand($"PRAGMA user_version = {value}", connection); // takes no parameters
            command.ExecuteNonQuery();
        }
    }

    /// <summary>Whether the file is somebody else's, who lets us only read it.</summary>
    public bool IsReadOnly => SQLitePCL.raw.sqlite3_db_readonly(connection.Handle, "main") != 0;

    public void Run([ConstantExpected] string statement, params ReadOnlySpan<object?> values) =>
        Command(statement, values).ExecuteNonQuery();

    /// <summary>The first row; the default value if there is none.</summary>
    public T? First<T>(
        Func<SqliteDataReader, T> read,
        [ConstantExpected] string statement,
        params ReadOnlySpan<object?> values
    )
    {
        using var rows = Command(statement, values).ExecuteReader();
        return rows.Read() ? read(rows) : default;
    }

    public List<T> All<T>(
        Func<SqliteDataReader, T> read,
        [ConstantExpected] string statement,
        params ReadOnlySpan<object?> values
    )
    {
        using var rows = Command(statement, values).ExecuteReader();
        List<T> all = [];
        while (rows.Read())
            all.Add(read(rows));
        return all;
    }

    /// <summary>Ends the transaction, unless a failure has ended it already.</summary>
    public void RollBack()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
            Run("ROLLBACK");
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }

    SqliteCommand Command(string statement, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(statement, out var command))
        {
            prepared[statement] = command = new SqliteCommand(statement, connection);
            for (var i = 1; i <= values.Length; i++)
                command.Parameters.Add(new SqliteParameter($"${i}", null));
        }
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
