/*
 * Stores a cube texture as its side, its filter and then the bytes of its six faces. Read must
 * take these in the order in which Write puts them.
 */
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
        var side = reader.ReadInt32();
        // Checked before the constructor allocates the faces, so a damaged side can't claim huge
        // arrays. The product is a double because a side of 40000 would already overflow an int.
        if ((double)side * side * 4 * Faces > reader.BaseStream.Length)
            throw new InvalidDataException($"the file is too short for faces of {side} x {side}");
        var texture = new CubeTexture(side) { Filter = reader.ReadValue<TextureFilter>() };
        for (var face = 0; face < Faces; face++)
            texture.SetPixels(face, reader.ReadArray<byte>());
        return texture;
    }

    protected override CubeTexture MakeStandIn()
    {
        var pattern = Texture2D.MakePattern();
        var texture = new CubeTexture(pattern.Width);
        for (var face = 0; face < Faces; face++)
            texture.SetPixels(face, pattern.Pixels);
        return texture;
    }
}
