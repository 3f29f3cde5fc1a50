namespace Vaskel;

/// <summary>How long a particle system plays, and what its particles are like when they appear.</summary>
public sealed class ParticleMain
{
    public float duration = 5; // seconds
    public bool looping = true;
    public bool prewarm; // a looping system begins as if it had already played once
    public MinMaxCurve startDelay = 0;
    public MinMaxCurve startLifetime = 5;
    public MinMaxCurve startSpeed = 5;
    public bool startSize3D; // otherwise the x size applies to all axes
    public MinMaxCurve startSizeX = 1;
    public MinMaxCurve startSizeY = 1;
    public MinMaxCurve startSizeZ = 1;
    public bool startRotation3D; // otherwise only z is used, the turn in the picture's plane
    public MinMaxCurve startRotationX = 0; // degrees
    public MinMaxCurve startRotationY = 0;
    public MinMaxCurve startRotationZ = 0;
    public float randomizeRotationDirection; // share of the particles that turn the other way
    public MinMaxGradient startColor = Colour.White;
    public MinMaxCurve gravityModifier = 0;
    public ParticleSpace simulationSpace;
    public Transform? customSimulationSpace;
    public float simulationSpeed = 1;
    public ParticleScaling scalingMode = ParticleScaling.Local;
    public bool playOnAwake = true; // whenever the object becomes active
    public int maxParticles = 1000;
}

/// <summary>Which scale enlarges a particle system.</summary>
public enum ParticleScaling
{
    /// <summary>The scale of its object and all objects above it.</summary>
    Hierarchy = 0,

    /// <summary>The scale of its own object.</summary>
    Local = 1,

    /// <summary>Like the hierarchy's, but only for the place where particles appear.</summary>
    Shape = 2,
}
