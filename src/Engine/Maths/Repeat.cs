namespace Vaskel;

/// <summary>Wraps an unbounded value, mostly a time, into a range that starts at 0.</summary>
public static class Repeat
{
    /// <summary>Starts again at 0 whenever the length is reached.</summary>
    public static float Loop(float value, float length) =>
        length > 0 ? Math.Clamp(value - MathF.Floor(value / length) * length, 0, length) : 0;

    /// <summary>Goes up to the length and back to 0, over and over.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Loop(value, length * 2) - length);
}
