namespace Vaskel;

enum Blending : byte
{
    None,
    Alpha,
    Add,
}

enum DepthUse : byte
{
    /// <summary>Hidden by nearer things, and hides farther ones.</summary>
    Write,

    /// <summary>Hidden by nearer things, but hides nothing.</summary>
    Read,
    None,
}

enum Culling : byte
{
    Back,
    Front,
    None,
}

/// <summary>One round of drawing with a shader: its code, and how its result combines with the picture.</summary>
/// <param name="Queue">Added to the material's render queue, for rounds that come after those of other objects.</param>
/// <param name="Offset">Draws slightly nearer, so that it shows on top of the surface that it lies on.</param>
sealed record ShaderPass(
    string Source,
    Blending Blending,
    DepthUse Depth,
    Culling Culling,
    int Queue,
    bool Offset,
    bool WritesColour
);
