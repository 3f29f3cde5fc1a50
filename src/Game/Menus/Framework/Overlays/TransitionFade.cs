using System.Collections;

/// <summary>Fades the whole picture to black, or back from it, over everything that the cameras have drawn.</summary>
public sealed class TransitionFade : ScriptComponent
{
    const float Seconds = 0.5f;

    Material? material;
    float elapsed;
    bool covers;

    public bool Holding { get; private set; }

    public bool Complete => elapsed >= Seconds;

    float Alpha => covers ? elapsed / Seconds : 1 - elapsed / Seconds;

    /// <param name="hold">Whether to keep drawing the last state when it is complete.</param>
    public void Begin(bool toBlack, bool hold)
    {
        (covers, Holding, elapsed) = (toBlack, hold, 0);
        if (Shader.Find("Ulvar/Unlit/VertexColourAlpha") is not { } shader)
            return;
        material ??= new Material(shader);
        StartCoroutine(Draw());
    }

    public void Advance(float seconds) => elapsed = MathF.Min(elapsed + seconds, Seconds);

    IEnumerator Draw()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (Holding || !Complete)
                DrawSheet();
        }
    }

    void DrawSheet()
    {
        using var drawing = new ImmediateDrawing(material, space: DrawingSpace.Picture);
        drawing.Quad(At(0, 0), At(0, 1), At(1, 1), At(1, 0));
    }

    Corner At(float x, float y) => new(new Vector3(x, y, 0), new Vector2(x, y), Colour.Black with { A = Alpha });
}
