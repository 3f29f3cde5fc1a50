using static Ulvar.EasingFunctions;

namespace Ulvar;

/// <summary>Evaluates the easing curve that was selected last. Selecting a curve costs nothing.</summary>
public sealed class EaseValue
{
    Func<float, float, float, float, float>? function = Functions[0];

    public EaseValue() { }

    public EaseValue(EaseType type) => SetType(type);

    /// <summary>An unknown number selects no curve.</summary>
    public void SetType(EaseType type) => function = (uint)type < Functions.Length ? Functions[(int)type] : null;

    /// <summary>The value at time <paramref name="t"/> of the way from b to b + c, which takes d.</summary>
    public float Calculate(float t, float b, float c, float d) => function?.Invoke(t, b, c, d) ?? 1;

    /// <summary>The value at time <paramref name="t"/> of the way from 0 to 1, which takes d.</summary>
    public float Calculate(float t, float d) => Calculate(t, 0, 1, d);
}
