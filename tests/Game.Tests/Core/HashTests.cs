/*
 * Compares the hash helpers with fixed expected values, for words, text and arrays of values.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Vaskel.Tests.Core;

/// <summary>Stored data holds these values, so each is compared with one that comes from elsewhere.</summary>
public class HashTests
{
    [Theory]
    [InlineData("", 0u, 0u)]
    [InlineData("", 1u, 0x514E28B7u)]
    [InlineData("", 0xFFFFFFFFu, 0x81F16F39u)]
    [InlineData("test", 0u, 0xBA6BD213u)]
    [InlineData("test", 0x9747B28Cu, 0x704B81DCu)]
    [InlineData("aaaa", 0x9747B28Cu, 0x5A97808Au)]
    [InlineData("The quick brown fox jumps over the lazy dog.", 0x9747B28Cu, 0xB816F067u)]
    public void Murmur_hashes_are_the_published_ones(string text, uint seed, uint expected)
    {
        // The cast drops bytes that don't fill a word of four, so the texts here have lengths
        // divisible by four; the longest has 44 bytes, or 11 words.
        var words = MemoryMarshal.Cast<byte, uint>(Encoding.ASCII.GetBytes(text)).ToArray();
        Assert.Equal(expected, Helper.MM3GenerateHash32(words, words.Length, seed));
    }

    /// <summary>
    /// The runtime hash is 31 * hash + character: for "abc" 97, then 3105, then 96354. "Aa" and
    /// "BB" collide at 2112. A null murmur value means that only the runtime hash is checked.
    /// </summary>
    [Theory]
    [InlineData("", 0, null)]
    [InlineData("a", 97, null)]
    [InlineData("abc", 96354, 1562660218)]
    [InlineData("Aa", 2112, null)]
    [InlineData("BB", 2112, null)]
    [InlineData("\uFFFF\uFFFF", 31 * 0xFFFF + 0xFFFF, null)]
    public void Text_hashes_are_the_stored_ones(string text, int runtime, int? murmur)
    {
        Assert.Equal(runtime, text.GetHashCodeRuntimeMethod());
        Assert.Equal(runtime, GlobalStringCache.GetHashCode(new StringBuilder(text)));
        if (murmur != null)
            Assert.Equal(murmur, text.GetHashCodeMM3Method());
    }

    [Fact]
    public void Value_hashes_begin_like_the_published_MD5()
    {
        // The result is the first four bytes of the MD5 read as a little-endian integer: d4 1d 8c
        // d9 gives 0xD98C1DD4, which is -645128748.
        Assert.Equal(-645128748, Helper.MD5GenerateHash<int>([])); // d41d8cd9...
        Assert.Equal(-506389206, Helper.MD5GenerateHash([1, 2, 3]));
        Assert.Equal(unchecked((int)0x98500190), Helper.MD5GenerateHash("abc"u8.ToArray())); // 900150983cd24fb0...
    }
}
