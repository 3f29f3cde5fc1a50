using System.Diagnostics;
using System.Globalization;

/// <summary>What one effect of an active buff does to a statistic.</summary>
/// <param name="Statistic">The hash of its name.</param>
/// <param name="Condition">Always holds if empty.</param>
readonly record struct StatChange(int Statistic, string Condition, StatChange.Kind How, float Number)
{
    public enum Kind
    {
        Set,
        Scale, // by an added percentage
        Add,
    }

    public float Apply(float value) =>
        How switch
        {
            Kind.Set => Number,
            Kind.Scale => value * (100 + Number) / 100,
            Kind.Add => value + Number,
            _ => throw new UnreachableException(),
        };

    /// <summary>Reads "#5", "5%", "%5" or "5".</summary>
    public static bool TryReadEffect(ReadOnlySpan<char> effect, out Kind how, out float number)
    {
        how =
            effect is ['#', ..] ? Kind.Set
            : effect is [.., '%'] or ['%', ..] ? Kind.Scale
            : Kind.Add;
        var text = how switch
        {
            Kind.Set => effect[1..],
            Kind.Scale when effect[^1] == '%' => effect[..^1],
            Kind.Scale => effect[1..],
            _ => effect,
        };
        return float.TryParse(text, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
    }
}
