/*
 * Builds a rail on a gravel bank and a car that a looping timeline moves along it. OnRail places
 * both under one object, and its track goes by the name "Target car", which Car must keep. Car
 * shapes the body from a side view and borrows its plate from SteelTargets.Disc, which brings a
 * hinge and timeline of its own, so the plate can swing while the car runs. Along the rail x
 * counts from its left end, and z goes across it.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>A car of painted boards that runs to and fro on a rail, and carries a plate on its roof.</summary>
public static class TargetCar
{
    /// <summary>The rail runs to the right from its origin.</summary>
    public static SceneObject OnRail(float length, float secondsAcross)
    {
        // The car's frame is 4.4 long, so stopping its middle 2.5 from the ends leaves 0.3 free.
        // The length must be more than 5: at 5 both places are the same, and below that they
        // change sides. A rail of 20 takes the car from 2.5 to 17.5.
        var (left, right) = (new Vector3(2.5f, 0.35f, 0), new Vector3(length - 2.5f, 0.35f, 0));
        // The last position equals the first, so the loop closes without a jump.
        return Build.Object(
            "Target rail",
            Rail(length),
            Build.Solid(),
            Car().At(left),
            Build.Timeline(
                secondsAcross * 2,
                plays: "Run",
                Timeline.Track("Target car").Position((0, left), (secondsAcross, right), (secondsAcross * 2, left)),
                Timeline.Range("Run", 0, secondsAcross * 2, TimelineRange.EndAction.Loop)
            )
        );
    }

    static SceneObject Car()
    {
        Vector2[] side =
        [
            new(-2, 0.35f),
            new(-2.05f, 0.95f),
            new(-1.2f, 1.05f),
            new(-0.75f, 1.6f),
            new(0.75f, 1.6f),
            new(1.15f, 1.05f),
            new(2, 0.95f),
            new(2.1f, 0.35f),
        ];
        // The bend turns the outline's second coordinate into height and centres the width of 1.5
        // on z = 0. OnSide paints at z = -0.79, just outside the body, and the disc is turned by
        // 180 to face that same way.
        return Build.Object(
            "Target car",
            Build.Extrusion(side, 1.5f, Cloth.Blue).Bent(place => new(place.X, place.Z, 0.75f - place.Y)),
            Build.Detail(
                OnSide(Glass.Dark, new(-1, 1.08f), new(-0.68f, 1.5f), new(-0.06f, 1.5f), new(-0.06f, 1.08f)),
                OnSide(Glass.Dark, new(0.06f, 1.08f), new(0.06f, 1.5f), new(0.68f, 1.5f), new(0.98f, 1.08f)),
                OnSide(Cloth.White, new(-2.03f, 0.8f), new(-2.04f, 0.9f), new(2, 0.9f), new(2.02f, 0.8f)),
                Screen(new(-1.16f, 1.14f), new(-0.83f, 1.55f)),
                Screen(new(0.83f, 1.55f), new(1.12f, 1.14f)),
                Build.Box(1.5f, 0.04f, 1.46f, Cloth.White).At(y: 1.6f),
                End(Cloth.Red).At(-2.05f),
                End(Plaster.Cream).At(2.05f)
            ),
            Wheel(-1.25f),
            Wheel(1.3f),
            Build.Box(4.4f, 0.18f, 1.1f, Steel.Gun).At(y: 0.1f),
            SteelTargets.Disc(0.4f).Turned(180).At(y: 1.6f).Named("Steel disc on a car"),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }

    /// <summary>Paint on the side that the marksman sees.</summary>
    static Shape OnSide(Colour colour, params Vector2[] outline) =>
        Build.Side(colour, [.. outline.Select(point => new Vector3(point, -0.79f))]);

    /// <summary>A pane across the car, from its left edge to its right one.</summary>
    static Shape Screen(Vector2 left, Vector2 right) =>
        Build.Side(Glass.Bright, new(left, -0.65f), new(left, 0.65f), new(right, 0.65f), new(right, -0.65f));

    /// <summary>A bumper and two lamps.</summary>
    static Shape End(Colour lamps) =>
        Build.Merge(
            Build.Box(0.3f, 0.14f, 1.62f, Steel.Bright).At(y: 0.36f),
            Build.Box(0.16f, 0.16f, 0.3f, lamps).At(0, 0.62f, -0.64f),
            Build.Box(0.16f, 0.16f, 0.3f, lamps).At(0, 0.62f, 0.64f)
        );

    /// <summary>Stops what comes from the right.</summary>
    static Shape Buffer() =>
        Build.Merge(
            Build.Box(0.25f, 0.35f, 1.5f, Cloth.Red).At(y: 0.65f),
            Build.Box(0.29f, 0.37f, 0.5f, Cloth.White).At(y: 0.64f),
            Build.Gable(1.1f, 0.8f, 0.14f, Wood.Dark).At(-0.2f, 0.1f, -0.45f),
            Build.Gable(1.1f, 0.8f, 0.14f, Wood.Dark).At(-0.2f, 0.1f, 0.45f)
        );

    /// <summary>
    /// One cylinder reaches across the car and shows as a wheel on both sides. It runs from z =
    /// -0.8 to 0.8, 0.05 beyond the body, and the hub goes 0.02 further. Its middle is as high as
    /// its radius, so it touches height 0.
    /// </summary>
    static Shape Wheel(float x) =>
        Build.Merge(
            Build.Cylinder(0.36f, 1.6f, Cloth.Black, 10).Turned(0, 90).At(x, 0.36f, -0.8f),
            Build.Cylinder(0.17f, 1.64f, Steel.Bright, 8).Turned(0, 90).At(x, 0.36f, -0.82f)
        );

    static Part Rail(float length)
    {
        // The bend moves the bank's lower corners out by 2.5 each way: for a length of 20, the top
        // is 22 by 2 and the foot 27 by 7. Its top ends up at height 0.1.
        var parts = new List<Part>
        {
            Build.Box(length, 0.08f, 0.08f, Steel.Plain).At(length / 2, 0.2f, -0.45f),
            Build.Box(length, 0.08f, 0.08f, Steel.Plain).At(length / 2, 0.2f, 0.45f),
            // A bank of gravel, wider at its foot.
            Build
                .Box(length + 2, 2, 2, Stone.Light)
                .Bent(place =>
                    place.Y > 1 ? place : place + new Vector3(MathF.Sign(place.X), 0, MathF.Sign(place.Z)) * 2.5f
                )
                .Of(Surfaces.Land)
                .At(length / 2, -1.9f),
            Build.Detail(Buffer(), Buffer().Turned(180).At(length)),
        };
        // The sleepers' tops are at 0.08 + 0.12 = 0.2, where the bars begin. A length of 20 gets
        // 17 of them, the last at about 19.7.
        for (var x = 0.5f; x < length; x += 1.2f)
            parts.Add(Build.Detail(Build.Box(0.25f, 0.12f, 1.5f, Wood.Dark).At(x, 0.08f)));
        return Build.Group([.. parts]);
    }
}
