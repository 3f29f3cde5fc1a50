namespace Vaskel;

/// <summary>Where the characters of the running level can walk.</summary>
public static class Navigation
{
    static Navigation() => Engine.Ended += () => Mesh = null;

    /// <summary>Null while no level is loaded, or if nobody walks in it.</summary>
    public static NavigationMesh? Mesh { get; set; }
}
