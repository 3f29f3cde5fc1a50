/// <summary>Draws an invented score curve over its camera's picture, for arena designers.</summary>
public sealed class ScoringFuncDisp : ScriptComponent
{
    const int Samples = 100;

    public MissionScoringFaker msf = new();
    public int sampleScore = 12000; // the total score for which the curve is logged
    public bool refresh = true; // set to create a new curve
    public float[] sampleCurve = []; // a recorded curve for comparison: time, score, time, score
    public bool refresh2; // set to show sampleCurve

    Material? material;

    protected override void OnFrame()
    {
        if (refresh)
        {
            msf.Generate();
            msf.Dump(sampleScore);
        }
        if (refresh2)
            msf.GenerateFromFloatArray(sampleCurve);
        refresh = refresh2 = false;
    }

    protected override void OnPostRender()
    {
        var side = Math.Min(Screen.Width, Screen.Height);
        var square = new Vector3(side / (float)Screen.Width, side / (float)Screen.Height, 0);
        material ??= new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));
        using var drawing = new ImmediateDrawing(material, space: DrawingSpace.Picture);
        var last = Vector3.Zero;
        for (var i = 1f; i <= Samples; i++)
        {
            var point = new Vector3(i / Samples, msf.GetScoreAtTime(i / Samples), 0) * square;
            drawing.Line(last, point, new Colour(1, 0, 0));
            last = point;
        }
    }
}
