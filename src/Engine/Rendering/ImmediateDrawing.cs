namespace Vaskel;

/// <summary>A corner of a shape that is drawn at once.</summary>
public readonly record struct Corner(Vector3 Position, Vector2 Coordinates, Colour Colour);

public enum DrawingSpace
{
    /// <summary>The world, as the current camera sees it.</summary>
    World,

    /// <summary>The whole picture, from 0 to 1 in both directions, from its lower left corner.</summary>
    Picture,
}

/// <summary>
/// Draws shapes over the existing picture, with one pass of a material: create one, add shapes, dispose of it. They go
/// to the active target, or else to that of the current camera.
/// </summary>
public readonly ref struct ImmediateDrawing : IDisposable
{
    readonly GraphicsDevice? device;
    readonly Material? material;
    readonly int pass;
    readonly DrawingSpace space;
    readonly FreshPart start;

    public ImmediateDrawing(Material? material, int pass = 0, DrawingSpace space = DrawingSpace.World)
    {
        if (!material.Alive() || material.Shader is not { } shader || (uint)pass >= (uint)shader.PassCount)
            return;
        this.material = material;
        this.pass = pass;
        this.space = space;
        device = Graphics.Device;
        start = device?.Fresh.Add(0, 0, out _) ?? default;
    }

    /// <summary>Adds a shape with four corners, in order around it.</summary>
    public void Quad(in Corner a, in Corner b, in Corner c, in Corner d)
    {
        if (device == null)
            return;
        var part = device.Fresh.Add(4, 6, out var room);
        room.Vertices[0] = Pack(a);
        room.Vertices[1] = Pack(b);
        room.Vertices[2] = Pack(c);
        room.Vertices[3] = Pack(d);
        ReadOnlySpan<int> triangles = [0, 1, 2, 2, 3, 0];
        var first = part.FirstVertex - start.FirstVertex;
        for (var i = 0; i < triangles.Length; i++)
            room.Indices[i] = first + triangles[i];
    }

    /// <summary>Adds a line, a little more than a pixel wide.</summary>
    public void Line(Vector3 from, Vector3 to, Colour colour)
    {
        var along = to - from;
        var (start, end) =
            space == DrawingSpace.Picture
                ? (AcrossPicture(along), AcrossPicture(along))
                : (AcrossView(from, along), AcrossView(to, along));
        Quad(
            new Corner(from - start, new Vector2(0, 0), colour),
            new Corner(from + start, new Vector2(0, 1), colour),
            new Corner(to + end, new Vector2(1, 1), colour),
            new Corner(to - end, new Vector2(1, 0), colour)
        );
    }

    public void Dispose()
    {
        if (device == null)
            return;
        var end = device.Fresh.Add(0, 0, out _);
        device.Draw(material!, pass, space, start, end.FirstIndex - start.FirstIndex);
    }

    const float HalfLine = 0.75f;

    static Vector3 AcrossPicture(Vector3 along)
    {
        var pixels = new Vector2(Screen.Width, Screen.Height);
        var direction = (new Vector2(along.X, along.Y) * pixels).Normalised();
        return new Vector3(new Vector2(-direction.Y, direction.X) * HalfLine / pixels, 0);
    }

    static Vector3 AcrossView(Vector3 place, Vector3 along)
    {
        if (Camera.Current is not { } camera)
            return Vector3.Zero;
        var sight = place - camera.Transform.Position;
        var pixel = camera.Orthographic
            ? camera.OrthographicSize * 2
            : sight.Length() * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * 2;
        return Vector3.Cross(along, sight).Normalised() * (pixel / camera.PixelArea.Height * HalfLine);
    }

    static Vertex Pack(in Corner corner) => new(corner.Position, Vector3.Zero, corner.Colour, corner.Coordinates);
}
