namespace Vaskel.Content.Characters;

/// <summary>Makes the parts for rigs: a mesh over bones of its own, which the game replaces with the rig's.</summary>
public static class SkinParts
{
    /// <summary>A part that bullets can hit, drawn finely close by and coarsely from afar.</summary>
    /// <param name="wearer">The person whose measures it has.</param>
    internal static SceneObject Make(string name, Person wearer, Action<BodyMesh> shape)
    {
        var part = new SceneObject(name, Engine.Current.Scenes.Templates);
        var skeleton = wearer.AddSkeleton(part);
        var body = Shaped(fine: wearer.Near);
        var renderer = AddRenderer(part, skeleton, body.ToMesh(name));
        renderer.SmallPart = 0.047f; // up to forty pixels high, a person is little more than an outline
        renderer.MiddleMesh = Thinning.Of(renderer.Mesh!, 0.04f);
        renderer.FarMesh = Meshes.Coarse(renderer.MiddleMesh, 0.17f);
        renderer.NearMesh = wearer.Near ? null : Shaped(fine: true).ToMesh($"{name} from nearby");
        var target = part.Add<DRCMesh>();
        (target.renderComponent, target.rootTransform) = (renderer, part.Transform);
        target.TrianglesTags = [.. body.Tags];
        return part;

        BodyMesh Shaped(bool fine)
        {
            var made = wearer.Bare(skeleton, fine);
            shape(made);
            made.RemoveHidden();
            return made;
        }
    }

    /// <summary>A part that nothing can hit, and that only its wearer sees.</summary>
    internal static SceneObject SeenByWearer(string name, Person wearer, Func<Skeleton, Mesh> shape)
    {
        var part = new SceneObject(name, Engine.Current.Scenes.Templates);
        var skeleton = wearer.AddSkeleton(part);
        var renderer = AddRenderer(part, skeleton, shape(skeleton));
        renderer.CastShadows = renderer.ReceiveShadows = false;
        return part;
    }

    static SkinnedRenderer AddRenderer(SceneObject part, Skeleton skeleton, Mesh mesh)
    {
        var renderer = part.Add<SkinnedRenderer>();
        renderer.Mesh = mesh;
        renderer.Bones = [.. skeleton.Bones];
        renderer.RootBone = skeleton.Bones[Skeleton.NumberOf("Root")];
        // Each part may be loaded alone, so parts can't share a material.
        renderer.SharedMaterial = new Material(Surfaces.People);
        return renderer;
    }
}
