using System.Text.Json;

namespace Vaskel.GameServer;

/// <summary>What only whoever runs the server can do. It works on the database, also while the server is running.</summary>
public static class Operator
{
    /// <summary>Answers what was done, or nothing for words that it does not know.</summary>
    public static async Task<string?> Run(string[] words, string dataFolder)
    {
        if (!File.Exists(Database.PathIn(dataFolder)))
            throw new ServerStartException($"No server has kept its players in {dataFolder}");
        if (words is ["backup", var file])
            return BackUp(dataFolder, file);
        using var database = new Database(dataFolder);
        return await database.Run(store =>
            words switch
            {
                ["players"] => ListPlayers(store),
                ["role", var player, var code] when int.TryParse(code, out var role) => SetRole(store, player, role),
                ["revoke", var player] => RevokeKeys(store, player),
                ["maintenance", "off"] => SetMaintenance(store, null),
                ["maintenance", "on"] => SetMaintenance(store, ""),
                ["maintenance", var length] when ushort.TryParse(length, out var minutes) => SetMaintenance(
                    store,
                    ServerTime.TextOf(WallClock.UtcNow.AddMinutes(minutes))
                ),
                _ => null,
            }
        );
    }

    /// <summary>As of one moment, in one file. The database's own file alone lacks what has been written last.</summary>
    static string BackUp(string dataFolder, string file)
    {
        if (File.Exists(file))
            throw new ServerStartException($"{file} is there already, and stays as it is");
        var part = $"{file}.part"; // so that no backup that was cut short passes for a whole one
        File.Delete(part);
        try
        {
            using var sql = new Statements(Database.PathIn(dataFolder));
            sql.Run("VACUUM INTO $1", part);
            File.Move(part, file);
        }
        finally
        {
            File.Delete(part);
        }
        return $"All saves are in {file}";
    }

    static string ListPlayers(Store store) =>
        string.Join(
            Environment.NewLine,
            store
                .PlayersByLastVisit()
                .Select(static player =>
                    $"{player.Time?.ToString("u") ?? "long ago", -20}  {player.PublicId}  {player.Name}"
                )
        );

    /// <param name="adminID">As the game's help page shows it to the player.</param>
    static string SetRole(Store store, string adminID, int role)
    {
        if (typeof(MetaConsts).GetField($"permit{role}") == null)
            throw new Refusal($"There is no role {role}");
        var player = Find(store, adminID);
        player.Profile.NGC4826 = role;
        store.SaveForLater(player);
        return $"{adminID} has the role {role}";
    }

    /// <summary>For a profile that somebody else has got into. Its player needs a new key then, too.</summary>
    static string RevokeKeys(Store store, string adminID)
    {
        var player = Find(store, adminID);
        store.RevokeKeys(player);
        var identity = JsonSerializer.Serialize(new { u = player.Id, s = store.AddSecret(player) });
        return $"""
            Whoever has played as {adminID} is turned away. To play on, the player puts this in the place of what is in his VSK_..._UID.json:
            {identity}
            """;
    }

    static PlayerRecord Find(Store store, string adminID) =>
        store.PlayerWithPublicId(adminID) ?? throw new Refusal($"There is no player {adminID}");

    static string SetMaintenance(Store store, string? end)
    {
        store.MaintenanceEnd = end;
        return end == null ? "The server is open" : "The server turns away games that start";
    }
}
