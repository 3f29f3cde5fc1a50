using Vaskel.Content.Effects;

namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>The flash of a rifle, caught two hundredths of a second after the shot, with its first smoke.</summary>
public sealed class MuzzleFlash : ParticleExhibit
{
    public override float Distance => 3;

    public override (float Up, float Round) Angle => (8, 70);

    public override int Frames => 2;

    protected override void Play()
    {
        new Shapes()
            .Box(new(0, 1, -0.9f), new(0.05f, 0.05f, 1.2f), new Colour(0.15f, 0.15f, 0.16f))
            .Show("Barrel", new Material(Shader.Find("Ulvar/Scenery")));
        Shots.MuzzleFlash().Copy(new(0, 1, -0.25f), Quaternion.Identity);
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour is { R: > 0.95f, G: > 0.6f }) < 0.002f ? "Nothing flashes at the muzzle" : null;
}
