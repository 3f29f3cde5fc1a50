/*
 * Checks the lz4, lzma and zstd codecs against data packed by outside programs, against the
 * matching packers and against damaged input. Unpacking and Packing hand the codecs to the
 * theories as delegates of one shape, so one test body serves several formats. Those theories
 * expect an unpacker to return the number of bytes written, or a negative number on failure. The
 * zstd stream and context keep state from call to call, so they have facts of their own that
 * allocate, reuse and free them.
 */
using System.Text;

namespace Vaskel.Tests.Core;

public class CompressionTests
{
    /// <summary>
    /// Eight repeats of 46 bytes and a newline make 369 bytes, the length that a successful
    /// unpacking must return.
    /// </summary>
    static readonly byte[] Text = Encoding.ASCII.GetBytes(
        string.Concat(Enumerable.Repeat("the wind from the left, four metres a second; ", 8)) + "\n"
    );

    // The same text, packed by the lz4 (without the frame around its block), xz (--format=raw) and zstd programs.
    static readonly byte[] Lz4 = Convert.FromBase64String(
        "4HRoZSB3aW5kIGZyb20gDgDxDGxlZnQsIGZvdXIgbWV0cmVzIGEgc2Vjb25kOyAADy4A/yhQbmQ7IAo="
    );
    static readonly byte[] Lzma2 = Convert.FromBase64String(
        "4AFwADVdADoaCM52/ay2LvuCiB6F97jKUTrIb8DZ8ZKisK8VhO0qDYljKEXn5CCKUYfkr+joiSqRbQAAAA=="
    );
    static readonly byte[] Zstd = Convert.FromBase64String(
        "KLUv/WBxAM0BAOQCdGhlIHdpbmQgZnJvbSB0aGUgbGVmdCwgZm91ciBtZXRyZXMgYSBzZWNvbmQ7CgIAO1Ep0CGoMg=="
    );

    public delegate int Codec(ReadOnlySpan<byte> source, Span<byte> destination);

    public static TheoryData<Codec, byte[]> Unpacking =>
        new()
        {
            { ulvar_lz4.Unpak, Lz4 },
            { ulvar_lzma.Unpak, Lzma2 },
            { ulvar_zstd.Decompress, Zstd },
        };

    /// <summary>
    /// Each packer is paired with the unpacker that must read its output. PakHc takes a third
    /// argument, so a lambda fixes it at 9 to fit Codec.
    /// </summary>
    public static TheoryData<Codec, Codec> Packing
    {
        get
        {
            var pairs = new TheoryData<Codec, Codec>
            {
                { ulvar_lz4.Pak, ulvar_lz4.Unpak },
                { (source, destination) => ulvar_lz4.PakHc(source, destination, 9), ulvar_lz4.Unpak },
            };
            if (OperatingSystem.IsLinux()) // only there a library packs it
                pairs.Add(ulvar_lzma.Pak, ulvar_lzma.Unpak);
            return pairs;
        }
    }

    [Theory]
    [MemberData(nameof(Unpacking))]
    public void What_other_programs_packed_unpacks(Codec unpack, byte[] packed)
    {
        var unpacked = new byte[1000];
        Assert.Equal(Text.Length, unpack(packed, unpacked));
        Assert.Equal(Text, unpacked[..Text.Length]);

        // Room for exactly the text is enough; one byte less must give a negative result and not a
        // shortened text.
        Assert.Equal(Text.Length, unpack(packed, unpacked.AsSpan(0, Text.Length)));
        Assert.True(unpack(packed, unpacked.AsSpan(0, Text.Length - 1)) < 0);
    }

    [Theory]
    [MemberData(nameof(Unpacking))]
    public void Damaged_data_gives_a_failure_or_at_worst_other_bytes(Codec unpack, byte[] packed)
    {
        var unpacked = new byte[Text.Length];
        // The longest piece tried lacks two bytes. A piece that lacks only the last byte is not
        // covered by this check.
        for (var length = 0; length < packed.Length - 1; length++)
            Assert.NotEqual(Text.Length, unpack(packed.AsSpan(0, length), unpacked));
        for (var i = 0; i < packed.Length; i++)
        {
            // Each mask flips one bit or all eight in a fresh copy, so damage never adds up. Only
            // the upper bound is checked, because a changed byte may still unpack, to other text.
            foreach (byte damage in new byte[] { 1, 0x10, 0x80, 0xFF })
            {
                var damaged = packed.ToArray();
                damaged[i] ^= damage;
                Assert.True(unpack(damaged, unpacked) <= unpacked.Length);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Packing))]
    public void What_we_packed_unpacks_and_too_little_room_is_a_failure(Codec pack, Codec unpack)
    {
        var data = new byte[100_000];
        // The random half can hardly shrink, while the 50,000 zeros after it must nearly vanish.
        // That is why a size of at most 60,000 shows that packing works.
        new Random(1).NextBytes(data.AsSpan(0, 50_000));
        var packed = new byte[ulvar_lz4.CompressBound(data.Length)];
        var size = pack(data, packed);
        Assert.InRange(size, 1, 60_000);

        var unpacked = new byte[data.Length];
        Assert.Equal(data.Length, unpack(packed.AsSpan(0, size), unpacked));
        Assert.Equal(data, unpacked);
        // 1000 bytes can't hold the random half. Zero counts as a failure here, besides negative
        // numbers.
        Assert.True(pack(data, packed.AsSpan(0, 1000)) <= 0);

        // Empty input still packs to one byte, and that byte must unpack to a length of 0.
        var nothing = pack([], packed);
        Assert.Equal((1, 0), (nothing, unpack(packed.AsSpan(0, nothing), unpacked)));
    }

    [Fact]
    public void Data_that_stops_between_two_pieces_is_a_failure()
    {
        // A raw LZMA2 piece stored unpacked is a control byte, its size minus one in two bytes,
        // then the data; a control byte of 0 ends the stream. Without that end the result is -1,
        // even though the first byte could be unpacked.
        byte[] oneOfTwo = [1, 0, 0, (byte)'a'];
        Assert.Equal(-1, ulvar_lzma.Unpak(oneOfTwo, new byte[2]));
        Assert.Equal(2, ulvar_lzma.Unpak([.. oneOfTwo, 2, 0, 0, (byte)'b', 0], new byte[2]));
    }

    [Fact]
    public void A_stream_unpacks_in_steps_and_starts_anew()
    {
        var stream = ulvar_zstd.DecompressStreamAlloc()!;
        var unpacked = new byte[Text.Length];
        for (var round = 0; round < 2; round++)
        {
            // The last argument limits the output of one call, so 369 bytes arrive as 100, 200,
            // 300 and 369. The stream itself remembers how far input and output have come, so each
            // call gets the same whole arrays.
            Assert.Equal(0, ulvar_zstd.Decompress(stream, Zstd, unpacked, 100));
            Assert.Equal(100, stream.Output.Position);
            var read = stream.Input.Position;
            while (stream.Output.Position < Text.Length)
                Assert.Equal(0, ulvar_zstd.Decompress(stream, Zstd, unpacked, 100));
            Assert.InRange(stream.Input.Position, read, Zstd.Length);
            Assert.Equal(Text, unpacked);
            // Init resets the stream for the next round; without it the second round could not
            // stand at 100 after its first call.
            Assert.True(ulvar_zstd.DecompressInit(stream));
        }
        Assert.Equal(0, ulvar_zstd.Decompress(stream, Zstd, unpacked, -1)); // a budget that is overspent
        Assert.Equal(0, stream.Output.Position);
        Assert.True(ulvar_zstd.DecompressInit(stream));
        Assert.Equal(-1, ulvar_zstd.Decompress(stream, Text, unpacked, 100));
        Assert.False(ulvar_zstd.DecompressStreamFree(stream));
    }

    [Fact]
    public void Data_that_claims_a_window_of_gigabytes_or_another_dictionary_is_refused()
    {
        byte[] hugeWindow = [0x28, 0xB5, 0x2F, 0xFD, 0x00, 0xA8, 0x01, 0x00, 0x00];
        byte[] dictionary = [0x28, 0xB5, 0x2F, 0xFD, 0x21, 0x07, 0x01, 0x09, 0x00, 0x00, 0x61];
        var unpacked = new byte[100];
        var stream = ulvar_zstd.DecompressStreamAlloc()!;
        Assert.Equal(-1, ulvar_zstd.Decompress(stream, hugeWindow, unpacked, 100));
        ulvar_zstd.DecompressStreamFree(stream);

        var context = ulvar_zstd.DecompressContextAlloc();
        Assert.True(ulvar_zstd.Decompress(context, dictionary, unpacked) < 0);
        // The context that has just refused a frame must still unpack a good one.
        Assert.Equal(Text.Length, ulvar_zstd.Decompress(context, Zstd, new byte[1000]));
        Assert.False(ulvar_zstd.DecompressContextFree(context));
    }
}
