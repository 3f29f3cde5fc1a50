using static Ulvar.Math;

// Turns the view to where a level's script wants it.
public sealed partial class PlayerController
{
    const float Tiny = 0.000001f;
    const float EyeAhead = 0.25f; // metres: keeps the eye off the pivot, where its bearing would be undefined

    AimOverride aimOverride = new();
    SceneObject? focusFollowed; // in the previous frame

    public bool IsTurnedByScript => aimOverride.IsActive();

    /// <summary>How far an arm must turn within a plane for the eye at its end to look at a target.</summary>
    /// <param name="angleDiff">Radians from the first axis towards the second; 0 if no turn will do.</param>
    public static bool CalculateArmatureAimAngle3DTo2D(
        Vector3 pivotPos,
        Vector3 eyePos,
        Vector3 eyeDir,
        Vector3 targetPos,
        Vector3 axis2DX,
        Vector3 axis2DY,
        out float angleDiff
    )
    {
        var arm = Flat(eyePos - pivotPos);
        var bend = MakeAngleBiPolar(Bearing(Flat(eyeDir)) - Bearing(arm));
        var found = CalculateArmatureAimAngle2D(Flat(targetPos), Flat(pivotPos), arm.Length(), bend, out var theta);
        angleDiff = found ? MakeAngleBiPolar(theta - Bearing(arm)) : 0;
        return found;

        Vector2 Flat(Vector3 point) => new(Vector3.Dot(point, axis2DX), Vector3.Dot(point, axis2DY));
    }

    /// <summary>The bearing at which an eye, mounted at an angle on the end of an arm, looks at the target.</summary>
    public static bool CalculateArmatureAimAngle2D(
        Vector2 targetPos,
        Vector2 pivotPos,
        float aimOffsetDist,
        float aimRelRot,
        out float theta
    )
    {
        // The line of sight must go through the target. Turning doesn't change its distance from the pivot.
        var toTarget = targetPos - pivotPos;
        var distance = toTarget.Length();
        var aside = aimOffsetDist * MathF.Sin(aimRelRot);
        var solvable = aimOffsetDist >= Tiny && distance > Tiny;
        theta = solvable
            ? MakeAngleBiPolar(Bearing(toTarget) + MathF.Asin(Limit(aside / distance, -1, 1)) - aimRelRot)
            : 0;
        return solvable;
    }

    static float Bearing(Vector2 direction) => MathF.Atan2(direction.Y, direction.X);

    void UpdateAimOverride(Transform yawObj)
    {
        var cameras = CameraManager.Instance;
        var target = !IsDead() && cameras.GetCameraFocusTarget() is { } focus && focus.Alive() ? focus : null;
        var slider = GetHUDZoomSlider();
        var wasActive = aimOverride.IsActive();
        if (target != null && (!wasActive || target != focusFollowed)) // the previous look may still be ending
            aimOverride.Startup(
                yawObj.LocalRotation,
                pitchAngle,
                slider?.GetValue() ?? 0,
                target,
                cameras.GetCameraFocusTargetBlendInfo()
            );
        focusFollowed = target;
        aimOverride.Update(target);
        if (aimOverride.IsActive() != wasActive)
            slider?.SetIgnoreInput(aimOverride.IsActive());
        NoteScopeOver(target?.GetBelow<AIBrain>());
    }

    void UpdateAimTransformsOverride(Transform yawObj, Transform spineBone, Transform cameraBone)
    {
        var target = aimOverride.GetAimTargetPos();
        var eye = new TransPosRot(cameraBone.Position + cameraBone.Forward * EyeAhead, cameraBone.Rotation);
        var yawPose = new TransPosRot(yawObj);
        var turn = Rotation.About(Vector3.UnitY, TurnTowards(yawPose, eye, target, Vector3.UnitX));
        // The pitch is worked out before the yaw is applied, so the target is turned the other way instead.
        var ahead = yawPose.PointToWorld(Vector3.Transform(yawPose.PointToLocal(target), Quaternion.Conjugate(turn)));
        var pitch = TurnTowards(yawPose with { pos = spineBone.Position }, eye, ahead, -Vector3.UnitY);
        var share = aimOverride.GetAimBlend();
        yawObj.LocalRotation = Blend.Rotation(aimOverride.GetStartRotY(), yawObj.LocalRotation * turn, share);
        pitchAngle = Blend.Linear(aimOverride.GetStartRotX(), pitch, share);
    }

    /// <summary>Degrees by which a joint must turn from its forward axis towards another of its axes.</summary>
    static float TurnTowards(in TransPosRot joint, in TransPosRot eye, Vector3 target, Vector3 towards)
    {
        var sight = joint.DirectionToLocal(Vector3.Transform(Vector3.UnitZ, eye.rot));
        CalculateArmatureAimAngle3DTo2D(
            Vector3.Zero,
            joint.PointToLocal(eye.pos),
            sight,
            joint.PointToLocal(target),
            Vector3.UnitZ,
            towards,
            out var radians
        );
        return RadToDeg(radians);
    }
}
