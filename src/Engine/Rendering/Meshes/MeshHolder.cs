namespace Vaskel;

/// <summary>Holds the mesh that the <see cref="MeshRenderer"/> of the same object draws.</summary>
public sealed class MeshHolder : Component
{
    [Authored("mesh")]
    public Mesh? Mesh { get; set; }

    /// <summary>Drawn instead where small parts wouldn't show; none for the same mesh at any distance.</summary>
    [Authored("farMesh")]
    public Mesh? FarMesh { get; set; }
}
