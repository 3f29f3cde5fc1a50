namespace Vaskel.Showroom.Exhibits;

/// <summary>A polished ball in a room that exists only as a picture of what is all around: each side has a colour.</summary>
public sealed class MirroredSurroundings : Exhibit
{
    const int Side = 16;

    static readonly Colour[] sides =
    [
        new(1, 0, 0), // right
        new(0, 1, 0),
        new(0, 0, 1), // up
        new(0.2f, 0.1f, 0),
        new(0, 1, 1), // ahead
        new(1, 1, 1),
    ];

    public override float Distance => 3;

    public override (float Up, float Round) Angle => (0, 0);

    public override void Build()
    {
        var room = new CubeTexture(Side);
        for (var side = 0; side < sides.Length; side++)
            room.SetPixels(side, Paint(sides[side]));
        ShaderGlobals.SetTexture("ulvarWeaponCube", room);
        Surroundings.Ambient = Colour.Black;
        Find.Named("Sun")!.Active = false;
        new Shapes()
            .Ball(new(0, 1, 0), 1, 48, new Colour(0.1f, 0.1f, 0.1f, 0))
            .Show("Ball", new Material(Shader.Find("Ulvar/Polished")));
    }

    public override string? FindFault(Picture picture)
    {
        // Halfway to its edge, the ball mirrors what is beside it.
        var (right, left, up) = (picture.At(0.7f, 0.54f), picture.At(0.3f, 0.54f), picture.At(0.5f, 0.86f));
        var lower = picture.At(0.7f, 0.42f);
        return right.R < right.G * 2 || right.R < right.B * 2 ? $"The right side isn't red but {right}"
            : left.G < left.R * 2 ? $"The left side isn't green but {left}"
            : up.B < up.R * 2 ? $"The upper side isn't blue but {up}"
            : lower.R > right.R * 0.7f ? "The lower half of a side isn't darker"
            : null;
    }

    /// <summary>A side of one colour, its lower half with less light.</summary>
    static byte[] Paint(Colour colour)
    {
        var pixels = new byte[Side * Side * 4];
        for (var i = 0; i < Side * Side; i++)
        {
            var light = i / Side < Side / 2 ? 255 : 60;
            pixels[i * 4] = (byte)(colour.R * light);
            pixels[i * 4 + 1] = (byte)(colour.G * light);
            pixels[i * 4 + 2] = (byte)(colour.B * light);
            pixels[i * 4 + 3] = 255;
        }
        return pixels;
    }
}
