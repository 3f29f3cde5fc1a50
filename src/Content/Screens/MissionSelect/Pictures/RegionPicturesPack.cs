/*
 * Builds the levels in memory and photographs them, so that a region's menu pictures come from its
 * real scenes. Missions pairs each scenario with a Landscape that holds the facets and light of
 * its scene; Fill turns each pair into a view through ViewOf. The first pair also supplies the
 * backdrop and the closer map, while the wider map and the emblem come from Maps. Subclasses name
 * the site, icon, scenarios and levels, and may replace Overview.
 */
using Vaskel.Content.PortMissions;
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Screens;

/// <summary>
/// The pictures that menus show of a region before its levels are installed: a view for each mission from the player's
/// position, a backdrop, and the maps and the emblem of the flight there.
/// </summary>
/// <param name="levels">The packs with the region's landscapes and lights.</param>
abstract class RegionPicturesPack(World.Site site, AtlasSprite emblem, ScenariosPack scenarios, params Pack[] levels)
    : Pack($"pictures-{site.RegionID}")
{
    const float EyeHeight = 1.7f;
    /// <summary>
    /// 0.94 allows about 20 degrees to either side.
    /// </summary>
    const float InSight = 0.94f; // the cosine of the angle from the player's line of sight

    /// <summary>
    /// These are the two tables that Missions reads, so the lists must change together.
    /// </summary>
    public override IEnumerable<string> Tables => [LevelData.FileName, $"{site.RegionID}.JSON"];

    string Code => site.RegionID.Replace("Region", "");

    public override void Fill(PackWriter pack)
    {
        // Missions is lazy and fills all levels whenever it is enumerated, so the list is made
        // once and used again below. It must not be empty, since missions[0] would throw.
        var missions = Missions().ToList();
        foreach (var (scenario, landscape) in missions)
            Add(
                MissionCard.ViewPath(site.RegionID, scenario.scenarioID) + ".mat",
                landscape.Photograph(ViewOf(scenario), 640, 360)
            );

        var (first, country) = missions[0];
        var middle = ViewOf(first).Target;
        Add(
            MenuController.RegionBackgroundAssetName(site.RegionID),
            country.Photograph(Overview(ViewOf(first)), 1280, 720)
        );
        AddToFlight($"Map_{Code}_Zoom1", Maps.Around(site));
        // The camera stands 620 m above the middle and 200 m back along z; at 20 degrees it takes
        // in roughly 230 m from lower to upper edge.
        AddToFlight(
            $"Map_{Code}_Zoom2",
            country.Photograph(new(middle + new Vector3(0, 620, -200), middle, 20), 1024, 512)
        );
        AddToFlight($"Logo_{Code}", Maps.Emblem(emblem));

        void AddToFlight(string name, Texture2D picture) =>
            Add(MenuMode_CutsceneNewRegion.MaterialPath(site.RegionID, name), picture);

        void Add(string path, Texture2D picture)
        {
            var name = $"{Code} {Path.GetFileNameWithoutExtension(path)}";
            pack.Add($"Pictures/{name}.bundle", path, KitAssets.PictureMaterial(name, picture));
        }
    }

    /// <summary>The view that represents the whole region.</summary>
    /// <param name="first">The view of the region's first mission.</param>
    protected virtual Viewpoint Overview(Viewpoint first) =>
        new(first.Eye + (first.Eye - first.Target) * 0.5f + Vector3.UnitY * 16, first.Target + Vector3.UnitY * 18, 36);

    /// <summary>From just ahead of and above the player, clear of his cover, towards whomever he will meet.</summary>
    static Viewpoint ViewOf(ScenarioData scenario)
    {
        // A player who walks begins in front of a shut door.
        var walk = scenario.paths.Find(path => path.pathID == scenario.playerMarkups[0].pathID)?.waypointList;
        // A third of the way along, so 9 waypoints give index 3. Without a path or waypoints the
        // first player markup is used, and there must be one.
        SMk_Base player = walk is { Count: > 0 } ? walk[walk.Count / 3] : scenario.playerMarkups[0];
        var eye = player.markUpPos + Vector3.UnitY * EyeHeight;
        // The third angle is left at 0, so the view ahead ignores any roll in the markup.
        var ahead = Vector3.Transform(
            Vector3.UnitZ,
            Rotation.FromEulerAngles(player.markupRot.X, player.markupRot.Y, 0)
        );
        // Spawn points within 5 m or outside the line of sight are dropped. If none remain, a
        // place 40 m ahead stands in, so MinBy always has a candidate.
        var places = scenario
            .spawnPoints.Select(spawn => spawn.markUpPos)
            .Where(place =>
                Vector3.Distance(place, eye) > 5 && Vector3.Dot((place - eye).Normalised(), ahead) > InSight
            )
            .DefaultIfEmpty(eye + ahead * 40)
            .ToList();
        // Picks the spawn point with the least total distance to the others, which stays with the
        // main group where an average could land in empty space. For points at 10, 12 and 40 m
        // along a line the sums are 32, 30 and 58, so 12 wins.
        var target = places.MinBy(place => places.Sum(other => Vector3.Distance(place, other)));
        var distance = Vector3.Distance(eye, target);
        // At 55 m the eye moves 6.6 m forward and 2.2 m up, aims 2.1 m above the target and sees
        // 38 degrees; far targets get a narrower view.
        return new(
            Blend.Linear(eye, target, 0.12f) + Vector3.UnitY * distance * 0.04f,
            target + Vector3.UnitY * (1 + distance * 0.02f),
            Blend.Linear(52, 24, distance / 110)
        );
    }

    IEnumerable<(ScenarioData Scenario, Landscape Landscape)> Missions()
    {
        // The levels go into a writer of their own, apart from the one that Fill receives; only
        // its Scenes are read here.
        var built = new PackWriter(Id) { IsStored = false };
        foreach (var level in levels)
            level.Fill(built);
        var groups = DataTable.Read<LevelDefinitionData>(TableFiles.Read(LevelData.FileName));
        var sheet = new RegionSheet(
            DataTable.Read<MetaMissionData>(TableFiles.Read($"{site.RegionID}.JSON")),
            null,
            "costs"
        );
        var byID = scenarios.Scenarios().ToDictionary(scenario => scenario.Data.scenarioID, scenario => scenario.Data);
        var known = new Dictionary<string, (Facet[] Things, Facet[] Lamps)>();
        // Rows that share a scenario yield one picture, and the first such row decides the scene.
        foreach (var row in sheet.Rows.DistinctBy(row => row.MissionScenario))
        {
            var paths = groups.Find(group => group.groupID == row.missionScene)?.groupScenePaths ?? [];
            var roots = paths.SelectMany(path => built.Scenes.GetValueOrDefault(path, [])).ToList();
            // When several scenes in the group hold settings, the last in path order wins. An
            // unknown group has no roots, hence no light, and its row is skipped.
            var light = roots
                .Select(root => root.GetBelow<RenderSettingsController>(includeInactive: true))
                .LastOrDefault(found => found != null);
            if (light == null || !byID.TryGetValue(row.MissionScenario, out var scenario))
                continue; // the content check reports missions without a picture
            // Missions with the same scene and the same sections share their facets, so these are
            // gathered once.
            var key = $"{row.missionScene} {scenario.enableSets}";
            if (!known.TryGetValue(key, out var facets))
            {
                // Sections must be switched before the facets are gathered, and gathering cannot
                // wait: the next new key may switch the same scene objects again.
                ShowOnly(scenario.enableSets.Split(','), roots);
                facets = ([.. roots.SelectMany(Facet.AllOf)], [.. roots.SelectMany(Facet.LightsOf)]);
                known[key] = facets;
            }
            yield return (scenario, new Landscape(facets.Things, facets.Lamps, light));
        }
    }

    static void ShowOnly(string[] shownSections, List<SceneObject> roots)
    {
        // Inactive sections are included so that one hidden for an earlier mission can be shown
        // again. Names must match exactly, spaces included.
        foreach (var section in roots.SelectMany(root => root.GetAllBelow<SceneSection>(includeInactive: true)))
            section.SceneObject.Active = shownSections.Contains(section.Name);
    }
}

sealed class ValleyPicturesPack()
    : RegionPicturesPack(
        World.Valley,
        Icon.Cash,
        new ValleyScenarios(),
        new ValleyPack(),
        new ValleyLights(),
        new InnPack()
    )
{
    /// <summary>
    /// Ignores the first mission's view; these fixed coordinates must be changed by hand if the
    /// landscape moves.
    /// </summary>
    protected override Viewpoint Overview(Viewpoint first) => new(new(90, 62, 110), new(-20, 30, 360), 36);
}

/// <summary>
/// Keeps the inherited Overview, which draws back from the first mission's view by half its
/// distance and rises 16 m.
/// </summary>
sealed class PortPicturesPack()
    : RegionPicturesPack(
        World.Port,
        Icon.Chest,
        new PortScenarios(),
        new PortPack(),
        new PortLightsPack(),
        new HoldPack()
    );

/// <summary>
/// Levels are filled in the order given here, but which light wins depends on the order of the
/// group's scene paths.
/// </summary>
sealed class DamPicturesPack()
    : RegionPicturesPack(
        World.Dam,
        Icon.Energy,
        new DamScenarios(),
        new DamLevel.LandscapePack(),
        new DamLights.LightsPack(),
        new TurbineHall.HallPack()
    );
