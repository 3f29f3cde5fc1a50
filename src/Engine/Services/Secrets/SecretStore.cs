namespace Vaskel;

/// <summary>Where the desktop keeps the secrets of its user. It is open while he is logged in, and may ask him first.</summary>
public abstract class SecretStore
{
    /// <summary>None where the session has none.</summary>
    public static SecretStore? Find() =>
        OperatingSystem.IsMacOS() ? new Keychain()
        : SessionBus.Connection is { } bus ? new SecretService(bus)
        : null;

    /// <summary>False if it isn't sure that the secret will be there again. Never asks the player, and soon gives up.</summary>
    public bool TryKeep(string name, string secret)
    {
        try
        {
            Keep(name, secret);
            return Read(name) == secret;
        }
        catch (Exception error)
        {
            Log.Warning($"[SECRETS] The desktop doesn't keep a secret for the game: {error.Message}");
            return false;
        }
    }

    /// <summary>None if it can't be had now. That may take as long as the player needs to open the store.</summary>
    public string? TryRead(string name)
    {
        try
        {
            return Read(name);
        }
        catch (Exception error)
        {
            Log.Warning($"[SECRETS] The desktop doesn't give the game its secret: {error.Message}");
            return null;
        }
    }

    protected abstract void Keep(string name, string secret);

    protected abstract string? Read(string name);
}
