// Yaw turns the whole rig. Pitch, recoil and sway turn one of its bones after each frame's animation. Angles are in
// degrees, and a negative pitch looks up.
public sealed partial class PlayerController
{
    /// <summary>The range that an angle is kept within, which moves gradually to a new range.</summary>
    struct AngleLimits(float rate)
    {
        public float min,
            max,
            minTarget,
            maxTarget;
        public float rate = rate; // share of the way in each step

        public void Set(float newMin, float newMax, float interp)
        {
            (minTarget, maxTarget, rate) = (newMin, newMax, interp);
            if (interp <= 0)
                (min, max) = (newMin, newMax);
        }

        /// <summary>Cuts the range back to this angle, so that narrower limits act from their first step.</summary>
        public void CloseInOn(float angle) =>
            (min, max) = (MathF.Max(min, MathF.Min(angle, minTarget)), MathF.Min(max, MathF.Max(angle, maxTarget)));

        public void Approach() => (min, max) = (Blend.Linear(min, minTarget, rate), Blend.Linear(max, maxTarget, rate));

        /// <param name="angle">A whole turn more or less makes no difference.</param>
        /// <param name="weight">Narrows the range towards 0.</param>
        public readonly float Clamp(float angle, float weight)
        {
            var (from, to) = (min * weight, max * weight);
            angle -= 360 * MathF.Round((angle - (from + to) / 2) / 360);
            return MathF.Min(MathF.Max(angle, from), to);
        }
    }

    /// <summary>The part of the first-person rig that turns with the aim.</summary>
    public const string YawObjectName = "AVTR_GenericMaleArms";

    const float SwayStartOffset = 1.57f;

    float pitchAngle;
    bool aimAngleLimitActive;
    AngleLimits yawLimits = new(rate: -1);
    AngleLimits pitchLimits = new(rate: 1);
    float lissajousTime; // radians
    float lissajousDelta = SwayStartOffset;
    Transform? yawRotationObject;
    Quaternion extraSpineRot = Quaternion.Identity;

    /// <summary>How far the player controls the aim. Clips and cutscenes can take it from him.</summary>
    float AimWeight =>
        Math.Clamp(GetAnimator()?.GetFloat(AnimationConstants.animVAR_CurveAimWeight) ?? 1, 0, 1)
        * CameraManager.Instance.aimWeight;

    public Transform? GetYawRotationObject() =>
        yawRotationObject.Alive()
            ? yawRotationObject
            : yawRotationObject = SearchHierarchyForBone(Transform, YawObjectName);

    /// <summary>The first-person rig pitches as a whole; a body seen from outside bends its back.</summary>
    public AnimBoneID GetPitchBoneID() => IsThirdPersonVisible() ? AnimBoneID.Spine : AnimBoneID.Root;

    public bool IsThirdPersonVisible() => AIAction_AttackerWeapon.IsFullbodyAnimKillShot(GetAnimStateIDFullbody());

    /// <summary>The pitch, and the yaw in the world, from 0 to 360.</summary>
    public Vector2 GetAimAngles() =>
        GetYawRotationObject() is { } yaw ? new Vector2(pitchAngle, yaw.EulerAngles.Y) : Vector2.Zero;

    public void DebugForceAimAngles(Vector2 ag)
    {
        GetYawRotationObject()?.Rotation = Rotation.About(Vector3.UnitY, ag.Y);
        pitchAngle = ag.X;
    }

    /// <summary>Called once a frame. A drag moves the picture by the same distance at every zoom.</summary>
    /// <param name="aimDelta">In pixels, to the right and up.</param>
    public void UpdateAiming(Vector3 aimDelta)
    {
        if (aimOverride.IsActive() || TutorialManager.Instance.InGamePauseActive() || GetAnimator() is not { } animator)
            return;
        var free = !pinchZoomActive && animator.GetBool(AnimationConstants.animVAR_AllowAimMovement);
        var turn = free
            ? aimDelta * (playerSettings.AimGain() * GetWeaponZoomFOV() * AimWeight / Screen.Height)
            : Vector3.Zero;
        GetWeaponRecoilAngles(out _, out var pitchDrift, out var yawDrift);
        pitchAngle = ApplyPitchAngleLimits(pitchAngle - turn.Y + pitchDrift);
        if (GetYawRotationObject() is not { } yawObj)
            return;
        var before = yawObj.LocalEulerAngles.Y;
        var yaw = ApplyAimAngleLimits(before + turn.X + yawDrift);
        // An unchanged aim isn't written back: rounding errors would make it creep, which shows through a strong scope.
        if (yaw != before && yaw != before - 360)
            yawObj.LocalRotation = Rotation.About(Vector3.UnitY, yaw);
    }

    /// <param name="interp">Share of the way that the limits move in each step; 0 or less for at once.</param>
    public void SetAimAngleLimits(float angleMin, float angleMax, float interp)
    {
        aimAngleLimitActive = true;
        yawLimits.Set(angleMin, angleMax, interp);
        if (GetYawRotationObject()?.LocalEulerAngles.Y is { } yaw)
            yawLimits.CloseInOn(yaw > 180 ? yaw - 360 : yaw);
    }

    public void ClearAimAngleLimits(float interp)
    {
        aimAngleLimitActive |= interp > 0;
        Widen(ref yawLimits, Constants.playerSettings_aimDirAngleLimit, interp);
    }

    public void SetPitchAngleLimits(float angleMin, float angleMax, float interp) =>
        pitchLimits.Set(angleMin, angleMax, interp);

    public void ClearPitchAngleLimits(float interp) =>
        Widen(ref pitchLimits, Constants.playerSettings_aimPitchAngleLimit, interp);

    public void CentreYawAngle() =>
        GetYawRotationObject()?.LocalRotation = Rotation.About(Vector3.UnitY, (yawLimits.min + yawLimits.max) / 2);

    public void CentrePitchAngle() => pitchAngle = (pitchLimits.minTarget + pitchLimits.maxTarget) / 2;

    /// <summary>Sets the pitch for a new vantage point, without making the weapon swing.</summary>
    public void SetInitialAimPitch(float initialPitchAngle)
    {
        pitchAngle = initialPitchAngle > 180 ? initialPitchAngle - 360 : initialPitchAngle;
        UpdateSpineBoneRotation(GetYawRotationObject(), GetAnimBone(GetPitchBoneID()));
        ikController?.ResetLag();
    }

    /// <summary>While a cutscene has most of the camera, the aim follows it, so that nothing jumps after it.</summary>
    public void UpdateCutsceneLookAt()
    {
        if (
            CameraManager.Instance.aimWeight < 0.5f
            && CameraManager.Instance.CameraShowing(CameraManager.cameraMainGame)
            && GetMainCamera() is { } camera
        )
            pitchAngle = camera.Transform.EulerAngles.X;
    }

    /// <summary>The sway of the hands, which only shows through the sights.</summary>
    public Quaternion GetAccuracyRotation()
    {
        if (GetWeapon()?.GetWeaponStats() is not { hasAimDrift: true } stats)
            return Quaternion.Identity;
        var size =
            WeaponTypeSettings.At(stats.weaponTypeSettings?.accuracyAimDriftAngle, stats.shotAccuracy)
            * sightsZoomBlend;
        return Rotation.FromEulerAngles(
            size * MathF.Sin(playerSettings.lissAngleA * lissajousTime + lissajousDelta),
            size * MathF.Sin(playerSettings.lissAngleB * lissajousTime),
            0
        );
    }

    /// <summary>The pitch including the last shot's recoil.</summary>
    public float GetFinalPitchAngle() =>
        ApplyPitchAngleLimits(pitchAngle - weaponRecoil.angle) + CameraManager.Instance.pitchCentre;

    public Quaternion GetExtraSpineRot() => extraSpineRot;

    /// <summary>The rotation that pitch and sway add to the pitch bone at this pose.</summary>
    public Quaternion CalcExtraSpineRotFromSpineTM(Transform? yawObj, TransPosRot spineTM) =>
        yawObj == null
            ? Quaternion.Identity
            : Rotation.About(spineTM.DirectionToLocal(yawObj.Right), GetFinalPitchAngle()) * GetAccuracyRotation();

    void UpdateSpineBoneRotation(Transform? yawObj, Transform? spineBone)
    {
        if (yawObj == null || spineBone == null)
            return;
        extraSpineRot = CalcExtraSpineRotFromSpineTM(yawObj, new TransPosRot(spineBone));
        spineBone.LocalRotation *= extraSpineRot;
    }

    void UpdateLookAt()
    {
        if (
            GetYawRotationObject() is not { } yawObj
            || GetAnimBone(GetPitchBoneID()) is not { } spineBone
            || GetAnimBone(AnimBoneID.CameraProp) is not { } cameraBone
        )
            return;
        UpdateAimOverride(yawObj);
        if (aimOverride.IsActiveThisFrame())
            UpdateAimTransformsOverride(yawObj, spineBone, cameraBone);
        UpdateSpineBoneRotation(yawObj, spineBone);
    }

    void UpdateAccuracyRotation()
    {
        if (GetWeapon()?.GetWeaponStats() is not { } stats)
            return;
        var step =
            WeaponTypeSettings.At(stats.weaponTypeSettings?.accuracyAimDriftSpeed, stats.shotAccuracy) * TimeStep;
        lissajousTime = (lissajousTime + step) % MathF.Tau;
        lissajousDelta = (lissajousDelta + step * playerSettings.lissDeltaScalar) % MathF.Tau;
    }

    float ApplyAimAngleLimits(float yaw)
    {
        if (!aimAngleLimitActive)
            return yaw;
        yawLimits.Approach();
        return yawLimits.Clamp(yaw, AimWeight);
    }

    float ApplyPitchAngleLimits(float pitch)
    {
        pitchLimits.Approach();
        return pitchLimits.Clamp(pitch, AimWeight);
    }

    static void Widen(ref AngleLimits limits, float widest, float interp) => limits.Set(-widest, widest, interp);

    void ResetAim()
    {
        (pitchAngle, aimAngleLimitActive) = (0, false);
        (lissajousTime, lissajousDelta) = (0, SwayStartOffset);
        ClearAimAngleLimits(interp: 0);
        ClearPitchAngleLimits(interp: 0);
        CentreYawAngle(); // the pooled rig is still turned as its last life ended
        aimOverride = new AimOverride();
        weaponRecoil = new WeaponRecoil();
    }
}
