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
            Swings(radius + 0.25f)
        );
        return Frame("Steel disc", plate, radius * 2 + 0.5f, radius * 2 + 0.7f);
    }

    /// <summary>A painted disc that faces forward. Its rings lie side by side: one on the other would flicker from afar.</summary>
    static Shape Bullseye(float radius)
    {
        const int sides = 12;
        const float thickness = 0.04f;
        var (red, middle) = (radius * 0.62f, radius * 0.25f);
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
        var plate = Build.Object(
            "Plate",
            Build.Extrusion(outline, 0.03f, Cloth.White).Bent(place => new(place.X, place.Z - 1.15f, -place.Y)),
            Build.Cylinder(0.12f, 0.1f, Cloth.Red, 8).Turned(0, 90).At(0, -0.8f),
            Chain(0.16f, 0.58f),
            Chain(-0.16f, 0.58f),
            Build.SmallParts(0.1f),
            Build.Solid(),
            Swings(0.7f)
        );
        return Frame("Steel man", plate, 1, 1.5f);
    }

    static Part Swings(float length) =>
        Build.With<SwingingPlate>(plate =>
        {
            plate.length = length;
            plate.ringSound = "Hit/Plate";
        });

    static Shape Chain(float x, float length) => Build.Box(0.025f, length, 0.025f, Steel.Gun).At(x, -length);

    static SceneObject Frame(string name, SceneObject plate, float width, float height)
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
            plate.At(y: height)
        );

        Shape Leg(float x, float z) => Build.Beam(new(x, -0.4f, z), new(x, height, 0), 0.08f, Wood.Dark);
    }
}
