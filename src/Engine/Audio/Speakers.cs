using SoundFlow.Abstracts;
using SoundFlow.Abstracts.Devices;
using SoundFlow.Backends.MiniAudio;
using SoundFlow.Structs;

namespace Vaskel;

/// <summary>The computer's sound device. Without one, the game carries on and plays to nothing.</summary>
public sealed class Speakers : AudioOutput
{
    static readonly AudioFormat format = AudioFormat.DvdHq; // 32-bit stereo at the mixer's rate

    AudioEngine? system;
    AudioPlaybackDevice? device;

    public Speakers()
    {
        AlsaMessages.Silence();
        try
        {
            system = new MiniAudioEngine();
            device = system.InitializePlaybackDevice(null, format);
            device.MasterMixer.AddComponent(new Source(system, Mixer));
            device.Start();
            SystemVolume.Ask();
        }
        catch (Exception error)
        {
            Log.Warning($"[SOUND] No sound device can be used ({error.Message}); the game runs without sound");
            Close();
        }
    }

    /// <summary>The player may have turned the volume up or down meanwhile.</summary>
    protected internal override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!paused)
            SystemVolume.Ask();
    }

    protected override void Play(float seconds)
    {
        if (device == null)
            base.Play(seconds);
    }

    protected internal override void OnEnd() => Close();

    void Close()
    {
        device?.Dispose();
        system?.Dispose();
        device = null;
        system = null;
    }

    sealed class Source : SoundComponent
    {
        readonly Mixer mixer;

        public Source(AudioEngine system, Mixer mixer)
            : base(system, format)
        {
            this.mixer = mixer;
            Volume = 2; // the library halves the volume on the way to both speakers
        }

        protected override void GenerateAudio(Span<float> buffer, int channels) => mixer.Mix(buffer);
    }
}
