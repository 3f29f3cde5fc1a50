/// <summary>Waypoints and how they are connected. For vehicles, also a smooth curve through them.</summary>
public sealed class WayPointPath : SMk_Base
{
    public enum PathType
    {
        Loop = 0,
        PingPong = 1,

        /// <summary>From each waypoint to any other.</summary>
        Web = 2,
        OneWay = 3,
        Destination = 4,
        Spline = 5,
        SplineLoop = 6,
    }

    public string pathID = ""; // also the marker's name
    public PathType pathType;
    public bool useCurveFacing; // vehicles on the curve face as the waypoints do
    public float tangentSmooth;
    public List<SMk_Waypoint> waypointList = [];

    // The four components of the rotation, by distance along the curve.
    KeyframeCurve[] rotationCurves = [new(), new(), new(), new()];

    public SplinePath? splinePath { get; private set; }

    public override SMk_Base PrepForSave()
    {
        waypointList.ForEach(static waypoint => waypoint.PrepForSave());
        return Clone();
    }

    public void SetupSplinePath(bool isLooping)
    {
        if (Place is not { } origin)
            return;
        splinePath = origin.SceneObject.GetOrAdd<SplinePath>();
        splinePath.GetSpline().LoopFlag = isLooping;
        var places = Places();
        if (places.Count == 0)
            return;
        waypointList.ForEach(waypoint => waypoint.markUpPos = waypoint.Place?.Position ?? waypoint.markUpPos);
        var points = places.ConvertAll(place => place.Position);
        // A curve starts at its second point and ends at its last but one. The extra points set its direction there.
        if (!isLooping && places is [var first, .., var last])
            points =
            [
                first.Position - first.Forward,
                .. points,
                last.Position + last.Forward,
                last.Position + 2 * last.Forward,
            ];
        splinePath.points = points.ConvertAll(point => point - origin.Position);
        SetupRotationCurves();
    }

    public void SetupRotationCurves()
    {
        rotationCurves = [new(), new(), new(), new()];
        splinePath?.Refresh();
        if (!useCurveFacing || splinePath?.GetSpline() is not { } curve)
            return;
        var places = Places();
        // Also adds a lap before and one after, so that a closed path blends across its seam.
        for (var lap = -1; lap <= 1; lap++)
        {
            for (var i = 0; i < curve.NumSegments - 1; i++)
                AddKeys(curve.LengthToSegment(i) + lap * curve.Length(), FixQuaternionSpace(places[i].Rotation));
        }
        foreach (var numbers in rotationCurves)
        {
            for (var key = 0; key < numbers.Keys.Length; key++)
                numbers.SmoothTangents(key, tangentSmooth);
        }
    }

    /// <summary>The rotation at a point of the curve, not normalised.</summary>
    /// <param name="distance">In metres along the curve.</param>
    public Quaternion GetRotation(float distance)
    {
        var rotation = Quaternion.Zero;
        for (var i = 0; i < rotationCurves.Length; i++)
            rotation[i] = rotationCurves[i].Evaluate(distance);
        return FixQuaternionSpace(rotation);
    }

    /// <summary>Fills a list with the end points of lines from each waypoint to all those that follow it.</summary>
    public void GetDebugPointList(List<Vector3> dbgList, Vector3 vOffset)
    {
        dbgList.Clear();
        for (var from = 0; from < waypointList.Count; from++)
        {
            var last = pathType switch
            {
                PathType.Destination => from,
                PathType.Web => waypointList.Count - 1,
                PathType.Loop or PathType.SplineLoop => from + 1,
                _ => Math.Min(from + 1, waypointList.Count - 1),
            };
            for (var to = from + 1; to <= last; to++)
            {
                if (waypointList[from].Place is { } start && waypointList[to % waypointList.Count].Place is { } end)
                    dbgList.AddRange([start.Position + vOffset, end.Position + vOffset]);
            }
        }
    }

    /// <summary>Adds all waypoints in order, for a line through them.</summary>
    public void GetDebugPointList_Spline(List<Vector3> dbgList, Vector3 vOffset) =>
        dbgList.AddRange(Places().Select(place => place.Position + vOffset));

    static Quaternion FixQuaternionSpace(Quaternion rotation) => rotation.W < 0 ? -rotation : rotation;

    List<Transform> Places() => [.. waypointList.Select(waypoint => waypoint.Place).OfType<Transform>()];

    void AddKeys(float distance, Quaternion rotation)
    {
        for (var i = 0; i < rotationCurves.Length; i++)
            rotationCurves[i].AddKey(new Keyframe(distance, rotation[i]));
    }
}
