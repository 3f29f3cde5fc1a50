namespace Vaskel.Content.Screens;

/// <summary>A triangle of a model, in world space.</summary>
readonly record struct Facet(Facet.Point A, Facet.Point B, Facet.Point C)
{
    /// <summary>
    /// Everything that would be drawn of a model if it were woken as it is, but for light on air, which hides nothing.
    /// </summary>
    public static IEnumerable<Facet> AllOf(SceneObject model) => Of(model, static surface => surface != Surfaces.Glow);

    /// <summary>The lamps of a model and their light, with colours that say how much they add to what is behind them.</summary>
    public static IEnumerable<Facet> LightsOf(SceneObject model) =>
        Of(model, static surface => surface == Surfaces.Glow || surface == Surfaces.Lamp);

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

    static IEnumerable<Facet> Of(SceneObject model, Predicate<Material?> isWanted)
    {
        var own = model.Get<Renderer>() switch
        {
            MeshRenderer { Enabled: true, Mesh: { } mesh } drawn => Of(
                mesh,
                drawn.SharedMaterials,
                isWanted,
                _ => model.Transform.LocalToWorld
            ),
            SkinnedRenderer { Enabled: true, Mesh: { } mesh } skin => Of(
                mesh,
                skin.SharedMaterials,
                isWanted,
                i => Posed(skin, mesh.BoneWeights[i])
            ),
            _ => [],
        };
        return own.Concat(
            model
                .Transform.Children.Select(child => child.SceneObject)
                .Where(child => child.Active)
                .SelectMany(child => Of(child, isWanted))
        );
    }

    static IEnumerable<Facet> Of(
        Mesh mesh,
        Material?[] surfaces,
        Predicate<Material?> isWanted,
        Func<int, Matrix4x4> toWorldOf
    )
    {
        SubMesh[] parts = mesh.SubMeshes.Length > 0 ? mesh.SubMeshes : [new(0, mesh.Indices.Length)];
        foreach (var (part, surface) in parts.Zip(surfaces))
        {
            if (!isWanted(surface))
                continue;
            for (var i = part.FirstIndex; i < part.FirstIndex + part.IndexCount; i += 3)
                yield return new(
                    PointOf(mesh.Indices[i], surface),
                    PointOf(mesh.Indices[i + 1], surface),
                    PointOf(mesh.Indices[i + 2], surface)
                );
        }

        Point PointOf(int corner, Material? surface)
        {
            var toWorld = toWorldOf(corner);
            var normal = corner < mesh.Normals.Length ? mesh.Normals[corner] : Vector3.UnitY;
            return new(
                Vector3.Transform(mesh.Vertices[corner], toWorld),
                Vector3.TransformNormal(normal, toWorld).Normalised(),
                ColourOn(surface, corner < mesh.Colours.Length ? mesh.Colours[corner] : Colour.White)
            );
        }
    }

    /// <summary>Water has its colour in its material, and not in its corners. Light has its strength in its alpha.</summary>
    static Vector3 ColourOn(Material? surface, Colour corner)
    {
        Vector4 colour = surface == Surfaces.Water ? corner * surface.Colour : corner;
        return colour.AsVector3() * (surface == Surfaces.Glow ? colour.W : 1);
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
