using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.Hashing;

namespace Vaskel;

/// <summary>The files inside a bundle, which is a zip archive, held in memory.</summary>
sealed class BundleFiles
{
    // The format can't compress more bytes than this into one, whatever an archive claims.
    const long MostCompression = 1032;

    readonly Dictionary<string, ZipArchiveEntry> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly ILookup<string, string> pathsByName;
    readonly ConcurrentDictionary<string, (string Name, Func<Asset> Make)> ahead = [];

    /// <exception cref="InvalidDataException">The bytes are not an archive, or a damaged one.</exception>
    public BundleFiles(byte[] archive)
    {
        foreach (var entry in new ZipArchive(new MemoryStream(archive)).Entries)
            entries[entry.FullName] = entry;
        pathsByName = entries.Keys.ToLookup(path => Path.ChangeExtension(path, null), StringComparer.OrdinalIgnoreCase);
    }

    public IReadOnlyCollection<string> Paths => entries.Keys;

    /// <summary>The file at that path, or else those whose paths match without the extension.</summary>
    public IEnumerable<string> Named(string name) =>
        entries.TryGetValue(name, out var exact) ? [exact.FullName] : pathsByName[name];

    /// <exception cref="InvalidDataException">The file's bytes have changed since they were written.</exception>
    public byte[] Read(string path)
    {
        var entry = entries[path];
        if (entry.Length > entry.CompressedLength * MostCompression)
            throw new InvalidDataException("it claims to be larger than it can be");
        using var stream = entry.Open();
        var bytes = new byte[entry.Length];
        stream.ReadExactly(bytes);
        if (Crc32.HashToUInt32(bytes) != entry.Crc32)
            throw new InvalidDataException("its checksum is wrong");
        return bytes;
    }

    /// <summary>
    /// Does what takes long before anybody asks for it. Call it away from the main thread, and before anything else.
    /// </summary>
    public void ReadAhead() =>
        Parallel.ForEach(
            entries.Keys,
            path =>
            {
                if (AssetFormats.For(Path.GetExtension(path)) is not IReadAhead format)
                    return;
                try
                {
                    byte[] bytes;
                    lock (entries) // an archive is read in one place at a time
                        bytes = Read(path);
                    using var reader = new BinaryReader(new MemoryStream(bytes));
                    ahead[path] = (reader.ReadString(), format.ReadAhead(reader));
                }
                catch (Exception)
                {
                    // Whoever loads it meets the same error, and says so.
                }
            }
        );

    /// <summary>Makes an asset that was read ahead; null if it wasn't, or is taken.</summary>
    public Asset? TakeReadAhead(string path)
    {
        if (!ahead.TryRemove(path, out var ready))
            return null;
        var asset = ready.Make();
        asset.Name = ready.Name;
        return asset;
    }

    /// <summary>Makes the archive. The same files always give the same bytes.</summary>
    public static byte[] Pack(IEnumerable<KeyValuePair<string, byte[]>> files)
    {
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (path, bytes) in files.OrderBy(file => file.Key, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(path, CompressionLevel.Optimal);
                entry.LastWriteTime = new DateTimeOffset(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }
        return archive.ToArray();
    }
}
