namespace Vaskel.Content;

/// <summary>The first region: a valley with a town, seen from a ledge above it and from a lookout across the river.</summary>
public static class ValleyLevel
{
    /// <summary>The scene's.</summary>
    public const string Name = "Valley";

    static readonly Daylight daylight = Daylight.Afternoon;

    public static SceneObject Make()
    {
        var ground = ValleyGround.Land;
        var town = new ValleyTown(ground);
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            daylight.Make(),
            Build.Group([.. ground.Pieces("Ground", 600, Cover).Select(piece => (Part)piece)]),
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
            Clouds()
        );

        level.Add<LevelNavigation>().mesh = WhereToWalk(level);
        return level;

        (Colour, Material) Cover(Vector3 place, Vector3 normal) => ValleyGround.Cover(place, normal, town);
    }

    /// <summary>The town with its lanes, from the bridge to the church.</summary>
    static NavigationMesh WhereToWalk(SceneObject level)
    {
        var builder = new NavigationMeshBuilder
        {
            CellSize = 0.4f,
            SmallestArea = 400, // nobody walks on roofs
            Region = Bounds.FromMinMax(new(-70, -2, 140), new(150, 50, 420)),
        };
        builder.Add(level);
        return builder.Build();
    }

    static Part Clouds()
    {
        var (cloud, other) = (Sky.Cloud(1, daylight.TowardsSun), Sky.Cloud(2, daylight.TowardsSun));
        return Build.Group(
            cloud.At(-820, 330, 1350).Turned(20),
            other.At(-250, 470, 1800).Scaled(1.3f),
            cloud.At(330, 390, 1600).Turned(-15),
            other.At(800, 360, 1250).Turned(-30).Scaled(0.9f),
            cloud.At(60, 330, 2000).Scaled(0.7f)
        );
    }
}
