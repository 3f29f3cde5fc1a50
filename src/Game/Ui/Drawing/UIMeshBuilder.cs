using System.Runtime.InteropServices;

/// <summary>A corner of a flat shape. Places count from the element's pivot; y and v both run downwards.</summary>
public readonly record struct UIVertex(Vector2 Place, Vector2 UV, Vector2 SecondUV = default);

/// <summary>Collects the shapes of one element into a mesh, clipped to what its containers leave visible.</summary>
public sealed class UIMeshBuilder
{
    static readonly UIMeshBuilder shared = new();

    readonly List<Vector3> vertices = [];
    readonly List<Vector2> uvs = [];
    readonly List<Vector2> secondUVs = [];
    readonly List<Colour> colours = [];
    readonly List<int> indices = [];
    readonly List<Vector2> clipArea = [];
    readonly List<UIVertex> cut = [];
    UIClipper.ClipStatus clipStatus;
    Vector2 size;

    /// <summary>The element whose mesh is being built.</summary>
    public UIElement Element { get; private set; } = null!;

    /// <summary>The element's rectangle, relative to its pivot.</summary>
    public Rect Area { get; private set; }

    /// <summary>Whether the mesh gets second texture coordinates.</summary>
    public bool HasSecondUVs { get; set; }

    /// <summary>In the mesh's own form: v runs upwards.</summary>
    public Span<Vector2> SecondUVs => CollectionsMarshal.AsSpan(secondUVs);

    /// <summary>Starts an empty mesh. All elements share one builder, which is valid until the next call.</summary>
    public static UIMeshBuilder Begin(UIElement element, UIClipper.ClipStatus clipStatus)
    {
        shared.Reset(element, clipStatus);
        return shared;
    }

    public void AddQuad(in Rect place, in Rect uv, Colour colour, in Rect secondUV = default) =>
        Add(
            [
                new(new(place.X, place.Y), new(uv.X, uv.Y), new(secondUV.X, secondUV.Y)),
                new(new(place.XMax, place.Y), new(uv.XMax, uv.Y), new(secondUV.XMax, secondUV.Y)),
                new(new(place.XMax, place.YMax), new(uv.XMax, uv.YMax), new(secondUV.XMax, secondUV.YMax)),
                new(new(place.X, place.YMax), new(uv.X, uv.YMax), new(secondUV.X, secondUV.YMax)),
            ],
            colour
        );

    /// <summary>Adds a triangle or parallelogram, with its corners in order round the edge.</summary>
    public void Add(ReadOnlySpan<UIVertex> corners, Colour colour)
    {
        if (clipStatus == UIClipper.ClipStatus.Total)
            return;
        if (clipStatus == UIClipper.ClipStatus.Partial)
        {
            UIClipper.ClipVertices(corners, CollectionsMarshal.AsSpan(clipArea), cut);
            corners = CollectionsMarshal.AsSpan(cut);
        }
        var first = vertices.Count;
        for (var i = 2; i < corners.Length; i++)
            indices.AddRange(first, first + i - 1, first + i);
        foreach (var (place, uv, secondUV) in corners)
        {
            vertices.Add(new Vector3(place.X, -place.Y, 0));
            uvs.Add(new Vector2(uv.X, 1 - uv.Y));
            secondUVs.Add(new Vector2(secondUV.X, 1 - secondUV.Y));
            colours.Add(colour);
        }
    }

    /// <summary>Skews everything added so far by the element's skew.</summary>
    public void Skew()
    {
        if (!Element.Skew.IsNear(Vector2.Zero) && size.X != 0 && size.Y != 0)
            Element.SkewVertices(Element.Skew, CollectionsMarshal.AsSpan(vertices));
    }

    /// <summary>Moves everything added so far this many steps of depth in front of the element.</summary>
    public void Lift(float steps)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
            vertex.Z -= steps;
    }

    /// <summary>Fills a mesh, reusing its arrays if they fit.</summary>
    public void WriteTo(Mesh mesh)
    {
        mesh.Vertices = Copy(vertices, mesh.Vertices);
        mesh.TextureCoordinates = Copy(uvs, mesh.TextureCoordinates);
        mesh.SecondTextureCoordinates = HasSecondUVs ? Copy(secondUVs, mesh.SecondTextureCoordinates) : [];
        mesh.Colours = Copy(colours, mesh.Colours);
        mesh.Indices = Copy(indices, mesh.Indices);
    }

    static T[] Copy<T>(List<T> values, T[] into)
    {
        if (into.Length != values.Count)
            return [.. values];
        values.CopyTo(into);
        return into;
    }

    void Reset(UIElement element, UIClipper.ClipStatus status)
    {
        (Element, clipStatus, HasSecondUVs) = (element, status, false);
        size = new Vector2(element.RenderSize.Width, element.RenderSize.Height);
        Area = new Rect(-element.Pivot.X * size.X, -element.Pivot.Y * size.Y, size.X, size.Y);
        vertices.Clear();
        uvs.Clear();
        secondUVs.Clear();
        colours.Clear();
        indices.Clear();
        clipArea.Clear();
        if (status != UIClipper.ClipStatus.Partial)
            return;
        if (UIClipper.GetClipPolygon() is { } polygon)
            clipArea.AddRange(UIClipper.ConvertClipPolygonToClipSpace(element, polygon));
        else
            clipStatus = UIClipper.ClipStatus.None;
    }
}
