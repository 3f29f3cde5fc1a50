/*
 * Turns a requested depth of movement into speed on the path, animator blends and footsteps.
 * SetTargetMoveAnimDepth just stores a target speed; BrainAwakeUpdate then eases the current speed
 * towards it, passes it to the path brain through Walk, and updates poses and steps.
 * EvaluateWeight has effects too: where it finds that he can't move, it blends the poses back
 * towards standing. The speeds and blends are kept between updates, so each step continues from
 * the last.
 */
using static AnimationConstants;

/// <summary>Walks the marksman along a path: builds up speed, sways his arms, and plays his footsteps.</summary>
public sealed class AIAction_PlayerMovement : AIAction_MoveTo
{
    public float runspeed = 4;
    public float walkspeed = 2;
    public float acc = 0.2f; // share of the way to a higher speed in each sixtieth of a second
    public float dec = 0.4f;
    public float idleMoveBlendRate = 0.25f;
    public float moveAndFireBlendRate = 0.25f;

    float currentSpeed,
        targetSpeed;
    /// <summary>
    /// Written in Walk alone, so BrainAwakeUpdate compares the speed of the previous walking frame
    /// when it decides whether he still moves.
    /// </summary>
    float currentMoveSpeed; // as the path brain last had it
    float idleMoveBlend,
        idleMoveBlendUpperbody,
        moveAndFireBlend,
        targetMoveAndFireBlend;
    float fsCurvePrev;
    bool fsLeftFoot,
        fsFootDown;

    public override string ActionTokenName() => "playermovement";

    public override void PostCharacterSetup()
    {
        if (Brain.aiPathBrain is { } path)
        {
            path.speed = 2;
            path.slowdownDistance = 1;
            path.forwardLook = 3;
            path.endReachedDistance = 0.21f;
            path.useBasicMovement = false;
        }
        base.PostCharacterSetup();
    }

    /// <summary>
    /// A depth that matches none of the three constants leaves the earlier target speed in force.
    /// </summary>
    public void SetTargetMoveAnimDepth(float depth) =>
        targetSpeed = depth switch
        {
            AIAction_MoveAnim.MOVESPEED_STOP => 0,
            AIAction_MoveAnim.MOVESPEED_WALK => walkspeed,
            AIAction_MoveAnim.MOVESPEED_RUN => runspeed,
            _ => targetSpeed,
        };

    public override int EvaluateWeight()
    {
        if (Character is not PlayerController player)
            return Evaluation(ActionWeights.INACTIVE, "No Player Control");
        if (
            CutsceneManager.Instance is { cutscenePlaying: true, allowPlayerControl: false }
            || PlayerController.IsProjectileCameraActive()
        )
        {
            Brain.aiPathBrain?.canMove = false;
            // Zeroed before BlendPoses, so that the animator gets the standing pose at once
            // instead of easing into it.
            idleMoveBlend = idleMoveBlendUpperbody = 0;
            BlendPoses(player, moving: false);
            return Evaluation(ActionWeights.INACTIVE, "Cutscene Active with No Player Control");
        }
        var weight = base.EvaluateWeight();
        if (weight == 0)
            BlendPoses(player, moving: false);
        return weight;
    }

    public override void BrainAwakeUpdate()
    {
        if (Character is not PlayerController player || Brain.aiPathBrain is not { } path)
            return;
        currentSpeed = player.BlendToTargetLerpCompensated(
            currentSpeed,
            targetSpeed,
            targetSpeed > currentSpeed ? acc : dec
        );
        // After a stop he keeps walking until the speed last handed to the path falls below 0.1.
        // From 2, with dec 0.4 at 60 frames a second, it goes 1.2, 0.72, 0.43, 0.26, 0.16, 0.09,
        // and the next frame halts the path.
        var moving = currentMoveSpeed >= 0.1f || targetSpeed >= 0.01f;
        if (moving)
            Walk(path);
        else
            (path.canMove, path.speed) = (false, 0);
        BlendPoses(player, moving);
        moveAndFireBlend = player.BlendToTargetLerpCompensated(
            moveAndFireBlend,
            targetMoveAndFireBlend,
            moveAndFireBlendRate
        );
        Anim?.SetFloat(animVAR_BlendMoveAndFire, moveAndFireBlend);
        Anim?.SetFloat(animVAR_BlendWalkRun, 1);
        SoundSteps();
    }

    void Walk(AIPathBrain path)
    {
        path.speed = currentMoveSpeed = currentSpeed;
        targetMoveAndFireBlend = path.moveAndFire ? 1 : 0;
        // While the arms show no movement, a jump in this blend can't be seen, so it takes its
        // target directly. Otherwise BrainAwakeUpdate eases it.
        if (idleMoveBlendUpperbody < 0.00001f)
            moveAndFireBlend = targetMoveAndFireBlend;
        path.DoClampChecks();
    }

    void BlendPoses(PlayerController player, bool moving)
    {
        // The arms may stay still while the legs walk, which is why the two blends have separate
        // targets.
        var arms = moving && player.CanShowUpperbodyMoveAnim();
        idleMoveBlend = player.BlendToTargetLerpCompensated(idleMoveBlend, moving ? 1 : 0, idleMoveBlendRate);
        idleMoveBlendUpperbody = player.BlendToTargetLerpCompensated(
            idleMoveBlendUpperbody,
            arms ? 1 : 0,
            idleMoveBlendRate
        );
        Anim?.SetFloat(animVAR_BlendIdleMove, idleMoveBlend);
        Anim?.SetFloat(animVAR_BlendIdleMoveUpperbody, idleMoveBlendUpperbody);
    }

    /// <summary>Plays one footstep for each rise of the clip's curve.</summary>
    void SoundSteps()
    {
        var curve = Anim?.GetFloat(animVAR_FootstepCurve) ?? 0;
        // A step sounds when the curve starts to rise, and a level or falling frame arms the next
        // one. Values of 0, 0.3, 0.6, 0.4, 0.7 give two steps, at 0.3 and at 0.7.
        var rising = curve > fsCurvePrev;
        if (rising && !fsFootDown)
        {
            var step = fsLeftFoot ? "Foley/FS_PLR_L" : "Foley/FS_PLR_R";
            Audio.Post(step, Brain.SceneObject);
            Audio.SetParameter(step, Brain.SceneObject, "FS_BLEND", idleMoveBlend);
            fsLeftFoot = !fsLeftFoot;
        }
        (fsFootDown, fsCurvePrev) = (rising, curve);
    }
}
