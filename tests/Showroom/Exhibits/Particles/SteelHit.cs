/*
 * Places one copy of the shared spark effect above the floor, turned half round, and looks for a
 * few bright, hot-coloured pixels shortly after.
 */
using Vaskel.Content.Effects;

namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>A bullet glances off steel.</summary>
public sealed class SteelHit : ParticleExhibit
{
    public override float Distance => 4;

    public override int Frames => 4;

    protected override void Play() => Shots.Sparks().Copy(new(0, 1, 0), Rotation.FromEulerAngles(0, 180, 0));

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour is { R: > 0.9f, G: > 0.5f }) < 0.001f ? "Nothing glows at the hit" : null;
}
