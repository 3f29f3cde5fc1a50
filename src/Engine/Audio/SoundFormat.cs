namespace Vaskel;

/// <summary>Sounds as files: channels, sample rate, samples.</summary>
sealed class SoundFormat() : AssetFormat<Sound>(".sound")
{
    const int MostSeconds = 600;

    public override void Write(Sound sound, BinaryWriter writer)
    {
        writer.Write((byte)sound.Channels);
        writer.Write(sound.SampleRate);
        writer.WriteArray(sound.Samples);
    }

    public override Sound Read(BinaryReader reader)
    {
        var channels = reader.ReadByte();
        if (channels is not (1 or 2))
            throw new InvalidDataException($"a sound has one or two channels, not {channels}");
        var sampleRate = reader.ReadInt32();
        if (sampleRate is < 4000 or > 192000)
            throw new InvalidDataException($"{sampleRate} is no sample rate");
        var samples = reader.ReadArray<short>();
        if (samples.Length == 0 || samples.Length % channels != 0)
            throw new InvalidDataException($"{samples.Length} samples can't make a sound with {channels} channels");
        if (samples.Length / channels / sampleRate > MostSeconds)
            throw new InvalidDataException($"the sound is longer than {MostSeconds} seconds");
        return new Sound(samples, channels, sampleRate);
    }
}
