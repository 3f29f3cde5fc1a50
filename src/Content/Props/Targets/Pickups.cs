/*
 * Builds one object that holds a floating sign for each kind of prize and a burst of sparks. Make
 * gives each sign a one-letter code, and Floating names the sign's object after it and adds a
 * timeline. ArenaPickup then gets each code with its object, found again by that name. The flat
 * outlines and the coin are modelled lying down, and Upright stands them up.
 */
using Ulvar;
using Vaskel.Content.Effects;

namespace Vaskel.Content;

/// <summary>An arena's prize: a sign that floats and turns, in a shape and a colour for each kind.</summary>
public static class Pickups
{
    const float Height = 1.3f;
    const float Thickness = 0.14f;

    public static SceneObject Make()
    {
        (char Code, Shape Sign)[] kinds = [('b', Bomb()), ('c', Coin()), ('i', Shield()), ('k', Star())];
        var sparks = new Burst(36, new(0.4f, 0.8f), new(2, 6), new(0.08f, 0.18f), new Colour(1, 0.9f, 0.5f))
        {
            Glows = true,
            Spread = 180,
            Drifts = 0.5f,
        }.Make("Sparks");
        sparks.Active = false;
        var fading = sparks.Add<DestroyDelayed>();
        (fading.delay, fading.destroyOnTimeout) = (1, false);
        return Build.Object(
            "Pickup",
            Build.Group([.. kinds.Select(kind => Floating(kind.Code, kind.Sign).At(y: Height))]),
            sparks.At(y: Height),
            Build.With<ArenaPickup>(pickup =>
            {
                // The sparks were made inactive above, so the search has to include inactive
                // objects to reach their DestroyDelayed.
                pickup.dd = pickup.SceneObject.GetBelow<DestroyDelayed>(includeInactive: true);
                foreach (var (code, _) in kinds)
                    pickup.pickupData.Add(
                        new() { code = code, childObject = pickup.Transform.Find($"{code}")!.SceneObject }
                    );
            })
        );
    }

    /// <summary>
    /// "Idle" loops over seconds 0 to 3, and its first and last angles are both -35, so the loop
    /// doesn't jump. "Pickup" starts at 3.5 from that same angle, then spins the sign by 535
    /// degrees in 0.4 seconds while it shrinks to a twentieth.
    /// </summary>
    static SceneObject Floating(char code, Shape sign) =>
        Build.Object(
            $"{code}",
            Build.Object("Sign", sign, Build.Solid(Build.Ball(0.45f, default).At(y: -0.45f))),
            Build.Timeline(
                5,
                plays: "Idle",
                Timeline
                    .Track("Sign", 0, 3.9f)
                    .Angles(
                        (0, new(0, -35, 0)),
                        (1.5f, new(0, 35, 0)),
                        (3, new(0, -35, 0)),
                        (3.5f, new(0, -35, 0)),
                        (3.9f, new(0, 500, 0))
                    )
                    .Scale((0, Vector3.One), (3.5f, Vector3.One), (3.9f, new(0.05f))),
                Timeline.Range("Idle", 0, 3, TimelineRange.EndAction.Loop),
                Timeline.Range("Pickup", 3.5f, 4.5f, TimelineRange.EndAction.Pause)
            )
        );

    static Shape Bomb() =>
        Build.Merge(
            Build.Ball(0.34f, Steel.Black, 10).At(y: -0.38f),
            Build.Cylinder(0.09f, 0.1f, Steel.Plain).At(y: 0.27f),
            Build.Lump(0.09f, RoofTile.Orange).At(y: 0.38f)
        );

    /// <summary>
    /// The bar is 0.03 deeper than the coin, so it stands out by 0.015 on both faces.
    /// </summary>
    static Shape Coin() =>
        Build.Merge(
            Upright(Build.Cylinder(0.4f, Thickness, Grass.Wheat, 14, bevel: 0.03f)),
            Build.Box(0.1f, 0.46f, Thickness + 0.03f, Plaster.Ochre.Lit(0.7f)).At(y: -0.23f)
        );

    static Shape Shield() =>
        Cut(
            Cloth.Blue,
            [
                new(0, -0.46f),
                new(-0.34f, -0.1f),
                new(-0.36f, 0.32f),
                new(0, 0.42f),
                new(0.36f, 0.32f),
                new(0.34f, -0.1f),
            ]
        );

    /// <summary>
    /// Ten points, 36 degrees apart, lie in turn 0.48 and 0.22 from the centre, which makes five
    /// tips. Point 0 is (0, 0.48), so one tip points straight up.
    /// </summary>
    static Shape Star() =>
        Cut(
            Cloth.Red,
            [
                .. Enumerable
                    .Range(0, 10)
                    .Select(i =>
                        new Vector2(MathF.Sin(i * MathF.Tau / 10), MathF.Cos(i * MathF.Tau / 10))
                        * (i % 2 == 0 ? 0.48f : 0.22f)
                    ),
            ]
        );

    static Shape Cut(Colour colour, Vector2[] outline) => Upright(Build.Extrusion(outline, Thickness, colour));

    /// <summary>
    /// Depth becomes height, and the thickness from 0 to 0.14 becomes a depth from 0.07 to -0.07,
    /// centred on the sign. This is a quarter turn and not a mirroring, so faces keep their outer
    /// side.
    /// </summary>
    static Shape Upright(Shape lying) => lying.Bent(place => new(place.X, place.Z, Thickness / 2 - place.Y));
}
