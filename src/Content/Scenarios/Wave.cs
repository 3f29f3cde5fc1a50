namespace Vaskel.Content.Scenarios;

/// <summary>Keeps this many figures in the level until all have come. It waits until the script starts it.</summary>
/// <param name="figures">Each of them comes again and again.</param>
public sealed class Wave(string name, int atATime, int inAll, params Figure[] figures) : ScenarioPart
{
    /// <summary>Seconds between two figures.</summary>
    public float Interval { get; init; } = 1;

    /// <summary>Where the figures appear, in shuffled order; if empty, each appears at his own place.</summary>
    public Place[] Doors { get; init; } = [];

    public string Name => name;

    /// <summary>The last of the wave's figures is dead or gone.</summary>
    public Cue IsOver => new(name, Messager_Constants.msgTIMER_Expire);

    internal override void AddTo(ScenarioData data)
    {
        foreach (var figure in figures)
            figure.Again().AddTo(data);
        foreach (var (index, door) in Doors.Index())
            data.emptyMarkUps.Add(door.Mark(new SMk_Empty { markUpRotY = door.Facing }, $"{name}_door{index}"));
        data.spawnControllers.Add(
            new()
            {
                markupID = name,
                startActive = false,
                spawnNodeNames = [.. figures.Select(figure => figure.Name)],
                spawnDelays = [.. figures.Select(_ => 0f)],
                respawnDelay = Interval,
                targetSpawnCount = atATime,
                totalSpawns = inAll,
                randomPositionWildcard = Doors.Length > 0 ? $"{name}_door" : "",
            }
        );
    }
}
