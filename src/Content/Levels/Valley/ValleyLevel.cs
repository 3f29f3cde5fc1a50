namespace Vaskel.Content;

/// <summary>The first region: a valley with a town, a farm, a lake and a castle.</summary>
public static class ValleyLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Valley";

    /// <summary>For pictures: by day, and with only the sections that are asked for.</summary>
    public static SceneObject Make(Daylight? daylight = null, params string[] sections)
    {
        var level = Landscape();
        level.Get<SceneSectionRoot>()!.ShowAllSections(false);
        foreach (var section in sections)
            level.Get<SceneSectionRoot>()!.NamedSection(section)!.SceneObject.Active = true;
        var light = daylight ?? Daylight.Afternoon;
        foreach (var sight in (SceneObject[])[light.Make(), ValleyLights.Clouds(light)])
            sight.Transform.Parent = level.Transform;
        return level;
    }

    public static SceneObject Landscape()
    {
        var ground = ValleyGround.Land;
        var town = new ValleyTown(ground);
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            Build.Group([.. ground.Pieces("Ground", 1000, Cover).Select(piece => (Part)piece)]),
            WaterSurface.Make(new(-340, -200, 560, 1300), Valley.WaterLevel, 13, place => Valley.FromShore(place) < 6),
            town.Houses,
            ValleyNature.Make(ground, town),
            ValleyMeadows.Make(ground, town),
            ValleyMarket.Make(ground),
            ValleyCountryside.Make(ground),
            ValleyTargets.Make(ground),
            Lookouts
                .FireTower(Lookout.Floor - ground.At(Lookout.Foot).Y)
                .At(ground.At(Lookout.Foot))
                .Turned(Lookout.Facing),
            ValleyPosition.Make(ground),
            ValleySites.Make(),
            TheSergeant.Flight(),
            ThePaymaster.Flight()
        );

        level.Add<LevelNavigation>().mesh = WhereToWalk(level);
        // They would block the bridge and the quay in every mission.
        foreach (var cover in (SceneObject[])[ValleySites.OnTheBridge(), ValleySites.RoundTheLake()])
            cover.Transform.SetParent(level.Transform, keepWorldPose: true);
        Sections.ListIn(level);
        return level;

        (Colour, Material) Cover(Vector3 place, Vector3 normal) => ValleyGround.Cover(place, normal, town);
    }

    /// <summary>Reaches from the farm to the castle and the church.</summary>
    static NavigationMesh WhereToWalk(SceneObject level)
    {
        var builder = new NavigationMeshBuilder
        {
            CellSize = 0.4f,
            SmallestArea = 400, // nobody walks on roofs
            Region = Bounds.FromMinMax(new(-226, -2, 110), new(110, 34, 468)),
        };
        builder.Add(level);
        return builder.Build();
    }
}
