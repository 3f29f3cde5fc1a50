/*
 * Stores a mesh as its pieces followed by its links, and checks what it reads before the
 * constructor follows those indices to number the areas.
 */
namespace Vaskel;

sealed class NavigationMeshFormat() : AssetFormat<NavigationMesh>(".navigation")
{
    public override void Write(NavigationMesh mesh, BinaryWriter writer)
    {
        writer.WriteArray(mesh.Pieces);
        writer.WriteArray(mesh.Links);
    }

    public override NavigationMesh Read(BinaryReader reader)
    {
        var pieces = reader.ReadArray<NavigationPiece>();
        var links = reader.ReadArray<NavigationLink>();
        foreach (var piece in pieces)
        {
            // Subtracting keeps a huge FirstLink from overflowing a sum; with 7 links, first 5 and
            // count 3 fail, as 5 > 4.
            if (piece.FirstLink < 0 || piece.LinkCount < 0 || piece.FirstLink > links.Length - piece.LinkCount)
                throw new InvalidDataException($"a piece has links outside of the {links.Length} that there are");
            if (!float.IsFinite(piece.Bounds.Extents.LengthSquared() + piece.Bounds.Centre.LengthSquared()))
                throw new InvalidDataException("a piece has no place");
        }
        foreach (var link in links)
        {
            // As unsigned, a negative index becomes huge, so one comparison covers both ends.
            if ((uint)link.Piece >= (uint)pieces.Length)
                throw new InvalidDataException($"a link leads to piece {link.Piece} of {pieces.Length}");
        }
        return new NavigationMesh(pieces, links);
    }
}
