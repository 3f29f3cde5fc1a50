/*
 * Writes a small texture as PNG and loads it back, whole or damaged. A damaged file must make Load
 * return false, log one line with the texture's name and the reason, and leave a pattern that
 * begins with magenta.
 */
using System.Buffers.Binary;

namespace Vaskel.Tests;

public sealed class PictureFileTests : IDisposable
{
    const int WidthInPng = 16; // the byte at which a file tells it

    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    static Texture2D MakeFlag()
    {
        var flag = new Texture2D(3, 2);
        // A single pixel in a corner, so that a picture turned over or mirrored would differ.
        flag.SetPixels(2, 0, 1, 1, [255, 0, 51, 255]);
        return flag;
    }

    [Fact]
    public void A_picture_comes_back_from_its_file_the_right_way_up()
    {
        var read = new Texture2D(1, 1);

        Assert.True(read.Load(MakeFlag().EncodePng()));

        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal(MakeFlag().Pixels, read.Pixels);
    }

    [Theory]
    [InlineData(20_000, 0, "too many")]
    [InlineData(3, 30, "can't be read")]
    public void A_huge_or_cut_off_file_is_refused_by_name_and_a_pattern_stands_in(int width, int lost, string reason)
    {
        var file = MakeFlag().EncodePng()[..^lost];
        // For the cut-off file this writes the true width, 3, once more, so only the missing 30
        // bytes are at fault.
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(WidthInPng), width);
        var read = new Texture2D(1, 1) { Name = "Emblem" };
        using var log = new HeardLog();

        Assert.False(read.Load(file));

        Assert.Equal(new Colour(1, 0, 1), read.GetPixel(0, 0));
        Assert.Contains("Emblem", Assert.Single(log));
        Assert.Contains(reason, log[0]);
    }
}
