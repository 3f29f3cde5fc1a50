/*
 * Other actions choose a depth through DoWalk, DoRun, DoStop or SetTargetMoveAnimDepth, and
 * BrainAwakeUpdate passes it on to the animator. The path's speed is then worked out from the
 * brain's animMovementSpeed, so the clip sets the pace and the path follows it. While the depth is
 * near zero, a timer of two to four seconds runs down and triggers an extended idle clip.
 */
using static AnimationConstants;

/// <summary>Makes the animator stand, walk or run, and moves the character exactly as fast as his feet.</summary>
public class AIAction_MoveAnim : AIAction
{
    public const float MOVESPEED_STOP = 0;
    public const float MOVESPEED_WALK = 1;
    public const float MOVESPEED_RUN = 2;

    const float NoStopInSight = 100; // metres

    float fTargetBlend;
    float extendedIdleTimer;

    public override string ActionTokenName() => "moveanim";

    public override string ActionStatus() =>
        $"{base.ActionStatus()}, TargetDepth {fTargetBlend}, Current Path Speed {Brain.aiPathBrain?.speed:0.0}";

    public void DoWalk() => fTargetBlend = MOVESPEED_WALK;

    public void DoRun() => fTargetBlend = MOVESPEED_RUN;

    public void SetTargetMoveAnimDepth(float targetSpeed) => fTargetBlend = targetSpeed;

    /// <summary>Returns whether the character was moving until now.</summary>
    /// <param name="vTargetPos">Where to stop; zero for the present position.</param>
    public bool DoStop(Vector3 vTargetPos)
    {
        // A position within about 3 cm of the world's origin counts as none and reports 100
        // metres.
        var distance =
            vTargetPos.LengthSquared() <= 0.001f
                ? NoStopInSight
                : Bearing.Distance(Brain.Transform.Position, vTargetPos);
        Anim?.SetFloat(animVAR_DistanceToTarget, distance);
        // Read before the reset, so after DoWalk the first call returns true and a second one
        // false.
        var wasMoving = fTargetBlend != MOVESPEED_STOP;
        fTargetBlend = MOVESPEED_STOP;
        return wasMoving;
    }

    public override void InitialiseAction() => PutOffFidgeting();

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return ActionWeights.INACTIVE;
        if (!AIAction_MoveTo.MovesInPlace(Anim))
            return ActionWeights.BACKGROUND;
        Brain.KillPathSpeed();
        return ActionWeights.INACTIVE;
    }

    public override void BrainAwakeUpdate()
    {
        Anim?.SetFloat(animVAR_MoveBlend, fTargetBlend);
        if (fTargetBlend >= 0.01f)
            PutOffFidgeting();
        else if ((extendedIdleTimer -= Time.Delta) < 0)
            Fidget();
        // Movement of 0.05 in a frame of 0.02 seconds gives a speed of 2.5; a frame without time
        // gives 0 instead of a division by zero.
        Brain.aiPathBrain?.speed = Time.Delta > 0 ? Brain.animMovementSpeed / Time.Delta : 0;
    }

    void Fidget()
    {
        Anim?.SetTrigger(animTR_ExtendedIdle);
        PutOffFidgeting();
    }

    void PutOffFidgeting() => extendedIdleTimer = GlobalRandom.Range(2f, 4f);
}
