using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Vaskel;

/// <summary>
/// Moves vertices by the weighted mean of their bones' matrices. There must be as many weights as vertices, and no
/// weight may refer to a bone beyond the last.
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

    /// <summary>Moves vertices with their normals; everything else is copied from the bound vertices.</summary>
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

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Rows Mean(ref float first, in BoneWeight weight) =>
        new(MeanOfTwoRows(ref first, weight), MeanOfTwoRows(ref Unsafe.Add(ref first, 8), weight));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> MeanOfTwoRows(ref float first, in BoneWeight weight)
    {
        var mean = Vector256.Create(weight.Weights.X) * TwoRows(ref first, weight.Bone0);
        mean = Vector256.MultiplyAddEstimate(
            Vector256.Create(weight.Weights.Y),
            TwoRows(ref first, weight.Bone1),
            mean
        );
        mean = Vector256.MultiplyAddEstimate(
            Vector256.Create(weight.Weights.Z),
            TwoRows(ref first, weight.Bone2),
            mean
        );
        return Vector256.MultiplyAddEstimate(
            Vector256.Create(weight.Weights.W),
            TwoRows(ref first, weight.Bone3),
            mean
        );
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> TwoRows(ref float first, int bone) => Vector256.LoadUnsafe(ref first, (nuint)bone * 16);

    /// <param name="w">1 for a position, 0 for a direction.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<float> Apply(Rows matrix, in Vector3 vector, float w)
    {
        var sum =
            matrix.XY * Vector256.Create(Vector128.Create(vector.X), Vector128.Create(vector.Y))
            + matrix.ZW * Vector256.Create(Vector128.Create(vector.Z), Vector128.Create(w));
        return sum.GetLower() + sum.GetUpper();
    }

    /// <summary>A matrix in two registers. Wider ones are slower: nearly every load spans two cache lines.</summary>
    readonly record struct Rows(Vector256<float> XY, Vector256<float> ZW);
}
