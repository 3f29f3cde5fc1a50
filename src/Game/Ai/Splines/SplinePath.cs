/// <summary>A smooth curve through points that are given from where its object stands.</summary>
public sealed class SplinePath : ScriptComponent
{
    public List<Vector3> points = [];

    readonly Ulvar.Curve spline = new();

    public Ulvar.Curve GetSpline() => spline;

    public Vector3[] BuildWorldPoints() => [.. points.Select(Transform.PointToWorld)];

    /// <summary>Lays the curve through the points as they are now.</summary>
    public void Refresh()
    {
        if (points.Count > 0)
            spline.SetControlPoints(BuildWorldPoints());
    }

    protected override void OnStart() => Refresh();
}
