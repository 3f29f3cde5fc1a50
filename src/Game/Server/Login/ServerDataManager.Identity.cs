using System.Security.Cryptography;
using System.Text.Json;

public partial class ServerDataManager
{
    internal static string uIDPath => Path.Combine(Folders.Persistent, $"VSK_{uIDFileExt}_UID.json");

    static string BackupPath => uIDPath + ".bak";

    /// <summary>The profile that this device uses. Both values are empty if it has none, or can't read it.</summary>
    public static void LoadUID(out MetaID outUID, out MetaID outSecret)
    {
        (outUID, outSecret) = ("", "");
        try
        {
            (outUID, outSecret) = ReadUID();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            Log.Warning($"[SDATA] {uIDPath} can't be read: {error.Message}");
        }
    }

    /// <summary>
    /// As <see cref="LoadUID"/>, but throws if the file can't be read, for callers that create a new profile if there
    /// is none. This may take long, so any thread may call it.
    /// </summary>
    /// <exception cref="IOException">The file exists, but can't be read.</exception>
    /// <exception cref="UnauthorizedAccessException">The file exists, but can't be read.</exception>
    /// <exception cref="CryptographicException">The file names a profile, but its secret is unavailable.</exception>
    internal static (MetaID ID, MetaID Secret) ReadUID()
    {
        if (ReadIdentity(uIDPath) is not { } identity)
            return ("", "");
        var secret = StoredSecret.Reveal(identity.s);
        if (StoredSecret.IsPlain(identity.s) != Settings.IsOwnServer)
            SavedFiles.Try(() => Write(identity.u, secret)); // a file from an older version, or without a secret store
        return (identity.u, secret);
    }

    /// <summary>If the existing file names another profile, or none, it is kept under another name.</summary>
    public static void SaveUID(MetaID profileID, MetaID profileSecret)
    {
        if (File.Exists(uIDPath) && ReadIdentity(uIDPath)?.u != profileID.ID)
            KeepAside();
        Write(profileID.ID, profileSecret.ID);
    }

    /// <summary>Makes the device forget its profile, but keeps its file. False if that fails or it has none.</summary>
    public static bool DeleteUIDFile() => File.Exists(uIDPath) && SavedFiles.Try(KeepAside);

    public static void BackupUIDFile() => CopyIdentity(uIDPath, BackupPath);

    public static bool HasBackupUIDFile() => File.Exists(BackupPath);

    public static bool RestoreUIDFile() => CopyIdentity(BackupPath, uIDPath);

    /// <summary>
    /// The files of this device's former profiles on this server, latest first. Some may no longer exist.
    /// </summary>
    internal static IEnumerable<string> FormerFiles()
    {
        for (var number = LastKept(); number > 0; number--)
            yield return KeptPath(number);
    }

    /// <summary>Makes the device use a former profile again.</summary>
    internal static void TakeBack(FormerUID former)
    {
        SaveUID(former.ID, former.Secret);
        SavedFiles.Try(() => PatientFile.Delete(former.File));
    }

    /// <summary>Null if it isn't available. This may take long, so any thread may call it.</summary>
    internal static FormerUID? ReadFormer(string file)
    {
        try
        {
            return ReadIdentity(file) is { } identity
                ? new FormerUID(identity.u, StoredSecret.Reveal(identity.s), file)
                : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            Log.Warning($"[SDATA] {file} can't be read: {error.Message}");
            return null;
        }
    }

    static void Write(string id, string secret)
    {
        var identity = new Identity(
            id,
            Settings.IsOwnServer ? secret : StoredSecret.Protect($"{uIDFileExt} {id}", secret)
        );
        SafeFile.Write(uIDPath, JsonSerializer.SerializeToUtf8Bytes(identity), ownerOnly: true);
    }

    /// <summary>Null if the file doesn't exist, or names no profile.</summary>
    static Identity? ReadIdentity(string file)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            if (JsonSerializer.Deserialize<Identity>(PatientFile.Read(file)) is { u: not null, s: not null } identity)
                return identity;
        }
        catch (JsonException) { }
        Log.Warning($"[SDATA] {file} is damaged, so it names no profile");
        return null;
    }

    static bool CopyIdentity(string from, string to) =>
        SavedFiles.Read(from) is { } json && SavedFiles.Try(() => SafeFile.Write(to, json, ownerOnly: true));

    static void KeepAside() => PatientFile.Move(uIDPath, KeptPath(LastKept() + 1));

    static string KeptPath(int number) => $"{uIDPath}.{number}.old";

    static int LastKept() =>
        Directory
            .EnumerateFiles(Folders.Persistent, $"{Path.GetFileName(uIDPath)}.*.old")
            .Select(static file => int.TryParse(file.Split('.')[^2], out var number) ? number : 0)
            .DefaultIfEmpty()
            .Max();

    internal sealed record FormerUID(MetaID ID, MetaID Secret, string File);

    sealed record Identity(string u, string s);
}
