namespace Vaskel.Content.Effects;

/// <summary>Many small things that fly off at one moment, such as sparks or dust. They fly along z.</summary>
public sealed record Burst(int Count, MinMaxCurve Life, MinMaxCurve Speed, MinMaxCurve Size, MinMaxGradient Colour)
{
    static Texture2D? dot,
        cloud,
        ring;

    static Burst() => Engine.Ended += () => dot = cloud = ring = null;

    /// <summary>Degrees from the middle of the spray to its edge.</summary>
    public float Spread { get; init; } = 15;

    /// <summary>Whether the bits give light instead of taking it.</summary>
    public bool Glows { get; init; }

    /// <summary>Whether the bits move with the object that they come from.</summary>
    public bool Clings { get; init; }

    /// <summary>What each bit looks like; null for a dot.</summary>
    public Texture2D? Picture { get; init; }

    /// <summary>How many more come each second, for as long as the object exists.</summary>
    public float Rate { get; init; }

    /// <summary>The speed in metres a second to which the air slows them down; 0 if it doesn't.</summary>
    public float Drifts { get; init; }

    /// <summary>How many times larger each bit is at the end.</summary>
    public float Grows { get; init; } = 1;

    /// <summary>Share of the earth's pull.</summary>
    public float Falls { get; init; }

    /// <summary>Seconds of movement over which each bit is stretched; 0 for round ones.</summary>
    public float Streaks { get; init; }

    /// <summary>How much of the picture's height each bit fills at least, however far away it is.</summary>
    public float LeastShare { get; init; }

    /// <summary>Seconds until it begins.</summary>
    public float Waits { get; init; }

    /// <summary>Round, for sparks and drops.</summary>
    internal static Texture2D Dot => dot ??= Spot("Dot", soft: 0.9f, uneven: 0);

    /// <summary>Uneven and soft at the edge, for smoke of any kind.</summary>
    internal static Texture2D Cloud => cloud ??= Spot("Cloud", soft: 1, uneven: 0.12f);

    /// <summary>A thin circle, for waves in the air.</summary>
    internal static Texture2D Ring =>
        ring ??= Paint("Ring", static place => White(1 - MathF.Abs(place.Length() - 0.82f) * 7));

    public SceneObject Make(string name) =>
        Build.Object(name, Build.With<ParticleRenderer>(Look), Build.With<ParticleSystem>(Set));

    void Look(ParticleRenderer look)
    {
        var material = new Material(Shader.Find(Glows ? "Ulvar/Particles/Fire" : "Ulvar/Particles/Smoke"));
        material.MainTexture = Picture ?? Dot;
        look.SharedMaterial = material;
        look.minParticleSize = LeastShare;
        if (Streaks > 0)
            (look.renderMode, look.lengthScale, look.velocityScale) = (ParticleLook.Stretch, 1, Streaks);
    }

    void Set(ParticleSystem system)
    {
        var main = system.main;
        main.looping = Rate > 0;
        (main.duration, main.startDelay) = (0.1f, Waits);
        main.simulationSpace = Clings ? ParticleSpace.Local : ParticleSpace.World;
        (main.startLifetime, main.startSpeed, main.startSizeX, main.startColor) = (Life, Speed, Size, Colour);
        main.startRotationZ = new(0, 360);
        main.gravityModifier = Falls;
        system.shape.radius = 0.01f;
        system.shape.angle = Spread;
        system.emission.rateOverTime = Rate;
        system.emission.bursts = [new(0, Count)];
        system.colorOverLifetime.enabled = true;
        system.colorOverLifetime.color = new(new Gradient { AlphaKeys = [new(1, 0), new(0.75f, 0.3f), new(0, 1)] });
        if (Drifts > 0)
        {
            system.limitVelocityOverLifetime.enabled = true;
            system.limitVelocityOverLifetime.limitX = Drifts;
            system.limitVelocityOverLifetime.dampen = 0.1f;
        }
        if (Grows > 1)
        {
            system.sizeOverLifetime.enabled = true;
            system.sizeOverLifetime.x = new(1, KeyframeCurve.Linear((0, 1), (0.3f, (1 + Grows) / 2), (1, Grows)));
        }
    }

    /// <param name="colour">The colour at each place, from -1 to 1 both ways.</param>
    internal static Texture2D Paint(string name, Func<Vector2, Vaskel.Colour> colour)
    {
        const int size = 64;
        var texture = new Texture2D(size, size, mipMaps: true) { Name = name };
        for (var i = 0; i < size * size; i++)
        {
            Vector4 pixel = colour(new Vector2(i % size + 0.5f, i / size + 0.5f) / size * 2 - Vector2.One);
            for (var part = 0; part < 4; part++)
                texture.Pixels[i * 4 + part] = (byte)(255 * pixel[part]);
        }
        texture.Changed();
        return texture;
    }

    static Texture2D Spot(string name, float soft, float uneven) =>
        Paint(
            name,
            place =>
            {
                var lumps =
                    MathF.Sin(place.X * 7 + 1) * MathF.Cos(place.Y * 6) + MathF.Sin(place.X * 13 - place.Y * 11) * 0.5f;
                var within = 1 - place.Length();
                return White(Math.Clamp((within - lumps * uneven) / soft, 0, 1) * Math.Clamp(within * 6, 0, 1));
            }
        );

    static Vaskel.Colour White(float cover)
    {
        cover = Math.Clamp(cover, 0, 1);
        return new(1, 1, 1, cover * cover * (3 - 2 * cover));
    }
}
