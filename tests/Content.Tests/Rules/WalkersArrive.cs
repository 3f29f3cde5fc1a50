using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

/// <summary>A waypoint or cover point that lies further from the navigation mesh than its radius is never reached.</summary>
sealed class WalkersArrive : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content) =>
        ScenariosPack
            .Scenarios()
            .Where(scenario => scenario.Level != null)
            .SelectMany(scenario => FaultsOf(scenario.Data, scenario.Level!, content));

    public static IEnumerable<string> FaultsOf(ScenarioData data, string level, ShippedContent content)
    {
        var mesh = content
            .All<LevelNavigation>()
            .Single(found => found.Place.StartsWith($"Levels/{level}", StringComparison.Ordinal))
            .Component.mesh!;
        var way = new NavigationPath();
        return from spawn in data.spawnPoints
            from goal in GoalsOf(spawn, data)
            let missed = mesh.FindPath(spawn.markUpPos, goal.markUpPos, way)
                ? Bearing.Distance(way.Points[^1], goal.markUpPos)
                : float.PositiveInfinity
            where missed >= goal.radius
            select $"{data.scenarioID}: {spawn.markupID} gets no nearer to {goal.markupID} than {missed:0.00} m";
    }

    // His round, his own exit, and the cover that is for anybody.
    static IEnumerable<SMk_Base> GoalsOf(SMk_Spawn spawn, ScenarioData data) =>
        [
            .. data.paths.Where(path => path.pathID == spawn.pathID).SelectMany(path => path.waypointList),
            .. data.coverpoints.Where(cover =>
                cover.markupID == spawn.coverID || cover.coverType != SMk_Cover.SMk_CoverType.Exit
            ),
        ];
}
