// The player's weapon is placed in front of his eye, not in his hands; the hands follow the weapon.
public sealed partial class IKController
{
    public float targetDist = 5; // metres in front of the eye; the barrel points there
    public float aimDeltaLag = 0.9f; // share of a swing that is left after a sixtieth of a second
    public float aimDeltaMaxAngle = 5; // most degrees of a turn that count in a sixtieth of a second
    public bool preserveAnims = true; // whether the animation still moves the weapon

    TransPosRot rightPropAnimTrans;
    TransPosRot rightPropRefPoseTransNormal;
    TransPosRot rightPropRefPoseTransADS;
    TransPosRot rightHandToLeftHandAnim;
    Vector2? lastAimAngles; // null if the next frame mustn't count as a turn
    Vector2 aimDeltas; // pitch and yaw, in degrees, by which the weapon swings ahead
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
        // In a sixtieth of a second: shorter frames bring smaller turns, which would hardly swing the weapon.
        var sixtieths = MathF.Max(Time.UnscaledDelta * 60, float.Epsilon);
        var turn = new Vector2(Angles.Turn(last.X, aim.X), Angles.Turn(last.Y, aim.Y)) / sixtieths;
        var most = new Vector2(aimDeltaMaxAngle);
        var share = Ulvar.Math.Interp(0, 1, 1 - aimDeltaLag, Time.Delta * 60);
        (aimDeltas, lastAimAngles) = (Blend.Linear(aimDeltas, Vector2.Clamp(turn, -most, most), share), aim);
    }

    /// <summary>The weapon held at the hip: beside the eye, aimed at the target, swinging a little.</summary>
    TransPosRot IKGunFP_RightHandAimingNormal(WeaponController weapon, TransPosRot eye)
    {
        var offset = weapon.GetIKNormalOffset((float)Screen.Width / Screen.Height);
        var gun = new TransPosRot(offset, Quaternion.Identity).PlacedOn(eye);
        var tip = OnWeapon(weapon, weapon.weaponTipLocator?.Transform).PlacedOn(gun);
        var barrel = Vector3.Transform(Vector3.UnitZ, tip.rot);
        // The weapon turns about the point of the bore below the sights.
        var pivot = tip.pos + barrel * Vector3.Dot(SightsOf(weapon).PlacedOn(gun).pos - tip.pos, barrel);
        var swing =
            Rotation.About(Vector3.Transform(Vector3.UnitY, eye.rot), aimDeltas.Y)
            * Rotation.About(Vector3.Transform(Vector3.UnitX, eye.rot), aimDeltas.X);
        var target = eye.pos + Vector3.Transform(Vector3.UnitZ * targetDist, eye.rot);
        gun = gun.RotateAboutPivot(swing * Rotation.Between(barrel, target - pivot), pivot);
        return ApplyUnderlyingAnimToProp(rightPropRefPoseTransNormal, gun);
    }

    /// <summary>The weapon with its sights on the line of sight.</summary>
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

    /// <summary>Moves the placed weapon as the animation moves the one in the hand away from its rest.</summary>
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
