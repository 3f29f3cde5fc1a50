namespace Vaskel;

/// <summary>Holds the mesh that the <see cref="MeshRenderer"/> of the same object draws.</summary>
public sealed class MeshHolder : Component
{
    [Authored("mesh")]
    public Mesh? Mesh { get; set; }
}
