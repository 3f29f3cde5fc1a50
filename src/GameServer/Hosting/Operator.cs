/*
 * Carries out one command of the operator on the saves in a data folder and returns the text to
 * show him. Restoring and backing up go through SaveFolder without a Database being opened here,
 * while the other commands run on the store within a single Database.Run. Words that fit no
 * command give null, and a command that can't be done throws a ServerStartException or a Refusal.
 */
namespace Vaskel.GameServer;

/// <summary>What only the server's operator can do. It works on the database, even while the server runs.</summary>
public static class Operator
{
    const int MinutesOfAYear = 365 * 24 * 60;
    const string Permits = "permit"; // with a role's code behind it, a field of the constants

    /// <summary>Returns what was done, or null if the words are no known command.</summary>
    public static async Task<string?> Run(string[] words, string dataFolder)
    {
        // Comes before the check below, so that a backup can also be restored into a folder
        // without a database.
        if (words is ["restore", var backup])
            return Restore(dataFolder, backup);
        if (!File.Exists(Database.PathIn(dataFolder)))
            throw new ServerStartException($"No server has kept its players in {dataFolder}");
        if (words is ["backup", var file])
            return BackUp(dataFolder, file);
        // Unlike the server's own start, this asks for no updates of the saves.
        using var database = new Database(dataFolder, updates: false);
        // A role whose code isn't a number fits no pattern, so it ends as an unknown command and
        // not as a refusal.
        return await database.Run(store =>
            words switch
            {
                ["players"] => ListPlayers(store),
                ["role", var player, var code] when int.TryParse(code, out var role) => SetRole(store, player, role),
                ["revoke", var player] => RevokeKeys(store, player),
                ["maintenance", var length] => SetMaintenance(store, length.ToLowerInvariant()),
                _ => null,
            }
        );
    }

    static string BackUp(string dataFolder, string file)
    {
        if (File.Exists(file))
            throw new ServerStartException($"{file} is there already, and stays as it is");
        // The full path is needed for a bare file name, which has no folder part of its own and
        // would be refused.
        if (!Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(file))))
            throw new ServerStartException($"There is no folder for {file}");
        SaveFolder.BackUp(dataFolder, file);
        return $"All saves are in {file}";
    }

    static string Restore(string dataFolder, string backup) =>
        SaveFolder.Restore(dataFolder, backup) is { } former
            ? $"The saves are those of {backup} again. Those from before are in {former}"
            : $"The saves are those of {backup}";

    /// <summary>
    /// A time in the format "u" takes 20 characters, so the padding keeps the columns straight for
    /// players without one.
    /// </summary>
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
        // The roles that exist are read off the constants: a field named permit3 would allow role
        // 3. A new field of this kind adds a role without a change here.
        string[] codes =
        [
            .. typeof(MetaConsts)
                .GetFields()
                .Where(static field => field.Name.StartsWith(Permits, StringComparison.Ordinal))
                .Select(static field => field.Name[Permits.Length..]),
        ];
        // Compares the parsed number, so 03 is taken as 3.
        if (!codes.Contains($"{role}"))
            throw new Refusal($"There is no role {role}, only {string.Join(", ", codes)}");
        var player = Find(store, adminID);
        player.Profile.NGC4826 = role;
        store.SaveForLater(player);
        return $"{adminID} has the role {role}";
    }

    /// <summary>For a profile that somebody else has got into. Its player then needs a new key too.</summary>
    static string RevokeKeys(Store store, string adminID)
    {
        var player = Find(store, adminID);
        // Has to come before AddSecret below, or the new key would be revoked along with the old
        // ones.
        store.RevokeKeys(player);
        return $"""
            Whoever has played as {adminID} is turned away. Send the player this new key: his game asks for it when it starts.
            {new ProfileKey(player.Id, store.AddSecret(player))}
            """;
    }

    static PlayerRecord Find(Store store, string adminID) =>
        store.PlayerWithPublicId(adminID) ?? throw new Refusal($"There is no player {adminID}");

    /// <summary>
    /// Null means open, an empty text means closed with no set end, and any other text is the time
    /// when maintenance ends. So 90 closes the server for an hour and a half, while 0 and 525601
    /// are refused. Run has already put the word into lower case, so ON works too.
    /// </summary>
    static string SetMaintenance(Store store, string length)
    {
        store.MaintenanceEnd = length switch
        {
            "off" => null,
            "on" => "",
            _ when int.TryParse(length, out var minutes) && minutes is > 0 and <= MinutesOfAYear => ServerTime.TextOf(
                WallClock.UtcNow.AddMinutes(minutes)
            ),
            _ => throw new Refusal($"Maintenance takes 1 to {MinutesOfAYear} minutes, or is on or off"),
        };
        return store.MaintenanceEnd == null ? "The server is open" : "The server turns away games that start";
    }
}
