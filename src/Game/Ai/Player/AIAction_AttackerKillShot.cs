/// <summary>
/// While the camera follows the bullet, the marksman is seen from outside. This poses his whole body, and places it so
/// that his hands hold the weapon exactly where it was when he fired.
/// </summary>
public sealed class AIAction_AttackerKillShot : AIAction_AttackerWeapon
{
    /// <summary>
    /// True from the shot until the action ends. Meanwhile BrainLateUpdate stops recording, which
    /// keeps the hand poses as they were at the shot.
    /// </summary>
    bool inProgress;
    TransPosRot ikEffectorPropR,
        ikEffectorPropL; // both from the last frame before the shot
    Vector3 basePos; // relative to his parent, which may be a moving boat
    Vector3 placeOfShot; // in world space
    Vector3 carried; // how far the boat has moved him since
    (Vector3 Offset, float ScopeBlend)? pose;
    /// <summary>
    /// What ClearKillShotAnim gives back to the animator when the action ends.
    /// </summary>
    AnimatorController? stashedAnimator;

    public override string ActionTokenName() => "attackerkillshot";

    public override int EvaluateWeight() =>
        PlayerController.IsProjectileCameraActive()
            ? Evaluation(ActionWeights.FORCE_ACTIVE_NO_OTHERS, "In Progress")
            : Refuse("Waiting");

    public override void ActivateAction()
    {
        SetKillShotAnim();
        if (Player is not { } player)
            return;
        player.SetUpperbodyEnabled(false, immediate: true);
        // From here on, the hands are placed by the callback below instead of by weapon aiming,
        // until DeactivateAction reverses both settings.
        player.GetIKController()?.SetMode(IKController.IKMode.PropEffectorCallback);
        player.GetIKController()?.SetEffectorCallback(GetIKEffectorCallback);
        (basePos, placeOfShot, carried) = (player.Transform.LocalPosition, player.Transform.Position, Vector3.Zero);
        (pose, inProgress) = (null, true);
    }

    public override void BrainActiveUpdate()
    {
        if (Player is not { } player)
            return;
        // Chosen once, in the first update after the shot, and then kept, so that he can't switch
        // between hip and sights while the camera watches.
        pose ??= ChooseBestPoseOffset(player);
        // Starts each frame from the base again, because the offset would otherwise add up: 0.1
        // metres a frame would be 6 metres after 60 frames. As the base is relative to the parent,
        // this also takes him along with the boat.
        player.Transform.LocalPosition = basePos;
        // Must be measured after the reset and before the offset is added, so that it holds the
        // boat's movement alone. If the boat has gone 2 metres since the shot, this is 2 metres in
        // that direction.
        carried = player.Transform.Position - placeOfShot;
        player.Transform.Position += pose.Value.Offset;
        Anim?.SetFloat(animVAR_BlendADS, pose.Value.ScopeBlend);
    }

    public override void BrainLateUpdate()
    {
        // Outside the kill shot, the poses of both hand props are recorded anew in each late
        // update. A missing bone leaves its last record in place.
        if (inProgress)
            return;
        if (Player?.GetAnimBone(CharController.AnimBoneID.RightProp) is { } right)
            ikEffectorPropR = new TransPosRot(right);
        if (Player?.GetAnimBone(CharController.AnimBoneID.LeftProp) is { } left)
            ikEffectorPropL = new TransPosRot(left);
    }

    public override void DeactivateAction()
    {
        ClearKillShotAnim();
        inProgress = false;
        if (Player is not { } player)
            return;
        player.SetUpperbodyEnabled(true, immediate: true);
        player.GetIKController()?.SetMode(IKController.IKMode.WeaponAiming);
        player.GetIKController()?.SetEffectorCallback(null);
        // Removes the offset but keeps him at his place on the parent, wherever that has moved to.
        player.Transform.LocalPosition = basePos;
    }

    void SetKillShotAnim()
    {
        if (Anim is not { } animator)
            return;
        // Stashed before the swap and even if no swap follows, since ClearKillShotAnim puts it
        // back in either case.
        stashedAnimator = animator.Controller;
        if (
            Weapon?.GetAnimatorName() is { } name
            && GameAssetManager.AnimController(name.ToUpperInvariant()) is { } arms
        )
            animator.Controller = arms;
        animator.SetTrigger(animTR_KillShot);
        // The upper-body layer would otherwise cover part of the whole-body pose.
        animator.SetLayerWeight(layerID_upperbody, 0);
    }

    void ClearKillShotAnim()
    {
        if (Anim is not { } animator)
            return;
        (animator.Controller, stashedAnimator) = (stashedAnimator, null);
        animator.SetTrigger(animTR_Aim);
        animator.SetLayerWeight(layerID_upperbody, 1);
    }

    IKController.IKFlags GetIKEffectorCallback(IKController.IKGoal goal, ref TransPosRot effector, ref float blend)
    {
        (effector, blend, var flags) = goal switch
        {
            IKController.IKGoal.LeftHand => (
                ikEffectorPropL,
                1f,
                IKController.IKFlags.LeftHandPos | IKController.IKFlags.LeftHandRot
            ),
            IKController.IKGoal.RightHand => (
                ikEffectorPropR,
                1f,
                IKController.IKFlags.RightHandPos | IKController.IKFlags.RightHandRot
            ),
            _ => default,
        };
        // The recorded poses are in world space, so they must move with the boat as he does. For
        // other goals the flags are empty.
        effector.pos += carried;
        return flags;
    }

    /// <summary>Chooses the pose, from the hip or through the sights, that moves him less.</summary>
    (Vector3, float) ChooseBestPoseOffset(PlayerController player)
    {
        // With nothing to compare, he stays where he is and takes the pose through the sights.
        if (
            player.GetYawRotationObject() is not { } yaw
            || player.GetIKController()?.GetIKRefPose() is not { } reference
        )
            return (Vector3.Zero, 1);
        var hip = Offset(reference.ksSpineObjSpaceNormal, reference.ksRightPropObjSpaceNormal);
        var sights = Offset(reference.ksSpineObjSpaceADS, reference.ksRightPropObjSpaceADS);
        // Squared lengths order the same way as lengths. If the hip pose needs 0.3 metres and the
        // sights 0.1, then 0.09 is compared with 0.01 and the sights win, as they do in a tie.
        return hip.LengthSquared() < sights.LengthSquared() ? (hip, 0) : (sights, 1);

        // How far he must move for the right-hand prop of a reference pose to meet the recorded
        // one. If the pose would hold it at a height of 1.5 and it was at 1.6, the result is 0.1
        // upwards.
        Vector3 Offset(TransPosRot spine, TransPosRot prop)
        {
            var bent = new TransPosRot(yaw).ToWorld(spine);
            bent.rot *= player.CalcExtraSpineRotFromSpineTM(yaw, bent);
            // The prop is first expressed relative to the unbent spine and then carried along by
            // the bent one, so that the extra spine rotation moves the hand as well.
            return ikEffectorPropR.pos - bent.PointToWorld(spine.PointToLocal(prop.pos));
        }
    }
}
