namespace Vaskel.Content.Characters;

public enum Garment
{
    /// <summary>With short sleeves.</summary>
    Shirt,
    Jacket,

    /// <summary>Down to the knees.</summary>
    Coat,
}

public enum Headwear
{
    None,
    Cap,
    Beret,
    Helmet,

    /// <summary>Straw or felt, with a wide brim.</summary>
    Brimmed,
    Hood,
}

public enum Haircut
{
    None,
    Short,
    Long,
}

/// <summary>A person by measures, clothes and colours, with bones to move and triangles to hit.</summary>
public sealed partial record Person
{
    static readonly string[] sides = ["R", "L"];

    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.78f;

    /// <summary>1 for most people; 0.85 is thin and 1.3 fat.</summary>
    public float Girth { get; init; } = 1;

    public Colour Skin { get; init; } = Palette.Skin.Tanned;

    public Haircut Hair { get; init; } = Haircut.Short;
    public Colour HairColour { get; init; } = Palette.Hair.Brown;
    public bool Beard { get; init; }

    public Garment Top { get; init; } = Garment.Jacket;
    public Colour TopColour { get; init; } = Palette.Cloth.OliveDrab;
    public Colour Trousers { get; init; } = Palette.Cloth.Navy;
    public Colour Boots { get; init; } = Palette.Cloth.Leather;

    public Headwear Hat { get; init; }
    public Colour HatColour { get; init; } = Palette.Cloth.OliveDrab.Lit(0.75f);

    /// <summary>Plates before and behind the chest, which count as armour.</summary>
    public bool Vest { get; init; }
    public Colour VestColour { get; init; } = Palette.Cloth.OliveDrab.Lit(0.75f);

    public bool Backpack { get; init; }

    /// <summary>
    /// For those who are looked at from nearby: rounder, with fingers, and three times the triangles.
    /// </summary>
    public bool Near { get; init; }

    // The two colours of a colour set tint what people wear above and below the belt.
    Colour Upper => TopColour with { A = 2 / 3f };
    Colour Lower => Trousers with { A = 1 / 3f };

    /// <summary>Makes a template of the person, with bones to animate and zones to hit.</summary>
    public SceneObject ToTemplate(string name)
    {
        var person = new SceneObject(name, Engine.Current.Scenes.Templates);
        var skeleton = new Skeleton(person, Height, breadth: (1 + Girth) / 2);
        var body = new BodyMesh(skeleton)
        {
            Sides = Near ? 14 : 7,
            Rings = Near ? 2 : 1,
            Girth = Girth,
        };
        AddTrunk(body);
        AddBelt(body);
        if (Top != Garment.Shirt)
            AddCollar(body);
        foreach (var side in sides)
        {
            AddArm(body, side);
            AddLeg(body, side);
        }
        if (Vest)
            AddVest(body);
        if (Backpack)
            AddBackpack(body);
        body.Girth = 1;
        foreach (var side in sides)
        {
            AddHand(body, side);
            AddShoe(body, side);
        }
        AddHead(body);
        AddHair(body);
        AddHat(body);

        var renderer = person.Add<SkinnedRenderer>();
        renderer.Mesh = body.ToMesh(name);
        renderer.Bones = [.. skeleton.Bones];
        renderer.RootBone = skeleton.Bones[skeleton.NumberOf("Root")];
        renderer.SharedMaterial = Surfaces.People;
        var target = person.Add<DRCMesh>();
        target.renderComponent = renderer;
        target.rootTransform = person.Transform;
        target.TrianglesTags = [.. body.Tags];
        return person;
    }
}
