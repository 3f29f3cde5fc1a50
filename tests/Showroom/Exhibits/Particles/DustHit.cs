namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>A bullet hits dry ground: a spray of earth, and dust that hangs.</summary>
public sealed class DustHit : ParticleExhibit
{
    public override Vector3 Centre => new(0, 0.6f, 0);

    public override float Distance => 4;

    public override int Frames => 12;

    protected override void Play()
    {
        var dust = Burst(Spot(soft: 1, uneven: 0.12f), count: 26, speed: new(0.8f, 6), angle: 14);
        dust.main.startLifetime = new(0.6f, 1.4f);
        dust.main.startSizeX = new(0.2f, 0.45f);
        dust.main.startColor = new(new Colour(0.62f, 0.52f, 0.38f, 0.6f), new Colour(0.75f, 0.66f, 0.5f, 0.5f));
        dust.limitVelocityOverLifetime.enabled = true;
        dust.limitVelocityOverLifetime.limitX = 0.4f;
        dust.limitVelocityOverLifetime.dampen = 0.09f;
        dust.sizeOverLifetime.enabled = true;
        dust.sizeOverLifetime.x = new(1, KeyframeCurve.Linear((0, 0.5f), (0.3f, 1.6f), (1, 2.4f)));
        dust.colorOverLifetime.enabled = true;
        dust.colorOverLifetime.color = new(Fade((0, 1), (0.3f, 0.7f), (1, 0)));
        dust.Restart();

        var earth = Burst(Spot(soft: 0.3f), count: 40, speed: new(2, 7), angle: 28);
        earth.main.startLifetime = new(0.4f, 0.9f);
        earth.main.startSizeX = new(0.015f, 0.05f);
        earth.main.startColor = new Colour(0.3f, 0.23f, 0.16f);
        earth.main.gravityModifier = 1;
        earth.Restart();
    }

    static ParticleSystem Burst(Texture2D spot, int count, MinMaxCurve speed, float angle)
    {
        var system = Make("Smoke", spot, default, new(-90, 0, 0));
        system.main.looping = false;
        system.main.startSpeed = speed;
        system.main.startRotationZ = new(0, 360);
        system.shape.radius = 0.04f;
        system.shape.angle = angle;
        system.emission.rateOverTime = 0;
        system.emission.bursts = [new(0, count)];
        return system;
    }

    public override string? FindFault(Picture picture) =>
        picture.Mean(0.45f, 0.45f, 0.1f, 0.1f) is var colour && colour.R < colour.B + 0.04f
            ? "No dust hangs over the hit"
            : null;
}
