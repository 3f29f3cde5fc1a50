namespace Vaskel;

/// <summary>Where the characters of the running level can walk.</summary>
public static class Navigation
{
    static Navigation() => Engine.Ended += () => Mesh = null;

    /// <summary>None while no level is loaded, or in one where nobody walks.</summary>
    public static NavigationMesh? Mesh { get; set; }
}
