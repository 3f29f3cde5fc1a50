using System.IO.Compression;

namespace Vaskel.Tests;

static class StoredFile
{
    /// <summary>Gives a file in a bundle other bytes, as a faulty or hostile program could.</summary>
    public static void Replace(string bundle, string path, Action<BinaryWriter> write)
    {
        using var zip = ZipFile.Open(bundle, ZipArchiveMode.Update);
        zip.GetEntry(path)!.Delete();
        using var entry = new BinaryWriter(zip.CreateEntry(path).Open());
        entry.Write(Path.GetFileNameWithoutExtension(path));
        write(entry);
    }
}
