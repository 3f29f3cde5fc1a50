/*
 * Stores a texture as its size, format, sampling settings and raw pixels, one after another. Read
 * must therefore take the fields in exactly the order in which Write puts them, and a change to
 * one needs the same change in the other.
 */
namespace Vaskel;

sealed class Texture2DFormat() : AssetFormat<Texture2D>(".texture")
{
    public override void Write(Texture2D texture, BinaryWriter writer)
    {
        writer.Write(texture.Width);
        writer.Write(texture.Height);
        writer.WriteValue(texture.Format);
        writer.Write(texture.MipMaps);
        writer.WriteValue(texture.Filter);
        writer.WriteValue(texture.Wrap);
        writer.WriteArray<byte>(texture.Pixels);
    }

    public override Texture2D Read(BinaryReader reader)
    {
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        var (format, mipMaps) = (reader.ReadValue<PixelFormat>(), reader.ReadBoolean());
        var (filter, wrap) = (reader.ReadValue<TextureFilter>(), reader.ReadValue<TextureWrap>());
        var pixels = reader.ReadArray<byte>();
        // Multiplied in 64 bits, since as an int 65536 x 65536 would wrap to 0 and an empty array
        // would pass.
        if (pixels.Length != (long)width * height * Texture2D.BytesPerPixelOf(format))
            throw new InvalidDataException($"{pixels.Length} bytes are no picture of {width} x {height}");
        var texture = new Texture2D(width, height, format, mipMaps) { Filter = filter, Wrap = wrap };
        texture.SetPixels(0, 0, width, height, pixels);
        return texture;
    }

    protected override Texture2D MakeStandIn() => Texture2D.MakePattern();
}
