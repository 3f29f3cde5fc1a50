using System.Security.Cryptography;

/// <summary>
/// The data files on the player's disk, packed and encrypted. They have their own folder, because the server chooses
/// their names.
/// </summary>
static class DataFileCache
{
    static Cipher Cipher => ServerDataManager.Settings.Protocol.Cache;

    static string Folder => Path.Combine(Folders.Persistent, "DataFiles");

    /// <summary>The file's frame, if it exists and has that digest.</summary>
    public static byte[]? Load(string fileName, string hash)
    {
        if (SavedFiles.Read(PathOf(fileName)) is not { } encrypted)
            return null;
        try
        {
            var frame = Cipher.Decrypt(encrypted);
            return Protocol.Digest(frame) == hash ? frame : null;
        }
        catch (CryptographicException error)
        {
            Log.Warning($"[SDATA] The kept {fileName} is damaged, and is fetched again: {error.Message}");
            return null;
        }
    }

    /// <summary>A half-written file has the wrong digest, so there is no need to flush it to the disk.</summary>
    public static void Save(string fileName, byte[] frame)
    {
        var path = PathOf(fileName);
        SavedFiles.Try(() =>
        {
            Directory.CreateDirectory(Folder);
            File.WriteAllBytes(path, Cipher.Encrypt(frame));
        });
    }

    static string PathOf(string fileName) =>
        fileName.Trim('.', ' ').Length == 0 || fileName.Any(static c => c is '\\' or ':' || char.IsControl(c))
            ? throw new InvalidDataException($"\"{fileName}\" can't be the name of a data file")
            : Path.Combine(Folder, fileName.Replace('/', '_'));
}
