namespace Vaskel;

/// <summary>Where the desktop keeps its user's secrets. Open while he is logged in, but it may ask him first.</summary>
public abstract class SecretStore
{
    /// <summary>Null if the desktop has no such store.</summary>
    public static SecretStore? Find() =>
        OperatingSystem.IsMacOS() ? new Keychain()
        : SessionBus.Connection is { } bus ? new SecretService(bus)
        : null;

    /// <summary>False if the secret may not be there next time. Never asks the player, and gives up quickly.</summary>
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

    /// <summary>Null if the secret isn't available. May take as long as the player needs to open the store.</summary>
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
