/*
 * Takes sounds through a bundle file and back, whole and damaged. Store writes a bank with two
 * events and can overwrite the sound of one, "Broken", so that "Whole" shows whether the rest of
 * the bank survives. The outcome is read from the loaded samples, from the log and from what the
 * recorder hears.
 */
namespace Vaskel.Tests;

public sealed class StoredSoundTests : IDisposable
{
    readonly Engine engine = new();
    readonly Recorder ears;
    readonly string file = Path.GetTempFileName();
    readonly HeardLog log = new();

    public StoredSoundTests() => ears = engine.Add(new Recorder());

    public void Dispose()
    {
        log.Dispose();
        engine.Dispose();
        File.Delete(file);
    }

    /// <summary>
    /// The product stays below 77 million, so it fits an int, and the values lie between -10000 and
    /// 9999. No value repeats within the 9600 samples.
    /// </summary>
    static Sound Noise(string name) =>
        new([.. Enumerable.Range(0, 9600).Select(i => (short)(i * 7919 % 20000 - 10000))]) { Name = name };

    void Store(Action<BinaryWriter>? damage)
    {
        var events = new[] { "Whole", "Broken" }.Select(name => new SoundEvent
        {
            name = name,
            layers = [new() { sounds = [Noise(name)] }],
        });
        var writer = new BundleWriter();
        writer.Add("Sounds", new SoundBank { events = [.. events] });
        writer.Save(file);
        if (damage != null)
            StoredFile.Replace(file, "Sounds/Broken.sound", damage);
    }

    /// <summary>
    /// Posting must succeed even for a sound that was refused: its event exists and is merely
    /// silent.
    /// </summary>
    float LoudnessOf(string name)
    {
        Assert.True(Audio.Post(name));
        engine.Step(0.1f);
        return ears.Loudness;
    }

    [Fact]
    public void A_stored_bank_sounds_as_it_did()
    {
        Store(damage: null);
        Audio.Load(Bundle.Open(file)!.Load<SoundBank>("Sounds")!);

        Assert.Equal(0.12f, LoudnessOf("Whole"), 0.02f);
        Assert.Empty(log);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Every_sample_comes_back_as_it_was(int channels)
    {
        // A jump from MinValue to MaxValue is 65535, more than a short can hold, so differences
        // between neighbours overflow unless they wrap back exactly. The eight edges make 1008
        // samples in all, an even number as two channels need.
        short[] edges = [short.MinValue, short.MaxValue, 0, -1, 1, short.MaxValue, short.MinValue, short.MinValue];
        var wave = Enumerable.Range(0, 1000).Select(i => (short)(30_000 * MathF.Sin(i / 50f)));
        short[] samples = [.. wave, .. edges];
        var writer = new BundleWriter();
        writer.Add("Sound", new Sound(samples, channels));
        writer.Save(file);

        var sound = Bundle.Open(file)!.Load<Sound>("Sound")!;

        Assert.Equal(samples, sound.Samples);
        Assert.Equal(channels, sound.Channels);
        // 1008 samples take 2016 bytes, so the whole file, archive included, may have 1008.
        Assert.InRange(new FileInfo(file).Length, 1, samples.Length); // half of what they take
    }

    /// <summary>
    /// Each key is a piece of text that the log line must contain for the damage beside it.
    /// </summary>
    public static TheoryData<string, Action<BinaryWriter>> Damages =>
        new()
        {
            { "channels", entry => entry.Write((byte)7) },
            { "sample rate", entry => entry.Write([1, 0, 0, 0, 0]) },
            { "2147483647", entry => entry.Write([1, 0x80, 0xbb, 0, 0, 0, 0xff, 0xff, 0xff, 0x7f, 1, 2]) },
            { "0 samples", entry => entry.Write([1, 0x80, 0xbb, 0, 0, 0, 0, 0, 0, 0]) },
            { "forecasts", entry => entry.Write([1, 0x80, 0xbb, 0, 0, 9, 0, 0, 0, 0]) },
            { "longer", WriteAnHour },
        };

    static void WriteAnHour(BinaryWriter entry)
    {
        entry.Write((byte)1);
        entry.Write(4000);
        entry.Write((byte)0);
        // 4000 samples a second for an hour at two bytes each make 28.8 million bytes of zeros.
        entry.WriteArray<byte>(new byte[4000 * 60 * 60 * sizeof(short)]);
    }

    [Theory]
    [MemberData(nameof(Damages))]
    public void A_damaged_or_huge_sound_is_refused_by_name_and_stays_silent(string reason, Action<BinaryWriter> damage)
    {
        Store(damage);
        Audio.Load(Bundle.Open(file)!.Load<SoundBank>("Sounds")!);

        Assert.Contains(log, line => line.Contains("Sounds/Broken.sound") && line.Contains(reason));
        // The broken one goes first, since noise left over from the other could spoil the exact
        // zero.
        Assert.Equal(0, LoudnessOf("Broken"));
        Assert.True(LoudnessOf("Whole") > 0.1f);
    }
}
