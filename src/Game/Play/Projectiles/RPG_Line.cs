/// <summary>A rocket's trail: a line along the object's x axis that curls and fades after the hit.</summary>
public sealed class RPG_Line : ScriptComponent
{
    const float FramesASecond = 60;

    public float traceWidth = 0.3f;
    public SceneObject? targetOptional; // the line's end, if set
    public float altRotation; // degrees about the line
    public bool hit;
    public KeyframeCurve curve = KeyframeCurve.Linear((0, 0), (1, 1)); // how far the line has curled while it fades
    public float life; // seconds that the line takes to fade
    public LineTextureMode textureMode;
    public int size = 300; // points
    public float lengh = 10; // metres
    public float freq = 2.5f; // turns along the line
    public float freq2 = 2.5f; // shifts the ripples on the turns
    public float amp = 1; // as a share of the length

    LineRenderer? lrComp;
    float lifelengh; // frames left
    float shownLife = float.NaN;

    protected override void OnWake()
    {
        lrComp = Get<LineRenderer>();
        if (lrComp != null)
            (lrComp.UseWorldSpace, lrComp.TextureMode) = (false, textureMode);
    }

    protected override void OnEnabled() => (lifelengh, hit) = (life * FramesASecond, false);

    protected override void OnFrame()
    {
        if (!lrComp.Alive())
            return;
        lrComp.StartWidth = lrComp.EndWidth = traceWidth;
        if (targetOptional.Alive())
            ReachFor(targetOptional.Transform.Position);
        var percentageLife = life > 0 ? MathF.Max(lifelengh / (life * FramesASecond), 0) : 0;
        if (hit)
            lifelengh--;
        if (percentageLife != shownLife)
            lrComp.Colours = Fading(shownLife = percentageLife);
        lrComp.PositionCount = size = Math.Max(size, 2);
        if (lifelengh > 0)
            Curl(lrComp, amp * lengh * curve.Evaluate(1 - percentageLife));
    }

    void ReachFor(Vector3 target)
    {
        var way = target - Transform.Position;
        lengh = way.Length();
        Transform.Rotation = Rotation.Looking(way) * Rotation.FromEulerAngles(altRotation, -90, 0);
    }

    void Curl(LineRenderer line, float widest)
    {
        var points = line.Positions;
        var half = size / 2f;
        for (var i = 0; i < size; i++)
        {
            var width = widest * (1 - MathF.Abs(i - half) / half);
            var turn = MathF.SinCos(freq * MathF.Tau * i / size);
            var ripple = MathF.SinCos((i + freq2) * 0.1f);
            points[i] = new Vector3(
                i * lengh / (size - 1),
                width * turn.Sin * ripple.Sin,
                width * turn.Cos * ripple.Cos
            );
        }
        line.Positions = points;
    }

    static Gradient Fading(float alpha) =>
        new()
        {
            ColourKeys = [new(Colour.White, 0), new(new Colour(0.5f, 0.5f, 0.5f), 1)],
            AlphaKeys = [new(0, 0), new(alpha / 2, 0.5f), new(alpha, 1)],
        };
}
