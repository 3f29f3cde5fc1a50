using static AnimationConstants;

/// <summary>Lets a character follow paths, and tells the animator the distance left and the hurry.</summary>
public class AIAction_MoveTo : AIAction
{
    public float maxDepth = -1; // the greatest hurry, from 0 to 1; negative for no limit
    public bool heightClamp = true;
    public float XZClampDist = 0.5f; // metres off the navigation mesh at which it is pulled back
    public bool dropTocollision; // stands on colliders instead of the navigation mesh
    public bool usePanicRunAnims;

    // Behaviour strings may set these, but they have no effect.
    public float turningSpeed = 3,
        pickNextWaypointDist = 3,
        slowdownDistance = 1.5f,
        forwardLook = 2;

    protected AIPathBrain? PathBrain => Brain.aiPathBrain;

    /// <summary>Whether the playing clip moves the character itself.</summary>
    public static bool MovesInPlace(Animator? animator) => animator?.GetInt(animVAR_MotionType) == 1;

    public override string ActionTokenName() => "enemymove";

    public override void InitialiseAction() => Brain.InitialisePathHandling();

    public override void PostCharacterSetup() => Anim?.SetBool(animVAR_UsePanicRun, usePanicRunAnims);

    public override int EvaluateWeight()
    {
        if (!Brain.IsDead() && !MovesInPlace(Anim))
            return ActionWeights.BACKGROUND;
        Brain.KillPathSpeed();
        return ActionWeights.INACTIVE;
    }

    public override void BrainUpdate()
    {
        if (Anim is not { } animator || PathBrain is not { } path)
            return;
        animator.SetFloat(
            animVAR_DistanceToTarget,
            Bearing.Distance(Brain.Transform.Position, path.PathTargetPosition)
        );
        if (!animator.Running)
            return;
        var hurry = animator.GetFloat(animVAR_Alerted);
        if (maxDepth >= 0)
            hurry = MathF.Min(hurry, maxDepth);
        animator.SetFloat(
            animVAR_WalkSprint,
            Ulvar.Math.Interp(animator.GetFloat(animVAR_WalkSprint), hurry, 0.2f, Time.Delta * 60)
        );
    }

    public override string ActionStatus() =>
        PathBrain is { } path
            ? $"{base.ActionStatus()}, {Bearing.Distance(Brain.Transform.Position, path.PathTargetPosition):0.0} m to go"
            : $"{base.ActionStatus()}, without a path";

    public override void DrawDebugAction()
    {
        if (PathBrain is { target: not null, PathTargetPosition: var goal })
            DebugLines.Add(goal, goal + Vector3.UnitY * 7.5f, new Colour(1, 0, 1));
    }

    public override void BrainActiveUpdate() => PathBrain?.DoClampChecks(XZClampDist, heightClamp, dropTocollision);
}
