namespace Vaskel.Content.Scenarios;

/// <summary>A map for duels. Both sides have equally many places, each in sight of all the other side's.</summary>
/// <param name="id">Ends with a number up to 100.</param>
/// <param name="ours">In the order in which scripts and logs number them, like the other side's.</param>
/// <param name="theirs">Which player has which side changes from match to match.</param>
public sealed class Duel(string id, Place[] ours, Place[] theirs)
{
    /// <summary>The level's <see cref="Sections"/> that are shown.</summary>
    public string[] Shows { get; init; } = [];

    /// <summary>What our side looks at first; if null, the middle of the other side.</summary>
    public Vector3? FirstSight { get; init; }

    public ScenarioData ToData() =>
        new()
        {
            scenarioID = id,
            enableSets = string.Join(',', Shows),
            playerMarkups =
            [
                .. Side(0, Facing(ours, FirstSight ?? Middle(theirs))),
                .. Side(1, Facing(theirs, Middle(ours))),
            ],
        };

    /// <summary>Makes everybody look at the middle of the other side at first, so that nobody is given away.</summary>
    public static Place[] Facing(Place[] places, Place[] others) => Facing(places, Middle(others));

    /// <summary>The cover at each place, with different things around it.</summary>
    public static IEnumerable<Part> Hides(Place[] places, Place[] others, Part[][] around) =>
        Facing(places, others)
            .Zip(around, (place, things) => Cover.Hide(things).Turned(place.Facing).At(place.Position));

    static Place[] Facing(Place[] places, Vector3 sight) => Array.ConvertAll(places, place => place.LookingAt(sight));

    static Vector3 Middle(Place[] places) =>
        places.Aggregate(Vector3.Zero, (sum, place) => sum + place.Position) / places.Length;

    static IEnumerable<SMk_Player> Side(int team, Place[] places) =>
        places.Select((place, i) => place.Mark(new SMk_Player { teamID = team }, $"team{team}_{i}"));
}
