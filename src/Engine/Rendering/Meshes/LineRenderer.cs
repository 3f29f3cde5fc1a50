namespace Vaskel;

/// <summary>How the texture of a line runs along it.</summary>
public enum LineTextureMode
{
    /// <summary>Once from end to end.</summary>
    Stretch = 0,

    /// <summary>Once for each metre.</summary>
    Tile = 1,

    /// <summary>Once between each two points.</summary>
    RepeatPerSegment = 3,
}

/// <summary>Draws a band through points that always shows its broad side.</summary>
public sealed class LineRenderer : Renderer
{
    Vector3[] positions = [];

    [Authored("positions")]
    public Vector3[] Positions
    {
        get => positions;
        set => positions = value;
    }

    /// <summary>New points lie at the origin.</summary>
    public int PositionCount
    {
        get => positions.Length;
        set
        {
            if (value != positions.Length)
                Array.Resize(ref positions, Math.Max(0, value));
        }
    }

    [Authored("startWidth")]
    public float StartWidth { get; set; } = 1;

    [Authored("endWidth")]
    public float EndWidth { get; set; } = 1;

    [Authored("colorGradient")]
    public Gradient Colours { get; set; } = new();

    /// <summary>Whether the points stay where they are when the object moves.</summary>
    [Authored("useWorldSpace")]
    public bool UseWorldSpace { get; set; } = true;

    [Authored("textureMode")]
    public LineTextureMode TextureMode { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (positions.Length == 0)
                return new Bounds(Transform.Position, Vector3.Zero);
            var box = Bounds.Around(positions);
            if (!UseWorldSpace)
                box = box.Transformed(Transform.LocalToWorld);
            return box with { Extents = box.Extents + new Vector3(MathF.Max(StartWidth, EndWidth) / 2) };
        }
    }

    protected internal override void Draw(DrawList list)
    {
        var count = positions.Length;
        if (count < 2)
            return;
        var toWorld = UseWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        var eye = list.Camera.Transform.Position;
        var room = list.Add(this, SharedMaterial, count * 2, (count - 1) * 6);
        var along = 0f;
        var across = Vector3.Zero;
        for (var i = 0; i < count; i++)
        {
            var place = Vector3.Transform(positions[i], toWorld);
            var before = i == 0 ? place : Vector3.Transform(positions[i - 1], toWorld);
            var after = i == count - 1 ? place : Vector3.Transform(positions[i + 1], toWorld);
            var side = Vector3.Cross(after - before, eye - place).Normalised();
            across = side.IsNear(Vector3.Zero) ? across : side;
            var share = i / (count - 1f);
            along += Vector3.Distance(before, place);
            var u = TextureMode switch
            {
                LineTextureMode.Tile => along,
                LineTextureMode.RepeatPerSegment => i,
                _ => share,
            };
            var half = across * (StartWidth + (EndWidth - StartWidth) * share) / 2;
            var colour = Colours.Evaluate(share);
            room.Vertices[i * 2] = new Vertex(place - half, Vector3.UnitY, colour, new Vector2(u, 0));
            room.Vertices[i * 2 + 1] = new Vertex(place + half, Vector3.UnitY, colour, new Vector2(u, 1));
        }
        for (var i = 0; i < count - 1; i++)
        {
            ReadOnlySpan<int> band = [0, 1, 3, 3, 2, 0];
            for (var k = 0; k < band.Length; k++)
                room.Indices[i * 6 + k] = i * 2 + band[k];
        }
    }
}
