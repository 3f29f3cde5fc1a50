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
        var glow = Burst("Fire", Spot(soft: 1), count: 2, size: new(0.5f, 0.8f), speed: 0, life: 0.05f);
        glow.main.startColor = new Colour(1, 0.55f, 0.2f, 0.35f);
        glow.Restart();

        // Most of the gas goes forward, some of it sideways through the muzzle brake.
        Tongues(count: 14, angle: 9, new(4, 16));
        Tongues(count: 12, angle: 75, new(2, 6));

        var smoke = Burst(
            "Smoke",
            Spot(soft: 1, uneven: 0.1f),
            count: 8,
            size: new(0.12f, 0.25f),
            speed: new(0.5f, 4),
            life: 0.6f
        );
        smoke.main.startColor = new Colour(0.8f, 0.78f, 0.74f, 0.25f);
        smoke.Restart();
    }

    static void Tongues(int count, float angle, MinMaxCurve speed)
    {
        var tongues = Burst("Fire", Spot(soft: 1), count, size: new(0.05f, 0.11f), speed, life: 0.05f);
        tongues.shape.angle = angle;
        tongues.main.startColor = new(new Colour(1, 0.8f, 0.45f, 0.9f), new Colour(1, 0.5f, 0.15f, 0.7f));
        var look = tongues.Get<ParticleRenderer>()!;
        (look.renderMode, look.lengthScale, look.velocityScale) = (ParticleLook.Stretch, 2, 0.035f);
        tongues.Restart();
    }

    static ParticleSystem Burst(
        string shader,
        Texture2D spot,
        int count,
        MinMaxCurve size,
        MinMaxCurve speed,
        float life
    )
    {
        var system = Make(shader, spot, new(0, 1, -0.25f), new(0, 0, 0));
        system.main.looping = false;
        system.main.duration = 0.1f;
        system.main.startLifetime = life;
        system.main.startSpeed = speed;
        system.main.startSizeX = size;
        system.main.startRotationZ = new(0, 360);
        system.shape.radius = 0.01f;
        system.shape.angle = 10;
        system.emission.rateOverTime = 0;
        system.emission.bursts = [new(0, count)];
        return system;
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour is { R: > 0.95f, G: > 0.6f }) < 0.002f ? "Nothing flashes at the muzzle" : null;
}
