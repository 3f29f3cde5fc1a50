/*
 * Builds a drum whose whole state, burnt state and explosion are switched by one timeline. Make
 * hands the two states to Bursting, which sets them beside the blast under "Stages". At first
 * "Idle" plays, during the track of "Whole"; "Dead" begins at second 1, where that track ends and
 * those of "Burnt" and "Blast" start. The objects passed to Bursting must bear the names "Whole"
 * and "Burnt", since the tracks go by them.
 */
using Ulvar;
using Vaskel.Content.Effects;

namespace Vaskel.Content;

/// <summary>A red drum that blows up when it is shot, and leaves its blackened foot.</summary>
public static class FuelDrum
{
    const float Radius = 0.32f;
    const int Sides = 10;

    public static SceneObject Make() =>
        Bursting("FuelDrum", Build.Object("Whole", Drum(), Build.Solid(), Build.MadeOf("Metal")), Burnt());

    /// <summary>Something that an explosion changes from the object "Whole" into the object "Burnt".</summary>
    internal static SceneObject Bursting(string name, SceneObject whole, SceneObject burnt)
    {
        var blast = Explosions.Blast();
        blast.Get<DestroyDelayed>()!.destroyOnTimeout = false; // the drum is used again in a later attempt
        return Build.Object(
            name,
            Build.Object(
                "Stages",
                whole,
                burnt,
                Build.Object("Blast", blast.Turned(pitch: -90).At(y: 0.4f)),
                Build.Timeline(
                    7,
                    plays: "Idle",
                    Timeline.Track("Whole", 0, 1),
                    Timeline.Track("Burnt", 1),
                    Timeline.Track("Blast", 1, 5.5f),
                    Timeline.Range("Idle", 0, 0.5f, TimelineRange.EndAction.Pause),
                    Timeline.Range("Dead", 1, 6, TimelineRange.EndAction.Pause)
                )
            )
        );
    }

    /// <summary>
    /// The band is centred on the drum: 0.365 + 0.22 / 2 = 0.475, half of 0.95. Band and hoops are
    /// a little wider than the drum, so their surfaces don't coincide with it.
    /// </summary>
    internal static Group Drum() =>
        Build.Group(
            Build.Cylinder(Radius, 0.95f, Cloth.Red, Sides, bevel: 0.02f),
            Build.Cylinder(Radius + 0.012f, 0.22f, Grass.Wheat, Sides).At(y: 0.365f),
            Hoop(0.31f),
            Hoop(0.6f),
            Build.Cylinder(0.04f, 0.03f, Steel.Plain).At(0.18f, 0.95f)
        );

    static Shape Hoop(float height) => Build.Cylinder(Radius + 0.025f, 0.04f, Cloth.Red.Lit(0.7f), Sides).At(y: height);

    /// <summary>
    /// The bend scales each height by 0.55 to 1.45, so the rim at 0.3 becomes a jagged edge between
    /// about 0.17 and 0.44, while points at height 0 stay on the ground.
    /// </summary>
    static SceneObject Burnt() =>
        Build.Object(
            "Burnt",
            Build
                .Lathe(
                    Steel.Black,
                    Sides,
                    new(Radius, 0),
                    new(Radius + 0.09f, 0.3f),
                    new(Radius - 0.03f, 0.04f),
                    new(0, 0.04f)
                )
                .Bent(place => place with { Y = place.Y * (1 + 0.45f * MathF.Sin(place.X * 23 + place.Z * 17)) })
        );
}
