namespace Vaskel;

// Screen points are in pixels from the lower left corner, with the depth in front of the camera as z. Viewport points
// are shares of the camera's own picture instead.
public sealed partial class Camera
{
    float? aspect;
    Matrix4x4? projection;

    [Authored("orthographic")]
    public bool Orthographic { get; set; }

    /// <summary>Half the height of an orthographic camera's view, in metres.</summary>
    [Authored("orthographicSize")]
    public float OrthographicSize { get; set; } = 5;

    /// <summary>The angle from the lower to the upper edge, in degrees.</summary>
    [Authored("fieldOfView")]
    public float FieldOfView { get; set; } = 60;

    [Authored("nearClipPlane")]
    public float Near { get; set; } = 0.3f;

    [Authored("farClipPlane")]
    public float Far { get; set; } = 1000;

    /// <summary>The part of the target that the camera fills, as shares of its size, from the lower left corner.</summary>
    [Authored("rect")]
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Width by height. Follows the viewport's shape until it is set to another value.</summary>
    public float Aspect
    {
        get => aspect ?? OwnAspect;
        set => aspect = value.IsNear(OwnAspect) ? null : value;
    }

    /// <summary>The viewport in pixels of the target, without any part that lies outside it.</summary>
    public Rect PixelArea => AreaIn((Screen.Width, Screen.Height));

    /// <summary>The same in the pixels that are drawn, of which the screen's picture may have more.</summary>
    internal Rect DrawnArea => AreaIn(Graphics.PictureSize);

    /// <summary>Calculated from the lens unless it is set.</summary>
    public Matrix4x4 ProjectionMatrix
    {
        get
        {
            if (projection is { } own)
                return own;
            if (!Orthographic)
                return Projection.Perspective(FieldOfView, Aspect, Near, Far);
            var halfWidth = OrthographicSize * Aspect;
            return Projection.Orthographic(-halfWidth, halfWidth, -OrthographicSize, OrthographicSize, Near, Far);
        }
        set => projection = value;
    }

    public Matrix4x4 ViewMatrix => Projection.View(Transform.Position, Transform.Rotation);

    public Matrix4x4 ViewProjection => ViewMatrix * ProjectionMatrix;

    float OwnAspect => PixelArea is { Width: > 0, Height: > 0 } area ? area.Width / area.Height : 1;

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, ViewMatrix);
        var result = Vector4.Transform(seen, ProjectionMatrix);
        var share = result.W == 0 ? Vector2.Zero : new Vector2(result.X, result.Y) / result.W;
        return new Vector3((share.X + 1) / 2, (share.Y + 1) / 2, -seen.Z);
    }

    public Vector3 ViewportToScreen(Vector3 point)
    {
        var area = PixelArea;
        return new Vector3(area.X + point.X * area.Width, area.Y + point.Y * area.Height, point.Z);
    }

    public Vector3 ScreenToViewport(Vector3 point)
    {
        var area = PixelArea;
        return new Vector3((point.X - area.X) / area.Width, (point.Y - area.Y) / area.Height, point.Z);
    }

    public Vector3 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));

    /// <param name="point">A point on the screen, with the depth in front of the camera as z.</param>
    public Vector3 ScreenToWorld(Vector3 point) =>
        Transform.Position + Vector3.Transform(InFront(point), Transform.Rotation);

    /// <summary>The ray from the near plane through a point on the screen.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        // The direction is found without the world position, whose rounding would show at 1,000 metres.
        var (start, next) = (InFront(new Vector3(point, Near)), InFront(new Vector3(point, Near + 1)));
        var rotation = Transform.Rotation;
        return new Ray(
            Transform.Position + Vector3.Transform(start, rotation),
            Vector3.Transform(next - start, rotation)
        );
    }

    Rect AreaIn((int Width, int Height) screen)
    {
        var (width, height) = Target.Alive() ? (Target.Width, Target.Height) : screen;
        return Rect.FromMinMax(
            Math.Clamp(Viewport.XMin, 0, 1) * width,
            Math.Clamp(Viewport.YMin, 0, 1) * height,
            Math.Clamp(Viewport.XMax, 0, 1) * width,
            Math.Clamp(Viewport.YMax, 0, 1) * height
        );
    }

    /// <summary>A screen point's position relative to the camera, along its own axes.</summary>
    Vector3 InFront(Vector3 point)
    {
        var lens = ProjectionMatrix;
        if (!Matrix4x4.Invert(lens, out var inverse))
            return Vector3.Zero;
        // The lens also distorts depth, so the point is converted back at the projected depth.
        var depth = Vector4.Transform(new Vector3(0, 0, -point.Z), lens);
        var share = ScreenToViewport(point);
        var seen = Vector4.Transform(
            new Vector3(share.X * 2 - 1, share.Y * 2 - 1, depth.W == 0 ? 0 : depth.Z / depth.W),
            inverse
        );
        return new Vector3(seen.X, seen.Y, -seen.Z) / seen.W;
    }
}
