namespace Vaskel;

/// <summary>A position and rotation in the world.</summary>
readonly record struct Placement(Vector3 Position, Quaternion Rotation)
{
    /// <summary>False if any part isn't finite.</summary>
    public bool IsSound => float.IsFinite(Position.LengthSquared()) && MathF.Abs(Rotation.LengthSquared() - 1) < 0.01f;

    public Vector3 ToWorld(Vector3 offset) => Position + Vector3.Transform(offset, Rotation);

    public Placement ToWorld(in Placement local) => new(ToWorld(local.Position), Rotation * local.Rotation);

    /// <summary>The other placement relative to this one.</summary>
    public Placement ToLocal(in Placement other)
    {
        var back = Quaternion.Conjugate(Rotation);
        return new Placement(Vector3.Transform(other.Position - Position, back), back * other.Rotation);
    }

    public static Placement Between(in Placement a, in Placement b, float share) =>
        new(Blend.Linear(a.Position, b.Position, share), Blend.Rotation(a.Rotation, b.Rotation, share));

    /// <summary>The turn from one rotation to another, as an axis whose length is the angle in radians.</summary>
    public static Vector3 Turn(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Conjugate(from);
        if (turn.W < 0)
            turn = -turn;
        var sine = new Vector3(turn.X, turn.Y, turn.Z);
        var length = sine.Length();
        return length < 1e-6f ? sine * 2 : sine * (2 * MathF.Atan2(length, turn.W) / length);
    }
}
