namespace Vaskel;

/// <summary>Plays one recording, without an event. Timelines drive it.</summary>
public sealed class AudioSource : Component
{
    public Sound? clip;
    public string group = ""; // sets the volume, filters and pauses
    public float volume = 1;
    public bool loop;

    PlayingSound? sound;
    float from;

    public bool IsPlaying => sound is { Over: false };

    /// <summary>Seconds of the recording that have been heard. Setting it applies to the next start.</summary>
    public float Time
    {
        get => IsPlaying ? sound!.Time : from;
        set => from = value;
    }

    public void Play()
    {
        sound?.Stop(0.01f);
        var layer = new SoundLayer { sounds = [clip], loop = loop };
        var posted = new SoundEvent
        {
            layers = [layer],
            volume = volume,
            group = group,
        };
        Audio.FindHome(posted);
        sound = Audio.Begin(posted, 0, SceneObject, from: from);
        from = 0;
    }

    public void Stop()
    {
        sound?.Stop(0.01f);
        sound = null;
        from = 0;
    }

    protected internal override void OnDisabled() => Stop();
}
