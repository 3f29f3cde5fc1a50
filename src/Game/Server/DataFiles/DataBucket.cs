using System.Buffers.Binary;
using ZstdSharp;

/// <summary>A data file that holds several others: their size in all, and one Zstandard frame with each name and content.</summary>
public static class DataBucket
{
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
        BinaryPrimitives.WriteInt32LittleEndian(size, (int)archive.Length);
        using var compressor = new Compressor();
        return [.. size, .. compressor.Wrap(archive.ToArray())];
    }

    /// <param name="fileName">A folder and a member's name; the bucket itself knows no folder.</param>
    /// <exception cref="InvalidDataException">The bucket is damaged, or has no such member.</exception>
    public static byte[] Member(byte[] bucket, string fileName)
    {
        var wanted = fileName[(fileName.LastIndexOf('/') + 1)..];
        using var reader = new BinaryReader(new MemoryStream(Archive(bucket)));
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (name, length) = (reader.ReadString(), reader.ReadInt32());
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
        return ulvar_zstd.Decompress(bucket[sizeof(uint)..], archive) == size
            ? archive
            : throw new InvalidDataException("A bucket is damaged");
    }
}
