using Vaskel.Content.Effects;

namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>A bullet hits dry ground: a spray of earth, and dust that hangs.</summary>
public sealed class DustHit : ParticleExhibit
{
    public override Vector3 Centre => new(0, 0.6f, 0);

    public override float Distance => 4;

    public override int Frames => 12;

    protected override void Play() => Shots.Dust().Copy(Vector3.Zero, Rotation.FromEulerAngles(-90, 0, 0));

    public override string? FindFault(Picture picture) =>
        picture.Mean(0.45f, 0.45f, 0.1f, 0.1f) is var colour && colour.R < colour.B + 0.04f
            ? "No dust hangs over the hit"
            : null;
}
