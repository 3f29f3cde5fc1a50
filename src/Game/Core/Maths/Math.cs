namespace Ulvar;

/// <summary>The game's own rules for angles, limits, wrapping and rounding. Angles are in radians.</summary>
public static class Math
{
    public const float PI = MathF.PI;
    public const float TWOPI = PI * 2;
    public const float HALFPI = PI * 0.5f;
    public const float QUARTERPI = PI * 0.25f;
    public const float EIGHTHPI = PI * 0.125f;

    /// <summary>The equivalent angle from -π to below π.</summary>
    public static float MakeAngleBiPolar(float x)
    {
        var angle = x % TWOPI;
        if (angle >= PI)
            return angle - TWOPI;
        return angle < -PI ? angle + TWOPI : angle;
    }

    /// <summary>The equivalent angle from 0 to 2π. Negative whole turns give 2π.</summary>
    public static float MakeAnglePolar(float x) => x >= 0 ? x % TWOPI : x % TWOPI + TWOPI;

    /// <summary>The shortest turn from one angle to another.</summary>
    public static float AngleDiff(float AngleFrom, float AngleTo) =>
        MakeAngleBiPolar(MakeAnglePolar(AngleTo) - MakeAnglePolar(AngleFrom));

    public static float InterpAngle(float AngleFrom, float AngleTo, float t) =>
        MakeAngleBiPolar(AngleDiff(AngleFrom, AngleTo) * t + AngleFrom);

    public static float DegToRad(float Degrees) => TWOPI / 360 * Degrees;

    public static float RadToDeg(float Radians) => 360 / TWOPI * Radians;

    public static float Atanf(float x) => MathF.Atan(x);

    public static float Atan2f(float y, float x) => MathF.Atan2(y, x);

    public static float Sqrtf(float x) => MathF.Sqrt(x);

    /// <summary>The smallest integer has no positive counterpart and is returned unchanged.</summary>
    public static int Abs(int x) => x < 0 ? unchecked(-x) : x;

    public static float Abs(float x) => MathF.Abs(x);

    public static int Min(int x1, int x2) => x1 < x2 ? x1 : x2;

    public static uint Min(uint x1, uint x2) => x1 < x2 ? x1 : x2;

    public static float Min(float x1, float x2) => x1 < x2 ? x1 : x2;

    public static int Max(int x1, int x2) => x1 > x2 ? x1 : x2;

    public static uint Max(uint x1, uint x2) => x1 > x2 ? x1 : x2;

    public static float Max(float x1, float x2) => x1 > x2 ? x1 : x2;

    /// <summary>The limits may be reversed. Below the first one, the result is then still the first.</summary>
    public static int Limit(int x, int Min, int Max) =>
        x < Min ? Min
        : x > Max ? Max
        : x;

    public static float Limit(float x, float Min, float Max) =>
        x < Min ? Min
        : x > Max ? Max
        : x;

    /// <summary>If the limits are reversed, the result is always the second.</summary>
    public static uint Limit(uint x, uint Min, uint Max) => Math.Min(Max, Math.Max(Min, x));

    /// <summary>The remainder, with the sign of the first number.</summary>
    public static int Mod(int x, int y) => x % y;

    public static uint Mod(uint x, uint y) => x % y;

    public static float Mod(float x, float y) => x % y;

    /// <summary>Wraps from the end of a range to its start. The upper end is excluded.</summary>
    public static int Wrap(int x, int Min, int Max)
    {
        if (Min >= Max)
            return Min;
        var rest = (x - Min) % (Max - Min);
        return rest < 0 ? Max + rest : Min + rest;
    }

    public static float Wrap(float x, float Min, float Max)
    {
        if (Min >= Max)
            return Min;
        var rest = (x - Min) % (Max - Min);
        if (rest < 0)
            rest += Max - Min;
        return rest + Min;
    }

    /// <summary>
    /// Rounds to decimal places, with halves away from zero. Clamps what is too large for an integer at that precision.
    /// </summary>
    public static float Round(float Num, int Precision)
    {
        if (MathF.Abs(Num) == float.MaxValue)
            return Num;
        var scale = 1f;
        for (var i = 0; i < Precision; i++)
            scale *= 10;
        return (int)(Num > 0 ? scale * Num + 0.5f : scale * Num - 0.5f) / scale;
    }

    /// <summary>Cuts off everything after a number of decimal places.</summary>
    public static float Truncate(float val, int digits)
    {
        var scale = System.Math.Pow(10, digits);
        return (float)(System.Math.Truncate(val * scale) / scale);
    }

    /// <summary>The nearest multiple of the interval; halfway, the even one. Without an interval, the value.</summary>
    public static float Snap(float val, float interval) => interval > 0 ? MathF.Round(val / interval) * interval : val;

    public static int NumberOfBitsSet(int val) => BitOperations.PopCount((uint)val);

    public static float magnitudeXY(Vector3 v) => MathF.Sqrt(sqrMagnitudeXY(v));

    public static float magnitudeXZ(Vector3 v) => MathF.Sqrt(sqrMagnitudeXZ(v));

    public static float magnitudeYZ(Vector3 v) => MathF.Sqrt(sqrMagnitudeYZ(v));

    public static float sqrMagnitudeXY(Vector3 v) => v.X * v.X + v.Y * v.Y;

    public static float sqrMagnitudeXZ(Vector3 v) => v.X * v.X + v.Z * v.Z;

    public static float sqrMagnitudeYZ(Vector3 v) => v.Y * v.Y + v.Z * v.Z;

    /// <summary>Whether every element matches the identity matrix to five decimal places.</summary>
    public static bool IsApproximatelyIdentity(Matrix4x4 matrix)
    {
        for (var row = 0; row < 4; row++)
        {
            for (var column = 0; column < 4; column++)
            {
                if (Round(matrix[row, column], 5) != (row == column ? 1 : 0))
                    return false;
            }
        }
        return true;
    }

    /// <summary>Moves towards a value by the same share for equal times, whatever the frame rate.</summary>
    /// <param name="Step">The frame time times 60 if the share is for a sixtieth of a second.</param>
    /// <param name="t">Blended clips can give a hair more than 1, which counts as 1.</param>
    public static float Interp(float From, float To, float t, float Step) =>
        (From - To) * MathF.Pow(MathF.Max(0, 1 - t), Step) + To;
}
