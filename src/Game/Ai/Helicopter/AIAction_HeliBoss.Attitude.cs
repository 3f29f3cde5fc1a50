// The helicopter turns on two sets of springs: one for its heading, one for how it leans into its acceleration.
public sealed partial class AIAction_HeliBoss
{
    const float tiltMax = 50; // degrees
    const float rollMax = 35;
    const float SteepestPitch = 45;

    // Pitch, yaw and roll, in degrees and degrees a second.
    Vector3 baseRotation;
    Vector3 baseAngularVelocity;
    Vector3 tiltRotation;
    Vector3 tiltAngularVelocity;
    float lastYawDelta;

    /// <param name="aim">The way to the point that it steers for.</param>
    void UpdateAttitude(Vector3 aim, float seconds)
    {
        var flightRules = strafeMode == StrafeModes.None;
        var (rotSpring, rotDamping) = flightRules ? (5, followsMarker ? 0.8f : 4) : (10, 1.5f);
        var (tiltSpring, tiltDamping) = flightRules ? (5, 0.8f) : (2, 1);
        var heading = Heading(aim) with { Z = -seconds * lastYawDelta * rollMax / MathF.PI };
        SpringClerp(ref baseRotation, ref baseAngularVelocity, heading, rotDamping, rotSpring, seconds);
        SpringClerp(ref tiltRotation, ref tiltAngularVelocity, Lean(), tiltDamping, tiltSpring, seconds);
        var formerYaw = Brain.Transform.EulerAngles.Y;
        Brain.Transform.Rotation = Rotation.FromEulerAngles(tiltRotation) * Rotation.FromEulerAngles(baseRotation);
        lastYawDelta = Angles.Turn(formerYaw, Brain.Transform.EulerAngles.Y);
    }

    Vector3 Heading(Vector3 aim)
    {
        var sight = AttackTargetPos - Position;
        var pitch = -float.RadiansToDegrees(MathF.Atan2(sight.Y, Bearing.Flat(sight).Length()));
        return strafeMode switch
        {
            StrafeModes.AlignToAngle => new Vector3(0, StrafeAngle, 0),
            StrafeModes.AlignToTarget => new Vector3(
                Math.Clamp(pitch, -SteepestPitch, SteepestPitch),
                StrafeAngle + Yaw(sight),
                0
            ),
            _ => new Vector3(0, wait != null || !accelToTarget ? Brain.Transform.EulerAngles.Y : Yaw(aim), 0),
        };

        static float Yaw(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
    }

    /// <summary>Tilts its top towards the push. When hovering on the spot, it rocks slowly.</summary>
    Vector3 Lean()
    {
        var hovers = HoverEnabled || wait != null;
        var push = Bearing.Flat(hovers ? acceleration : impliedAcceleration);
        if (hovers && push.LengthSquared() < 1)
            push = new Vector3(MathF.Sin(Time.Now % MathF.PI), 0, MathF.Cos(Time.Now % MathF.PI));
        var strength = MathF.Min(push.Length() / (hovers ? MaxAccel : DEFAULT_ACCEL), 1);
        return Rotation.About(Vector3.Cross(Vector3.UnitY, push), strength * tiltMax).ToEulerAngles();
    }

    /// <summary>One step of a damped spring for each angle, always turning the short way.</summary>
    static void SpringClerp(
        ref Vector3 angles,
        ref Vector3 rates,
        Vector3 target,
        float damping,
        float spring,
        float seconds
    )
    {
        var left = new Vector3(
            Angles.Turn(angles.X, target.X),
            Angles.Turn(angles.Y, target.Y),
            Angles.Turn(angles.Z, target.Z)
        );
        rates += (left * spring - 2 * MathF.Sqrt(spring) * damping * rates) * seconds;
        angles += rates * seconds;
    }
}
