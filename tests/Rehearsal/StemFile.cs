/*
 * Streams a 16-bit stereo WAVE file whose length isn't known until the end. The constructor leaves
 * room for the header, and Dispose goes back to fill it in from the length reached. In between,
 * each block takes a call to Begin, samples put into Left and Right, and a call to Write, which
 * also feeds the loudness meter.
 */
namespace Vaskel.Tests;

/// <summary>One part of a mix, written to a file of its own and measured on the way.</summary>
sealed class StemFile : IDisposable
{
    const int HeaderBytes = 44;

    readonly BinaryWriter file;
    readonly Loudness loudness = new();

    public StemFile(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        file = new BinaryWriter(File.Create(path));
        file.Write(new byte[HeaderBytes]);
    }

    public float[] Left { get; private set; } = [];

    public float[] Right { get; private set; } = [];

    /// <inheritdoc cref="Loudness.Moments"/>
    public List<float> Moments => loudness.Moments;

    /// <inheritdoc cref="Loudness.Level"/>
    public float Level => loudness.Level;

    /// <summary>
    /// Makes new arrays, so Left and Right must be fetched again after each call. Samples left
    /// alone are silent.
    /// </summary>
    public void Begin(int frames) => (Left, Right) = (new float[frames], new float[frames]);

    public void Write()
    {
        for (var i = 0; i < Left.Length; i++)
        {
            // Casting a sample beyond 1 would overflow, so 1.5 becomes 32767. The meter gets the
            // unclamped value.
            file.Write((short)(Math.Clamp(Left[i], -1, 1) * short.MaxValue));
            file.Write((short)(Math.Clamp(Right[i], -1, 1) * short.MaxValue));
            loudness.Add(Left[i], Right[i]);
        }
    }

    public void Dispose()
    {
        const int frameBytes = 4;
        var bytes = (int)file.BaseStream.Length;
        file.Seek(0, SeekOrigin.Begin);
        file.Write("RIFF"u8);
        // This size leaves out the tag and itself: 100 frames make 444 bytes, so 436 here and 400
        // for the data.
        file.Write(bytes - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1); // whole numbers
        file.Write((short)2); // channels
        file.Write(Mixer.SampleRate);
        file.Write(Mixer.SampleRate * frameBytes);
        file.Write((short)frameBytes);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes - HeaderBytes);
        file.Dispose();
    }
}
