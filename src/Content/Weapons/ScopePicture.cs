namespace Vaskel.Content.Weapons;

/// <summary>
/// The view through a scope's tube: a round picture with the dark edge of the lens, and fine lines to aim with. It is
/// as high as the view of the weapon's camera, and hangs one metre in front of it.
/// </summary>
public static class ScopePicture
{
    /// <summary>The field of view of the weapon's camera in degrees, whatever the zoom.</summary>
    public const float FieldOfView = 50;

    const float Radius = 0.98f;
    const int Sides = 72;

    static readonly Colour ink = new(0.02f, 0.02f, 0.025f, 0.92f);
    static readonly Colour glow = new(0.95f, 0.16f, 0.08f, 0.95f);

    public static SceneObject Make()
    {
        // The tube is drawn first, so that nothing behind it costs any time.
        var dark = new Material(Shader.Find("Ulvar/Unlit/VertexColour")) { Name = "Tube", RenderQueue = 1000 };
        var picture = Build.Object(
            "ScopePicture",
            Build.Object("Tube", Ring(Radius, 5, default, default).Of(dark)).At(z: 1),
            Build
                .Object(
                    "Lens",
                    Build
                        .Merge([
                            Ring(0.7f, 0.83f, new(0, 0, 0, 0), new(0, 0, 0, 0.2f)),
                            Ring(0.83f, Radius - 0.025f, new(0, 0, 0, 0.2f), new(0, 0, 0, 0.85f)),
                            Ring(Radius - 0.025f, Radius + 0.01f, new(0, 0, 0, 0.85f), new(0, 0, 0, 1)),
                            .. Reticle(),
                        ])
                        .Of(Clear())
                )
                .At(z: 1)
        );
        var half = MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);
        picture.Transform.LocalScale = new Vector3(half, half, 1);
        Helper.SetLayer(picture, PlayerController.WeaponLayer, recursive: true);
        foreach (var renderer in picture.GetAllBelow<Renderer>(includeInactive: true))
            renderer.ShadowCasting = ShadowCasting.Off;
        return picture;
    }

    static Material Clear() => new(Shader.Find("Ulvar/Unlit/VertexColourAlpha")) { Name = "Lens", RenderQueue = 3900 };

    /// <summary>Thick lines that lead the eye to fine ones, with marks for measuring and a lit middle.</summary>
    static IEnumerable<Shape> Reticle()
    {
        const float fine = 0.0035f;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            yield return Bar(0.03f, 0.42f, fine, quarter);
            yield return Bar(0.42f, Radius, 0.014f, quarter);
            for (var mark = 1; mark <= 4; mark++)
                yield return Tick(0.03f + mark * 0.078f, mark % 2 == 0 ? 0.022f : 0.013f, fine, quarter);
        }
        yield return Flat(glow, new(-0.0045f, -0.0045f), new(0.0045f, 0.0045f), 0);
    }

    static Shape Bar(float from, float to, float thickness, int quarter) =>
        Flat(ink, new(from, -thickness / 2), new(to, thickness / 2), quarter);

    static Shape Tick(float at, float length, float thickness, int quarter) =>
        Flat(ink, new(at - thickness / 2, -length), new(at + thickness / 2, length), quarter);

    /// <param name="quarter">By how many quarter turns it is rotated.</param>
    static Shape Flat(Colour colour, Vector2 low, Vector2 high, int quarter) =>
        Build.Merge(
            Build
                .Side(
                    colour,
                    new(low.X, low.Y, 0),
                    new(low.X, high.Y, 0),
                    new(high.X, high.Y, 0),
                    new(high.X, low.Y, 0)
                )
                .Turned(roll: quarter * 90)
        );

    static Shape Ring(float inner, float outer, Colour inside, Colour outside)
    {
        var corners = new List<Corner>();
        for (var i = 0; i < Sides; i++)
        {
            var (a, b) = (Towards(i), Towards(i + 1));
            ReadOnlySpan<Corner> side =
            [
                new(a * inner, -Vector3.UnitZ, inside),
                new(a * outer, -Vector3.UnitZ, outside),
                new(b * outer, -Vector3.UnitZ, outside),
                new(b * inner, -Vector3.UnitZ, inside),
            ];
            corners.AddRange([side[0], side[1], side[2], side[0], side[2], side[3]]);
        }
        return new Shape(corners);

        // Clockwise as seen.
        static Vector3 Towards(int side)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * side / Sides);
            return new Vector3(sine, cosine, 0);
        }
    }
}
