/*
 * Sends soft, uneven puffs upwards from a small source and changes each over its life through
 * curves for alpha, size and sideways speed. It isn't prewarmed, so Frames must be long enough for
 * a full column to rise before FindFault looks for it against the sky.
 */
namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>Smoke from a smouldering heap: it rises, slows down, spreads and thins out in the wind.</summary>
public sealed class Smoke : ParticleExhibit
{
    public override Vector3 Centre => new(0, 2, 0);

    public override float Distance => 9;

    public override int Frames => 300;

    protected override void Play()
    {
        var smoke = Make("Smoke", Spot(soft: 0.9f, uneven: 0.12f), new(-1, 0.1f, 0), new(-90, 0, 0));
        smoke.main.simulationSpace = ParticleSpace.World;
        smoke.main.startLifetime = new(3, 4.5f);
        smoke.main.startSpeed = new(1, 1.6f);
        smoke.main.startSizeX = new(0.6f, 0.9f);
        smoke.main.startRotationZ = new(0, 360);
        smoke.main.startColor = new(new Colour(0.32f, 0.31f, 0.3f, 0.5f), new Colour(0.5f, 0.49f, 0.47f, 0.4f));
        smoke.emission.rateOverTime = 14;
        smoke.shape.radius = 0.25f;
        smoke.shape.angle = 8;
        smoke.colorOverLifetime.enabled = true;
        // A puff appears within the first 12% of its life and then thins out to nothing, so none
        // pops in or out.
        smoke.colorOverLifetime.color = new(Fade((0, 0), (0.12f, 1), (0.5f, 0.6f), (1, 0)));
        smoke.sizeOverLifetime.enabled = true;
        // Multiplies the start size: a puff of 0.6 begins at 0.36 and ends at 1.8.
        smoke.sizeOverLifetime.x = new(1, KeyframeCurve.Linear((0, 0.6f), (1, 3)));
        smoke.rotationOverLifetime.enabled = true;
        smoke.rotationOverLifetime.z = new(-25, 25);
        smoke.velocityOverLifetime.enabled = true;
        smoke.velocityOverLifetime.space = ParticleSpace.World;
        smoke.velocityOverLifetime.x = new(1, KeyframeCurve.Linear((0, 0), (1, 0.9f)));
        smoke.noise.enabled = true;
        smoke.noise.strengthX = 0.2f;
        smoke.noise.scrollSpeed = 0.4f;
        // Half-clear puffs overlap, so the order in which they are drawn shows.
        smoke.Get<ParticleRenderer>()!.sortMode = ParticleOrder.Distance;
        smoke.Restart();
    }

    public override string? FindFault(Picture picture) =>
        picture.Mean(0.46f, 0.6f, 0.06f, 0.12f) is { G: > 0.72f } ? "No smoke darkens the sky" : null;
}
