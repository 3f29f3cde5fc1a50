namespace Vaskel;

/// <summary>Holds the mesh that the <see cref="MeshRenderer"/> of the same object draws.</summary>
public sealed class MeshHolder : Component
{
    [Authored("mesh")]
    public Mesh? Mesh { get; set; }

    /// <summary>Drawn instead when the parts that it lacks are smaller than a pixel; null for no such mesh.</summary>
    [Authored("farMesh")]
    public Mesh? FarMesh { get; set; }

    /// <summary>The size in metres of the parts that <see cref="FarMesh"/> lacks.</summary>
    [Authored("smallPart")]
    public float SmallPart { get; set; } = 0.17f;
}
