/// <summary>The streak of a shot. It flies more slowly than the bullet itself, so that the eye can follow it.</summary>
public sealed class Tracer : ScriptComponent
{
    const int pointRingSize = 64;
    const float OldestTail = 0.99f;

    public Material? material;
    public Colour[] colors = [Colour.White]; // from head to tail; a single colour fades out
    public float[] widths = [0.05f]; // metres, from head to tail
    public TrailProperties properties = new();
    public float scatter = 0.02f; // how far each part of its direction may differ from the bullet's

    readonly Point[] pointRing = new Point[pointRingSize]; // its positions in the last frames
    int pointRingFrame;
    Vector3 posStart;
    Vector3 direction;
    float speed;
    float distance;
    float hitDistance;

    readonly record struct Point(Vector3 Position, float TimeCreated);

    /// <param name="speed">The bullet's speed.</param>
    /// <param name="hitDistance">Metres after which the tracer ends.</param>
    public void SetPosSpeed(Vector3 position, Vector3 direction, float speed, float hitDistance)
    {
        this.direction = direction + new Vector3(Scatter(), Scatter(), Scatter());
        this.speed = speed * GlobalRandom.Range(0.3f, 0.4f);
        (posStart, distance, this.hitDistance) = (position, 0, hitDistance);
        (pointRingFrame, pointRing[0]) = (0, new Point(position, Time.Now));
        RenderTargetManager.Instance.SetTrailMaterial(material);
    }

    protected override void OnFrame()
    {
        distance = MathF.Min(distance + Time.Delta * speed, hitDistance);
        var head = Transform.Position = posStart + direction * distance;
        pointRing[++pointRingFrame % pointRingSize] = new Point(head, Time.Now);
        Draw(head);
        if (distance == hitDistance)
            ObjectPoolManager.Instance.Destroy(SceneObject);
    }

    void Draw(Vector3 head)
    {
        var lifeTimeRatio = 1 / properties.lifeTime;
        var framesBack = (int)MathF.Min(lifeTimeRatio, Math.Min(pointRingFrame, pointRingSize - 1));
        var tail = pointRing[(pointRingFrame - framesBack) % pointRingSize];
        var age = MathF.Min((Time.Now - tail.TimeCreated) * lifeTimeRatio, OldestTail);
        var tailColour = colors is [var only] ? Blend.Linear(only, default, age) : Along(colors, age, Blend.Linear);
        RenderTargetManager.Instance.AddTrail(
            new TrailEnd(head, widths[0], colors[0]),
            new TrailEnd(tail.Position, Along(widths, age, Blend.Linear), tailColour)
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
