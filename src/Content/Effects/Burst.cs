namespace Vaskel.Content.Effects;

/// <summary>Many small things that fly off at one moment, such as sparks or dust. They fly along z.</summary>
public sealed record Burst(int Count, MinMaxCurve Life, MinMaxCurve Speed, MinMaxCurve Size, MinMaxGradient Colour)
{
    static Texture2D? dot,
        cloud;

    static Burst() => Engine.Ended += () => dot = cloud = null;

    /// <summary>Degrees from the middle of the spray to its edge.</summary>
    public float Spread { get; init; } = 15;

    /// <summary>Gives light instead of taking it.</summary>
    public bool Glows { get; init; }

    /// <summary>Moves with the object that it comes from.</summary>
    public bool Clings { get; init; }

    /// <summary>Uneven and soft at the edge, where others are round.</summary>
    public bool Cloudy { get; init; }

    /// <summary>Metres a second to which the air slows them down; 0 for what it doesn't.</summary>
    public float Drifts { get; init; }

    /// <summary>How many times larger each is in the end.</summary>
    public float Grows { get; init; } = 1;

    /// <summary>Share of the earth's pull.</summary>
    public float Falls { get; init; }

    /// <summary>Seconds of its way that each is drawn along; 0 for round ones.</summary>
    public float Streaks { get; init; }

    /// <summary>Round, for sparks and drops.</summary>
    internal static Texture2D Dot => dot ??= Spot("Dot", soft: 0.9f, uneven: 0);

    /// <summary>Uneven and soft at the edge, for smoke of any kind.</summary>
    internal static Texture2D Cloud => cloud ??= Spot("Cloud", soft: 1, uneven: 0.12f);

    public Part Make(string name) =>
        Build.Object(name, Build.With<ParticleRenderer>(Look), Build.With<ParticleSystem>(Set));

    void Look(ParticleRenderer look)
    {
        var material = new Material(Shader.Find(Glows ? "Ulvar/Particles/Fire" : "Ulvar/Particles/Smoke"));
        material.MainTexture = Cloudy ? Cloud : Dot;
        look.SharedMaterial = material;
        if (Streaks > 0)
            (look.renderMode, look.lengthScale, look.velocityScale) = (ParticleLook.Stretch, 1, Streaks);
    }

    void Set(ParticleSystem system)
    {
        var main = system.main;
        main.looping = false;
        main.duration = 0.1f;
        main.simulationSpace = Clings ? ParticleSpace.Local : ParticleSpace.World;
        (main.startLifetime, main.startSpeed, main.startSizeX, main.startColor) = (Life, Speed, Size, Colour);
        main.startRotationZ = new(0, 360);
        main.gravityModifier = Falls;
        system.shape.radius = 0.01f;
        system.shape.angle = Spread;
        system.emission.rateOverTime = 0;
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

    static Texture2D Spot(string name, float soft, float uneven)
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            var x = (i % size + 0.5f) / size * 2 - 1;
            var y = (i / size + 0.5f) / size * 2 - 1;
            var lumps = MathF.Sin(x * 7 + 1) * MathF.Cos(y * 6) + MathF.Sin(x * 13 - y * 11) * 0.5f;
            var far = MathF.Sqrt(x * x + y * y);
            var alpha = Math.Clamp((1 - far - lumps * uneven) / soft, 0, 1) * Math.Clamp((1 - far) * 6, 0, 1);
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(255 * alpha * alpha * (3 - 2 * alpha));
        }
        var texture = new Texture2D(size, size, mipMaps: true) { Name = name };
        texture.SetPixels(0, 0, size, size, pixels);
        return texture;
    }
}
