/// <summary>
/// Shows on a camera's picture where shots have met something. For a person, a small figure beside the mark has the part
/// that was hit in red.
/// </summary>
public sealed class HitMarks : ScriptComponent
{
    public float seconds = 1.6f; // that a mark stays

    const float FigureHeight = 46; // pixels
    const int CaptionHeight = 18;
    const float AboveLines = 14; // of a scope, which cross where most shots hit

    // The parts of a body in the tags of triangles.
    const int Body = 2 | 4;
    const int Head = 8;
    const int Arm = 16;
    const int Leg = 32;

    // The parts of the figure, in shares of its height from the point between its feet.
    static readonly (int Zone, Rect Area)[] figure =
    [
        (Head, new(-0.07f, 0.83f, 0.14f, 0.17f)),
        (Body, new(-0.12f, 0.45f, 0.24f, 0.36f)),
        (Arm, new(-0.205f, 0.43f, 0.065f, 0.37f)),
        (Arm, new(0.14f, 0.43f, 0.065f, 0.37f)),
        (Leg, new(-0.12f, 0, 0.105f, 0.43f)),
        (Leg, new(0.015f, 0, 0.105f, 0.43f)),
    ];

    static readonly Colour plain = new(1, 1, 1, 0.9f);
    static readonly Colour thing = new(1, 0.82f, 0.25f, 0.95f);
    static readonly Colour struck = new(1, 0.2f, 0.12f, 1);

    readonly List<Mark> marks = [];
    Material? paint;

    readonly record struct Mark(Vector3 Place, int Zone, string Caption, float Time);

    /// <param name="zone">The tag of the triangle that was hit; 0 for what is no person.</param>
    public void Add(Vector3 place, int zone, string caption) => marks.Add(new Mark(place, zone, caption, Time.Now));

    protected override void OnWake() => paint = new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));

    protected override void OnEnabled()
    {
        Overlay.Styles[nameof(HitMarks)] = new LabelStyle(CaptionHeight, Shadowed: true);
        Overlay.Drawing += Draw;
    }

    protected override void OnDisabled() => Overlay.Drawing -= Draw;

    void Draw()
    {
        while (marks.Count > 0 && Time.Now - marks[0].Time > seconds)
            marks.RemoveAt(0);
        if (marks.Count == 0 || Camera.Main is not { } camera)
            return;
        using var drawing = new ImmediateDrawing(paint, space: DrawingSpace.Picture);
        foreach (var mark in marks)
        {
            var place = camera.WorldToScreen(mark.Place);
            if (place.Z > 0)
                Draw(drawing, mark, new Vector2(place.X, place.Y));
        }
    }

    void Draw(in ImmediateDrawing drawing, in Mark mark, Vector2 place)
    {
        var age = Time.Now - mark.Time;
        var alpha = Math.Clamp((seconds - age) * 3, 0, 1);
        // It closes in on the place, so that the eye finds it.
        var inner = 5 + 16 * MathF.Exp(-age * 18);
        var colour = mark.Zone != 0 ? struck : thing;
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)])
            drawing.Line(Share(place + corner * inner), Share(place + corner * (inner + 6)), Faded(colour, alpha));
        if (mark.Zone != 0)
            DrawFigure(drawing, mark.Zone, place + new Vector2(36, AboveLines), alpha);
        Overlay.Colour = Faded(plain, alpha);
        var caption = place + new Vector2(mark.Zone != 0 ? 54 : 22, AboveLines + CaptionHeight);
        Overlay.Write(new Rect(caption.X, Screen.Height - caption.Y, 0, 0), mark.Caption, nameof(HitMarks));
    }

    /// <param name="zone">What was hit, and so is red.</param>
    static void DrawFigure(in ImmediateDrawing drawing, int zone, Vector2 feet, float alpha)
    {
        foreach (var (part, area) in figure)
        {
            var tint = Faded((zone & part) != 0 ? struck : plain with { A = 0.55f }, alpha);
            var low = feet + new Vector2(area.X, area.Y) * FigureHeight;
            var high = low + new Vector2(area.Width, area.Height) * FigureHeight;
            drawing.Quad(
                new Corner(Share(low), default, tint),
                new Corner(Share(new Vector2(low.X, high.Y)), default, tint),
                new Corner(Share(high), default, tint),
                new Corner(Share(new Vector2(high.X, low.Y)), default, tint)
            );
        }
    }

    static Colour Faded(Colour colour, float alpha) => colour with { A = colour.A * alpha };

    static Vector3 Share(Vector2 pixel) => new(pixel / new Vector2(Screen.Width, Screen.Height), 0);
}
