namespace Vaskel.Tests;

/// <summary>Records what an engine's sound is like, frame by frame, and measures it.</summary>
sealed class Recorder : AudioOutput
{
    float[] stereo = [];

    protected override void Play(float seconds)
    {
        Array.Resize(ref stereo, (int)MathF.Round(seconds * Mixer.SampleRate) * 2);
        Mixer.Mix(stereo);
    }

    /// <summary>The last frame's samples of one ear.</summary>
    public float[] Left => [.. stereo.Where((_, i) => i % 2 == 0)];

    public float[] Right => [.. stereo.Where((_, i) => i % 2 == 1)];

    public float Loudness => Levels.Of(stereo);

    /// <summary>How strong one tone is in the last frame, as the height of its wave.</summary>
    public float Tone(float hertz) => Levels.Tone(Left, hertz, Mixer.SampleRate);
}
