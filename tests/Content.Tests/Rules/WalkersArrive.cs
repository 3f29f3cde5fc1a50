/*
 * Searches paths for the people of each scenario on their level's navigation mesh, and reports
 * goals that they don't reach. Check goes through the scenarios that have a level, and FaultsOf
 * does the work for one. A walker must get to all goals of his own, while a cover point with the
 * script's prefix needs only one start that leads to it. Missed does the measuring for both.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

/// <summary>A waypoint or cover point that lies further from the navigation mesh than its radius is never reached.</summary>
sealed class WalkersArrive : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content) =>
        from pack in Pack.All.OfType<ScenariosPack>()
        from scenario in pack.Scenarios()
        where scenario.Level != null
        from fault in FaultsOf(scenario.Data, scenario.Level!, content)
        select $"{pack.Region} {fault}";

    public static IEnumerable<string> FaultsOf(ScenarioData data, string level, ShippedContent content)
    {
        // The level must have exactly one LevelNavigation, or Single throws.
        var mesh = content
            .All<LevelNavigation>()
            .Single(found => found.Place.StartsWith($"Levels/{level}:", StringComparison.Ordinal))
            .Component.mesh!;
        // One path object serves all searches, so Missed reads its last point before another
        // search uses it.
        var way = new NavigationPath();
        var walkers = data.spawnPoints.FindAll(spawn => spawn.spawnDeckID is not ("Vehicles" or "Things"));
        return
        [
            .. from own in new[] { data.NavMeshFileName() }
            where own.Length > 0
            select $"{data.scenarioID}: {own} has no effect, since the level's own mesh takes its place",
            .. from spawn in walkers
            from goal in OwnGoals(spawn, data)
            let missed = Missed(spawn, goal)
            where missed >= goal.radius
            select $"{data.scenarioID}: {spawn.markupID} gets no nearer to {goal.markupID} than {missed:0.00} m. Does the level's navigation reach that far?",
            .. from cover in data.coverpoints
            where cover.markupID.StartsWith(Script.CoverPrefix, StringComparison.Ordinal)
            where !StartsOf(walkers, data).Any(start => Missed(start, cover) < cover.radius)
            select $"{data.scenarioID}: nobody gets to {cover.markupID}",
        ];

        // A path may end short of its goal, so what counts is the gap from its last point: with a
        // radius of 2, a gap of 1.5 arrives and one of 2 doesn't. No path at all counts as
        // infinitely far, which fails both tests above.
        float Missed(SMk_Base start, SMk_Base goal) =>
            mesh.FindPath(start.markUpPos, goal.markUpPos, way)
                ? Bearing.Distance(way.Points[^1], goal.markUpPos)
                : float.PositiveInfinity;
    }

    // People also come through a wave's doors, and off vehicles that halt.
    static IEnumerable<SMk_Base> StartsOf(List<SMk_Spawn> walkers, ScenarioData data) =>
        [.. walkers, .. data.emptyMarkUps, .. data.paths.SelectMany(path => path.waypointList)];

    // His round and his exit.
    static IEnumerable<SMk_Base> OwnGoals(SMk_Spawn spawn, ScenarioData data) =>
        [
            .. data.paths.Where(path => path.pathID == spawn.pathID).SelectMany(path => path.waypointList),
            .. data.coverpoints.Where(cover => cover.markupID == spawn.coverID),
        ];
}
