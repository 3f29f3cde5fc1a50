using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

// Data and servers store these hashes, so they must never change: 32-bit MurmurHash3 in steps, and the start of MD5.
public static partial class Helper
{
    /// <summary>The starting value of a running hash for <see cref="MM3AddHash"/>.</summary>
    public const uint MM3Seed = 1444728091;

    /// <summary>Adds 32 bits to a running hash.</summary>
    public static void MM3AddHash(uint k1, ref uint h1)
    {
        k1 *= 0xCC9E2D51;
        k1 = MM3RotateLeft32(k1, 15);
        k1 *= 0x1B873593;
        h1 ^= k1;
        h1 = MM3RotateLeft32(h1, 13);
        h1 = h1 * 5 + 0xE6546B64;
    }

    /// <summary>Finishes a running hash.</summary>
    /// <param name="len">The number of bytes that were added.</param>
    public static uint MM3Finalization(uint h, int len)
    {
        h ^= (uint)len;
        h ^= h >> 16;
        h *= 0x85EBCA6B;
        h ^= h >> 13;
        h *= 0xC2B2AE35;
        return h ^ (h >> 16);
    }

    public static uint MM3RotateLeft32(uint x, byte r) => BitOperations.RotateLeft(x, r);

    /// <param name="cbSize">How many of the array's numbers to use.</param>
    public static uint MM3GenerateHash32(uint[] array, int cbSize, uint Seed)
    {
        for (var i = 0; i < cbSize; i++)
            MM3AddHash(array[i], ref Seed);
        return MM3Finalization(Seed, sizeof(uint) * cbSize);
    }

    /// <summary>The hash of the values' bytes in memory; never 0.</summary>
    public static int MD5GenerateHash<T>(T[] array)
        where T : unmanaged
    {
        Span<byte> digest = stackalloc byte[MD5.HashSizeInBytes];
        MD5.HashData(MemoryMarshal.AsBytes(array.AsSpan()), digest);
        var hash = BinaryPrimitives.ReadInt32LittleEndian(digest);
        return hash == 0 ? 1 : hash;
    }
}
