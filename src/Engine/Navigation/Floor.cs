using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>A place in a cell of a <see cref="WalkableGrid"/> where a character can stand.</summary>
struct Floor
{
    public int X;
    public int Z;
    public float Height;

    /// <summary>The floors that a character can step to: right, ahead, left, back; -1 if there is none.</summary>
    public Sides Neighbours;

    /// <summary>Turned out to be too near a wall or an edge.</summary>
    public bool IsLost;

    [InlineArray(4)]
    public struct Sides
    {
        int first;
    }
}
