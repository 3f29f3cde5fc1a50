namespace Vaskel;

/// <summary>Calculates with angles in degrees.</summary>
public static class Angles
{
    /// <summary>The shorter way from one angle to another, from -180 to 180.</summary>
    public static float Turn(float from, float to)
    {
        var turn = Repeat.Loop(to - from, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    /// <summary>The angle between two directions, from 0 to 180; 0 when one of them has no length.</summary>
    public static float Between(Vector3 a, Vector3 b) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b)));

    /// <summary>The angle that turns one rotation into another, from 0 to 180.</summary>
    public static float Between(Quaternion a, Quaternion b)
    {
        var turn = Quaternion.Conjugate(a) * b;
        var sine = new Vector3(turn.X, turn.Y, turn.Z).Length();
        return float.RadiansToDegrees(2 * MathF.Atan2(sine, MathF.Abs(turn.W)));
    }
}
