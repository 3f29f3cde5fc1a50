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
        var texture = new Texture2D(width, height, reader.ReadValue<PixelFormat>(), reader.ReadBoolean())
        {
            Filter = reader.ReadValue<TextureFilter>(),
            Wrap = reader.ReadValue<TextureWrap>(),
        };
        texture.SetPixels(0, 0, width, height, reader.ReadArray<byte>());
        return texture;
    }

    protected override Texture2D MakeStandIn() => Texture2D.MakePattern();
}
