namespace Vaskel;

/// <summary>
/// One recording that sounds. The game fills a free voice and starts it; the mixer, on a thread of its own, ends it.
/// Neither ever waits for the other: each value has one writer.
/// </summary>
sealed class Voice
{
    const float FromSample = 1 / 32768f;
    const float Silence = 1e-6f;
    const double One = 1L << 32;

    // Set by the game before it starts the voice.
    Sound sound = null!;
    SoundBus? bus;
    bool loop;

    // Set by the game at any time. The mixer gets there gradually within a block, so that nothing clicks.
    volatile float left,
        right,
        rate;
    volatile float fadeTarget,
        fadeSeconds;
    volatile bool paused;
    volatile float clear = 1; // share of each change that passes through the air at once

    // The mixer's own. Positions count frames of the sound in 32.32 fixed point.
    ulong position;
    float leftNow,
        rightNow,
        fade,
        last; // what last passed through the air
    bool begun;

    volatile bool sounding;

    /// <summary>From the start until the sound has ended or faded out.</summary>
    public bool Sounding => sounding;

    public SoundBus? Bus => bus;

    /// <summary>Seconds of the recording that have been heard.</summary>
    public float Time => (float)(Volatile.Read(ref position) / One / sound.SampleRate);

    /// <summary>Seconds until the recording is over, at its present speed.</summary>
    public float TimeLeft => (sound.Seconds - Time) / MathF.Max(rate, 0.001f);

    /// <summary>The sound that plays here, for the game alone: a finished voice may have been taken again.</summary>
    public PlayingSound? Owner { get; private set; }

    /// <summary>Starts a free voice. Its volumes and speed must be set beforehand.</summary>
    /// <param name="from">Seconds of the recording to begin at.</param>
    public void Start(PlayingSound owner, Sound newSound, SoundBus newBus, bool looping, float from, float fadeIn)
    {
        Owner = owner;
        sound = newSound;
        bus = newBus;
        loop = looping;
        position = (ulong)(Math.Clamp(from * newSound.SampleRate, 0, newSound.FrameCount - 1) * One);
        fade = fadeIn > 0 ? 0 : 1;
        fadeTarget = 1;
        fadeSeconds = fadeIn;
        begun = false;
        last = 0;
        sounding = true;
    }

    /// <param name="speed">1 plays the recording as it is, 2 twice as fast and an octave higher.</param>
    public void Set(float leftVolume, float rightVolume, float speed, bool pause)
    {
        // A single NaN would spoil the whole mix, and everything after it.
        left = float.IsFinite(leftVolume) ? leftVolume : 0;
        right = float.IsFinite(rightVolume) ? rightVolume : 0;
        rate = float.IsFinite(speed) ? speed : 1;
        paused = pause;
    }

    /// <summary>Muffles a mono sound, as distance does.</summary>
    /// <param name="cutoff">In hertz; what lies above it gets quieter.</param>
    public void Dull(float cutoff) =>
        clear = cutoff >= SoundBus.Highest ? 1 : 1 - MathF.Exp(-MathF.Tau * cutoff / Mixer.SampleRate);

    public void FadeOut(float seconds)
    {
        fadeSeconds = seconds;
        fadeTarget = 0;
    }

    /// <summary>Adds the next frames to the mix.</summary>
    public void Mix(Span<float> mixLeft, Span<float> mixRight)
    {
        var frames = mixLeft.Length;
        var (toLeft, toRight) = NextVolumes(frames);
        if (toLeft == 0 && toRight == 0 && leftNow == 0 && rightNow == 0)
        {
            Pass(frames);
            return;
        }
        var leftStep = (toLeft - leftNow) / frames;
        var rightStep = (toRight - rightNow) / frames;
        var step = Step;
        var goesOn = true;
        while (frames > 0 && goesOn)
        {
            var run = (int)Math.Min((ulong)frames, (End - position + step - 1) / step);
            if (sound.Channels == 1)
                AddMono(mixLeft[..run], mixRight[..run], step, leftStep, rightStep);
            else
                AddStereo(mixLeft[..run], mixRight[..run], step, leftStep, rightStep);
            mixLeft = mixLeft[run..];
            mixRight = mixRight[run..];
            frames -= run;
            goesOn = GoesOn();
        }
        (leftNow, rightNow) = (toLeft, toRight);
        EndUnless(goesOn);
    }

    /// <summary>Advances the recording without a sound.</summary>
    public void Skip(int frames)
    {
        (leftNow, rightNow) = NextVolumes(frames);
        Pass(frames);
    }

    void Pass(int frames)
    {
        if (!paused)
            position += Step * (ulong)frames;
        EndUnless(GoesOn());
    }

    /// <summary>Restarts a loop that has reached its end. False if the sound is over.</summary>
    bool GoesOn()
    {
        if (position < End)
            return true;
        if (loop)
            position %= End;
        return loop;
    }

    // Nothing may follow this: the game reuses the voice as soon as it reads that this sound is over.
    void EndUnless(bool goesOn)
    {
        if (!goesOn || (fade == 0 && fadeTarget == 0))
            sounding = false;
    }

    ulong End => (ulong)sound.FrameCount << 32;

    // A recording always advances, however low the pitch, or it would never end.
    ulong Step => (ulong)(Math.Clamp(rate, 0.01, 100) * sound.SampleRate / Mixer.SampleRate * One);

    (float Left, float Right) NextVolumes(int frames)
    {
        var most = fadeSeconds > 0 ? frames / (fadeSeconds * Mixer.SampleRate) : 1;
        fade += Math.Clamp(fadeTarget - fade, -most, most);
        var volume = paused ? 0 : fade * FromSample;
        var next = (left * volume, right * volume);
        if (!begun)
            (leftNow, rightNow) = fade < 1 ? default : next; // a shot begins at its full height
        begun = true;
        return next;
    }

    void AddMono(Span<float> mixLeft, Span<float> mixRight, ulong step, float leftStep, float rightStep)
    {
        var samples = sound.SamplesToMix;
        var (at, leftVolume, rightVolume) = (position, leftNow, rightNow);
        // Each result depends on the one before, so the loop does as little as possible.
        var (through, kept, heard) = (clear, 1 - clear, last);
        for (var i = 0; i < mixLeft.Length; i++)
        {
            var index = (int)(at >> 32);
            float sample = samples[index];
            sample += (samples[index + 1] - sample) * Share(at);
            heard = float.MultiplyAddEstimate(heard, kept, sample * through);
            mixLeft[i] += heard * leftVolume;
            mixRight[i] += heard * rightVolume;
            leftVolume += leftStep;
            rightVolume += rightStep;
            at += step;
        }
        // Processors take a hundred times as long over the tiny numbers that silence leaves.
        last = MathF.Abs(heard) < Silence ? 0 : heard;
        (position, leftNow, rightNow) = (at, leftVolume, rightVolume);
    }

    void AddStereo(Span<float> mixLeft, Span<float> mixRight, ulong step, float leftStep, float rightStep)
    {
        var samples = sound.SamplesToMix;
        var (at, leftVolume, rightVolume) = (position, leftNow, rightNow);
        for (var i = 0; i < mixLeft.Length; i++)
        {
            var index = (int)(at >> 32) * 2;
            var share = Share(at);
            float leftSample = samples[index];
            float rightSample = samples[index + 1];
            mixLeft[i] += (leftSample + (samples[index + 2] - leftSample) * share) * leftVolume;
            mixRight[i] += (rightSample + (samples[index + 3] - rightSample) * share) * rightVolume;
            leftVolume += leftStep;
            rightVolume += rightStep;
            at += step;
        }
        (position, leftNow, rightNow) = (at, leftVolume, rightVolume);
    }

    /// <summary>The fraction of a position between two frames.</summary>
    static float Share(ulong position) => (int)((uint)position >> 1) * (1 / 2147483648f);
}
