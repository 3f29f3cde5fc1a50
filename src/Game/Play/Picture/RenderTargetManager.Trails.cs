// Draws all tracers of a frame together.
public sealed partial class RenderTargetManager
{
    const int MostTrails = 50;
    const float Broadest = 0.012f; // share of the picture's height; near the muzzle, a streak would cover the target

    readonly (TrailEnd Head, TrailEnd Tail)[] trails = new (TrailEnd, TrailEnd)[MostTrails];
    Material? instanceMaterial;
    int numTrails; // added since the last late frame

    public int numTrailsToRender { get; private set; }

    public void SetTrailMaterial(Material? mat) => instanceMaterial = mat;

    /// <summary>Shows a streak in this frame, unless there are too many.</summary>
    public void AddTrail(in TrailEnd head, in TrailEnd tail)
    {
        if (numTrails < MostTrails)
            trails[numTrails++] = (head, tail);
    }

    public void UpdateTrailRenderIndex() => (numTrailsToRender, numTrails) = (numTrails, 0);

    /// <summary>Draws all streaks into the current camera's picture, each with its broad side to the camera.</summary>
    public void DrawTrails()
    {
        if (numTrailsToRender == 0 || !instanceMaterial.Alive() || Camera.Current is not { } camera)
            return;
        using var drawing = new ImmediateDrawing(instanceMaterial);
        var eye = camera.Transform.Position;
        var broadest = 2 * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * Broadest;
        foreach (var (wholeHead, wholeTail) in trails.AsSpan(0, numTrailsToRender))
        {
            var (head, tail) = (wholeHead.SeenFrom(eye, broadest), wholeTail.SeenFrom(eye, broadest));
            var across = Vector3.Cross(head.Position - tail.Position, head.Position - eye).Normalised();
            drawing.Quad(
                head.Edge(across, 0, 0),
                head.Edge(across, 0, 1),
                tail.Edge(across, 1, 1),
                tail.Edge(across, 1, 0)
            );
        }
    }
}

/// <summary>The head or the tail of a streak.</summary>
public readonly record struct TrailEnd(Vector3 Position, float Width, Colour Colour)
{
    /// <param name="broadest">At a distance of one metre.</param>
    public TrailEnd SeenFrom(Vector3 eye, float broadest) =>
        this with
        {
            Width = MathF.Min(Width, broadest * Vector3.Distance(eye, Position)),
        };

    /// <param name="along">0 at the head, 1 at the tail.</param>
    /// <param name="side">0 or 1.</param>
    public Corner Edge(Vector3 across, float along, float side) =>
        new(Position + across * (Width * (side - 0.5f)), new Vector2(along, side), Colour);
}
