namespace Vaskel.Content.Screens;

/// <summary>How far a movement of this many seconds has got at a time: 0 before it, and 1 after it.</summary>
public static class Pace
{
    public static float Even(float time, float seconds) => float.Clamp(time / seconds, 0, 1);

    /// <summary>Faster and faster, as things fall.</summary>
    public static float In(float time, float seconds) => MathF.Pow(Even(time, seconds), 2);

    public static float Out(float time, float seconds) => 1 - MathF.Pow(1 - Even(time, seconds), 3);

    /// <summary>Up to 1 and down to 0 again.</summary>
    public static float Hop(float time, float seconds) => MathF.Sin(MathF.PI * Even(time, seconds));

    /// <summary>To and fro about 0, less and less, as after a blow.</summary>
    public static float Shudder(float time, float seconds, float swings) =>
        MathF.Sin(MathF.Tau * swings * Even(time, seconds)) * MathF.Pow(1 - Even(time, seconds), 2);
}
