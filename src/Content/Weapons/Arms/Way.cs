using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>How something moves from its place over time: a shift in metres, and pitch, yaw and roll.</summary>
public sealed record Way(Func<float, Vector3> Shift, Func<float, Vector3> Angles)
{
    public static readonly Way None = new(static _ => default, static _ => default);

    /// <param name="span">Says how long the movement lasts, and whether it loops.</param>
    public static Way Through(Movement span, (float Time, Vector3 Shift, Vector3 Angles)[] keys) =>
        new(
            Track.Through(span, [.. keys.Select(key => (key.Time, key.Shift))]),
            Track.Through(span, [.. keys.Select(key => (key.Time, key.Angles))])
        );

    public TransPosRot At(float time) => new(Shift(time), Rotation.FromEulerAngles(Angles(time)));
}
