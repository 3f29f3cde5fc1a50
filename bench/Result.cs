using System.Globalization;

namespace Vaskel.Bench;

public enum Unit
{
    Seconds,
    Bytes,
    Count,
}

/// <summary>What one measure found: ours, and a bare baseline for the same work in the same run, or else a budget.</summary>
/// <param name="Limit">The ratio that ours may reach.</param>
public readonly record struct Result(double Ours, double Baseline, double Limit, Unit Unit = Unit.Seconds)
{
    public bool IsOver => !(Ours <= Baseline * Limit);

    /// <summary>For work that may allocate nothing.</summary>
    public static Result NoBytes(long allocated) => new(allocated, 0, 1, Unit.Bytes);

    public override string ToString()
    {
        var ratio = Baseline > 0 ? Format($"{Ours / Baseline, 8:0.00} {Limit, 8:0.00}") : "";
        return $"{WithUnit(Ours), 12} {WithUnit(Baseline), 12} {ratio, 17}{(IsOver ? "  over" : "")}";
    }

    string WithUnit(double value) =>
        Unit switch
        {
            Unit.Bytes => Format($"{value:N0} B"),
            Unit.Count => Format($"{value:#,0.##}"),
            _ when value >= 1 => Format($"{value:0.00} s"),
            _ when value >= 1e-3 => Format($"{value * 1e3:0.00} ms"),
            _ when value >= 1e-6 => Format($"{value * 1e6:0.00} µs"),
            _ => Format($"{value * 1e9:0.00} ns"),
        };

    static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
