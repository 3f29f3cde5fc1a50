using static SMk_Waypoint.SMk_WayPointType;

/// <summary>Drives a vehicle along its path, reports its arrival to each waypoint, and obeys it.</summary>
public sealed partial class AIAction_PathVehicle : AIAction
{
    public enum AudioState
    {
        Unset = 0,
        Start = 1,
        Paused = 2,
        Continue = 3,
    }

    public string pathName = "";
    public float speed = 5; // metres a second
    public float startSpeed = -1; // if negative, the same as <see cref="speed"/>
    public float driftAngle = 45; // degrees by which the tail swings out in the sharpest bend
    public float drift = 1; // content may set it, but only the angle has an effect
    public float heightOffset; // metres above the path; added to <see cref="heightAdjust"/>
    public float heightAdjust;
    public bool autorespawn; // sends a replacement after this one has left by an exit
    public bool player; // the player rides on it, and hears its speed
    public List<string> showItems = []; // children whose names contain any of these are switched on
    public string audioStart = "";
    public string audioPause = "";
    public string audioContinue = "";
    public string floorMarkerName = "abseilFloorMarker"; // the part that must reach the ground where soldiers abseil

    readonly List<SMk_Waypoint> patrolPath = [];
    WayPointPath? wpPath;
    SplineFollower? splineFollower;
    WheelControl? wheels; // null for what flies or floats
    AIAction_PathVehiclePause? actionVehiclePathPause;
    int pathNodeIndex = -1; // the waypoint reached last
    bool setAccelerationToNode; // a change of speed is still due before the next waypoint
    bool firstUpdate = true;
    AudioState audioState;
    string audioPlaying = "";
    Transform? floorMarker;
    float? floorHeight;
    bool calculatedFloorHeight;

    bool IsLoop => wpPath?.pathType == WayPointPath.PathType.SplineLoop;

    int NextNodeIndex => IsLoop && pathNodeIndex + 1 == patrolPath.Count ? 0 : pathNodeIndex + 1;

    SMk_Waypoint? Next => Waypoint(NextNodeIndex);

    public override string ActionTokenName() => "pathvehicle";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Path: {wpPath?.pathID ?? "NONE"}
            Current: {Waypoint(pathNodeIndex)?.markupID ?? "NONE"}
            Next: {Next?.markupID ?? "NONE"}, {splineFollower?.DistanceToWaypoint(NextNodeIndex):0.0} m to go
            Speed: {splineFollower?.Speed():0.0} of {splineFollower?.TargetSpeed:0.0}
            Passengers: {string.Join(", ", passengers.Where(IsAboard).Select(passenger => passenger.Brain.Name))}
            Audio: {audioState} {audioPlaying}
            Height: {splineFollower?.heightOffset:0.0}, of the floor to abseil to: {floorHeight:0.0}
            """;

    public override void LateInit()
    {
        SetupPath(ScenarioManager.Instance?.GetPathByName(pathName, false));
        splineFollower = Brain.SceneObject.GetBelow<SplineFollower>();
        actionVehiclePathPause = Brain.FindAIAction<AIAction_PathVehiclePause>();
        floorMarker = Brain.Transform.FindBelow(floorMarkerName);
        Brain.aiPathBrain?.Enabled = false;
        splineFollower?.InitialisePath(wpPath);
        splineFollower?.InitialiseVehicle(speed, driftAngle, startSpeed);
        splineFollower?.heightOffset = heightAdjust + heightOffset;
        wheels = Brain.SceneObject.GetBelow<WheelControl>();
        wheels?.InitialiseWheels();
        Brain.SetFullHealth(1, 1);
    }

    public override void PostCharacterSetup()
    {
        // Of all its colliders, only those of hull and wreck stop bullets and bodies.
        foreach (var solid in Brain.SceneObject.GetAllBelow<MeshCollider>(includeInactive: true))
            (solid.SceneObject.Layer, solid.Enabled) = (0, true);
        Brain.SceneObject.Layer = Layers.Find("VehicleCollision");
        foreach (var part in Brain.SceneObject.GetAllBelow<Transform>(includeInactive: true))
        {
            if (showItems.Exists(item => item != "" && part.Name.Contains(item)))
                part.SceneObject.Active = true;
        }
    }

    public override int EvaluateWeight() =>
        Brain.IsDead() || HasLostDriver() ? EvaluationDead(ActionWeights.INACTIVE) : ActionWeights.BASE;

    public override void BrainUpdate()
    {
        if (splineFollower == null)
            return;
        if (HasLostDriver())
            RollOut(splineFollower);
        var pace = Brain.IsDead() ? 0 : splineFollower.NormalisedSpeed();
        if (player)
            Audio.SetParameter("Speed", pace);
        else if (audioPlaying != "")
            Audio.SetParameter(audioPlaying, Brain.SceneObject, "Speed", pace);
    }

    public override void BrainActiveUpdate()
    {
        if (splineFollower == null)
            return;
        if (audioState == AudioState.Unset)
            SetAudioState(AudioState.Start);
        else if (audioState == AudioState.Paused && actionVehiclePathPause?.IsPaused() != true)
            SetAudioState(AudioState.Continue);
        var reached = splineFollower.DoSplineFollowerUpdate(firstUpdate ? 0 : Time.Delta);
        wheels?.StandOnGround();
        firstUpdate = false;
        ArriveUpTo(reached, splineFollower);
        if (
            setAccelerationToNode
            && Next is { } next
            && splineFollower.DistanceToWaypoint(NextNodeIndex) <= next.radius
        )
        {
            setAccelerationToNode = false;
            splineFollower.CalculateAcceleration_Distance_SpeedNorm(next.value1, next.radius);
        }
    }

    /// <summary>
    /// Close to a place for abseiling, lowers the vehicle until the ropes reach the ground. Elsewhere it returns to its
    /// usual height.
    /// </summary>
    public override void BrainActiveLateUpdate()
    {
        if (splineFollower == null || floorMarker == null)
            return;
        if (
            Next is { markUpVal: { } point } next
            && next.IsFlagSet(SMk_Waypoint.WPBehaviourFlags.AutoHeight)
            && FloorBelow(point.Transform.Position) is { } floor
            && Nearness(next, point.Transform.Position) is > 0 and var nearness
        )
        {
            var abseilAdjust = (floor - floorMarker.Position.Y) * nearness;
            splineFollower.heightOffset += abseilAdjust;
            Brain.Transform.Position += Vector3.UnitY * abseilAdjust;
            return;
        }
        // It climbs no faster than it flies, and ever slower towards the end.
        var left = heightAdjust + heightOffset - splineFollower.heightOffset;
        var fastest = splineFollower.Speed();
        splineFollower.heightOffset += Math.Clamp(left, -fastest, fastest) * Time.Delta;
    }

    /// <summary>Null until the vehicle has been near a place for abseiling.</summary>
    public float? GetAbseilFloorHeight() => floorHeight;

    public void SetupPath(WayPointPath? newPath)
    {
        wpPath = newPath;
        patrolPath.Clear();
        patrolPath.AddRange(newPath?.waypointList ?? []);
    }

    /// <summary>Ends its sound.</summary>
    public void StopEngine() => SetAudioState(AudioState.Unset);

    /// <summary>Continues on another path, from its start or from the point nearest to the vehicle.</summary>
    public void SwapPath(WayPointPath? newPath, bool forceToStartOfPath)
    {
        if (newPath == null)
            return;
        SetupPath(newPath);
        pathNodeIndex = -1;
        if (newPath.splinePath is { } path)
            splineFollower?.InitialisePath(
                newPath,
                forceToStartOfPath ? 0 : path.ShareBefore(Brain.Transform.Position)
            );
    }

    public void SendPathNodeMessage(int messagePathIndex, string message) =>
        Messager.Tell(Waypoint(messagePathIndex)?.markUpVal, message);

    public override void OnRemove()
    {
        SetAudioState(AudioState.Unset);
        base.OnRemove();
    }

    public override void OnPoolObjectDestroy()
    {
        SetAudioState(AudioState.Unset);
        base.OnPoolObjectDestroy();
    }

    /// <summary>Without a driver, the vehicle ignores waypoints, and doesn't start again if it was waiting.</summary>
    void RollOut(SplineFollower follower)
    {
        if (Brain.IsDead())
            return;
        if (actionVehiclePathPause?.IsPaused() == true)
            follower.SetSpeed(0);
        follower.DoSplineFollowerUpdate(Time.Delta);
        wheels?.StandOnGround();
    }

    SMk_Waypoint? Waypoint(int index) => (uint)index < patrolPath.Count ? patrolPath[index] : null;

    /// <summary>
    /// In a long frame, the vehicle may pass several waypoints. Those behind a halt are only told after the halt.
    /// </summary>
    void ArriveUpTo(int reached, SplineFollower follower)
    {
        while (pathNodeIndex != reached)
        {
            // On a new path, the first waypoint is the one where the vehicle is.
            var index = pathNodeIndex < 0 || (reached < pathNodeIndex && !IsLoop) ? reached : NextNodeIndex;
            Arrive(index, follower);
            if (pathNodeIndex != index || ownerBrain == null || actionVehiclePathPause?.IsPaused() == true)
                return;
        }
    }

    void Arrive(int index, SplineFollower follower)
    {
        pathNodeIndex = index;
        if (Waypoint(index) is not { } reached)
            return;
        setAccelerationToNode = Next?.radius > 0;
        if (reached.radius2 > 0)
            follower.CalculateAcceleration_Distance_SpeedNorm(reached.value2, reached.radius2);
        SendPathNodeMessage(index, Messager_Constants.msgAI_ArriveAt);
        if (ownerBrain == null)
            return; // the script has removed the vehicle
        if (actionVehiclePathPause?.HandleSplineNodeReached(reached) != true)
            Obey(reached);
        else if (actionVehiclePathPause.IsPaused())
            SetAudioState(AudioState.Paused);
    }

    void Obey(SMk_Waypoint waypoint)
    {
        var brain = Brain;
        if (waypoint.navigateType == Remove)
        {
            SetAudioState(AudioState.Unset);
            PutPlayersOff();
            brain.HandleTriggeredRemoval();
            brain.SceneObject.Active = false;
        }
        else if (waypoint.navigateType is ExitMessage or ExitPoint && brain.MarkUpSpawner() != null)
        {
            brain.UpdateCriteriaExit();
            if (waypoint.navigateType != ExitPoint)
                return;
            PutPlayersOff();
            brain.SetReturnToPool(autorespawn);
        }
    }

    /// <summary>From 0 at the waypoint's radius to 1 above it.</summary>
    float Nearness(SMk_Waypoint waypoint, Vector3 place)
    {
        var away = Bearing.Flat(place - Brain.Transform.Position).Length();
        return waypoint.radius > 0 ? 1 - MathF.Min(away / waypoint.radius, 1) : 1;
    }

    /// <summary>The floor is only looked for once.</summary>
    float? FloorBelow(Vector3 place)
    {
        if (calculatedFloorHeight)
            return floorHeight;
        calculatedFloorHeight = true;
        var below = new List<RayHit>();
        Physics.RayCastAll(place, -Vector3.UnitY, below);
        below.RemoveAll(hit => hit.Collider.Transform.IsBelow(Brain.Transform));
        if (below.Count == 0)
            return null;
        var ground = below.MinBy(static hit => hit.Distance).Point;
        return floorHeight = (
            Navigation.Mesh?.Nearest(ground) is { Exists: true } walkable ? walkable.Position : ground
        ).Y;
    }

    void SetAudioState(AudioState newState)
    {
        if (newState == audioState || ownerBrain == null)
            return;
        if (audioPlaying != "")
            Audio.Stop(audioPlaying, Brain.SceneObject);
        audioState = newState;
        audioPlaying = newState switch
        {
            AudioState.Start => audioStart,
            AudioState.Paused => audioPause,
            AudioState.Continue => audioContinue,
            _ => "",
        };
        if (audioPlaying != "")
            Audio.Post(audioPlaying, Brain.SceneObject);
    }
}
