using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Vaskel;

/// <summary>A vertex as the graphics device reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Vertex(
    Vector3 position,
    uint normal,
    uint colour,
    Vector2 coordinates,
    Vector2 secondCoordinates
)
{
    public static readonly int Size = Unsafe.SizeOf<Vertex>();

    public readonly Vector3 Position = position;
    public readonly uint Normal = normal;
    public readonly uint Colour = colour;
    public readonly Vector2 Coordinates = coordinates;
    public readonly Vector2 SecondCoordinates = secondCoordinates;

    public Vertex(Vector3 position, Vector3 normal, Colour colour, Vector2 coordinates)
        : this(position, Pack(normal), Pack(colour), coordinates, default) { }

    /// <summary>Uses ten bits for each part of a direction.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Pack(Vector3 direction)
    {
        var parts = Vector128.ConvertToInt32(direction.AsVector128() * 511f) & Vector128.Create(0x3ff);
        return (uint)(parts[0] | (parts[1] << 10) | (parts[2] << 20));
    }

    /// <summary>Uses eight bits for each part of a colour, clamped to 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Pack(Colour colour) => Pack(new Vector4(colour.R, colour.G, colour.B, colour.A));

    /// <summary>The same for a colour that was calculated as a vector.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Pack(Vector4 colour)
    {
        var parts = colour.AsVector128() * 255f + Vector128.Create(0.5f);
        var bytes = Vector128.ConvertToInt32(
            Vector128.Min(Vector128.Max(parts, Vector128<float>.Zero), Vector128.Create(255f))
        );
        return (uint)(bytes[0] | (bytes[1] << 8) | (bytes[2] << 16) | (bytes[3] << 24));
    }
}
