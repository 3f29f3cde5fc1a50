/*
 * Each awake update first stops the movement, then blends the character onto the active waypoint,
 * if there is one. An interaction waits for the end of that blend, while the stance and the pitch
 * are applied regardless of it. The waypoint and the request to interact come from
 * HandleLocationReached, and RestartBlend has to run between two stops, or the old progress would
 * count for the new one.
 */
using static AnimationConstants;
using Flags = SMk_Waypoint.WPBehaviourFlags;

// How the character stands on the waypoint during the pause.
public sealed partial class AIAction_PatrolPause
{
    AIAction_MoveAnim? actionMoveAnim;
    AIAction_StrafeMove? actionMoveStrafe;
    AIAction_PlayerMovement? actionPlayerMovement;
    AIAction_AimAndFire? actionAimAndFire;

    /// <summary>
    /// Progress from 0 to 1: counted up here for a player who is moved onto the waypoint, otherwise
    /// read from the animator.
    /// </summary>
    float blendTo;
    bool blendToNodeComplete;
    bool triggerInteract; // as soon as he stands in the right place
    float pitchFacing;

    public override void BrainAwakeUpdate()
    {
        Stop();
        if (activeWaypoint is not { Place: { } place } waypoint)
            return;
        // With nothing to blend the place is right at once; otherwise a waiting interaction would
        // never begin.
        if (!waypoint.AnyFlagsSet(Flags.BlendToNodePos | Flags.FaceNodeDir | Flags.FaceTargetDir))
            blendToNodeComplete = true;
        if (!blendToNodeComplete)
            BlendOnto(waypoint, place);
        if (triggerInteract && blendToNodeComplete)
            Interact(waypoint);
        TakeStance(waypoint);
        if (waypoint.IsFlagSet(Flags.PitchFacing) && !waypoint.IsFlagSet(Flags.AutomatePitch))
            UpdatePitchFacing(waypoint, place);
    }

    void FindCompanions()
    {
        actionMoveAnim = Brain.FindAIAction<AIAction_MoveAnim>();
        actionMoveStrafe = Brain.FindAIAction<AIAction_StrafeMove>();
        actionPlayerMovement = Brain.FindAIAction<AIAction_PlayerMovement>();
        actionAimAndFire = Brain.FindAIAction<AIAction_AimAndFire>();
    }

    void RestartBlend() => (blendTo, blendToNodeComplete) = (0, false);

    void Stop()
    {
        var spot = activeWaypoint?.markUpPos ?? Vector3.Zero;
        // DoStop returns true just when a walk ends, so the angle is measured once, against the
        // way the waypoint faces.
        if (actionMoveAnim?.DoStop(spot) == true && activeWaypoint?.Place is { } place)
            Anim?.SetFloat(animVAR_StartStopAngle, Bearing.QuarterTurnTo(Brain.Transform, place.Forward));
        actionMoveStrafe?.DoStop(spot);
        actionPlayerMovement?.SetTargetMoveAnimDepth(AIAction_MoveAnim.MOVESPEED_STOP);
    }

    void BlendOnto(SMk_Waypoint waypoint, Transform place)
    {
        if (Brain.IsPlayer() && waypoint.IsFlagSet(Flags.BlendToNodePos))
        {
            var atOnce = waypoint.navigateType == SMk_Waypoint.SMk_WayPointType.Interact;
            // The share applies to what is left of the way: after 0.1, 0.2 and 0.3 about half
            // remains (0.9 * 0.8 * 0.7 = 0.504), and at 1 he stands exactly on the waypoint.
            blendTo = atOnce ? 1 : MathF.Min(blendTo + 0.1f, 1);
            var body = Brain.Transform;
            var yaw = Blend.Angle(Bearing.Yaw(body), Bearing.Yaw(place), blendTo);
            body.SetPose(Blend.Linear(body.Position, place.Position, blendTo), Bearing.Facing(yaw));
            blendToNodeComplete = blendTo >= 1;
            return;
        }
        blendTo = Brain.GetAnimFloat(animVAR_BlendTo);
        if (waypoint.IsFlagSet(Flags.BlendToNodePos))
            Settling.MoveOnto(Brain, place, blendTo, waypoint.IsFlagSet(Flags.BlendToNodeHeight));
        // If both directions are flagged, the waypoint's own wins over the target's.
        if (waypoint.IsFlagSet(Flags.FaceNodeDir))
            Settling.TurnAs(Brain, place, blendTo);
        else if (waypoint.IsFlagSet(Flags.FaceTargetDir))
            Settling.TurnToTarget(Brain, place, actionAimAndFire?.GetTargetTrans(), blendTo);
        blendToNodeComplete = Settling.IsComplete(blendTo);
    }

    void Interact(SMk_Waypoint waypoint)
    {
        // Cleared first, so that one arrival starts one interaction.
        triggerInteract = false;
        Messager.Tell(waypoint.markUpVal, Messager_Constants.msgAI_ReadyAt);
        Brain.FindAIAction<AIAction_Interact>()?.smkInteract = waypoint.smkWaypointInteract;
    }

    void TakeStance(SMk_Waypoint waypoint)
    {
        // If both are possible, the first visitor decides for everybody.
        if (waypoint.IsFlagSet(Flags.Crouch | Flags.Stand))
            waypoint.DisableFlag(GlobalRandom.Range(0, 2) == 0 ? Flags.Stand : Flags.Crouch);
        Settling.TakeStance(Anim, standing: !waypoint.IsFlagSet(Flags.Crouch));
    }

    void UpdatePitchFacing(SMk_Waypoint waypoint, Transform place)
    {
        // With a pitch of 20, a second radius of 4 and a distance of 1, PitchNear gives 15, and a
        // tenth of the rest makes it 15.5. Without a second radius the last value moves on towards
        // the waypoint's pitch instead.
        var pitch = AIAction_Patrol.PitchNear(waypoint, Brain.Transform.Position) ?? pitchFacing;
        pitchFacing = Blend.Linear(pitch, AIAction_Patrol.PitchOf(place), 0.1f);
        if (actionPlayerMovement != null)
            CameraManager.Instance.pitchCentre = pitchFacing;
    }
}
