using System.Security.Cryptography;
using System.Text;

namespace Vaskel.GameServer;

/// <summary>All that the server remembers. Of any secret that would let somebody in, it keeps only a hash.</summary>
sealed partial class Store(Statements sql)
{
    /// <summary>Null if there is none, or it has been called off; empty if nobody knows its end.</summary>
    public string? MaintenanceEnd
    {
        get => Setting("maintenance");
        set => Set("maintenance", value);
    }

    /// <summary>What is wrong with the file; null if nothing is.</summary>
    public string? Damage => DamageIn(sql);

    /// <summary>When the server opens again, as <see cref="MaintenanceEnd"/>; null while it is open.</summary>
    public string? ClosedUntil(DateTime now) =>
        MaintenanceEnd is { } end && (end.Length == 0 || new ServerTime(end).Time > now) ? end : null;

    /// <summary>Enters a transaction of the shop for good; false if any player has used it before.</summary>
    public bool AddTransaction(string id) =>
        sql.First(static _ => true, "INSERT OR IGNORE INTO transactions VALUES ($1) RETURNING 1", id);

    public static string? DamageIn(Statements sql) =>
        sql.First(static row => row.GetString(0), "PRAGMA quick_check(1)") is var finding && finding != "ok"
            ? finding
            : null;

    /// <summary>128 random bits.</summary>
    public static string NewToken() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Short enough to read out, and without letters that look like digits.</summary>
    public static string NewCode(int length) =>
        RandomNumberGenerator.GetString("23456789ABCDEFGHJKMNPQRSTUVWXYZ", length);

    string? Setting(string name) =>
        sql.First(static row => row[0] as string, "SELECT value FROM settings WHERE name = $1", name);

    void Set(string setting, string? value) =>
        sql.Run("INSERT OR REPLACE INTO settings VALUES ($1, $2)", setting, value);

    /// <summary>
    /// The row number in a text from the game. Null for any other spelling, or the same thing would have two names.
    /// </summary>
    static long? NumberIn(string id) => long.TryParse(id, out var number) && $"{number}" == id ? number : null;

    // All that is hashed here is random and long, so a fast hash is enough.
    static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
