/*
 * Collects lines in world space and draws them over the picture through the main camera. Add
 * stores each line with the time at which it ends; Overlay calls Draw, which cuts the lines at the
 * near plane, projects them and then drops those whose time is up. The list and the material are
 * shared, and are cleared when the engine ends.
 */
namespace Vaskel;

/// <summary>
/// Lines in the world that show developers what code works with. They are visible through everything, and only while
/// they are switched on.
/// </summary>
public static class DebugLines
{
    static readonly List<DebugLine> lines = [];
    static Material? material;

    static DebugLines() =>
        Engine.Ended += static () =>
        {
            lines.Clear();
            material = null;
            Shown = false;
        };

    public static bool Shown { get; set; }

    /// <param name="seconds">How long the line stays; 0 for this frame only.</param>
    public static void Add(Vector3 from, Vector3 to, Colour colour, float seconds = 0)
    {
        if (Shown)
            lines.Add(new DebugLine(from, to, colour, Time.Now + seconds));
    }

    internal static void Draw()
    {
        if (lines.Count == 0)
            return;
        if (Camera.Main is { } camera)
        {
            material ??= new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));
            using var drawing = new ImmediateDrawing(material, space: DrawingSpace.Picture);
            foreach (var line in lines)
                Draw(drawing, camera, line);
        }
        // Comes after drawing, so that a line added with 0 seconds is seen once before it goes. It
        // also runs without a main camera, so lines still expire then.
        lines.RemoveAll(static line => line.Until <= Time.Now);
    }

    static void Draw(in ImmediateDrawing drawing, Camera camera, in DebugLine line)
    {
        var (from, to) = (Depth(line.From), Depth(line.To));
        if (from < camera.Near && to < camera.Near)
            return;
        // Where the line crosses the near plane, since points behind the camera don't project
        // properly. With depths -1 and 3 and a near plane at 0.2, the share is 1.2 / 4 = 0.3. At
        // equal depths the division by zero does no harm: both ends are then in front, and the
        // result is unused.
        var atLens = Blend.Linear(line.From, line.To, (camera.Near - from) / (to - from));
        drawing.Line(
            OnPicture(from < camera.Near ? atLens : line.From),
            OnPicture(to < camera.Near ? atLens : line.To),
            line.Colour
        );

        float Depth(Vector3 point) => Vector3.Dot(point - camera.Transform.Position, camera.Transform.Forward);

        Vector3 OnPicture(Vector3 point)
        {
            var seen = camera.WorldToScreen(point);
            // Turns pixels into shares of the picture: 960 of 1920 becomes 0.5.
            return new Vector3(seen.X / Screen.Width, seen.Y / Screen.Height, 0);
        }
    }

    readonly record struct DebugLine(Vector3 From, Vector3 To, Colour Colour, float Until);
}
