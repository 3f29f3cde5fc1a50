namespace Vaskel;

/// <summary>
/// Where the sound goes. An engine has one, or stays silent. This one plays to nothing, in the engine's own time, as
/// a test or a machine without a sound card needs it.
/// </summary>
public class AudioOutput : EngineSystem
{
    public AudioOutput() => Audio.Connect(Mixer);

    protected Mixer Mixer { get; } = new();

    protected internal override void OnPresent()
    {
        Audio.Update(Time.UnscaledDelta);
        Play(Time.UnscaledDelta);
    }

    protected internal override void OnPause(bool paused) => Audio.Muted = paused;

    /// <summary>Lets the mixer run for the frame's seconds, where nothing else drives it.</summary>
    protected virtual void Play(float seconds) => Mixer.Skip((int)MathF.Round(seconds * Mixer.SampleRate));
}
