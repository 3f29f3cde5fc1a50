namespace Vaskel.GameServer;

/// <summary>What only whoever runs the server can do. It works on the database, also while the server is running.</summary>
public static class Operator
{
    /// <summary>Answers what was done, or nothing for words that it does not know.</summary>
    public static async Task<string?> Run(string[] words, string dataFolder)
    {
        if (!File.Exists(Database.PathIn(dataFolder)))
            throw new ServerStartException($"No server has kept its players in {dataFolder}");
        using var database = new Database(dataFolder);
        return await database.Run(store =>
            words switch
            {
                ["role", var player, var code] when int.TryParse(code, out var role) => SetRole(store, player, role),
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

    /// <param name="adminID">As the game's help page shows it to the player.</param>
    static string SetRole(Store store, string adminID, int role)
    {
        var player = store.PlayerWithPublicId(adminID) ?? throw new Refusal($"There is no player {adminID}");
        player.Profile.NGC4826 = role;
        store.SaveForLater(player);
        return $"{adminID} has the role {role}";
    }

    static string SetMaintenance(Store store, string? end)
    {
        store.MaintenanceEnd = end;
        return end == null ? "The server is open" : "The server turns away games that start";
    }
}
