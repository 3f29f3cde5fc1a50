/*
 * Each update sums a vertical bob and a random shake, and writes the result as the local position
 * of the follower's drift object. The bob adds up sine waves that share one clock; the shake
 * glides towards random targets, drawn anew whenever a timer runs out. Both are scaled by the
 * follower's normalised speed. LateInit has to find the follower first: without it or its drift
 * object, nothing moves.
 */
using System.Globalization;

/// <summary>Makes a vehicle's body bob and shake. Effects grow with speed (1), fade with it (-1) or stay (0).</summary>
public sealed class AIAction_VehicleJudder : AIAction
{
    // One entry for each wave.
    public List<float> wRate = []; // radians a second
    public List<float> wAmount = []; // metres
    public List<float> wHeight = []; // height in the world below which the wave stops
    public List<int> wSpeed = [];

    /// <summary>The effect of speed; metres along x, y and z; the shortest and longest jolt in seconds.</summary>
    public List<float> shake = [];
    public bool enabled = true;
    public float shakeScale = 1;

    SplineFollower? splineFollower;
    float waveTime;
    Vector3 vShakeCurrent;
    Vector3 vShakeTarget;
    Vector3 vShakeVelocity;
    float shakeTime;
    float shakeTimer;

    public override string ActionTokenName() => "vehiclejudder";

    public override string ActionStatus() =>
        $"{base.ActionStatus()}, shake {vShakeCurrent:0.00} times {shakeScale}, {wRate.Count} waves";

    public override void SetupAccessorActions() =>
        AddAccessorAction(
            nameof(shakeScale),
            text =>
            {
                // Reads a decimal point whatever the system's language; text that isn't a number
                // leaves the scale as it was.
                if (float.TryParse(text, CultureInfo.InvariantCulture, out var scale))
                    shakeScale = scale;
                return "";
            }
        );

    public override void LateInit() => splineFollower = Brain.SceneObject.GetBelow<SplineFollower>();

    public override int EvaluateWeight() =>
        Brain.IsDead() ? EvaluationDead(ActionWeights.INACTIVE)
        : enabled ? ActionWeights.BACKGROUND
        : Evaluation(ActionWeights.INACTIVE, "NOT ENABLED");

    public override void BrainAwakeUpdate()
    {
        if (splineFollower?.driftObject?.Transform is not { } body)
            return;
        var speed = splineFollower.NormalisedSpeed();
        // Replaces the last offset instead of adding to it, so the body can't wander off. The
        // rotation makes it bob along its own upward axis when tilted.
        body.LocalPosition = Vector3.Transform(Vector3.UnitY * Bob(speed) + Shake(speed), body.LocalRotation);
    }

    /// <summary>
    /// At a speed of 0.25, type -1 gives 0.75, type 1 gives 0.25, and any other type 1.
    /// </summary>
    static float GetScaleValFromType(int type, float speed) =>
        type switch
        {
            -1 => 1 - speed,
            1 => speed,
            _ => 1,
        };

    float Bob(float speed)
    {
        waveTime += Time.Delta;
        var height = 0f;
        // A wave needs both rate and amount: of three rates with two amounts, the third is
        // ignored.
        for (var i = 0; i < Math.Min(wRate.Count, wAmount.Count); i++)
        {
            // A wave without an entry in wHeight runs at any height, and one without an entry in
            // wSpeed ignores speed.
            if (i >= wHeight.Count || Brain.Transform.Position.Y >= wHeight[i])
                height +=
                    MathF.Sin(waveTime * wRate[i])
                    * wAmount[i]
                    * GetScaleValFromType(i < wSpeed.Count ? wSpeed[i] : 0, speed);
        }
        return height;
    }

    Vector3 Shake(float speed)
    {
        // Any count other than six values turns the shake off.
        if (shake is not [var type, var x, var y, var z, var shortest, var longest])
            return Vector3.Zero;
        shakeTimer -= Time.Delta;
        if (shakeTimer <= 0)
        {
            vShakeTarget = new Vector3(GlobalRandom.Range(-x, x), GlobalRandom.Range(-y, y), GlobalRandom.Range(-z, z));
            // One random duration sets both how long this target lasts and how gradually the body
            // moves towards it.
            shakeTime = shakeTimer = GlobalRandom.Range(shortest, longest);
        }
        // The velocity is kept between frames, so a new target bends the movement instead of
        // restarting it.
        vShakeCurrent = Smoothing.Step(vShakeCurrent, vShakeTarget, ref vShakeVelocity, shakeTime, Time.Delta);
        return vShakeCurrent * shakeScale * GetScaleValFromType((int)type, speed);
    }
}
