namespace Vaskel;

/// <summary>Holds the mesh that the <see cref="MeshRenderer"/> of the same object draws.</summary>
public sealed class MeshHolder : Component
{
    [Authored("mesh")]
    public Mesh? Mesh { get; set; }

    /// <summary>Drawn instead where what it leaves out is smaller than a pixel; none for the same mesh at any distance.</summary>
    [Authored("farMesh")]
    public Mesh? FarMesh { get; set; }

    /// <summary>Metres: the size of the parts that <see cref="FarMesh"/> leaves out.</summary>
    [Authored("smallPart")]
    public float SmallPart { get; set; } = 0.17f;
}
