namespace Vaskel.Content.Characters;

/// <summary>A person by measures, clothes and colours, with bones to move and triangles to hit.</summary>
public sealed record Person
{
    public bool Woman { get; init; }

    /// <summary>Walks in small steps, bent forward.</summary>
    public bool Old { get; init; }

    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.78f;

    /// <summary>1 for most people; 0.85 is thin and 1.3 fat.</summary>
    public float Girth { get; init; } = 1;

    public Colour Skin { get; init; } = Palette.Skin.Tanned;

    public Haircut? Hair { get; init; } = Haircut.Short;
    public Colour HairColour { get; init; } = Palette.Hair.Brown;
    public Beard Beard { get; init; }

    /// <summary>How broad the lower face is; 1 is a man's.</summary>
    public float Jaw { get; init; } = 1;

    /// <summary>How far the nose stands out.</summary>
    public float Nose { get; init; } = 1;

    /// <summary>From the skin out.</summary>
    public IReadOnlyList<Clothing> Wears { get; init; } =
    [
        new Shirt(Palette.Cloth.White),
        new Trousers(Palette.Cloth.Navy),
        new Belt(Palette.Cloth.Leather),
        new Shoes(Palette.Cloth.Leather),
    ];

    public bool Gloves { get; init; }

    /// <summary>For those who are looked at from nearby: rounder, with fingers, and three times the triangles.</summary>
    public bool Near { get; init; }

    /// <summary>Makes a template of the person, with bones to animate and zones to hit.</summary>
    public SceneObject ToTemplate(string name)
    {
        var person = new SceneObject(name, Engine.Current.Scenes.Templates);
        var stout = (1 + Girth) / 2;
        var skeleton = new Skeleton(person, Height, Woman ? 0.9f * stout : stout, Woman ? 1.02f * stout : stout);
        var body = new BodyMesh(skeleton)
        {
            Fine = Near,
            Trunk = Woman ? BodyPart.Woman : BodyPart.Man,
            Skin = Skin,
            Skull = new Skull(Woman ? Jaw * 0.88f : Jaw),
            Girth = Girth,
            LimbGirth = Woman ? stout * 0.92f : stout,
        };
        AddHead(body);
        Hands.AddTo(body, Gloves ? Palette.Cloth.Black : Skin);
        foreach (var item in Wears)
            (item with { Colour = item.Colour with { A = item.Tint } }).AddTo(body);

        var renderer = person.Add<SkinnedRenderer>();
        renderer.Mesh = body.ToMesh(name);
        renderer.FarMesh = Meshes.Coarse(renderer.Mesh, 0.17f);
        renderer.SmallPart = 0.047f; // up to forty pixels high, a person is little more than an outline
        renderer.Bones = [.. skeleton.Bones];
        renderer.RootBone = skeleton.Bones[Skeleton.NumberOf("Root")];
        renderer.SharedMaterial = Surfaces.People;
        var target = person.Add<DRCMesh>();
        target.renderComponent = renderer;
        target.rootTransform = person.Transform;
        target.TrianglesTags = [.. body.Tags];
        HumanPuppet.Build<Puppet>(skeleton.Bones[0], mass: 76 * Girth * MathF.Pow(skeleton.Scale, 3));
        return person;
    }

    void AddHead(BodyMesh body)
    {
        body.Cover(body.Trunk, Skin, (1.49f, -0.004f), (1.53f, 0), (1.6f, 0));
        body.Carry("Head", Head.Make(this, body.Skull).At(Skull.Place));
        if (Hair == null || Wears.Any(item => item.HidesHair))
            return;
        body.Carry("Head", body.Skull.Layer(HairColour, Hair.Layer).At(Skull.Place));
        if (Hair.Tail != null)
            body.Carry("Head", Hair.Tail(HairColour).At(Skull.Place));
    }
}
