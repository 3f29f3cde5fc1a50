namespace Vaskel;

sealed class CubeTextureFormat() : AssetFormat<CubeTexture>(".cube")
{
    const int Faces = 6;

    public override void Write(CubeTexture texture, BinaryWriter writer)
    {
        writer.Write(texture.Width);
        writer.WriteValue(texture.Filter);
        for (var face = 0; face < Faces; face++)
            writer.WriteArray<byte>(texture.Pixels(face));
    }

    public override CubeTexture Read(BinaryReader reader)
    {
        var texture = new CubeTexture(reader.ReadInt32()) { Filter = reader.ReadValue<TextureFilter>() };
        for (var face = 0; face < Faces; face++)
            reader.ReadArray<byte>().CopyTo(texture.Pixels(face));
        return texture;
    }
}
