namespace Vaskel;

/// <summary>Blends from one value to another by a share, which is clamped to 0 to 1.</summary>
public static class Blend
{
    public static float Linear(float from, float to, float share) =>
        share >= 1 ? to
        : share > 0 ? from + (to - from) * share
        : from;

    public static Vector2 Linear(Vector2 from, Vector2 to, float share) =>
        share >= 1 ? to
        : share > 0 ? from + (to - from) * share
        : from;

    public static Vector3 Linear(Vector3 from, Vector3 to, float share) =>
        share >= 1 ? to
        : share > 0 ? from + (to - from) * share
        : from;

    public static Colour Linear(Colour from, Colour to, float share) =>
        new(
            Linear(from.R, to.R, share),
            Linear(from.G, to.G, share),
            Linear(from.B, to.B, share),
            Linear(from.A, to.A, share)
        );

    /// <summary>Blends two angles in degrees, the shorter way round.</summary>
    public static float Angle(float from, float to, float share) =>
        from + Angles.Turn(from, to) * Math.Clamp(share, 0, 1);

    /// <summary>Blends two rotations, the shorter way and at an even rate.</summary>
    public static Quaternion Rotation(Quaternion from, Quaternion to, float share) =>
#pragma warning disable RS0030 // the share is clamped here
        Quaternion.Slerp(from, to, Math.Clamp(share, 0, 1));
#pragma warning restore RS0030
}
