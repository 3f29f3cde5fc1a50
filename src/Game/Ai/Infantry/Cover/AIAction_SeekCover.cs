/*
 * Walks or runs an alert character to his chosen cover, then gives way to other actions once he is
 * there. EvaluateWeight does more than weigh: it counts down delays, searches again through
 * ReassessCover and stops him in cover, so it has to run regularly. While this action is active,
 * BrainActiveUpdate renews the path target, tests for arrival and sets the running pace. Both rely
 * on chosenCover, coverTargetPosition and atCover: taking a point sets the first two, and atCover
 * then stays true until the cover is left or LateInit runs.
 */
using static AnimationConstants;

/// <summary>Sends an alarmed character to a cover point that nobody else has taken.</summary>
public partial class AIAction_SeekCover : AIAction_MoveTo
{
    /// <summary>
    /// Any positive value shorter than a frame will do. IsThinkingOver counts it down in the same
    /// call that sets it: with a frame of 0.016 s, 0.001 - 0.016 is below 0, so the search follows
    /// at once and only that one evaluation comes out inactive.
    /// </summary>
    const float NextFrame = 0.001f; // seconds

    public bool stopAndFire; // stands his ground instead of seeking cover
    public bool bestCover = true; // takes the nearest cover rather than a random one
    public float reassessDelayMin = 0.5f; // seconds that he takes to notice a cover that a script has changed
    public float reassessDelayMax = 3;
    public string coverWildcard = ""; // the name of the cover to look for, instead of the one that his spawn names
    public bool comingToRest; // once in cover, this action wins one more frame

    public bool atCover;

    AIAction_MoveAnim? actionMoveAnim;
    AIAction_StrafeMove? actionStrafeMove;
    AIAction_InCover? actionInCover;
    AIAction_Passenger? actionPassenger;
    bool noCover; // the last search found none
    /// <summary>
    /// Set when a path to a new cover is awaited and cleared once a direction from it is known;
    /// holds back the running pace meanwhile.
    /// </summary>
    bool waitingOnPathCalculation;
    float reassessCoverDelay;

    public override string ActionTokenName() => "enemyseekcover";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Cover: {chosenCover?.markupID ?? "NO COVER"}
            AtCover?: {atCover}, from {atCoverDistance:0.0} m
            CoverList: {(coverMarkups.Count == 0 ? "ANY" : string.Join(", ", coverMarkups.Select(point => point.Name)))}
            ReachableCover: {string.Join(", ", candidates.Select(point => point.Name))}
            """;

    public override void DrawDebugAction()
    {
        if (chosenCover != null)
            DebugLines.Add(coverTargetPosition, coverTargetPosition + Vector3.UnitY * 5, new Colour(1, 0, 0));
    }

    public SMk_Cover? ChosenCoverPoint() => chosenCover;

    public Vector3 CoverTargetPosition() => coverTargetPosition;

    public void ChosenCoverPointMoved() => coverTargetPosition = chosenCover?.Place?.Position ?? coverTargetPosition;

    public float DistanceToTargetPosition() => Bearing.Distance(Brain.Transform.Position, coverTargetPosition);

    /// <summary>
    /// coverTargetPosition keeps its old value after LeaveCover, so without the null test he could
    /// arrive at a cover that he has given up.
    /// </summary>
    public bool AtCoverPoint() => chosenCover != null && DistanceToTargetPosition() < atCoverDistance;

    public override void LateInit()
    {
        actionMoveAnim = Brain.FindAIAction<AIAction_MoveAnim>();
        actionStrafeMove = Brain.FindAIAction<AIAction_StrafeMove>();
        actionInCover = Brain.FindAIAction<AIAction_InCover>();
        actionPassenger = Brain.FindAIAction<AIAction_Passenger>();
        (atCover, noCover, chosenCover, blendToAngleComplete) = (false, false, null, false);
    }

    // Waking up counts as a rise in status and falling asleep doesn't, whatever their numbers.
    public override bool ChangeOfBrainStatus(AIBrainStatus.Status newStatus) =>
        !Brain.IsDead()
        && newStatus != AIBrainStatus.Status.Asleep
        && Brain.brainStatus?.CurrentState is { } status
        && (newStatus >= status || status == AIBrainStatus.Status.Asleep)
        && AssessCover();

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return EvaluationDead(ActionWeights.INACTIVE);
        // IsThinkingOver is reached only while he is alert, so a delay stands still in other
        // states. It may replace the cover, so the tests below see the new one.
        if (Brain.brainStatus?.CurrentState != AIBrainStatus.Status.Alert || IsThinkingOver())
            return ActionWeights.INACTIVE;
        if (actionPassenger is { decamp: true } && actionPassenger.IsPassenger())
            return Evaluation(ActionWeights.INACTIVE, "ON BOARD"); // or his legs would carry him away through the air
        if (noCover && chosenCover == null)
            return Evaluation(ActionWeights.INACTIVE, "NO COVER");
        if (atCover)
            return StayInCover();
        SetPace(AIAction_MoveAnim.MOVESPEED_WALK);
        return Evaluation(ActionWeights.SEEKCOVER, "ALERT");
    }

    public override void BrainActiveUpdate()
    {
        SendToCover(ifMoved: true);
        if (stopAndFire)
        {
            Stop();
            return;
        }
        PathBrain?.SetEndReachedDistance(atCoverDistance);
        // Comes before the pace is set, or he would be sent running again in the frame of his
        // arrival.
        CheckForCoverArrival();
        if (!atCover && !noCover && !waitingOnPathCalculation)
            SetPace(AIAction_MoveAnim.MOVESPEED_RUN);
        base.BrainActiveUpdate();
    }

    public override void HandleLocationReached()
    {
        CheckForCoverArrival();
        if (chosenCover?.Place is { } place)
            Anim?.SetFloat(animVAR_StartStopAngle, Bearing.QuarterTurnTo(Brain.Transform, place.Forward));
    }

    /// <summary>Looks for other cover if there is reason to. True while he is still deciding.</summary>
    bool IsThinkingOver()
    {
        var markups = MarkUpManager.Instance;
        if (
            chosenCover?.markUpVal is { } point
            && !point.IsOwnedBy(Brain.markupOwner)
            && markups?.MarkupIsValid(point, MarkUp.MarkUpID.CoverPoint) == false
        )
            reassessCoverDelay = NextFrame;
        if (reassessCoverDelay > 0)
        {
            if ((reassessCoverDelay -= Time.Delta) <= 0)
                ReassessCover();
            return true;
        }
        // With the random delay, this call still returns false; the countdown begins at the next
        // evaluation, and by default the search follows 0.5 to 3 s later. Away from cover, a
        // failed search is repeated at the next evaluation.
        var isForced = markups?.HasForcedCoverReEvaluation() == true;
        if (isForced && markups!.UseRandomReassessDelay())
            reassessCoverDelay = GlobalRandom.Range(reassessDelayMin, reassessDelayMax);
        else if (isForced || (noCover && !atCover))
            ReassessCover();
        return false;
    }

    int StayInCover()
    {
        Stop();
        if (comingToRest)
        {
            comingToRest = false;
            return Evaluation(ActionWeights.SEEKCOVER, "Coming to Rest");
        }
        // Only a markup that exists and whose Running is false counts as lost; a cover without a
        // markup is kept.
        if (chosenCover?.markUpVal is not { Running: false })
            return Evaluation(ActionWeights.INACTIVE, "AT COVER");
        ReassessCover();
        return Evaluation(ActionWeights.INACTIVE, "LOST COVER");
    }

    void CheckForCoverArrival()
    {
        if (!AtCoverPoint())
            return;
        Stop();
        atCover = true;
    }

    void SetPace(float pace)
    {
        actionMoveAnim?.SetTargetMoveAnimDepth(pace);
        actionStrafeMove?.SetTargetMoveAnimDepth(pace);
    }

    void Stop()
    {
        var spot = chosenCover == null ? Vector3.Zero : coverTargetPosition;
        actionMoveAnim?.DoStop(spot);
        actionStrafeMove?.DoStop(spot);
    }
}
