using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Vaskel;

/// <summary>
/// Moves vertices by the weighted mean of the matrices of their bones. There are as many weights as vertices, and they
/// name no bone beyond the last.
/// </summary>
static class Skinning
{
    public static void Move(
        ReadOnlySpan<Vector3> vertices,
        ReadOnlySpan<BoneWeight> weights,
        ReadOnlySpan<Matrix4x4> bones,
        Span<Vector3> results
    )
    {
        ref var first = ref Unsafe.As<Matrix4x4, float>(ref MemoryMarshal.GetReference(bones));
        for (var i = 0; i < vertices.Length; i++)
            results[i] = Apply(Mean(ref first, weights[i]), vertices[i], 1).AsVector3();
    }

    /// <summary>Moves corners with their normals; the rest comes from the corners as they were bound.</summary>
    public static void Move(
        ReadOnlySpan<Vertex> bound,
        ReadOnlySpan<Vector3> normals,
        ReadOnlySpan<BoneWeight> weights,
        ReadOnlySpan<Matrix4x4> bones,
        Span<Vertex> results
    )
    {
        ref var first = ref Unsafe.As<Matrix4x4, float>(ref MemoryMarshal.GetReference(bones));
        for (var i = 0; i < bound.Length; i++)
        {
            ref readonly var vertex = ref bound[i];
            var mean = Mean(ref first, weights[i]);
            var position = Apply(mean, vertex.Position, 1).AsVector3();
            var normal = 0u;
            if (i < normals.Length)
            {
                var turned = Apply(mean, normals[i], 0);
                normal = Vertex.Pack(
                    (turned / Vector128.Sqrt(Vector128.Create(Vector128.Dot(turned, turned)))).AsVector3()
                );
            }
            results[i] = new Vertex(position, normal, vertex.Colour, vertex.Coordinates, vertex.SecondCoordinates);
        }
    }

    /// <summary>All four rows of the mean matrix in one register.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector512<float> Mean(ref float first, in BoneWeight weight)
    {
        var (x, y, z, w) = (weight.Weights.X, weight.Weights.Y, weight.Weights.Z, weight.Weights.W);
        var mean = x * Matrix(ref first, weight.Bone0);
        mean = Vector512.FusedMultiplyAdd(Vector512.Create(y), Matrix(ref first, weight.Bone1), mean);
        mean = Vector512.FusedMultiplyAdd(Vector512.Create(z), Matrix(ref first, weight.Bone2), mean);
        return Vector512.FusedMultiplyAdd(Vector512.Create(w), Matrix(ref first, weight.Bone3), mean);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<float> Apply(Vector512<float> matrix, Vector3 vector, float w)
    {
        var scaled =
            matrix
            * Vector512.Create(
                Vector256.Create(Vector128.Create(vector.X), Vector128.Create(vector.Y)),
                Vector256.Create(Vector128.Create(vector.Z), Vector128.Create(w))
            );
        var half = scaled.GetLower() + scaled.GetUpper();
        return half.GetLower() + half.GetUpper();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector512<float> Matrix(ref float first, int bone) => Vector512.LoadUnsafe(ref first, (nuint)bone * 16);
}
