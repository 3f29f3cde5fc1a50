using System.Text.Json;

namespace Vaskel;

/// <summary>Where a stand-in keeps the player's account. It is as good as a password, so only he can read it.</summary>
sealed class AccountFile<T>(string name)
    where T : class, new()
{
    T? account;

    public string Path => $"{Folders.Persistent}/Accounts/{name}.json";

    public T Account => account ??= Read();

    /// <returns>Whether the change has been stored.</returns>
    public bool Change(Action<T> change)
    {
        change(Account);
        try
        {
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path)!);
            SafeFile.Write(Path, JsonSerializer.SerializeToUtf8Bytes(Account), ownerOnly: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[SERVICES] {Path} can't be written: {error.Message}");
            account = null;
            return false;
        }
    }

    T Read()
    {
        try
        {
            return (File.Exists(Path) ? JsonSerializer.Deserialize<T>(PatientFile.Read(Path)) : null) ?? new T();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"[SERVICES] {Path} can't be read: {error.Message}");
            return new T();
        }
    }
}
