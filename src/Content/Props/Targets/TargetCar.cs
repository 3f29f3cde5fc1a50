using Ulvar;

namespace Vaskel.Content;

/// <summary>A car of painted boards that runs to and fro on a rail, and carries a plate on its roof.</summary>
public static class TargetCar
{
    /// <summary>The rail runs to the right from its origin.</summary>
    public static SceneObject OnRail(float length, float secondsAcross)
    {
        var (left, right) = (new Vector3(2.5f, 0.35f, 0), new Vector3(length - 2.5f, 0.35f, 0));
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
        return Build.Object(
            "Target car",
            Build.Extrusion(side, 1.5f, Cloth.Blue).Bent(place => new(place.X, place.Z, 0.75f - place.Y)),
            Window(-0.55f),
            Window(0.35f),
            Wheel(-1.25f),
            Wheel(1.3f),
            Build.Box(4.4f, 0.18f, 1.1f, Steel.Gun).At(y: 0.1f),
            SteelTargets.Disc(0.4f).Turned(180).At(y: 1.6f).Named("Steel disc on a car"),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }

    static Shape Window(float x) =>
        Build.Side(
            Glass.Dark,
            new(x - 0.38f, 1.1f, -0.77f),
            new(x - 0.3f, 1.5f, -0.77f),
            new(x + 0.3f, 1.5f, -0.77f),
            new(x + 0.38f, 1.1f, -0.77f)
        );

    static Shape Wheel(float x) =>
        Build.Merge(
            Build.Cylinder(0.36f, 1.6f, Cloth.Black, 10).Turned(0, 90).At(x, 0.36f, -0.8f),
            Build.Cylinder(0.17f, 1.64f, Steel.Bright, 8).Turned(0, 90).At(x, 0.36f, -0.82f)
        );

    static Part Rail(float length)
    {
        var parts = new List<Part>
        {
            Build.Box(length, 0.08f, 0.08f, Steel.Plain).At(length / 2, 0.2f, -0.45f),
            Build.Box(length, 0.08f, 0.08f, Steel.Plain).At(length / 2, 0.2f, 0.45f),
            Build.Box(length + 2, 2, 1.6f, Earth.Soil).At(length / 2, -1.9f),
        };
        for (var x = 0.5f; x < length; x += 1.2f)
            parts.Add(Build.Detail(Build.Box(0.25f, 0.12f, 1.5f, Wood.Dark).At(x, 0.08f)));
        return Build.Group([.. parts]);
    }
}
