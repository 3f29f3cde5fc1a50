/*
 * Draws a wavy line with a line renderer, and tracers and a green mark with immediate drawing.
 * Build makes the line and adds Shooter to the main camera, whose OnPostRender then draws the rest
 * anew for each picture. FindFault looks for the line and the streaks by the share of pixels in
 * their colours, and for the mark at a fixed point.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A line through points, and streaks that are drawn at once when the camera has finished.</summary>
public sealed class LinesAndTracers : Exhibit
{
    public override void Build()
    {
        var line = new SceneObject("Beam").Add<LineRenderer>();
        line.SharedMaterial = new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));
        (line.StartWidth, line.EndWidth) = (0.04f, 0.2f);
        line.Colours = new Gradient
        {
            ColourKeys = [new(new Colour(1, 0, 0), 0), new(new Colour(0, 0, 1), 1)],
            AlphaKeys = [new(1, 0), new(1, 1)],
        };
        // The count comes before the points, as the loop runs up to it. They go from x = -2.4 to
        // 2.32, and y swings by 0.3 around 1.8.
        line.PositionCount = 60;
        for (var i = 0; i < line.PositionCount; i++)
            line.Positions[i] = new Vector3(i * 0.08f - 2.4f, 1.8f + 0.3f * MathF.Sin(i * 0.4f), 0);
        // OnPostRender is called on scripts that share an object with a camera, so Shooter has to
        // sit here.
        Camera.Main!.SceneObject.Add<Shooter>();
    }

    public override string? FindFault(Picture picture)
    {
        var red = picture.Share(colour => colour is { R: > 0.8f, G: < 0.2f, B: < 0.3f });
        var blue = picture.Share(colour => colour is { B: > 0.8f, G: < 0.2f, R: < 0.3f });
        var streak = picture.Share(colour => colour is { R: > 0.97f, G: > 0.85f });
        var mark = picture.At(0.05f, 0.05f);
        // The line is 0.04 wide at its red start and 0.2 at its blue end, so blue must cover more
        // pixels than red.
        return red < 0.0005f || blue <= red ? "The line doesn't grow from thin red to broad blue"
            : streak < 0.0005f ? "No tracer flies"
            : mark is not { G: > 0.9f, R: < 0.1f } ? "The square on the picture is missing"
            : null;
    }

    sealed class Shooter : ScriptComponent
    {
        readonly Material tracer = new(Shader.Find("Ulvar/Tracer"));
        readonly Material mark = new(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));

        protected override void OnPostRender()
        {
            // The block ends the drawing of the streaks before that of the mark begins, with
            // another material and in another space.
            using (var streaks = new ImmediateDrawing(tracer))
            {
                // The tail has alpha 0, so each streak fades out towards its back.
                var (head, tail) = (new Colour(1, 0.7f, 0.3f), new Colour(1, 0.5f, 0.1f, 0));
                for (var i = 0; i < 5; i++)
                {
                    var at = new Vector3(-1.5f, 0.2f + i * 0.25f, i * 0.5f);
                    var to = at + new Vector3(2.5f, 0.1f, 0);
                    var half = new Vector3(0, 0.02f, 0);
                    streaks.Quad(
                        new(to - half, new(0, 0), head),
                        new(to + half, new(0, 1), head),
                        new(at + half, new(1, 1), tail),
                        new(at - half, new(1, 0), tail)
                    );
                }
            }
            // Here positions are fractions of the picture: the square reaches from 0.02 to 0.08
            // across and from 0.02 to 0.1 up, around the point (0.05, 0.05) that FindFault reads.
            using var shapes = new ImmediateDrawing(mark, 0, DrawingSpace.Picture);
            var green = new Colour(0, 1, 0);
            shapes.Quad(
                new(new(0.02f, 0.02f, 0), default, green),
                new(new(0.02f, 0.1f, 0), default, green),
                new(new(0.08f, 0.1f, 0), default, green),
                new(new(0.08f, 0.02f, 0), default, green)
            );
            shapes.Line(new(0.1f, 0.05f, 0), new(0.4f, 0.12f, 0), green);
        }
    }
}
