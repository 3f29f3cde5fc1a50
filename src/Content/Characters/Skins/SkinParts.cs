namespace Vaskel.Content.Characters;

/// <summary>Makes what is put on rigs: a mesh over bones of its own, which the game exchanges for the rig's.</summary>
public static class SkinParts
{
    /// <summary>A part that bullets can hit, drawn finely from nearby and coarsely from afar.</summary>
    /// <param name="wearer">Whose measures it has.</param>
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

    /// <summary>A part that is only seen, and that by its wearer alone.</summary>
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
        // Each part may be loaded alone, so none can share a material with another.
        renderer.SharedMaterial = new Material(Surfaces.People);
        return renderer;
    }
}
