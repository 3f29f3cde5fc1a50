using static AnimationConstants;

/// <summary>Takes a character along paths to where its actions send it, and tells them on arrival.</summary>
[RunOrder(1)] // after its brain, so that the animator sees an arrival before the actions are weighed again
public sealed partial class AIPathBrain : PathFollower
{
    const float LongAgo = -9999;
    const float TurnRate = 6; // share of the remaining turn in each second
    const float NearGoal = 5; // metres from the goal at which it starts to slow down for turns
    const float SlowestShare = 0.1f; // of its speed, while it faces sideways to a near goal
    const float StairSlope = 0.3f;
    const float StuckStep = 0.1f; // metres a frame
    const float CornerMark = 0.1f; // metres

    public bool useBasicMovement = true; // the body faces along the path; if false, only the direction of movement does
    public bool strafeMovement; // whoever aims decides where it faces
    public float facingCloseDist = 1; // metres; nearer than this, it faces as its target does
    public float facingFarDist = 5; // metres; farther than this, the target's direction has no effect

    [NotAuthored]
    public bool moveAndFire; // the player may shoot on the way to this waypoint

    AIBrain? aiBrainOwner;
    Transform? previousTarget; // the last target whose arrival was reported
    Quaternion vMoveDir = Quaternion.Identity;
    float dotFacing;
    float stairSpeedMultiplier = 1;
    float stuckTime;
    Vector3 afterLastStep;

    /// <summary>Where the target was when it was set.</summary>
    public Vector3 PathTargetPosition { get; set; }

    bool AnimatorDecidesMoving => aiBrainOwner?.ownerAnim?.GetBool(animVAR_UseAnimCanMove) == true;

    public void InitPathBrain(AIBrain owner)
    {
        aiBrainOwner = owner;
        SceneObject.GetOrAdd<PathFunnel>();
        Seeker.pathCompleted = OnPathComplete;
        InitPathVariables();
    }

    /// <summary>Clears its owner, its path and its settings.</summary>
    public void Release()
    {
        (aiBrainOwner, target, previousTarget, Path) = (null, null, null, null);
        (useBasicMovement, strafeMovement, moveAndFire, canMove) = (true, false, false, true);
        (facingCloseDist, facingFarDist, stuckTime) = (1, 5, 0);
        PathTargetPosition = Vector3.Zero;
    }

    public void InitPathVariables()
    {
        (repathRate, minMoveScale) = (1, 1);
        (slowdownDistance, pickNextWaypointDistance, forwardLook, endReachedDistance) = (0.01f, 1, 1.2f, 1);
        previousTarget = null;
    }

    /// <summary>Sends the character somewhere. Distances of 0 or less stand for the usual ones.</summary>
    /// <param name="proximity">Metres from the target at which the character has arrived.</param>
    /// <param name="checkChangeFirst">Whether to change nothing if it is already on its way there.</param>
    public void SetNewTarget(
        Transform targetTrans,
        float proximity,
        float facingFar,
        float facingClose,
        bool checkChangeFirst
    )
    {
        if (checkChangeFirst && Vector3.DistanceSquared(PathTargetPosition, targetTrans.Position) < 0.1f)
            return;
        (target, PathTargetPosition) = (targetTrans, targetTrans.Position);
        endReachedDistance = proximity > 0 ? proximity : 1;
        if (facingFar > 0)
            facingFarDist = facingFar;
        if (facingClose > 0)
            facingCloseDist = facingClose;
        ForcePathRecalc(interruptExitingSearch: true);
    }

    public void ForcePathRecalc(bool interruptExitingSearch)
    {
        (lastSearchTime, canSearch, canSearchAgain) = (LongAgo, true, true);
        if (interruptExitingSearch)
            Search();
        else
            TrySearch();
    }

    public void SetEndReachedDistance(float distance) => endReachedDistance = distance;

    public void SetCanMove(bool can) => canMove = can;

    public void StopDead() => canMove = false;

    public bool CanMove() =>
        AnimatorDecidesMoving ? !aiBrainOwner!.IsDead() && aiBrainOwner.ownerAnim!.GetBool(animVAR_CanMove) : canMove;

    public bool AtTargetPoint() => Vector3.Distance(Transform.Position, PathTargetPosition) <= endReachedDistance;

    public bool FirstPathNode(out Vector3 point)
    {
        var first = Seeker.Path?.Points is [var start, ..] ? start : (Vector3?)null;
        point = first ?? Vector3.Zero;
        return first.HasValue;
    }

    /// <summary>For developers: draws the path, with a mark at each corner.</summary>
    public void DrawPath(Colour color, float heightOffset)
    {
        var up = Vector3.UnitY * heightOffset;
        for (var i = 1; i < Path?.Points.Count; i++)
        {
            var corner = Path.Points[i] + up;
            DebugLines.Add(Path.Points[i - 1] + up, corner, color);
            DebugLines.Add(corner, corner + Vector3.UnitY * CornerMark, color);
        }
    }

    /// <summary>The sine of the slope between the character and the start of its path.</summary>
    public float GetPathSlope() =>
        Path?.Points is [var start, ..] ? MathF.Abs((start - Transform.Position).Normalised().Y) : 0;

    /// <summary>Takes on a path, and returns the direction in which to set off.</summary>
    public Vector3 GetTargetDirection(NavigationPath path)
    {
        Path = path;
        if (HasFreeWay())
            return PathTargetPosition - Transform.Position;
        CalculateVelocity(GetFeetPosition());
        foreach (var point in path.Points)
        {
            if (Vector3.DistanceSquared(point, Transform.Position) > 4)
                return (point - Transform.Position).Normalised();
        }
        return targetDirection.Normalised();
    }

    public Vector3 CalculateVelocityWithStraightToCheck() =>
        HasFreeWay() ? PathTargetPosition - Transform.Position : CalculateVelocity(GetFeetPosition());

    protected override void OnFrame()
    {
        if (AIBrainManager.Instance.GlobalBrainUpdateSuspended() || aiBrainOwner?.ownerAnim == null)
            return;
        if (CanMove())
            Move(aiBrainOwner);
        else
            velocity = Vector3.Zero;
        CheckLocationReached(aiBrainOwner);
    }

    bool HasFreeWay() => Navigation.Mesh?.IsObstructed(GetFeetPosition(), PathTargetPosition) == false;

    void Move(AIBrain owner)
    {
        velocity = Bearing.Flat(CalculateVelocity(GetFeetPosition()));
        var shouldTurn = DistanceLeft() > endReachedDistance && targetDirection.LengthSquared() > 0.001f;
        var step = (useBasicMovement ? Walk(owner, shouldTurn) : Glide(shouldTurn)) * Time.Delta;
        if (velocity.IsNear(Vector3.Zero))
            return;
        Transform.Position += step;
        // Measured from the position, because the mesh's edge may undo the step in every frame.
        stuckTime = Bearing.Distance(Transform.Position, afterLastStep) < StuckStep ? stuckTime + Time.Delta : 0;
        afterLastStep = Transform.Position;
    }

    Vector3 Walk(AIBrain owner, bool shouldTurn)
    {
        if (shouldTurn)
            RotateTowards_Basic(targetDirection, 1);
        stairSpeedMultiplier = Blend.Linear(
            stairSpeedMultiplier,
            GetPathSlope() > StairSlope ? owner.stairSpeedMult : 1,
            0.2f
        );
        return velocity * Blend.Linear(SlowestShare, 1, dotFacing) * stairSpeedMultiplier;
    }

    Vector3 Glide(bool shouldTurn)
    {
        if (shouldTurn)
            RotateTowards(targetDirection);
        return Vector3.Transform(Vector3.UnitZ, vMoveDir) * velocity.Length();
    }

    float DistanceLeft() => Bearing.Distance(Transform.Position, PathTargetPosition);

    void CheckLocationReached(AIBrain owner)
    {
        if (previousTarget == target || DistanceLeft() > endReachedDistance)
            return;
        previousTarget = target; // set first, because an action may choose the next target when it is told
        foreach (var action in owner.Actions)
            action.HandleLocationReached();
    }
}
