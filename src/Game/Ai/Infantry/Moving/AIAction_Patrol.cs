/*
 * LateInit loads the waypoints and finds the companion actions, which may be absent. An arrival
 * tells the waypoint's script, chooses the next index and offers the stop to AIAction_PatrolPause.
 * The next active update sees that the two indices differ, gives the path its new target and walks
 * on. A pause with a higher weight can therefore hold him between these two steps.
 * AIAction_SeekCover can also redirect the path, which is why its target is compared with the
 * waypoint before an arrival counts.
 */
using static AnimationConstants;
using Flags = SMk_Waypoint.WPBehaviourFlags;

/// <summary>Walks from waypoint to waypoint along a path, and tells each one's script on arrival.</summary>
public sealed partial class AIAction_Patrol : AIAction_MoveTo
{
    public string pathName = ""; // "AUTOPATH" for the path named after the spawn

    readonly List<SMk_Waypoint> patrolPath = [];
    WayPointPath? wpPath;
    int pathNodeIndex; // the waypoint that he is going to or has reached
    int nextPathNodeIndex; // only changes on arrival
    int previousNodeIndex = -1; // the last one whose script was told
    /// <summary>
    /// Until the first full active update has run, a character who already stands on his waypoint
    /// is not told to walk.
    /// </summary>
    bool initialUpdate = true;

    AIAction_PatrolPause? actionPatrolPathPause;
    AIAction_MoveAnim? actionMoveAnim;
    AIAction_SeekCover? actionSeekCover;
    AIAction_PlayerMovement? actionPlayerMovement;

    SMk_Waypoint? Node => NodeAt(pathNodeIndex);

    SMk_Waypoint? NextNode => NodeAt(nextPathNodeIndex);

    public override string ActionTokenName() => "enemypatrol";

    public override void InitialiseAction()
    {
        base.InitialiseAction();
        MarkUpManager.Instance?.ReEvaluateMarkUps("Patrol");
    }

    public override void LateInit()
    {
        GetPatrolPath();
        pathNodeIndex = GetBestInitialPathNode();
        actionPatrolPathPause = Brain.FindAIAction<AIAction_PatrolPause>();
        actionMoveAnim = Brain.FindAIAction<AIAction_MoveAnim>();
        actionSeekCover = Brain.FindAIAction<AIAction_SuicideBomber>() ?? Brain.FindAIAction<AIAction_SeekCover>();
        actionPlayerMovement = Brain.FindAIAction<AIAction_PlayerMovement>();
        HeadFor(Node);
        initialUpdate = true;
    }

    public override string ActionStatus() =>
        $"{base.ActionStatus()}, on \"{pathName}\" to \"{Node?.markupID}\", stop {pathNodeIndex + 1} of {patrolPath.Count}";

    public void GetPatrolPath()
    {
        var isNamedAfterSpawn = pathName.Contains("AUTOPATH");
        if (isNamedAfterSpawn)
            pathName = Brain.GetMarkupName();
        SetupPath(ScenarioManager.Instance?.GetPathByName(pathName, isNamedAfterSpawn));
    }

    public void SetupPath(WayPointPath? newPath)
    {
        wpPath = newPath;
        // The waypoints are copied into a list of his own, and a null path leaves it empty, so the
        // rest of the class tests the count and not wpPath.
        patrolPath.Clear();
        if (newPath != null)
            patrolPath.AddRange(newPath.waypointList);
    }

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return EvaluationDead(ActionWeights.INACTIVE);
        // A wish for cover keeps the patrol eligible even without waypoints; when the brain is on
        // alert, the same wish makes it give way.
        var coverWanted = actionSeekCover is { actionWeight: > 0 };
        if (patrolPath.Count == 0 && !coverWanted)
        {
            Brain.KillPathSpeed();
            actionMoveAnim?.DoStop(Vector3.Zero);
            return Evaluation(ActionWeights.INACTIVE, "Path is invalid - doesn't exist or no nodes.");
        }
        if (MovesInPlace(Anim))
        {
            Brain.KillPathSpeed();
            return Evaluation(ActionWeights.INACTIVE, "Animation type is 'Move In Place'");
        }
        return coverWanted && Brain.brainStatus?.CurrentState == AIBrainStatus.Status.Alert
            ? Evaluation(ActionWeights.INACTIVE, "Seeking Cover")
            : Evaluation(ActionWeights.PATROL, "Patrolling");
    }

    /// <summary>If he has run for cover in the meantime, sends him back to his waypoint.</summary>
    public override void ActivateAction()
    {
        // Comparing the targets first leaves a path that already leads to the waypoint
        // undisturbed.
        if (Node is { Place: { } place } node && PathBrain?.target != place)
            HeadFor(node);
    }

    /// <summary>When he calms down, he leaves his cover if he has a patrol to continue.</summary>
    public override bool ChangeOfBrainStatus(AIBrainStatus.Status newStatus)
    {
        if (newStatus == AIBrainStatus.Status.Passive && patrolPath.Count > 0)
            actionSeekCover?.LeaveCover();
        return false;
    }

    public override void BrainAwakeUpdate() => UpdatePitchFacing();

    public override void BrainActiveUpdate()
    {
        // The update ends here even if the lookup succeeds, so walking begins with the next one at
        // the earliest.
        if (patrolPath.Count == 0)
        {
            GetPatrolPath();
            return;
        }
        // This is where pathNodeIndex catches up with the choice made on arrival. Until then Node
        // is still the waypoint reached, which SetOff and the pause rely on.
        if (pathNodeIndex != nextPathNodeIndex && NextNode is { } next)
        {
            HeadFor(next);
            PathBrain?.moveAndFire = next.IsFlagSet(Flags.MoveAndFire);
            pathNodeIndex = nextPathNodeIndex;
        }
        // Standing within the waypoint's radius on the first update skips the order to walk, and a
        // Crouch flag then makes him kneel at once.
        if (!initialUpdate || !StartsOnNode())
        {
            Settling.TakeStance(Anim, standing: true); // he may have knelt in cover
            actionMoveAnim?.DoWalk();
            actionPlayerMovement?.SetTargetMoveAnimDepth(AIAction_MoveAnim.MOVESPEED_RUN);
        }
        else if (Node!.IsFlagSet(Flags.Crouch))
        {
            Anim?.SetFloat(animVAR_Standing, 0);
        }
        initialUpdate = false;
        base.BrainActiveUpdate();
    }

    public override void HandleLocationReached()
    {
        // Somebody who has run for cover has arrived there, not at his waypoint.
        if (Node is not { } reached || PathBrain?.target != reached.Place)
            return;
        // Node was found, so the count is above zero. With four waypoints, index 3 leads to 0 on a
        // Loop (4 % 4) and stays 3 on a OneWay path.
        nextPathNodeIndex = NodeAfter(pathNodeIndex) % patrolPath.Count;
        // At the end of a OneWay path the same waypoint is reached again and again; its script is
        // told the first time.
        if (pathNodeIndex != previousNodeIndex)
            Announce(reached);
        if (NextNode is { } next)
            actionPatrolPathPause?.HandleLocationReached(reached, next);
    }

    /// <summary>Tells the animator the turn with which the walk to the next waypoint begins.</summary>
    public void SetOff()
    {
        if (NextNode?.Place is not { } goal)
        {
            Anim?.SetFloat(animVAR_SetOffAngle, 0);
            return;
        }
        var here = Brain.Transform.Position;
        var way = goal.Position - here;
        // If the path's first node is over a metre away, he turns towards it, as the way may start
        // round a corner. A nearer one says little about the direction, so the straight line to
        // the waypoint is used.
        if (PathBrain != null && PathBrain.FirstPathNode(out var first) && Vector3.DistanceSquared(first, here) > 1)
            way = first - here;
        Anim?.SetFloat(animVAR_DistanceToTarget, way.Length());
        Anim?.SetFloat(animVAR_SetOffAngle, Bearing.QuarterTurnTo(Brain.Transform, way));
        // AIPathBrain multiplies its turning by this value, so the path does not turn his body
        // while it is zero.
        Anim?.SetFloat(animVAR_TurnMult, 0);
    }

    /// <summary>
    /// An index past the end gives null, as with an empty path, so callers test the node.
    /// </summary>
    SMk_Waypoint? NodeAt(int index) => index < patrolPath.Count ? patrolPath[index] : null;

    void HeadFor(SMk_Waypoint? node)
    {
        if (node?.Place is { } place)
            PathBrain?.SetNewTarget(place, node.GetRadius(), node.radius2, node.radius, checkChangeFirst: false);
    }

    bool StartsOnNode() =>
        Node is { Place: { } place } node
        && Bearing.Distance(Brain.Transform.Position, place.Position) < MathF.Abs(node.GetRadius());

    /// <summary>
    /// The result may exceed the last index; the caller wraps it. Math.Max keeps the random range
    /// valid for a single waypoint, and without a path or with another type he stays where he is.
    /// </summary>
    int NodeAfter(int index) =>
        wpPath?.pathType switch
        {
            WayPointPath.PathType.Loop => index + 1,
            WayPointPath.PathType.OneWay => Math.Min(index + 1, patrolPath.Count - 1),
            WayPointPath.PathType.Web => index + GlobalRandom.Range(1, Math.Max(2, patrolPath.Count)),
            _ => index,
        };

    void Announce(SMk_Waypoint reached)
    {
        previousNodeIndex = pathNodeIndex;
        Messager.Tell(reached.markUpVal, Messager_Constants.msgAI_ArriveAt);
        // For a player this message waits until Interact in AIAction_PatrolPause finds him in the
        // right place.
        if (!Brain.IsPlayer())
            Messager.Tell(reached.markUpVal, Messager_Constants.msgAI_ReadyAt);
    }

    // The nearest waypoint from which the path goes on in roughly the direction that the character has to walk.
    int GetBestInitialPathNode()
    {
        var here = Brain.Transform.Position;
        // If no waypoint qualifies, or there are none, the result is 0.
        return Enumerable
            .Range(0, patrolPath.Count)
            .Where(LeadsOnward)
            .OrderBy(index => Vector3.DistanceSquared(patrolPath[index].markUpPos, here))
            .FirstOrDefault();

        bool LeadsOnward(int index)
        {
            var next = patrolPath[(index + 1) % patrolPath.Count].markUpPos;
            // Above 0.5 means less than 60 degrees between the two directions. With waypoints at x
            // = 0 and x = 10, somebody at x = 4 may take the first one, but at x = 12 he would
            // have to walk back, so it is left out.
            return Vector3.Dot((next - patrolPath[index].markUpPos).Normalised(), (next - here).Normalised()) > 0.5f;
        }
    }
}
