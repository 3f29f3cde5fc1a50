namespace Vaskel;

/// <summary>What a routine yields to resume later than the next frame. For the next frame, it yields null.</summary>
public static class Wait
{
    /// <summary>After everything is drawn. Shared: any number of routines may yield it at once.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>After the next fixed step. Shared as well.</summary>
    public static readonly object FixedStep = new();

    /// <summary>For a number of scaled seconds.</summary>
    public static object Seconds(float seconds) => new WaitSeconds(seconds);
}

sealed record WaitSeconds(float Seconds);

sealed class WaitUntil(double moment) : CustomYieldInstruction
{
    public override bool keepWaiting => Time.PreciseNow < moment;
}
