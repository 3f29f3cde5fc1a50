namespace Ulvar;

// The components on the thread's object that play by themselves: they keep step with the thread.
public sealed partial class TimelineThread
{
    /// <summary>What plays by itself may be off by so much before it is set right.</summary>
    internal const float MostDrift = 0.25f;

    ParticleSystem? particles;
    AudioSource? sound;
    Animator? animator;
    TimelineObjectReference? reference;

    void FindDriven()
    {
        particles = Get<ParticleSystem>();
        sound = Get<AudioSource>();
        animator = Get<Animator>();
        reference = Get<TimelineObjectReference>();
    }

    void Drive(float time)
    {
        if (particles.Alive())
            KeepInStep(particles, time);
        if (sound.Alive())
            KeepInStep(sound, time);
        if (InheritMethod != InheritMethods.CombineParent)
            return;
        if (animator.Alive())
            animator.speed = Pace;
        if (reference.Alive())
            reference.ObjectInstance?.Get<TimelineController>()?.KeepInStep(time);
    }

    /// <summary>How fast the thread runs, compared to the game.</summary>
    float Pace => TimeManager.DeltaTime == 0 ? 0 : MathF.Abs(DeltaTime / TimeManager.DeltaTime);

    void KeepInStep(ParticleSystem particles, float time)
    {
        var main = particles.main;
        main.simulationSpeed = Pace;
        if (main.looping && main.duration > 0)
            time %= main.duration;
        else if (time >= main.duration)
            return;
        if (particles.IsPlaying && MathF.Abs(particles.Time - time) <= MostDrift)
            return;
        particles.Time = time;
        particles.Play();
    }

    static void KeepInStep(AudioSource sound, float time)
    {
        if (sound.IsPlaying && (sound.loop || MathF.Abs(sound.Time - time) <= MostDrift))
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
