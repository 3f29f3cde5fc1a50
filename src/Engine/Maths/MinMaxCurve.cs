namespace Vaskel;

public enum MinMaxCurveMode
{
    Constant = 0,
    Curve = 1,
    TwoCurves = 2,
    TwoConstants = 3,
}

/// <summary>
/// A number, or a number over time, that may vary between particles from a lower to an upper value. If there is only
/// one number or curve, it is the upper one.
/// </summary>
public record struct MinMaxCurve
{
    public MinMaxCurve(float constant) => ConstantMin = ConstantMax = constant;

    public MinMaxCurve(float min, float max)
    {
        Mode = MinMaxCurveMode.TwoConstants;
        ConstantMin = min;
        ConstantMax = max;
    }

    public MinMaxCurve(float multiplier, KeyframeCurve curve)
    {
        Mode = MinMaxCurveMode.Curve;
        Multiplier = multiplier;
        CurveMax = curve;
    }

    public MinMaxCurve(float multiplier, KeyframeCurve min, KeyframeCurve max)
    {
        Mode = MinMaxCurveMode.TwoCurves;
        Multiplier = multiplier;
        CurveMin = min;
        CurveMax = max;
    }

    public MinMaxCurveMode Mode { get; set; }

    /// <summary>Scales the curves.</summary>
    public float Multiplier { get; set; }

    public float ConstantMin { get; set; }

    public float ConstantMax { get; set; }

    public KeyframeCurve? CurveMin { get; set; }

    public KeyframeCurve? CurveMax { get; set; }

    /// <summary>
    /// The multiplier of curves, or the upper number. Setting it scales all values in proportion; two numbers that were
    /// scaled to 0 come back as equal.
    /// </summary>
    public float Scale
    {
        readonly get => Mode is MinMaxCurveMode.Curve or MinMaxCurveMode.TwoCurves ? Multiplier : ConstantMax;
        set
        {
            if (Mode is MinMaxCurveMode.Curve or MinMaxCurveMode.TwoCurves)
            {
                Multiplier = value;
                return;
            }
            ConstantMin = ConstantMax == 0 ? value : ConstantMin * value / ConstantMax;
            ConstantMax = value;
        }
    }

    public static implicit operator MinMaxCurve(float constant) => new(constant);

    /// <param name="time">The time on the curves, mostly from 0 to 1.</param>
    /// <param name="share">From 0 for the lower number to 1 for the upper one.</param>
    public readonly float Evaluate(float time, float share = 1) =>
        Mode switch
        {
            MinMaxCurveMode.Curve => At(CurveMax, time),
            MinMaxCurveMode.TwoCurves => Blend.Linear(At(CurveMin, time), At(CurveMax, time), share),
            MinMaxCurveMode.TwoConstants => Blend.Linear(ConstantMin, ConstantMax, share),
            _ => ConstantMax,
        };

    readonly float At(KeyframeCurve? curve, float time) => curve == null ? 0 : curve.Evaluate(time) * Multiplier;
}
