/*
 * Packs named byte arrays into one compressed block and takes single members out again. Pack
 * writes a count and then the name, length and content of each member, and puts the uncompressed
 * size in front of the compressed data. Member unpacks the whole block through Archive on every
 * call and walks the entries in order until a name matches. The two sides share no index or
 * version number, so a change to the layout must be made in both.
 */
using System.Buffers.Binary;
using ZstdSharp;

/// <summary>A data file that contains others: their total size, then a Zstandard frame of names and contents.</summary>
public static class DataBucket
{
    /// <summary>
    /// 256 &lt;&lt; 20 is 268,435,456 bytes. The limit is checked before the array is allocated,
    /// because a damaged size field could announce up to 4 GB.
    /// </summary>
    const int LargestArchive = 256 << 20;

    public static byte[] Pack(IReadOnlyCollection<KeyValuePair<string, byte[]>> members)
    {
        var archive = new MemoryStream();
        using var writer = new BinaryWriter(archive);
        writer.Write(members.Count);
        foreach (var (name, content) in members)
        {
            writer.Write(name);
            writer.Write(content.Length);
            writer.Write(content);
        }
        var size = new byte[sizeof(int)];
        // This is the size before compression, count and names included. One member "a" with 3
        // bytes takes 4 + 2 + 4 + 3 = 13.
        BinaryPrimitives.WriteInt32LittleEndian(size, (int)archive.Length);
        using var compressor = new Compressor();
        return [.. size, .. compressor.Wrap(archive.ToArray())];
    }

    /// <param name="fileName">A folder and the member's name. The bucket itself doesn't store the folder.</param>
    /// <exception cref="InvalidDataException">The bucket is damaged, or doesn't have the member.</exception>
    public static byte[] Member(byte[] bucket, string fileName)
    {
        // Without a slash LastIndexOf gives -1, so the slice starts at 0 and keeps the whole name.
        var wanted = fileName[(fileName.LastIndexOf('/') + 1)..];
        using var reader = new BinaryReader(new MemoryStream(Archive(bucket)));
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (name, length) = (reader.ReadString(), reader.ReadInt32());
            // ReadBytes would silently return a shorter array at the end of the stream, so the
            // length is compared with what is left first.
            if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
                throw new InvalidDataException($"{name} is longer than its bucket");
            if (name == wanted)
                return reader.ReadBytes(length);
            reader.BaseStream.Position += length;
        }
        throw new InvalidDataException($"{fileName} is not in its bucket");
    }

    static byte[] Archive(ReadOnlySpan<byte> bucket)
    {
        if (!BinaryPrimitives.TryReadUInt32LittleEndian(bucket, out var size) || size > LargestArchive)
            throw new InvalidDataException("A bucket has an impossible size");
        var archive = new byte[size];
        // A smaller result would leave zeros at the end of the array, so only an exact match
        // counts.
        return ulvar_zstd.Decompress(bucket[sizeof(uint)..], archive) == size
            ? archive
            : throw new InvalidDataException("A bucket is damaged");
    }
}
