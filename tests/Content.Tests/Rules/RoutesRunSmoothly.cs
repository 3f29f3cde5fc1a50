using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

/// <summary>
/// Where two stops of a vehicle's route lie close together behind a long leg, the curve through them overshoots and comes
/// back: there the vehicle would turn round on the spot.
/// </summary>
sealed class RoutesRunSmoothly : ContentRule
{
    const float Step = 0.1f; // metres
    const float SharpestTurn = 90; // degrees in a step

    public override IEnumerable<string> Check(ShippedContent content) =>
        from pack in Pack.All.OfType<ScenariosPack>()
        from scenario in pack.Scenarios()
        from fault in FaultsOf(scenario.Data)
        select $"{pack.Region} {fault}";

    public static IEnumerable<string> FaultsOf(ScenarioData data) =>
        from path in new ScenarioData(data).paths
        where path.pathType is WayPointPath.PathType.Spline or WayPointPath.PathType.SplineLoop
        let turn = FirstSharpTurn(path)
        where turn != null
        select $"{data.scenarioID}: whoever follows {path.pathID} turns round behind {turn.markupID}";

    static SMk_Waypoint? FirstSharpTurn(WayPointPath path)
    {
        var isLoop = path.pathType == WayPointPath.PathType.SplineLoop;
        using var markers = new Markers(path);
        path.SetupSplinePath(isLoop);
        var curve = path.splinePath!.GetSpline();
        var way = isLoop ? curve.Length() : curve.LengthToSegment(path.waypointList.Count - 1);
        Vector3? last = null;
        for (var metres = 0f; metres <= way; metres += Step)
        {
            curve.Position(out var direction, metres / curve.Length(), out var segment);
            if (last is { } before && Angles.Between(before, direction) > SharpestTurn)
                return path.waypointList[segment];
            last = direction;
        }
        return null;
    }

    /// <summary>Stand for a path and its waypoints, as they do in a running mission.</summary>
    sealed class Markers : IDisposable
    {
        readonly List<SceneObject> objects = [];

        public Markers(WayPointPath path)
        {
            foreach (SMk_Base record in (SMk_Base[])[path, .. path.waypointList])
            {
                var marker = new SceneObject(record.markupID);
                marker.Transform.SetPose(record.markUpPos, Rotation.FromEulerAngles(record.markupRot));
                record.markUpVal = marker.Add<MarkUp>();
                objects.Add(marker);
            }
        }

        public void Dispose() => objects.ForEach(static marker => marker.DestroyNow());
    }
}
