/*
 * Stores a sound as a short header followed by its packed samples, and checks the values when
 * reading them back. Reading has two halves: ReadAhead parses and unpacks on any thread, and the
 * function that it returns makes the Sound. Write and ReadAhead must keep the same order of
 * fields.
 */
namespace Vaskel;

/// <summary>Sounds as files: channels, sample rate, and the samples as <see cref="SampleCoding"/> packs them.</summary>
sealed class SoundFormat() : AssetFormat<Sound>(".sound"), IReadAhead
{
    const int MostSeconds = 600;

    public override void Write(Sound sound, BinaryWriter writer)
    {
        writer.Write((byte)sound.Channels);
        writer.Write(sound.SampleRate);
        var samples = SampleCoding.Encode(sound.Samples, sound.Channels, out var forecasts);
        // Decode needs this number, so it precedes the packed bytes.
        writer.Write(forecasts);
        writer.WriteArray<byte>(samples);
    }

    public override Sound Read(BinaryReader reader) => (Sound)ReadAhead(reader)();

    public Func<Asset> ReadAhead(BinaryReader reader)
    {
        var channels = reader.ReadByte();
        if (channels is not (1 or 2))
            throw new InvalidDataException($"a sound has one or two channels, not {channels}");
        var sampleRate = reader.ReadInt32();
        if (sampleRate is < 4000 or > 192000)
            throw new InvalidDataException($"{sampleRate} is no sample rate");
        var forecasts = reader.ReadByte();
        if (forecasts > SampleCoding.MostForecasts)
            throw new InvalidDataException($"{forecasts} forecasts are more than anybody makes");
        var samples = SampleCoding.Decode(reader.ReadArray<byte>(), channels, forecasts);
        // The constructor of Sound refuses these too, but only later and with an
        // ArgumentException.
        if (samples.Length == 0 || samples.Length % channels != 0)
            throw new InvalidDataException($"{samples.Length} samples can't make a sound with {channels} channels");
        // In whole seconds: 960000 stereo samples at 48000 are 480000 frames, so 10.
        if (samples.Length / channels / sampleRate > MostSeconds)
            throw new InvalidDataException($"the sound is longer than {MostSeconds} seconds");
        return () => new Sound(samples, channels, sampleRate);
    }
}
