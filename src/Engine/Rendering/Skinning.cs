using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Vaskel;

/// <summary>Moves vertices with the bones that they follow.</summary>
static class Skinning
{
    /// <summary>Moves each vertex by the weighted mean of its bones' matrices.</summary>
    /// <param name="weights">As many as vertices; they name no bone beyond the end of <paramref name="bones"/>.</param>
    /// <returns>The box around the results.</returns>
    public static Bounds Move(
        ReadOnlySpan<Vector3> vertices,
        ReadOnlySpan<BoneWeight> weights,
        ReadOnlySpan<Matrix4x4> bones,
        Span<Vector3> results
    )
    {
        ref var first = ref Unsafe.As<Matrix4x4, float>(ref MemoryMarshal.GetReference(bones));
        var min = Vector128.Create(float.PositiveInfinity);
        var max = Vector128.Create(float.NegativeInfinity);
        for (var i = 0; i < vertices.Length; i++)
        {
            ref readonly var weight = ref weights[i];
            // Rows of the mean matrix, two to a register: x and y in one, z and the offset in the other.
            var share = Vector256.Create(weight.Weights.X);
            var upper = share * Rows(ref first, weight.Bone0, 0);
            var lower = share * Rows(ref first, weight.Bone0, 8);
            share = Vector256.Create(weight.Weights.Y);
            upper = Vector256.FusedMultiplyAdd(share, Rows(ref first, weight.Bone1, 0), upper);
            lower = Vector256.FusedMultiplyAdd(share, Rows(ref first, weight.Bone1, 8), lower);
            share = Vector256.Create(weight.Weights.Z);
            upper = Vector256.FusedMultiplyAdd(share, Rows(ref first, weight.Bone2, 0), upper);
            lower = Vector256.FusedMultiplyAdd(share, Rows(ref first, weight.Bone2, 8), lower);
            share = Vector256.Create(weight.Weights.W);
            upper = Vector256.FusedMultiplyAdd(share, Rows(ref first, weight.Bone3, 0), upper);
            lower = Vector256.FusedMultiplyAdd(share, Rows(ref first, weight.Bone3, 8), lower);

            var vertex = vertices[i];
            var sum = Vector256.FusedMultiplyAdd(
                Vector256.Create(Vector128.Create(vertex.X), Vector128.Create(vertex.Y)),
                upper,
                Vector256.Create(Vector128.Create(vertex.Z), Vector128.Create(1f)) * lower
            );
            var moved = sum.GetLower() + sum.GetUpper();
            min = Vector128.Min(min, moved);
            max = Vector128.Max(max, moved);
            results[i] = moved.AsVector3();
        }
        return Bounds.FromMinMax(min.AsVector3(), max.AsVector3());
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> Rows(ref float first, int bone, nuint offset) =>
        Vector256.LoadUnsafe(ref first, (nuint)bone * 16 + offset);
}
