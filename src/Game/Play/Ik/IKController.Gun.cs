// The player's weapon hangs before his eye, not in his hands: they go where it is.
public sealed partial class IKController
{
    public float targetDist = 5; // metres ahead of the eye, at which the barrel points
    public float aimDeltaLag = 0.9f; // share of a swing that is left after a sixtieth of a second
    public float aimDeltaMaxAngle = 5; // degrees of a turn that count in one frame
    public bool preserveAnims = true; // whether the weapon still moves as the animation moves it

    TransPosRot rightPropAnimTrans;
    TransPosRot rightPropRefPoseTransNormal;
    TransPosRot rightPropRefPoseTransADS;
    TransPosRot rightHandToLeftHandAnim;
    Vector2? lastAimAngles; // none where the next frame is not to count as a turn
    Vector2 aimDeltas; // degrees of pitch and yaw by which the weapon swings ahead
    bool aimDeltaLagActive = true;

    public void SetAimDeltaLagActive(bool active) => aimDeltaLagActive = active;

    public void ResetLag() => lastAimAngles = null;

    public void SetPreserveAnims(bool preserve) => preserveAnims = preserve;

    IKFlags IKWeaponAiming()
    {
        if (charController is not PlayerController player || refPose == null || player.GetWeaponIKBlend() == 0)
            return 0;
        UpdateAimDeltas(player.GetAimAngles());
        if (
            PlayerController.GetMainCamera() is not { } camera
            || player.GetWeapon() is not { } weapon
            || !weapon.Alive()
        )
            return 0;
        if (Bone(CharController.AnimBoneID.RightProp) is not { } prop)
            return 0;
        IKGunFP_RecordLeftHandRelTransform();
        var eye = new TransPosRot(camera.Transform);
        var hip = IKGunFP_RightHandAimingNormal(weapon, eye).OfParent(prop);
        var sights = IKGunFP_RightHandAimingADS(weapon, eye).OfParent(prop);
        var share = player.GetWeaponSightsBlend();
        ikEffectorHandR = new TransPosRot(
            Blend.Linear(hip.pos, sights.pos, share),
            Blend.Rotation(hip.rot, sights.rot, share)
        );
        ikBlendHandR = player.GetWeaponIKBlend();
        return RightHand;
    }

    void UpdateAimDeltas(Vector2 aim)
    {
        if (!aimDeltaLagActive)
        {
            (aimDeltas, lastAimAngles) = (Vector2.Zero, null);
            return;
        }
        var last = lastAimAngles ?? aim;
        var turn = new Vector2(Angles.Turn(last.X, aim.X), Angles.Turn(last.Y, aim.Y));
        var most = new Vector2(aimDeltaMaxAngle);
        var share = Ulvar.Math.Interp(0, 1, 1 - aimDeltaLag, Time.Delta * 60);
        (aimDeltas, lastAimAngles) = (Blend.Linear(aimDeltas, Vector2.Clamp(turn, -most, most), share), aim);
    }

    /// <summary>The weapon from the hip: beside the eye, its barrel on the target, swinging a little with the aim.</summary>
    TransPosRot IKGunFP_RightHandAimingNormal(WeaponController weapon, TransPosRot eye)
    {
        var offset = weapon.GetIKNormalOffset((float)Screen.Width / Screen.Height);
        var gun = new TransPosRot(offset, Quaternion.Identity).PlacedOn(eye);
        var tip = OnWeapon(weapon, weapon.weaponTipLocator?.Transform).PlacedOn(gun);
        var barrel = Vector3.Transform(Vector3.UnitZ, tip.rot);
        // It turns about the point of the bore that lies below the sights.
        var pivot = tip.pos + barrel * Vector3.Dot(SightsOf(weapon).PlacedOn(gun).pos - tip.pos, barrel);
        var swing =
            Rotation.About(Vector3.Transform(Vector3.UnitY, eye.rot), aimDeltas.Y)
            * Rotation.About(Vector3.Transform(Vector3.UnitX, eye.rot), aimDeltas.X);
        var target = eye.pos + Vector3.Transform(Vector3.UnitZ * targetDist, eye.rot);
        gun = gun.RotateAboutPivot(swing * Rotation.Between(barrel, target - pivot), pivot);
        return ApplyUnderlyingAnimToProp(rightPropRefPoseTransNormal, gun);
    }

    /// <summary>The weapon with its sights on the line of the view.</summary>
    TransPosRot IKGunFP_RightHandAimingADS(WeaponController weapon, TransPosRot eye)
    {
        var gun = new TransPosRot(-SightsOf(weapon).pos, Quaternion.Identity).PlacedOn(eye);
        gun = gun.RotateAboutPivot(
            Rotation.About(Vector3.Transform(Vector3.UnitX, eye.rot), weapon.GetIKADSPitch()),
            eye.pos
        );
        gun.pos += Vector3.Transform(Vector3.UnitZ * weapon.GetIKADSDist(), eye.rot);
        return ApplyUnderlyingAnimToProp(rightPropRefPoseTransADS, gun);
    }

    /// <summary>Does to the placed weapon what the animation does to the one in the hand, compared with its rest.</summary>
    TransPosRot ApplyUnderlyingAnimToProp(TransPosRot propRefPose, TransPosRot placed) =>
        preserveAnims ? rightPropAnimTrans.RelativeTo(propRefPose).PlacedOn(placed) : placed;

    void IKGunFP_RecordLeftHandRelTransform()
    {
        if (
            Bone(CharController.AnimBoneID.RightHand) is { } right
            && Bone(CharController.AnimBoneID.LeftHand) is { } left
        )
            rightHandToLeftHandAnim = new TransPosRot(left).RelativeTo(new TransPosRot(right));
    }

    static TransPosRot SightsOf(WeaponController weapon) =>
        OnWeapon(weapon, weapon.sightsLocator?.Transform ?? weapon.weaponTipLocator?.Transform);

    static TransPosRot OnWeapon(WeaponController weapon, Transform? locator) =>
        new TransPosRot(locator ?? weapon.Transform).RelativeTo(new TransPosRot(weapon.Transform));
}
