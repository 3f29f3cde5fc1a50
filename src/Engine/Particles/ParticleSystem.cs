namespace Vaskel;

/// <summary>
/// Many small things that appear, move and fade by the same rules: smoke, sparks, rain. A
/// <see cref="ParticleRenderer"/> on the same object shows them. The same seed always plays the same way.
/// </summary>
public sealed partial class ParticleSystem : ScriptComponent
{
    public bool useAutoRandomSeed = true;
    public int randomSeed;
    public ParticleMain main = new();
    public ParticleEmission emission = new();
    public ParticleShape shape = new();
    public ParticleDrive velocityOverLifetime = new();
    public ParticleSpeedLimit limitVelocityOverLifetime = new();
    public ParticleInheritance inheritVelocity = new();
    public ParticleDrive forceOverLifetime = new();
    public ParticleColour colorOverLifetime = new();
    public ParticleColour colorBySpeed = new();
    public ParticleAxes sizeOverLifetime = new();
    public ParticleAxes sizeBySpeed = new();
    public ParticleAxes rotationOverLifetime = new();
    public ParticleAxes rotationBySpeed = new();
    public ParticleWind externalForces = new();
    public ParticleNoise noise = new();
    public ParticleCollision collision = new();
    public ParticleSheet textureSheetAnimation = new();
    public ParticleLights lights = new();
    public ParticleTrails trails = new();

    static int automaticSeed;

    Particle[] particles = [];
    int count;
    ParticleChance chance;
    bool emitting;
    float time;
    int begunFrame = -1;
    int handSteppedFrame = -1;

    static ParticleSystem() => Engine.Ended += () => automaticSeed = 0;

    /// <summary>The live particles, oldest first. Changes made here take effect from the next step.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>The tracks of particles that draw a trail.</summary>
    internal ParticleTracks Tracks { get; } = new();

    /// <summary>Increases whenever the particles have moved.</summary>
    internal int Version { get; private set; }

    /// <summary>Whether particles are being emitted, or they or their trails still exist.</summary>
    public bool IsPlaying => emitting || count > 0 || Tracks.Points > 0;

    public bool IsStopped => !IsPlaying;

    /// <summary>Seconds into the current round. Setting it moves no particles.</summary>
    public float Time
    {
        get => MathF.Max(0, time);
        set => time = value;
    }

    /// <summary>Starts emitting particles; a system that already does so carries on undisturbed.</summary>
    public void Play(bool withChildren = true)
    {
        if (!emitting)
            Begin();
        if (withChildren)
            ForAllBelow(Transform, 0, static (child, _) => child.Play(false));
    }

    /// <summary>Starts again, without the existing particles.</summary>
    public void Restart(bool withChildren = true)
    {
        Clear();
        Begin();
        if (withChildren)
            ForAllBelow(Transform, 0, static (child, _) => child.Restart(false));
    }

    /// <summary>Stops emitting; existing particles live on.</summary>
    public void StopEmitting(bool withChildren = true)
    {
        emitting = false;
        if (withChildren)
            ForAllBelow(Transform, 0, static (child, _) => child.StopEmitting(false));
    }

    /// <summary>Stops emitting and removes all particles.</summary>
    public void Stop(bool withChildren = true)
    {
        emitting = false;
        Clear();
        if (withChildren)
            ForAllBelow(Transform, 0, static (child, _) => child.Stop(false));
    }

    /// <summary>
    /// Advances the system by hand, whatever the engine's clock does. It doesn't move by itself in a frame in which
    /// this is called.
    /// </summary>
    public void Advance(float seconds, bool withChildren = true)
    {
        handSteppedFrame = Vaskel.Time.FrameCount;
        Simulate(seconds);
        if (withChildren)
            ForAllBelow(Transform, seconds, static (child, span) => child.Advance(span, false));
    }

    /// <summary>Whether looks depend only on age, and in the same way for all particles.</summary>
    internal bool LooksGoByAge =>
        !colorBySpeed.enabled
        && !sizeBySpeed.enabled
        && (!colorOverLifetime.enabled || colorOverLifetime.color.Mode == MinMaxGradientMode.Gradient)
        && (!sizeOverLifetime.enabled || sizeOverLifetime is { separateAxes: false, x.Mode: MinMaxCurveMode.Curve });

    internal Colour ColourOf(in Particle particle)
    {
        var colour = particle.StartColour;
        if (colorOverLifetime.enabled)
            colour *= colorOverLifetime.color.Evaluate(particle.Age, particle.Share(ParticleTrait.ColourByAge));
        if (colorBySpeed.enabled)
            colour *= colorBySpeed.color.Evaluate(
                ShareOfSpeed(particle, colorBySpeed.range),
                particle.Share(ParticleTrait.ColourBySpeed)
            );
        return colour;
    }

    /// <summary>The particle's current size.</summary>
    internal Vector3 SizeOf(in Particle particle)
    {
        var size = particle.StartSize;
        if (sizeOverLifetime.enabled)
            size *= sizeOverLifetime.Size(particle, particle.Age);
        if (sizeBySpeed.enabled)
            size *= sizeBySpeed.Size(particle, ShareOfSpeed(particle, sizeBySpeed.range));
        return size;
    }

    protected internal override void OnEnabled()
    {
        if (main.playOnAwake)
            Restart(false);
    }

    protected internal override void OnDisabled() => Stop(false);

    protected internal override void OnLateFrame()
    {
        if (!IsPlaying || handSteppedFrame == Vaskel.Time.FrameCount)
            return;
        // A flash is visible in the frame it begins in, even if that is a long one, or time stands still.
        var begins = begunFrame == Vaskel.Time.FrameCount;
        Simulate(begins ? Math.Clamp(Vaskel.Time.Delta, FirstMoment, LongestStep) : Vaskel.Time.Delta);
    }

    void Clear()
    {
        count = 0;
        time = 0;
        Tracks.Clear();
    }

    static void ForAllBelow(Transform above, float seconds, Action<ParticleSystem, float> call)
    {
        for (var i = 0; i < above.ChildCount; i++)
        {
            var child = above.Child(i);
            if (child.SceneObject.ActiveInHierarchy && child.Get<ParticleSystem>() is { } system)
                call(system, seconds);
            ForAllBelow(child, seconds, call);
        }
    }
}
