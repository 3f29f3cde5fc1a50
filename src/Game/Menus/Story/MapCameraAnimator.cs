/// <summary>Moves a camera over a map, along straight stretches. A timeline says how far it has got.</summary>
public sealed class MapCameraAnimator : ScriptComponent
{
    public Vector3 StartPos;
    public Vector3 EndPos;
    public float Zoom1; // this and the next: z on the way
    public float Zoom2;
    public float fakeXoffset = -10; // this and the next: by how much it misses its place at first
    public float fakeYoffset = 10;
    public float animationTime; // in stretches
    public animTypes animType;

    /// <summary>
    /// While this is empty OnFrame does not move the camera, as 0 &lt; -1 fails.
    /// </summary>
    Vector3[] path = [];

    public enum animTypes
    {
        World,
        Zoom1,
        Zoom2,
    }

    public void SetEndPos(Vector3 end)
    {
        EndPos = end;
        CalcuatePos();
    }

    /// <summary>
    /// The path is worked out from the fields once, so call this again after changing a position, a
    /// zoom, an offset or the type.
    /// </summary>
    public void CalcuatePos()
    {
        var (start, end) = (StartPos, EndPos);
        // World has nine points and so eight stretches, Zoom1 has two stretches and Zoom2 has
        // four; the timeline's values must fit these counts. An unknown type keeps the path it
        // had.
        path = animType switch
        {
            animTypes.World =>
            [
                start,
                start with
                {
                    Z = Zoom1,
                },
                new(end.X, start.Y, Zoom1),
                end with
                {
                    Z = Zoom1,
                },
                new(end.X + fakeXoffset, end.Y + fakeYoffset, Zoom2),
                new(end.X, end.Y + fakeYoffset, Zoom2),
                new(end.X, end.Y + fakeYoffset / 2, Zoom2),
                end with
                {
                    Z = Zoom2,
                },
                end,
            ],
            animTypes.Zoom1 => [start, new(end.X, start.Y, Zoom1), end],
            animTypes.Zoom2 =>
            [
                start,
                start with
                {
                    Z = Zoom1,
                },
                new(start.X, end.Y, Zoom1),
                end with
                {
                    Z = Zoom1,
                },
                end,
            ],
            _ => path,
        };
    }

    protected override void OnStart() => CalcuatePos();

    protected override void OnFrame()
    {
        // At 2.25 the camera is a quarter of the way from point 2 to point 3. At 0, and from the
        // last point on, it is not touched: with nine points a value of 8 leaves it where the
        // frame before put it.
        var stretch = (int)animationTime;
        if (animationTime > 0 && stretch < path.Length - 1)
            Transform.LocalPosition = Blend.Linear(path[stretch], path[stretch + 1], animationTime - stretch);
    }
}
