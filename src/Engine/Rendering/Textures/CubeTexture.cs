namespace Vaskel;

/// <summary>
/// Six square pictures that show everything around a point, as seen from there. Unlike in other textures, rows run from
/// the top down.
/// </summary>
public sealed class CubeTexture : Texture
{
    readonly byte[][] faces = new byte[6][];

    public CubeTexture(int side)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(side, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(side, Texture2D.LargestSide);
        Width = Height = side;
        for (var i = 0; i < faces.Length; i++)
            faces[i] = new byte[side * side * 4];
        Wrap = TextureWrap.Clamp;
    }

    internal int Version { get; private set; }

    /// <summary>The bytes of one face: red, green, blue and alpha.</summary>
    /// <param name="face">0 to 5 for right, left, up, down, forward and back.</param>
    public ReadOnlySpan<byte> Pixels(int face) => faces[face];

    public void SetPixels(int face, ReadOnlySpan<byte> values)
    {
        if (values.Length != faces[face].Length)
            throw new ArgumentException(
                $"{values.Length} bytes don't fill a face of {Width} x {Width}",
                nameof(values)
            );
        values.CopyTo(faces[face]);
        Version++;
    }
}
