/*
 * Puts the level together as one scene object and gives it a mesh to walk on. Make needs the
 * ground first, because the town and many other pieces are set on it, and then the town, which is
 * handed on to the ground's cover, the nature and the meadows. The navigation mesh comes last,
 * since it is worked out from the finished level.
 */
namespace Vaskel.Content;

/// <summary>The firing range: a valley with a town, seen from a ledge above it.</summary>
public static class FiringRange
{
    /// <summary>The scene's.</summary>
    public const string Name = "FiringRange";

    /// <summary>
    /// Used both to light the level and to make the clouds, so that these are shaded for the same
    /// sun.
    /// </summary>
    static readonly Daylight daylight = Daylight.Afternoon;

    public static SceneObject Make()
    {
        var ground = RangeGround.Make();
        var town = new RangeTown(ground);
        var level = Build.Object(
            "Firing range",
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            daylight.Make(),
            Build.Group([.. ground.Pieces("Ground", 600, Cover).Select(piece => (Part)piece)]),
            WaterSurface.Make(new(-340, -200, 560, 1300), Valley.WaterLevel, 13, place => Valley.FromShore(place) < 6),
            town.Houses,
            RangeNature.Make(ground, town),
            RangeMeadows.Make(ground, town),
            RangeMarket.Make(ground),
            RangeCountryside.Make(ground),
            RangeTargets.Make(ground),
            RangePeople.Make(),
            RangePosition.Make(ground),
            Clouds()
        );

        // Whatever is added to the level after this call is missing from the mesh.
        level.Add<LevelNavigation>().mesh = WhereToWalk(level);
        return level;

        (Colour, Material) Cover(Vector3 place, Vector3 normal) => RangeGround.Cover(place, normal, town);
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
        // Two shapes serve for five clouds; turning and scaling make the repeats look different.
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
