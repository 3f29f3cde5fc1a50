namespace Vaskel;

enum Blending : byte
{
    None,
    Alpha,
    Add,
}

enum DepthUse : byte
{
    /// <summary>Hidden by what is nearer, and hides what is farther.</summary>
    Write,

    /// <summary>Hidden by what is nearer, hides nothing.</summary>
    Read,
    None,
}

enum Culling : byte
{
    Back,
    Front,
    None,
}

/// <summary>One round of drawing with a shader: its code, and how its result meets what is there already.</summary>
/// <param name="Queue">Added to the material's render queue, for rounds that come after those of other objects.</param>
/// <param name="Offset">Draws nearer than it is, so that it wins against the surface that it lies on.</param>
sealed record ShaderPass(
    string Source,
    Blending Blending,
    DepthUse Depth,
    Culling Culling,
    int Queue,
    bool Offset,
    bool WritesColour
);
