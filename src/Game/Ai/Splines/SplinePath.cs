using Ulvar;

/// <summary>A smooth way through points, for vehicles to follow.</summary>
public sealed class SplinePath : ScriptComponent
{
    public List<Vector3> points = []; // in the object's own space

    readonly Curve spline = new();

    public Curve GetSpline() => spline;

    public Vector3[] BuildWorldPoints() => [.. points.Select(Transform.PointToWorld)];

    /// <summary>Lays the curve through the points where they are now. Without any it stays as it was.</summary>
    public void Refresh()
    {
        if (points.Count > 0)
            spline.SetControlPoints(BuildWorldPoints());
    }

    protected override void OnStart() => Refresh();
}
