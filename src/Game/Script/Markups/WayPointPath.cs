/// <summary>Waypoints, and how one leads to the next. For vehicles it is a smooth curve through them as well.</summary>
public sealed class WayPointPath : SMk_Base
{
    public enum PathType
    {
        Loop = 0,
        PingPong = 1,

        /// <summary>From each to any other.</summary>
        Web = 2,
        OneWay = 3,
        Destination = 4,
        Spline = 5,
        SplineLoop = 6,
    }

    public string pathID = ""; // also its marker's name
    public PathType pathType;
    public bool useCurveFacing; // whoever follows the curve is turned as the waypoints are
    public float tangentSmooth;
    public List<SMk_Waypoint> waypointList = [];

    // The four numbers of that rotation, by the distance along the curve.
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
        // A curve begins at its second point and ends at its last but one: these make it leave its ends along their facing.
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
        // A lap before and a lap after too, so that a closed path blends across its seam.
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

    /// <summary>Not normalised.</summary>
    /// <param name="distance">Metres along the curve.</param>
    public Quaternion GetRotation(float distance)
    {
        var rotation = Quaternion.Zero;
        for (var i = 0; i < rotationCurves.Length; i++)
            rotation[i] = rotationCurves[i].Evaluate(distance);
        return FixQuaternionSpace(rotation);
    }

    /// <summary>Fills a list with the ends of lines from each waypoint to those that it leads to.</summary>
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

    /// <summary>Adds its waypoints in their order, for a line through all of them.</summary>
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
