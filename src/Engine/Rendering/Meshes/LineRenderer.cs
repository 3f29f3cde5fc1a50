/*
 * Turns a row of points into a band of triangles, rebuilt for the camera's position on each Draw.
 * Draw brings the points into world space and stores their place, width, colour and texture
 * position in a buffer kept between calls. BandPoint.Write then fills the room reserved in the
 * DrawList from that buffer. UseWorldSpace decides for both Draw and Bounds whether the object's
 * transform applies.
 */
namespace Vaskel;

/// <summary>How a line's texture is laid along it.</summary>
public enum LineTextureMode
{
    /// <summary>Once from end to end.</summary>
    Stretch = 0,

    /// <summary>Once for each metre.</summary>
    Tile = 1,

    /// <summary>Once between each two points.</summary>
    RepeatPerSegment = 3,
}

/// <summary>Draws a band through points that always faces the viewer.</summary>
public sealed class LineRenderer : Renderer
{
    Vector3[] positions = [];
    BandPoint[] band = [];

    [Authored("positions")]
    public Vector3[] Positions
    {
        get => positions;
        // Keeps the caller's array itself, so later changes to its elements show in the next Draw.
        set => positions = value;
    }

    /// <summary>New points are at the origin.</summary>
    public int PositionCount
    {
        get => positions.Length;
        set
        {
            // Resizing makes a new array; one handed out or set earlier no longer affects the
            // line.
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
            // The band can turn any way, so half the greater width is added on each axis: widths 1
            // and 3 add 1.5.
            return box with { Extents = box.Extents + new Vector3(MathF.Max(StartWidth, EndWidth) / 2) };
        }
    }

    protected internal override void Draw(DrawList list)
    {
        var count = positions.Length;
        // A single point gives no direction, and its share below would be 0 / 0.
        if (count < 2)
            return;
        var toWorld = UseWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        var eye = list.Camera.Transform.Position;
        // Three points reserve 6 vertices and 12 indices.
        var room = list.Add(this, SharedMaterial, count * BandPoint.Corners, (count - 1) * BandPoint.Indices);
        var along = 0f;
        if (band.Length < count)
            band = new BandPoint[count];
        for (var i = 0; i < count; i++)
        {
            var place = Vector3.Transform(positions[i], toWorld);
            var share = i / (count - 1f);
            // Reads the entry written in the previous round, so the points must be handled in
            // order; lengths are measured after the transform.
            along += i == 0 ? 0 : Vector3.Distance(band[i - 1].Place, place);
            var u = TextureMode switch
            {
                LineTextureMode.Tile => along,
                LineTextureMode.RepeatPerSegment => i,
                _ => share,
            };
            band[i] = new(place, StartWidth + (EndWidth - StartWidth) * share, Colours.Evaluate(share), u);
        }
        // The buffer never shrinks, so the slice leaves out entries of an earlier, longer line.
        BandPoint.Write(band.AsSpan(0, count), eye, room, corner: 0, index: 0);
    }
}
