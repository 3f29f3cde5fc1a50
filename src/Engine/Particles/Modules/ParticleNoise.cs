namespace Vaskel;

/// <summary>Blows particles about like gusts of wind.</summary>
public sealed class ParticleNoise : ParticleModule
{
    public bool separateAxes;
    public MinMaxCurve strengthX = 1; // metres a second; for all axes unless they are separate
    public MinMaxCurve strengthY = 1;
    public MinMaxCurve strengthZ = 1;
    public float frequency = 0.5f; // gusts per metre
    public MinMaxCurve scrollSpeed = 0; // metres a second at which the gusts travel
    public bool damping = true; // many small gusts push as much as a few large ones
    public int octaveCount = 1;
    public float octaveMultiplier = 0.5f; // strength of each finer layer of gusts
    public float octaveScale = 2; // how much finer each layer is
    public ParticleNoiseQuality quality = ParticleNoiseQuality.High; // stored only
    public bool remapEnabled; // the curves map each gust's strength, from strongest backwards (0) to strongest (1)
    public MinMaxCurve remapX = 0;
    public MinMaxCurve remapY = 0;
    public MinMaxCurve remapZ = 0;
}

public enum ParticleNoiseQuality
{
    Low = 0,
    Medium = 1,
    High = 2,
}
