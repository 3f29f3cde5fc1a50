using Ulvar;

/// <summary>A smooth path through points, for vehicles to follow.</summary>
public sealed class SplinePath : ScriptComponent
{
    public List<Vector3> points = []; // in the object's local space

    readonly Curve spline = new();

    public Curve GetSpline() => spline;

    public Vector3[] BuildWorldPoints() => [.. points.Select(Transform.PointToWorld)];

    /// <summary>The share of the path, from 0 to 1, before the point on it that is nearest to a position.</summary>
    public float ShareBefore(Vector3 point)
    {
        if (spline.Length() == 0)
            return 0;
        var time = spline.FindNearest(point, out var segment, out _);
        spline.GetCpi(segment, out var i0, out var i1, out var i2, out var i3);
        return (spline.LengthToSegment(segment) + spline.ArcLength(i0, i1, i2, i3, 0, time)) / spline.Length();
    }

    /// <summary>Rebuilds the curve from the present points. Without points, it stays as it was.</summary>
    public void Refresh()
    {
        if (points.Count > 0)
            spline.SetControlPoints(BuildWorldPoints());
    }

    protected override void OnStart() => Refresh();
}
