/*
 * Make indexes the old file's blocks with HashBlocks, then slides a window of one block over the
 * new file and writes a header, copies of old ranges and plain data for what lies between.
 * PatchSet stores the whole file instead if the result isn't smaller.
 */
using System.Security.Cryptography;
using Patch2;

namespace Vaskel.Content;

/// <summary>
/// Describes a file by the parts that it shares with an older one, wherever they are there. Blocks of the old file are
/// found by a hash that can roll over the new one byte by byte.
/// </summary>
public static class Delta
{
    const int BlockLength = 1024;
    const uint Base = 0x01000193;

    // The weight of the byte that leaves the rolling hash.
    static readonly uint oldestWeight = Enumerable.Repeat(Base, BlockLength - 1).Aggregate((a, b) => a * b);

    public static byte[] Make(ReadOnlySpan<byte> old, ReadOnlySpan<byte> next)
    {
        var delta = new MemoryStream();
        var writer = new BinaryWriter(delta);
        writer.Write(DeltaFormat.Header(SHA1.HashData(next)));
        var blocks = HashBlocks(old);
        var written = 0;
        var hash = next.Length >= BlockLength ? Hash(next[..BlockLength]) : 0;
        for (var at = 0; at + BlockLength <= next.Length; )
        {
            if (
                blocks.TryGetValue(hash, out var place)
                && old.Slice(place, BlockLength).SequenceEqual(next.Slice(at, BlockLength))
            )
            {
                // The match may start before the window, but not before written, or bytes would be
                // described twice. With place 2048, at 2100, 30 equal bytes before and 1500 after,
                // the copy starts at 2018, has 1530 bytes, and at becomes 3600.
                var before = SameBackwards(old[..place], next[written..at]);
                var length = before + old[place..].CommonPrefixLength(next[at..]);
                WriteData(writer, next[written..(at - before)]);
                writer.Write(DeltaFormat.Copy);
                writer.Write((long)(place - before));
                writer.Write((long)length);
                at = written = at - before + length;
                if (at + BlockLength <= next.Length)
                    hash = Hash(next.Slice(at, BlockLength));
                continue;
            }
            // At the last window no byte follows to roll in; the loop ends after this step, so the
            // stale hash isn't used.
            if (at + BlockLength < next.Length)
                hash = (hash - next[at] * oldestWeight) * Base + next[at + BlockLength];
            at++;
        }
        WriteData(writer, next[written..]);
        return delta.ToArray();
    }

    static Dictionary<uint, int> HashBlocks(ReadOnlySpan<byte> old)
    {
        var blocks = new Dictionary<uint, int>();
        // Of blocks with equal hashes the first stays. A shorter tail isn't indexed; only a
        // growing match reaches it.
        for (var at = 0; at + BlockLength <= old.Length; at += BlockLength)
            blocks.TryAdd(Hash(old.Slice(at, BlockLength)), at);
        return blocks;
    }

    static uint Hash(ReadOnlySpan<byte> block)
    {
        var hash = 0u;
        foreach (var value in block)
            hash = hash * Base + value;
        return hash;
    }

    static int SameBackwards(ReadOnlySpan<byte> old, ReadOnlySpan<byte> next)
    {
        var same = 0;
        while (same < old.Length && same < next.Length && old[^(same + 1)] == next[^(same + 1)])
            same++;
        return same;
    }

    static void WriteData(BinaryWriter writer, ReadOnlySpan<byte> data)
    {
        if (data.Length == 0)
            return;
        writer.Write(DeltaFormat.Data);
        writer.Write((long)data.Length);
        writer.Write(data);
    }
}
