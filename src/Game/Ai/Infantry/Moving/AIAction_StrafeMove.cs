/*
 * The base class plays the depth and sets the path's speed; this class then chooses the next depth
 * and the direction from the path's target. A depth chosen here therefore reaches the animator one
 * update later.
 */
using static AnimationConstants;

/// <summary>Moves a character who faces another way: tells the animator the direction relative to him.</summary>
public sealed class AIAction_StrafeMove : AIAction_MoveAnim
{
    const float LeastWay = 0.05f; // metres

    Vector3 vDeltaLerp;

    public override string ActionTokenName() => "strafemove";

    public override void LateInit()
    {
        // With this set, AIPathBrain.RotateTowards turns the direction of movement but not the
        // body.
        Brain.aiPathBrain?.strafeMovement = true;
        Brain.aiPathBrain?.useBasicMovement = false;
    }

    public override void BrainAwakeUpdate()
    {
        base.BrainAwakeUpdate();
        if (Brain.aiPathBrain?.target is var target && target.Alive())
            UpdateStrafeMovement2D(target.Position);
    }

    void UpdateStrafeMovement2D(Vector3 goal)
    {
        var way = Bearing.Flat(Brain.Transform.PointToLocal(goal)).Normalised();
        // Setting off is quicker than slowing down: from rest the length goes to 0.6 and then
        // 0.84, while a shrinking one loses 15 percent at a time.
        var isGrowing = vDeltaLerp.LengthSquared() < way.LengthSquared();
        vDeltaLerp = Blend.Linear(vDeltaLerp, way, isGrowing ? 0.6f : 0.15f);
        Anim?.SetFloat(animVAR_DirLR, -vDeltaLerp.X);
        Anim?.SetFloat(animVAR_DirFB, vDeltaLerp.Z);
        SetTargetMoveAnimDepth(
            Bearing.Distance(Brain.Transform.Position, goal) > LeastWay ? MOVESPEED_WALK : MOVESPEED_STOP
        );
    }
}
