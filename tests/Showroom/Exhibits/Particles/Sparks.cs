/*
 * Shoots tiny glowing particles slightly upwards across the floor, lets gravity pull them down,
 * and bounces them off a plane at floor height. Colour and alpha over life come from one gradient,
 * to which Fade gives the alpha and Play the colours.
 */
namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>Sparks from a grinder, that fly as streaks and bounce off the floor.</summary>
public sealed class Sparks : ParticleExhibit
{
    protected override void Play()
    {
        var sparks = Make("Fire", Spot(soft: 0.8f), new(-1.5f, 1.4f, 0), new(-25, 90, 0));
        sparks.main.simulationSpace = ParticleSpace.World;
        sparks.main.startLifetime = new(0.5f, 1.6f);
        sparks.main.startSpeed = new(2, 6);
        sparks.main.startSizeX = new(0.01f, 0.02f);
        sparks.main.gravityModifier = 1;
        sparks.emission.rateOverTime = 260;
        sparks.shape.radius = 0.02f;
        sparks.shape.angle = 18;
        // Sparks stay fully visible for 70% of their life, while the colours below cool from near
        // white to red.
        var cooling = Fade((0, 1), (0.7f, 1), (1, 0));
        cooling.ColourKeys =
        [
            new(new Colour(1, 0.95f, 0.75f), 0),
            new(new Colour(1, 0.6f, 0.2f), 0.5f),
            new(new Colour(0.8f, 0.2f, 0.05f), 1),
        ];
        sparks.colorOverLifetime.enabled = true;
        sparks.colorOverLifetime.color = new(cooling);
        sparks.collision.enabled = true;
        sparks.collision.bounce = 0.4f;
        sparks.collision.dampen = 0.2f;
        sparks.collision.planes[0] = new SceneObject("Floor plane").Transform;
        var look = sparks.Get<ParticleRenderer>()!;
        (look.renderMode, look.lengthScale, look.velocityScale) = (ParticleLook.Stretch, 1, 0.045f);
        sparks.Restart();
    }

    /// <summary>
    /// The floor's red is 0.45 before lighting and hardly above its blue, so it shouldn't count as
    /// sparks.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour is { R: > 0.65f } && colour.R > colour.B + 0.15f) < 0.0005f
            ? "No sparks fly"
            : null;
}
