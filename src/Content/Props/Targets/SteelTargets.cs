/*
 * Builds steel plates that hang from a hinge in a wooden frame and swing when shot. Disc and Man
 * model a plate with the hinge at its origin, so the plate lies at negative heights, and pass it
 * to Frame with the distance down to its middle. Frame sets up legs and crossbar and hangs the
 * result of Hinge at the top. Hinge computes the whole swing beforehand as keys of a timeline,
 * which DestructionSimple receives together with the range "Swing".
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>Plates of steel on frames, which swing and ring when they are hit. They face forward.</summary>
public static class SteelTargets
{
    /// <summary>Round, white with a red middle.</summary>
    public static SceneObject Disc(float radius)
    {
        var plate = Build.Object(
            "Plate",
            Build.Detail(
                Bullseye(radius).At(y: -radius - 0.25f),
                Chain(radius * 0.6f, radius * 0.7f),
                Chain(-radius * 0.6f, radius * 0.7f)
            ),
            Build.FromAfar(Build.Cone(radius, 0.1f, Cloth.White, 6).Turned(0, 90).At(y: -radius - 0.25f)),
            Build.Solid(),
            Rings()
        );
        // The plate's lowest point is 2 * radius + 0.25 below the hinge, so this height leaves
        // 0.45 beneath it for any radius. A radius of 0.4 gives a frame 1.3 wide and 1.5 high.
        return Frame("Steel disc", plate, radius * 2 + 0.5f, radius * 2 + 0.7f, drop: radius + 0.25f);
    }

    /// <summary>A painted disc that faces forward. Its rings don't overlap, or they would flicker from afar.</summary>
    static Shape Bullseye(float radius)
    {
        const int sides = 12;
        const float thickness = 0.04f;
        var (red, middle) = (radius * 0.62f, radius * 0.25f);
        // The three pieces meet at 0.62 and 0.25 of the radius, and only the first has a back and
        // an edge. They are turned lying down, painted side up, and the pitch of 90 brings that
        // side to the front.
        return Build
            .Merge(
                Build.Lathe(Cloth.White, sides, new(0, 0), new(radius, 0), new(radius, thickness), new(red, thickness)),
                Build.Lathe(Cloth.Red, sides, new(red, thickness), new(middle, thickness)),
                Build.Lathe(Cloth.White, sides, new(middle, thickness), new(0, thickness))
            )
            .Turned(0, 90);
    }

    /// <summary>The outline of a man from the belt up.</summary>
    public static SceneObject Man()
    {
        Vector2[] outline =
        [
            new(-0.26f, 0),
            new(-0.27f, 0.5f),
            new(-0.2f, 0.6f),
            new(-0.07f, 0.66f),
            new(-0.11f, 0.78f),
            new(-0.09f, 0.9f),
            new(0, 0.95f),
            new(0.09f, 0.9f),
            new(0.11f, 0.78f),
            new(0.07f, 0.66f),
            new(0.2f, 0.6f),
            new(0.27f, 0.5f),
            new(0.26f, 0),
        ];
        // The bend stands the outline up and lowers it by 1.15, so it reaches from -1.15 to -0.2
        // below the hinge. The chains end at -0.58, just under the shoulders, which lie at about
        // -0.53 there.
        var plate = Build.Object(
            "Plate",
            Build.Extrusion(outline, 0.03f, Cloth.White).Bent(place => new(place.X, place.Z - 1.15f, -place.Y)),
            Build.Cylinder(0.12f, 0.1f, Cloth.Red, 8).Turned(0, 90).At(0, -0.8f),
            Chain(0.16f, 0.58f),
            Chain(-0.16f, 0.58f),
            Build.SmallParts(0.1f),
            Build.Solid(),
            Rings()
        );
        return Frame("Steel man", plate, 1, 1.5f, drop: 0.7f);
    }

    static Part Rings() => Build.Group(Build.MadeOf("Plate"), Build.With<DestructionCollider>());

    /// <summary>Hangs a plate from a hinge. Each hit knocks it back, and then it swings like a pendulum.</summary>
    /// <param name="drop">Metres from the hinge to the plate's middle; longer plates swing slower.</param>
    static SceneObject Hinge(SceneObject plate, float drop)
    {
        const int quarters = 24; // of a swing there and back, until the plate is still
        // A quarter of a pendulum's period, 2π√(drop / g). A drop of 0.7 gives about 0.42 seconds,
        // and so about 10 seconds for all 24 quarters.
        var quarter = MathF.PI / 2 * MathF.Sqrt(drop / 9.81f);
        // Even keys hang straight and odd ones are the turning points: 34.9 degrees at key 1,
        // -29.1 at key 3, and 0 at key 24. The cast to float matters, since whole-number division
        // would give 0 up to the last key and the swing wouldn't fade.
        var angles = Enumerable
            .Range(0, quarters + 1)
            .Select(i =>
                (i * quarter, Vector3.UnitX * 38 * MathF.Sin(i * MathF.PI / 2) * MathF.Pow(1 - i / (float)quarters, 2))
            );
        var seconds = quarters * quarter;
        // "Swing" starts and ends at angle 0, and "Rest" holds that last pose, so the plate
        // doesn't jump between them.
        return Build.Object(
            "Hinge",
            plate,
            Build.Timeline(
                seconds + 1,
                plays: "Rest",
                Timeline.Track(plate.Name).Angles([.. angles]),
                Timeline.Range("Swing", 0, seconds, TimelineRange.EndAction.Pause),
                Timeline.Range("Rest", seconds, seconds + 0.5f, TimelineRange.EndAction.Pause)
            ),
            Build.With<DestructionSimple>(static shot =>
            {
                shot.timelineController = shot.Get<TimelineController>();
                shot.rangeDestroyed = shot.Transform.Find("Swing")!.Get<TimelineRange>();
            })
        );
    }

    static Shape Chain(float x, float length) => Build.Box(0.025f, length, 0.025f, Steel.Gun).At(x, -length);

    static SceneObject Frame(string name, SceneObject plate, float width, float height, float drop)
    {
        return Build.Object(
            name,
            Build.Detail(
                Leg(-width / 2, -0.3f),
                Leg(-width / 2, 0.3f),
                Leg(width / 2, -0.3f),
                Leg(width / 2, 0.3f),
                Build.Box(width + 0.3f, 0.09f, 0.09f, Wood.Plain).At(y: height - 0.05f)
            ),
            Build.FromAfar(
                Build.Side(
                    Wood.Dark,
                    new(width / 2, height, 0),
                    new(-width / 2, height, 0),
                    new(-width / 2, height - 0.2f, 0),
                    new(width / 2, height - 0.2f, 0)
                )
            ),
            Build.Solid(),
            Hinge(plate, drop).At(y: height)
        );

        // The two legs of a side start 0.6 apart and meet at the crossbar. Their feet go 0.4 below
        // the origin, so they still reach the ground where it dips.
        Shape Leg(float x, float z) => Build.Beam(new(x, -0.4f, z), new(x, height, 0), 0.08f, Wood.Dark);
    }
}
