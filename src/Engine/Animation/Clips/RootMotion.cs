namespace Vaskel;

/// <summary>How far the animated object moves and turns by itself, in its own space at the start.</summary>
public readonly record struct RootMotion(Vector3 Position, Quaternion Rotation)
{
    public static readonly RootMotion None = new(Vector3.Zero, Quaternion.Identity);

    /// <summary>This movement followed by the next one.</summary>
    public RootMotion Then(in RootMotion next) =>
        new(Position + Vector3.Transform(next.Position, Rotation), Rotation * next.Rotation);

    /// <summary>The movement from the end of <paramref name="start"/> to the end of this one.</summary>
    public RootMotion Since(in RootMotion start)
    {
        var back = Quaternion.Conjugate(start.Rotation);
        return new RootMotion(Vector3.Transform(Position - start.Position, back), back * Rotation);
    }

    public static RootMotion Blended(in RootMotion from, in RootMotion to, float share) =>
        new(Blend.Linear(from.Position, to.Position, share), Blend.Rotation(from.Rotation, to.Rotation, share));
}
