using System.Security.Cryptography;
using System.Text.Json;

public partial class ServerDataManager
{
    static string uIDPath => Path.Combine(Folders.Persistent, $"VSK_{uIDFileExt}_UID.json");

    static string BackupPath => uIDPath + ".bak";

    /// <summary>Which profile this device plays with. Both are empty if it has none, or can't read it.</summary>
    public static void LoadUID(out MetaID outUID, out MetaID outSecret)
    {
        (outUID, outSecret) = ("", "");
        try
        {
            if (SavedFiles.Read(uIDPath) is { } json && JsonSerializer.Deserialize<Identity>(json) is ({ } u, { } s))
                (outUID, outSecret) = (u, StoredSecret.Unprotect(s));
        }
        catch (Exception error) when (error is JsonException or FormatException or CryptographicException)
        {
            Log.Warning($"[SDATA] {uIDPath} can't be read ({error.GetType().Name}), so it names no profile");
        }
    }

    /// <summary>A file that names another profile, or can't be read, is kept aside.</summary>
    public static void SaveUID(MetaID profileID, MetaID profileSecret)
    {
        LoadUID(out var present, out _);
        if (File.Exists(uIDPath) && present != profileID)
            KeepAside();
        var identity = new Identity(profileID.ID, StoredSecret.Protect(profileSecret.ID));
        SafeFile.Write(uIDPath, JsonSerializer.SerializeToUtf8Bytes(identity), ownerOnly: true);
    }

    /// <summary>Makes the device forget its profile; the file is kept aside. False if there is none, or that fails.</summary>
    public static bool DeleteUIDFile() => File.Exists(uIDPath) && SavedFiles.Try(KeepAside);

    public static void BackupUIDFile() => CopyIdentity(uIDPath, BackupPath);

    public static bool HasBackupUIDFile() => File.Exists(BackupPath);

    public static bool RestoreUIDFile() => CopyIdentity(BackupPath, uIDPath);

    static bool CopyIdentity(string from, string to) =>
        SavedFiles.Read(from) is { } json && SavedFiles.Try(() => SafeFile.Write(to, json, ownerOnly: true));

    static void KeepAside()
    {
        var number = 1;
        while (File.Exists($"{uIDPath}.{number}.old"))
            number++;
        File.Move(uIDPath, $"{uIDPath}.{number}.old");
    }

    sealed record Identity(string? u, string? s);
}
