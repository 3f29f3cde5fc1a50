/// <summary>The streak of a shot. It flies more slowly than the bullet itself, so that the eye can follow it.</summary>
public sealed class Tracer : ScriptComponent
{
    const float Length = 0.1f; // seconds of its flight
    const float OldestTail = 0.99f;

    public Material? material;
    public Colour[] colors = [Colour.White]; // from head to tail; a single colour fades out
    public float[] widths = [0.05f]; // metres, from head to tail
    public TrailProperties properties = new();
    public float scatter = 0.02f; // how far each part of its direction may differ from the bullet's

    Vector3 posStart;
    Vector3 direction;
    float speed;
    float time;
    float hitDistance;

    /// <param name="speed">The bullet's speed.</param>
    /// <param name="hitDistance">Metres after which the tracer ends.</param>
    public void SetPosSpeed(Vector3 position, Vector3 direction, float speed, float hitDistance)
    {
        this.direction = direction + new Vector3(Scatter(), Scatter(), Scatter());
        this.speed = speed * GlobalRandom.Range(0.3f, 0.4f);
        (posStart, time, this.hitDistance) = (position, 0, hitDistance);
        RenderTargetManager.Instance.SetTrailMaterial(material);
    }

    protected override void OnFrame()
    {
        time += Time.Delta;
        var head = Transform.Position = PositionAt(time);
        Draw(head);
        if (time * speed >= hitDistance)
            ObjectPoolManager.Instance.Destroy(SceneObject);
    }

    Vector3 PositionAt(float time) => posStart + direction * MathF.Min(time * speed, hitDistance);

    void Draw(Vector3 head)
    {
        var tailTime = MathF.Max(0, time - Length);
        var age = MathF.Min((time - tailTime) / properties.lifeTime, OldestTail);
        var tailColour = colors is [var only] ? Blend.Linear(only, default, age) : Along(colors, age, Blend.Linear);
        RenderTargetManager.Instance.AddTrail(
            new TrailEnd(head, widths[0], colors[0]),
            new TrailEnd(PositionAt(tailTime), Along(widths, age, Blend.Linear), tailColour)
        );
    }

    static T Along<T>(T[] ramp, float share, Func<T, T, float, T> blend)
    {
        var place = share * (ramp.Length - 1);
        var index = (int)place;
        return blend(ramp[index], ramp[Math.Min(index + 1, ramp.Length - 1)], place - index);
    }

    float Scatter() => GlobalRandom.Range(-scatter, scatter);
}

/// <summary>The look of a tracer's trail.</summary>
public sealed class TrailProperties
{
    public float lifeTime = 0.15f; // seconds until a part of the trail has the tail's colour and width
}
