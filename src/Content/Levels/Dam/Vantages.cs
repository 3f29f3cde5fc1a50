using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The player's positions round the dam, and his cover there.</summary>
public static class Vantages
{
    public const float CragHeight = 66;

    const float MastHeight = 52;

    public static readonly Vector2 CragFoot = new(118.5f, -79);

    /// <summary>The radio mast below the dam: 140 metres from its crest.</summary>
    public static readonly Place Mast = new(new(-30, MastHeight, -128), Facing: 14, Pitch: 5);

    /// <summary>The power house's roof, looking down the road: 60 metres from the gate.</summary>
    public static readonly Place Roof = new(new(-4, DamWorks.RoofHeight, -31.6f), Facing: 183, Pitch: 8);

    /// <summary>Above the radar station: 110 metres from its middle.</summary>
    public static readonly Place Crag = new(new(CragFoot.X, CragHeight, CragFoot.Y), Facing: 0, Pitch: 9);

    /// <summary>The top of the intake tower, looking up the lake: 100 metres from the camp on the ice.</summary>
    public static readonly Place Intake = new(Reservoir.IntakeTop + new Vector3(0, 0, 1.4f), Facing: 4, Pitch: 6);

    /// <summary>The landing at the intake tower's foot, just above the ice.</summary>
    public static readonly Place Landing = new(Reservoir.Landing, Facing: 4, Pitch: 3);

    /// <summary>The bay in the middle of the crest, looking down the gorge.</summary>
    public static readonly Place Bay = new(DamWall.At(0, -6.4f), Facing: 180, Pitch: -2);

    /// <summary>A ring of sandbags in the radar station's yard.</summary>
    public static readonly Place Nest = new(new(124, Gorge.Station.Height, 12), Facing: 0, Pitch: -3);

    internal static Part Make()
    {
        var bags = Cover.Sandbags(2.9f, 3);
        var nest = Build.Object(
            "Sandbags in snow",
            bags.At(z: 1.5f),
            Winter.Drift(3.6f, 0.3f).At(z: 1.15f),
            Goods.Crate(Cloth.OliveDrab).At(-1.9f, 0, 0.6f).Turned(20).Scaled(0.6f)
        );
        return Build.Group([
            Platform().At(Mast.Position).Turned(Mast.Facing),
            .. new[] { Mast, Roof, Crag, Intake, Landing, Bay, Nest }.Select(place =>
                nest.At(place.Position).Turned(place.Facing)
            ),
            bags.At(Nest.Position + new Vector3(-2.3f, 0, 0.2f)).Turned(-70),
            bags.At(Nest.Position + new Vector3(2.3f, 0, 0.2f)).Turned(70),
        ]);
    }

    /// <summary>Whether a tree at this place would stand between the player and his targets.</summary>
    internal static bool IsInTheWay(Vector2 place) =>
        new Rect(92, -92, 58, 92).Contains(place)
        || new Rect(-26, -190, 34, 104).Contains(place)
        || Vector2.Distance(place, new(Mast.Position.X, Mast.Position.Z)) < 9;

    /// <summary>A low railing of real bars, for places where the player stands right beside it.</summary>
    internal static Group Rail(params Vector3[] posts)
    {
        var up = Vector3.UnitY * 0.8f;
        return Build.Group([
            .. posts.Select(post => Build.Beam(post, post + up, 0.06f, Enamel.Red)),
            .. posts.Zip(posts[1..], (from, to) => Build.Beam(from + up, to + up, 0.07f, Enamel.Red).Snowed()),
        ]);
    }

    static SceneObject Platform() =>
        Build.Object(
            "Radio mast",
            Steelwork.Lattice(MastHeight, 8, 3, Enamel.Red).At(y: -MastHeight - 0.2f),
            Build.Box(4.6f, 0.15f, 4.2f, Steel.Plain).At(y: -0.15f),
            Rail(new(-2.25f, 0, 2), new(-2.25f, 0, -2), new(2.25f, 0, -2), new(2.25f, 0, 2)),
            Build.Cylinder(0.12f, 12, Enamel.White, 5).At(0, 0, -1.8f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
}
