/*
 * Lays decals and puddles exactly in the plane of a wall and a floor, where they'd flicker or
 * vanish if the shaders didn't settle which is in front. Build makes the surfaces, one mesh of
 * seven holes with the texture from Hole, and three puddles with a material each. FindFault
 * compares a hole with bare wall and measures how much of the picture is red.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Bullet holes on a wall, and puddles that grow; both lie in the plane of what they are on.</summary>
public sealed class MarksOnSurfaces : Exhibit
{
    public override void Build()
    {
        Find.Named("Sun")!.Transform.LocalEulerAngles = new Vector3(38, -40, 0);
        var plaster = new Colour(0.85f, 0.8f, 0.7f);
        new Shapes()
            .Box(new(0, -0.1f, 0), new(12, 0.2f, 12), new Colour(0.6f, 0.58f, 0.5f))
            .Box(new(0, 1.5f, 1), new(6, 3, 0.3f), plaster)
            .Show("Wall", new Material(Shader.Find("Ulvar/Scenery")));
        var holes = new Shapes();
        for (var i = 0; i < 7; i++)
        {
            var (x, y, half) = (i * 0.6f - 1.8f, 1.5f + 0.5f * MathF.Sin(i * 2), 0.1f);
            // The front of the wall: its middle is at z = 1 and it is 0.3 thick, so 1 - 0.15.
            const float z = 0.85f;
            holes.Side(
                Colour.White,
                new(x - half, y - half, z),
                new(x - half, y + half, z),
                new(x + half, y + half, z),
                new(x + half, y - half, z)
            );
        }
        holes.Show("Holes", new Material(Shader.Find("Ulvar/Decal")) { MainTexture = Hole() });
        for (var i = 0; i < 3; i++)
        {
            var puddle = new Material(Shader.Find("Ulvar/Puddle"));
            // The threshold falls from 0.6 by way of 0.3 to 0, which shows three stages of growth
            // side by side.
            puddle.SetFloat("_EdgeMin", 0.6f - i * 0.3f);
            new Shapes()
                .Side(Colour.White, new(-0.9f, 0, -0.9f), new(-0.9f, 0, 0.9f), new(0.9f, 0, 0.9f), new(0.9f, 0, -0.9f))
                .Show("Puddle", puddle)
                .Transform.Position = new Vector3(i * 2 - 2, 0, -0.8f);
        }
    }

    public override string? FindFault(Picture picture)
    {
        var (hole, wall) = (picture.Mean(0.287f, 0.58f, 0.012f, 0.02f), picture.Mean(0.4f, 0.7f, 0.1f, 0.05f));
        var blood = picture.Share(colour => colour.R > colour.G * 2 && colour.R > colour.B * 2);
        // The upper limit catches puddles that fill their whole squares or colour more than they
        // should.
        return hole.R > wall.R * 0.8f ? "The wall has no holes"
            : blood is < 0.01f or > 0.2f ? $"Puddles cover {blood:P1}"
            : null;
    }

    static Texture2D Hole()
    {
        var texture = new Texture2D(32, 32, mipMaps: true) { Filter = TextureFilter.Trilinear };
        for (var i = 0; i < 32 * 32; i++)
        {
            // The middle lies between pixels 15 and 16, hence 15.5; the distance is 1 at the
            // middle of an edge and about 1.41 in the corners.
            var away = new Vector2(i % 32 - 15.5f, i / 32 - 15.5f).Length() / 15.5f;
            var grey = (byte)(away < 0.35f ? 20 : 130);
            texture.Pixels[i * 4] = texture.Pixels[i * 4 + 1] = texture.Pixels[i * 4 + 2] = grey;
            // Opaque up to 0.65, then fading to nothing at 0.9. In the corners the value is
            // negative, and the clamp keeps it from wrapping around as a byte.
            texture.Pixels[i * 4 + 3] = (byte)(255 * Math.Clamp((0.9f - away) * 4, 0, 1));
        }
        texture.Changed();
        return texture;
    }
}
