namespace Vaskel;

/// <summary>How far the animated object goes and turns by itself, in its own space at the start.</summary>
public readonly record struct RootMotion(Vector3 Position, Quaternion Rotation)
{
    public static readonly RootMotion None = new(Vector3.Zero, Quaternion.Identity);

    /// <summary>This way, then the other one from where it ends.</summary>
    public RootMotion Then(in RootMotion next) =>
        new(Position + Vector3.Transform(next.Position, Rotation), Rotation * next.Rotation);

    /// <summary>The way that leads from where the other one ends to where this one does.</summary>
    public RootMotion Since(in RootMotion start)
    {
        var back = Quaternion.Conjugate(start.Rotation);
        return new RootMotion(Vector3.Transform(Position - start.Position, back), back * Rotation);
    }

    public static RootMotion Blended(in RootMotion from, in RootMotion to, float share) =>
        new(Blend.Linear(from.Position, to.Position, share), Blend.Rotation(from.Rotation, to.Rotation, share));
}
