// Takes the records from a scenario in its level, so that they can be saved to its file.
public sealed partial class ScenarioData
{
    public void SetPlayers(IEnumerable<SMk_Player> players) => playerMarkups = Saved(players);

    public void SetCoverPoints(IEnumerable<SMk_Cover> covers) => coverpoints = Saved(covers);

    public void SetPaths(IEnumerable<WayPointPath> ways) => paths = Saved(ways);

    /// <summary>Leaves out the players' spawn points.</summary>
    public void SetSpawnPoints(IEnumerable<SMk_Spawn> spawns) =>
        spawnPoints = Saved(spawns.Where(static spawn => !spawn.isPlayer));

    /// <summary>Leaves out the messages that the game adds to every scenario.</summary>
    public void SetMessages(IEnumerable<SMk_Message> script) =>
        messages = Saved(script.Where(static message => !message.autoAddedMessage));

    public void SetInteracts(IEnumerable<SMk_Interact> interactions) => interacts = Saved(interactions);

    public void SetEmpties(IEnumerable<SMk_Empty> empties) => emptyMarkUps = Saved(empties);

    public void SetSpawnControllers(IEnumerable<SMk_SpawnController> waves) => spawnControllers = Saved(waves);

    static List<T> Saved<T>(IEnumerable<T> records)
        where T : SMk_Base => [.. records.Select(static record => (T)record.PrepForSave())];
}
