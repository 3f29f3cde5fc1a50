namespace Vaskel;

/// <summary>
/// Where the sound goes. An engine has one, or stays silent. This one plays to nothing, in the engine's own time, for
/// tests and machines without a sound card.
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

    /// <summary>Runs the mixer for the frame's seconds, unless something else drives it.</summary>
    protected virtual void Play(float seconds) => Mixer.Skip((int)MathF.Round(seconds * Mixer.SampleRate));
}
