/*
 * Drops thin streaks from a level square high over the floor, pushed sideways by a steady wind.
 * Frames is tiny, so the picture relies on prewarm to fill the air before the first frame.
 */
namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>Steady rain with the wind in it, which was falling before anyone looked.</summary>
public sealed class Rain : ParticleExhibit
{
    public override int Frames => 2;

    protected override void Play()
    {
        var rain = Make("Smoke", Spot(soft: 1), new(0, 7, 0), new(90, 0, 0));
        rain.main.prewarm = true;
        rain.main.duration = 1;
        rain.main.simulationSpace = ParticleSpace.World;
        // At 8 to 10 a second a drop falls 6.4 to 8 in its life, so from a height of 7 it ends
        // near the floor.
        rain.main.startLifetime = 0.8f;
        rain.main.startSpeed = new(8, 10);
        rain.main.startSizeX = 0.012f;
        rain.main.startColor = new Colour(0.85f, 0.9f, 1, 0.55f);
        rain.main.maxParticles = 2500;
        // Some 2400 * 0.8 = 1920 drops live at once, which leaves room under the limit of 2500.
        rain.emission.rateOverTime = 2400;
        rain.shape.shapeType = ParticleShapeType.Box;
        rain.shape.box = new(12, 12, 0);
        rain.velocityOverLifetime.enabled = true;
        rain.velocityOverLifetime.space = ParticleSpace.World;
        rain.velocityOverLifetime.x = 1.5f;
        var look = rain.Get<ParticleRenderer>()!;
        (look.renderMode, look.lengthScale, look.velocityScale) = (ParticleLook.Stretch, 1, 0.035f);
        rain.Restart();
    }

    public override string? FindFault(Picture picture) =>
        // Brighter than the floor and darker than the sky.
        picture.Share(colour => colour.B is > 0.5f and < 0.7f) < 0.003f
            ? "No streaks fall before the floor"
            : null;
}
