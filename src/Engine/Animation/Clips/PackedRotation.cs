using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Vaskel;

/// <summary>A rotation in eight bytes, accurate to a few thousandths of a degree.</summary>
readonly record struct PackedRotation
{
    /// <summary>The length of the vector that <see cref="Unpack"/> returns.</summary>
    public const float Length = short.MaxValue;

    readonly long parts;

    public PackedRotation(Quaternion rotation)
    {
        var scaled = Vector128.Round(rotation.AsVector128() * (Length / rotation.Length()));
        var whole = Vector128.ConvertToInt32(scaled);
        parts = Vector128.Narrow(whole, whole).AsInt64()[0];
    }

    /// <summary>The four parts of the quaternion, not scaled back to length one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector4 Unpack() =>
        Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.CreateScalarUnsafe(parts).AsInt16())).AsVector4();
}
