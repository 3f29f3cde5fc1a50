namespace Vaskel;

/// <summary>Where characters can walk in a level: many flat pieces, linked where they touch.</summary>
public sealed partial class NavigationMesh : Asset
{
    readonly NavigationPiece[] pieces;
    readonly NavigationLink[] links;
    readonly BoundsTree tree = new();

    internal NavigationMesh(NavigationPiece[] pieces, NavigationLink[] links)
    {
        this.pieces = pieces;
        this.links = links;
        NumberAreas();
        tree.Build(Array.ConvertAll(pieces, piece => piece.Bounds));
        visits = new Visit[pieces.Length];
    }

    /// <summary>The number of pieces; their indices are the nodes of <see cref="NavigationPoint"/>.</summary>
    public int Count => pieces.Length;

    internal ReadOnlySpan<NavigationPiece> Pieces => pieces;

    internal ReadOnlySpan<NavigationLink> Links => links;

    /// <exception cref="InvalidDataException">The bytes aren't a mesh.</exception>
    /// <exception cref="IOException">The bytes end too soon.</exception>
    public static NavigationMesh FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        return new NavigationMeshFormat().Read(reader);
    }

    /// <summary>For a mesh that is served separately, outside any bundle.</summary>
    public byte[] ToBytes()
    {
        var bytes = new MemoryStream();
        using (var writer = new BinaryWriter(bytes))
            new NavigationMeshFormat().Write(this, writer);
        return bytes.ToArray();
    }

    /// <summary>Whether there is a way from one node to the other. Negative nodes can't be reached.</summary>
    public bool IsPathPossible(int from, int to) => from >= 0 && to >= 0 && pieces[from].Area == pieces[to].Area;

    /// <summary>The corners of a node's piece, clockwise as seen from above.</summary>
    public (Vector3 A, Vector3 B, Vector3 C, Vector3 D) CornersOf(int node)
    {
        var piece = pieces[node];
        var (min, max) = (piece.Min, piece.Max);
        return (piece.At(min), piece.At(new(min.X, max.Y)), piece.At(max), piece.At(new(max.X, min.Y)));
    }

    ReadOnlySpan<NavigationLink> LinksOf(int piece) => links.AsSpan(pieces[piece].FirstLink, pieces[piece].LinkCount);

    void NumberAreas()
    {
        for (var i = 0; i < pieces.Length; i++)
            pieces[i] = pieces[i] with { Area = 0 };
        var area = 0;
        var open = new Stack<int>();
        for (var i = 0; i < pieces.Length; i++)
        {
            if (pieces[i].Area > 0)
                continue;
            pieces[i] = pieces[i] with { Area = ++area };
            open.Push(i);
            while (open.TryPop(out var piece))
            {
                foreach (var link in LinksOf(piece))
                {
                    if (pieces[link.Piece].Area > 0)
                        continue;
                    pieces[link.Piece] = pieces[link.Piece] with { Area = area };
                    open.Push(link.Piece);
                }
            }
        }
    }
}
