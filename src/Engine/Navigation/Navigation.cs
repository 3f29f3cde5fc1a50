namespace Vaskel;

/// <summary>Where the characters of the running level can walk.</summary>
public static class Navigation
{
    static Navigation() => Engine.Ended += () => Mesh = null;

    /// <summary>None while no level is loaded, or in one where nobody walks.</summary>
    public static NavigationMesh? Mesh { get; set; }

    /// <summary>Takes a mesh from the bytes that it was stored in. What is no such mesh changes nothing.</summary>
    public static bool Load(byte[] bytes)
    {
        try
        {
            Mesh = NavigationMesh.FromBytes(bytes);
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
        {
            Log.Error($"[NAVIGATION] The level's navigation mesh is broken, the old one stays: {error.Message}");
            return false;
        }
    }
}
