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
            // All four rows of the mean matrix in one register, each to be scaled by its part of the vertex.
            var mean = weight.Weights.X * Matrix(ref first, weight.Bone0);
            mean = Vector512.FusedMultiplyAdd(
                Vector512.Create(weight.Weights.Y),
                Matrix(ref first, weight.Bone1),
                mean
            );
            mean = Vector512.FusedMultiplyAdd(
                Vector512.Create(weight.Weights.Z),
                Matrix(ref first, weight.Bone2),
                mean
            );
            mean = Vector512.FusedMultiplyAdd(
                Vector512.Create(weight.Weights.W),
                Matrix(ref first, weight.Bone3),
                mean
            );
            var vertex = vertices[i];
            mean *= Vector512.Create(
                Vector256.Create(Vector128.Create(vertex.X), Vector128.Create(vertex.Y)),
                Vector256.Create(Vector128.Create(vertex.Z), Vector128.Create(1f))
            );
            var half = mean.GetLower() + mean.GetUpper();
            var moved = half.GetLower() + half.GetUpper();
            min = Vector128.Min(min, moved);
            max = Vector128.Max(max, moved);
            results[i] = moved.AsVector3();
        }
        return Bounds.FromMinMax(min.AsVector3(), max.AsVector3());
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector512<float> Matrix(ref float first, int bone) => Vector512.LoadUnsafe(ref first, (nuint)bone * 16);
}
