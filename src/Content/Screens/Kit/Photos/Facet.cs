namespace Vaskel.Content.Screens;

/// <summary>A triangle of a model, in world space.</summary>
readonly record struct Facet(Facet.Point A, Facet.Point B, Facet.Point C)
{
    /// <summary>Everything that would be drawn of a model if it were woken as it is.</summary>
    public static IEnumerable<Facet> AllOf(SceneObject model)
    {
        IEnumerable<Facet> own = model.Get<Renderer>() switch
        {
            { SharedMaterial: { } material } when material == Surfaces.Glow => [], // light on air, which hides nothing
            MeshRenderer { Enabled: true, Mesh: { } mesh } drawn => Of(
                mesh,
                _ => model.Transform.LocalToWorld,
                TintOf(drawn)
            ),
            SkinnedRenderer { Enabled: true, Mesh: { } mesh } skin => Of(
                mesh,
                i => Posed(skin, mesh.BoneWeights[i]),
                Colour.White
            ),
            _ => [],
        };
        return own.Concat(
            model.Transform.Children.Select(child => child.SceneObject).Where(child => child.Active).SelectMany(AllOf)
        );
    }

    /// <summary>The values at a place on it, between those of its corners.</summary>
    public Point At(Vector3 place)
    {
        var shares = new Vector3(Area(B, C), Area(C, A), Area(A, B)) + new Vector3(1e-9f);
        shares /= Vector3.Sum(shares);
        return new Point(
            place,
            (A.Normal * shares.X + B.Normal * shares.Y + C.Normal * shares.Z).Normalised(),
            A.Colour * shares.X + B.Colour * shares.Y + C.Colour * shares.Z
        );

        float Area(Point one, Point other) => Vector3.Cross(one.Place - place, other.Place - place).Length();
    }

    /// <summary>Water has its colour in its material, and not in its corners.</summary>
    static Colour TintOf(Renderer renderer) =>
        renderer.SharedMaterial is { } material && material == Surfaces.Water ? material.Colour : Colour.White;

    static IEnumerable<Facet> Of(Mesh mesh, Func<int, Matrix4x4> toWorldOf, Colour tint)
    {
        var points = new Point[mesh.Vertices.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var toWorld = toWorldOf(i);
            Vector4 colour = i < mesh.Colours.Length ? mesh.Colours[i] * tint : tint;
            var normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY;
            points[i] = new Point(
                Vector3.Transform(mesh.Vertices[i], toWorld),
                Vector3.TransformNormal(normal, toWorld).Normalised(),
                colour.AsVector3()
            );
        }
        return mesh
            .Indices.Chunk(3)
            .Select(corners => new Facet(points[corners[0]], points[corners[1]], points[corners[2]]));
    }

    static Matrix4x4 Posed(SkinnedRenderer skin, BoneWeight weight)
    {
        return By(weight.Bone0) * weight.Weights.X
            + By(weight.Bone1) * weight.Weights.Y
            + By(weight.Bone2) * weight.Weights.Z
            + By(weight.Bone3) * weight.Weights.W;

        Matrix4x4 By(int bone) => skin.Mesh!.BindPoses[bone] * skin.Bones[bone]!.LocalToWorld;
    }

    public readonly record struct Point(Vector3 Place, Vector3 Normal, Vector3 Colour);
}
