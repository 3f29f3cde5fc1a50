/// <summary>Makes a helicopter on a path lower its nose with speed, and bank into turns.</summary>
public sealed class AIAction_HelicopterMove : AIAction
{
    const float Hovering = 0.05f; // metres a second; at lower speeds it has no heading

    public float pitchMax = 45; // degrees
    public float pitchMaxSpeed = 20; // metres a second
    public float pitchAdjustRate = 0.1f; // seconds
    public float tiltMax = 45;
    public float tiltMaxTurnRate = 20; // degrees a second
    public float tiltAdjustRate = 0.1f;

    SplineFollower? splineFollower;
    Vector3? vPreviousPosition;
    float? previousYRot;
    float pitchCurrent;
    float pitchVelocity;
    float tiltCurrent;
    float tiltVelocity;

    public override string ActionTokenName() => "helicoptermove";

    public override string ActionStatus() => $"{base.ActionStatus()}, pitch {pitchCurrent:0}, bank {tiltCurrent:0}";

    public override void LateInit() => splineFollower = Brain.SceneObject.GetBelow<SplineFollower>();

    public override int EvaluateWeight() =>
        Brain.IsDead() ? EvaluationDead(ActionWeights.INACTIVE) : ActionWeights.BACKGROUND;

    // Runs late, after the path has moved and turned the helicopter.
    public override void BrainAwakeLateUpdate()
    {
        if (Time.Delta > 0)
            Measure(Time.Delta);
        splineFollower?.SetPitchAndTilt(pitchCurrent, -tiltCurrent);
    }

    void Measure(float seconds)
    {
        var place = Brain.Transform.Position;
        var velocity = (place - (vPreviousPosition ?? place)) / seconds;
        float? heading =
            Bearing.Flat(velocity).Length() > Hovering
                ? float.RadiansToDegrees(MathF.Atan2(velocity.X, velocity.Z))
                : null;
        var turnSpeed = heading is { } now && previousYRot is { } before ? Angles.Turn(before, now) / seconds : 0;
        (vPreviousPosition, previousYRot) = (place, heading);
        var pitch = MathF.Min(velocity.Length() / pitchMaxSpeed, 1) * pitchMax;
        pitchCurrent = Smoothing.Step(pitchCurrent, pitch, ref pitchVelocity, pitchAdjustRate, seconds);
        var tilt = Math.Clamp(turnSpeed / tiltMaxTurnRate, -1, 1) * tiltMax;
        tiltCurrent = Smoothing.Step(tiltCurrent, tilt, ref tiltVelocity, tiltAdjustRate, seconds);
    }
}
