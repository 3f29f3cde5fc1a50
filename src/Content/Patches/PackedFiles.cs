using System.Text;
using ZstdSharp;
using ZstdSharp.Unsafe;
using static Patch2.Apply;

namespace Vaskel.Content;

/// <summary>Packs a patch set's commands into its files, cut into fragments, and writes the set's header.</summary>
/// <param name="folder">Where the set goes; ends with a slash.</param>
public sealed class PackedFiles(string folder)
{
    const int CompressionLevel = 6;

    readonly MemoryStream unpacked = new();
    readonly VariantInfo variant = new() { PLev = CompressionLevel };

    /// <summary>The size of a file before it is packed, in bytes.</summary>
    public int FileLength { get; init; } = 16 << 20;

    public int FragmentLength { get; init; } = 1 << 20;

    public void Write(ReadOnlySpan<byte> commands)
    {
        while (commands.Length > 0)
        {
            var taken = commands[..Math.Min(commands.Length, FileLength - (int)unpacked.Length)];
            unpacked.Write(taken);
            commands = commands[taken.Length..];
            if (unpacked.Length == FileLength)
                Pack();
        }
    }

    /// <summary>Writes the rest, and the header, without which nobody can use the set.</summary>
    public void Finish()
    {
        if (unpacked.Length > 0)
            Pack();
        var header = UlvarJson.ToJson(new PatchHeader { Vars = [variant] }, UlvarJson.JsonLib.MapperJson);
        SafeFile.Write(folder + HdrFilename, Encoding.Unicode.GetBytes(header));
    }

    void Pack()
    {
        using var compressor = new Compressor(CompressionLevel);
        compressor.SetParameter(ZSTD_cParameter.ZSTD_c_checksumFlag, 1);
        var packed = compressor.Wrap(unpacked.GetBuffer().AsSpan(0, (int)unpacked.Length));
        var variantFolder = VariantBaseFolder(folder, variant.Id);
        Directory.CreateDirectory(variantFolder);
        var fragments = new List<int>();
        for (var at = 0; at < packed.Length; at += FragmentLength)
        {
            var fragment = packed[at..Math.Min(packed.Length, at + FragmentLength)];
            var name = FragmentFilename(variantFolder, variant.PLens.Count, fragments.Count);
            File.WriteAllBytes(name, fragment);
            fragments.Add(fragment.Length);
        }
        variant.ULens.Add((int)unpacked.Length);
        variant.PLens.Add(fragments);
        variant.MaxUnpLen = Math.Max(variant.MaxUnpLen, (int)unpacked.Length);
        variant.MaxPakLen = Math.Max(variant.MaxPakLen, packed.Length);
        unpacked.SetLength(0);
    }
}
