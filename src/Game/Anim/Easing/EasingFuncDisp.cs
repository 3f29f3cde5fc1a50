/*
 * Samples the selected curve once per drawn picture, then joins the samples with red lines, scaled
 * so that the lowest and highest ones touch the edges of a square.
 */
using Ulvar;

/// <summary>Draws an easing curve over its camera's picture, to help choose one.</summary>
public sealed class EasingFuncDisp : ScriptComponent
{
    const int Samples = 100;

    public EasingFunctions.EaseType easeType;

    static readonly Colour red = new(1, 0, 0);

    readonly EaseValue ease = new();
    Material? material;

    protected override void OnPostRender()
    {
        ease.SetType(easeType);
        Span<float> heights = stackalloc float[Samples];
        var (lowest, highest) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < Samples; i++)
        {
            heights[i] = ease.Calculate(i, Samples);
            // The range must be known before any point can be placed, since elastic and back
            // curves leave 0 to 1.
            lowest = float.Min(lowest, heights[i]);
            highest = float.Max(highest, heights[i]);
        }

        var side = int.Min(Screen.Width, Screen.Height);
        // Keeps the plot square: at 1920 by 1080 the factors are 0.5625 and 1, both 1080 pixels.
        var square = new Vector3(side / (float)Screen.Width, side / (float)Screen.Height, 0);
        material ??= new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));
        using var drawing = new ImmediateDrawing(material, space: DrawingSpace.Picture);
        var last = Vector3.Zero;
        for (var i = 0; i < Samples; i++)
        {
            var height = (heights[i] - lowest) / (highest - lowest);
            var point = new Vector3(i / (Samples - 1f), height, 0) * square;
            drawing.Line(last, point, red);
            last = point;
        }
    }
}
