using System.Diagnostics;
using Ulvar;

/// <summary>On a camera's mount: turns its shakers slightly in each frame for as long as a shake lasts.</summary>
public sealed class CameraShake : ScriptComponent
{
    public enum PRESETS
    {
        EXPLOSION_LARGE = 0,
        EXPLOSION_MEDIUM = 1,
        HIT = 2,
    }

    /// <summary>A transform that is shaken.</summary>
    public sealed class CamShaker
    {
        public Transform? transform;
        public float scale = 1;
        public Vector3 axisScale = new(1, 1, 0);
    }

    const float Faintest = 0.001f;
    const float StepsASecond = 60;
    const float ShortestStep = 0.3f; // what is left of a step joins the next one below this

    static readonly Dictionary<string, PRESETS> nameToPreset = Enum.GetValues<PRESETS>()
        .ToDictionary(p => p.ToString());

    public List<CamShaker> shakers = [];

    /// <summary>How much of the shaking is shown: 1 all, 0 none.</summary>
    public float felt = 1;

    float shakeAmountDegrees = 1;
    float shakeTime; // seconds left of an impulse
    float rampScale; // the present strength, from 0 to 1
    float rampScaleTarget;
    float rampScaleRateUp = 0.4f; // share of the way to the target in each step
    float rampScaleRateDown = 0.1f;
    bool shakeActive;
    bool impulseActive;
    Vector3 angles,
        nextAngles;
    float stepLeft; // until the next angles are reached

    /// <summary>Shakes by this many degrees until told otherwise. Does nothing during an impulse.</summary>
    public void CurveShake(float amount)
    {
        if (impulseActive)
            return;
        shakeAmountDegrees = amount;
        rampScaleTarget = rampScaleRateUp = rampScaleRateDown = 1;
        shakeActive = true;
    }

    public void ApplyPresetExplosion(string presetName)
    {
        if (nameToPreset.TryGetValue(presetName, out var preset))
            ApplyPresetExplosion(preset);
    }

    public void ApplyPresetExplosion(PRESETS preset)
    {
        var (degrees, seconds) = preset switch
        {
            PRESETS.EXPLOSION_LARGE => (5, 0.5f),
            PRESETS.EXPLOSION_MEDIUM => (5, 0.25f),
            PRESETS.HIT => (1, 0.25f),
            _ => (0, 0),
        };
        if (degrees > 0)
            PulseShake(degrees, seconds, rampDown: 0.4f, rampUp: 1);
    }

    /// <summary>Shakes by this many degrees for this many seconds. A rate of 0 keeps the previous one.</summary>
    public void PulseShake(float amount, float duration, float rampDown = 0, float rampUp = 0)
    {
        (shakeAmountDegrees, shakeTime) = (amount, duration);
        shakeActive = impulseActive = true;
        if (rampUp > 0)
            rampScaleRateUp = rampUp;
        if (rampDown > 0)
            rampScaleRateDown = rampDown;
    }

    /// <summary>Shakes for one of several blows that may overlap. A weaker one doesn't cut a stronger short.</summary>
    public void Jolt(float amount, float duration)
    {
        if (!impulseActive || amount >= shakeAmountDegrees)
            PulseShake(amount, duration, rampDown: 0.4f, rampUp: 1);
    }

    public void DisableShake()
    {
        rampScale = rampScaleTarget = 0;
        shakeActive = impulseActive = false;
        (angles, stepLeft) = (Vector3.Zero, 0);
        Turn();
    }

    protected override void OnLateFrame()
    {
        TryPresetsByKey();
        if (!(shakeActive || impulseActive) || PauseManager.Instance.GamePaused())
            return;
        if (impulseActive)
        {
            shakeTime -= Time.Delta;
            impulseActive = shakeTime > 0;
            rampScaleTarget = impulseActive ? 1 : 0;
        }
        var steps = Time.Delta * StepsASecond;
        rampScale = Ulvar.Math.Interp(
            rampScale,
            rampScaleTarget,
            rampScale < rampScaleTarget ? rampScaleRateUp : rampScaleRateDown,
            steps
        );
        if (rampScale < Faintest && rampScaleTarget == 0)
        {
            DisableShake();
            return;
        }
        MoveOn(steps);
        Turn();
    }

    /// <summary>Each step has its own angles. On a fast screen, several frames lead there, or the view would only blur.</summary>
    void MoveOn(float steps)
    {
        if (stepLeft < ShortestStep)
        {
            nextAngles = new Vector3(AnyAngle(), AnyAngle(), AnyAngle());
            stepLeft = MathF.Max(0, stepLeft) + 1;
        }
        angles = Blend.Linear(angles, nextAngles, MathF.Min(1, steps / stepLeft));
        stepLeft -= steps;
    }

    void Turn()
    {
        foreach (var shaker in shakers)
        {
            if (!shaker.transform.Alive())
                continue;
            var turn = Rotation.FromEulerAngles(angles * shaker.axisScale);
            shaker.transform.LocalRotation = Blend.Rotation(Quaternion.Identity, turn, shaker.scale * rampScale * felt);
        }
    }

    float AnyAngle() => Rand.RandomFastFloat(-shakeAmountDegrees, shakeAmountDegrees);

    /// <summary>For developers only: in the released game, these keys use power-ups.</summary>
    [Conditional("DEBUG")]
    void TryPresetsByKey()
    {
        if (Input.KeyPressed(Key.Digit1))
            ApplyPresetExplosion(PRESETS.EXPLOSION_LARGE);
        if (Input.KeyPressed(Key.Digit2))
            ApplyPresetExplosion(PRESETS.EXPLOSION_MEDIUM);
        if (Input.KeyPressed(Key.Digit3))
            ApplyPresetExplosion(PRESETS.HIT);
    }
}
