namespace Ulvar;

// The components on the thread's object that play by themselves. Sounds and particles start with the thread and follow
// its jumps. While its time stands still, they play on; when it runs again, they are brought back into step.
public sealed partial class TimelineThread
{
    /// <summary>Seconds by which a component may drift before it is corrected.</summary>
    internal const float MostDrift = 0.25f;

    float? drivenTime; // the last time; null before the components have started
    bool stands,
        beginsAgain;

    ParticleSystem? particles;
    AudioSource? sound;
    Animator? animator;
    TimelineObjectReference? reference;

    /// <summary>Call when the time starts again, because a short round can't be told from drift.</summary>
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
            PlayFrom(time <= MostDrift ? 0 : time); // otherwise the beginning would be missed
        (drivenTime, beginsAgain) = (time, false);
        if (InheritMethod != InheritMethods.CombineParent)
            return;
        if (animator.Alive())
            animator.speed = Pace;
        if (reference.Alive())
            reference.ObjectInstance?.Get<TimelineController>()?.KeepInStep(time);
    }

    /// <summary>The thread's speed relative to the game's.</summary>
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
