namespace Ulvar;

// The components on the thread's object that play by themselves. Sounds and particles begin where the thread does, and go
// where it is sent; while its time stands they play out, and they are back in step when it runs again.
public sealed partial class TimelineThread
{
    /// <summary>What plays by itself may be off by so much before it is set right.</summary>
    internal const float MostDrift = 0.25f;

    float? drivenTime; // the last; none before the components have begun
    bool stands,
        beginsAgain;

    ParticleSystem? particles;
    AudioSource? sound;
    Animator? animator;
    TimelineObjectReference? reference;

    /// <summary>For a new round of the time, which may be too short to be told from drift.</summary>
    internal void BeginAgain() => beginsAgain = true;

    void FindDriven()
    {
        particles = Get<ParticleSystem>();
        sound = Get<AudioSource>();
        animator = Get<Animator>();
        reference = Get<TimelineObjectReference>();
        drivenTime = null;
    }

    void Drive(float time)
    {
        if (particles.Alive())
            particles.main.simulationSpeed = Pace;
        var stood = stands;
        stands = time == drivenTime;
        if (
            drivenTime is not { } last
            || (stood && !stands)
            || beginsAgain
            || MathF.Abs(time - last) > MostDrift + MathF.Abs(DeltaTime)
        )
            PlayFrom(time <= MostDrift ? 0 : time); // or what comes first would be missed
        (drivenTime, beginsAgain) = (time, false);
        if (InheritMethod != InheritMethods.CombineParent)
            return;
        if (animator.Alive())
            animator.speed = Pace;
        if (reference.Alive())
            reference.ObjectInstance?.Get<TimelineController>()?.KeepInStep(time);
    }

    /// <summary>How fast the thread runs, compared to the game.</summary>
    float Pace => TimeManager.DeltaTime == 0 ? 0 : MathF.Abs(DeltaTime / TimeManager.DeltaTime);

    void PlayFrom(float time)
    {
        var drift = beginsAgain ? 0 : MostDrift;
        if (particles.Alive())
            Play(particles, time, particles.main.looping ? MostDrift : drift);
        if (sound.Alive())
            Play(sound, time, drift);
    }

    static void Play(ParticleSystem particles, float time, float drift)
    {
        var main = particles.main;
        if (main.looping && main.duration > 0)
            time %= main.duration;
        else if (time >= main.duration)
        {
            particles.StopEmitting();
            return;
        }
        if (particles.IsPlaying && MathF.Abs(particles.Time - time) <= drift)
            return;
        particles.Time = time;
        particles.Play();
    }

    static void Play(AudioSource sound, float time, float drift)
    {
        if (sound.IsPlaying && (sound.loop || MathF.Abs(sound.Time - time) <= drift))
            return;
        sound.Stop();
        var length = sound.clip?.Seconds ?? 0;
        if (sound.loop && length > 0)
            time %= length;
        if (time >= length)
            return;
        sound.Time = time;
        sound.Play();
    }
}
