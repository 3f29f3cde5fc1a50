namespace Vaskel;

/// <summary>A place on a navigation mesh.</summary>
/// <param name="Node">The piece of the mesh that the place lies on; negative if there is none.</param>
public readonly record struct NavigationPoint(int Node, Vector3 Position)
{
    public static readonly NavigationPoint None = new(-1, default);

    public bool Exists => Node >= 0;
}
