/*
 * Times skinning on the processor: the engine's Bake of a made-up character against a loop that
 * computes the same weighted sums directly. MakeCharacter builds the input for both sides, and
 * PlainBake reads the very mesh and bones that the renderer holds. The target mesh and the loop's
 * arrays are made before timing starts, so creating them isn't measured. The crowd in Drawing is
 * built with MakeCharacter as well.
 */
namespace Vaskel.Bench;

public static class Baking
{
    const int Bones = 60;

    /// <summary>A character of 5,000 triangles, against a plain vector loop over the same sums.</summary>
    public static Result A_character()
    {
        using var engine = new Engine();
        var renderer = MakeCharacter(triangles: 5000);
        var baked = new Mesh();
        var mesh = renderer.Mesh!;
        var matrices = new Matrix4x4[Bones];
        var results = new Vector3[mesh.Vertices.Length];
        return Measures.Compare(
            () => renderer.Bake(baked),
            () => PlainBake(mesh, renderer.Bones, matrices, results),
            limit: 1.3
        );
    }

    static void PlainBake(Mesh mesh, Transform?[] bones, Matrix4x4[] matrices, Vector3[] results)
    {
        // Vectors are rows here, so the bind pose must stand on the left to apply before the
        // bone's place in the world.
        for (var i = 0; i < matrices.Length; i++)
            matrices[i] = mesh.BindPoses[i] * bones[i]!.LocalToWorld;
        for (var i = 0; i < results.Length; i++)
        {
            var weight = mesh.BoneWeights[i];
            var vertex = mesh.Vertices[i];
            results[i] =
                Vector3.Transform(vertex, matrices[weight.Bone0]) * weight.Weights.X
                + Vector3.Transform(vertex, matrices[weight.Bone1]) * weight.Weights.Y
                + Vector3.Transform(vertex, matrices[weight.Bone2]) * weight.Weights.Z
                + Vector3.Transform(vertex, matrices[weight.Bone3]) * weight.Weights.W;
        }
    }

    /// <summary>Makes a character with hard edges, so each triangle has corners of its own.</summary>
    internal static SkinnedRenderer MakeCharacter(int triangles)
    {
        var count = triangles * 3;
        // The fixed seed gives the same character in each run, which keeps results comparable.
        var random = new Random(1);
        var renderer = new SceneObject("Character").Add<SkinnedRenderer>();
        renderer.Bones = new Transform[Bones];
        for (var i = 0; i < Bones; i++)
        {
            renderer.Bones[i] = new SceneObject($"Bone {i}").Transform;
            // The bones form a binary tree: 1 and 2 hang from 0, 3 and 4 from 1. A parent's index
            // is lower, so it exists already.
            renderer.Bones[i]!.Parent = i == 0 ? renderer.Transform : renderer.Bones[(i - 1) / 2];
            renderer.Bones[i]!.LocalPosition = new Vector3(0, 0.1f, 0);
        }
        var vertices = new Vector3[count];
        var weights = new BoneWeight[count];
        for (var i = 0; i < count; i++)
        {
            vertices[i] = new Vector3(random.NextSingle(), random.NextSingle() * 2, random.NextSingle());
            // With 15,000 vertices, 0 to 249 go to bone 0 and the last 250 to bone 59, whose
            // second bone wraps round to 0.
            var bone = i * Bones / count;
            var share = random.NextSingle() / 2;
            weights[i] = new BoneWeight(bone, (bone + 1) % Bones, 0, 0, new Vector4(1 - share, share, 0, 0));
        }
        renderer.Mesh = new Mesh
        {
            Name = "Character",
            Vertices = vertices,
            Indices = [.. Enumerable.Range(0, count)],
            BoneWeights = weights,
            BindPoses = [.. Enumerable.Repeat(Matrix4x4.Identity, Bones)],
        };
        return renderer;
    }
}
