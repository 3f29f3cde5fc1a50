namespace Vaskel.Content.Characters;

public enum Top
{
    /// <summary>With short sleeves.</summary>
    Shirt,
    Jacket,

    /// <summary>Down to the knees.</summary>
    Coat,
}

public enum Hat
{
    None,
    Cap,
    Beret,
    Helmet,

    /// <summary>Straw or felt, with a wide brim.</summary>
    Brimmed,
    Hood,
}

public enum Hair
{
    None,
    Short,
    Long,
}

/// <summary>A person by measures, clothes and colours, with bones to move and triangles to hit.</summary>
public sealed partial record Person
{
    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.78f;

    /// <summary>1 for most people; 0.85 is thin and 1.3 fat.</summary>
    public float Girth { get; init; } = 1;

    public Colour Skin { get; init; } = Tone.Tanned;

    public Hair Hair { get; init; } = Hair.Short;
    public Colour HairColour { get; init; } = Tone.Chestnut;
    public bool Beard { get; init; }

    public Top Top { get; init; } = Top.Jacket;
    public Colour TopColour { get; init; } = Cloth.Olive;
    public Colour Trousers { get; init; } = Cloth.Slate;
    public Colour Boots { get; init; } = Cloth.Leather;

    public Hat Hat { get; init; }
    public Colour HatColour { get; init; } = Cloth.Moss;

    /// <summary>Plates before and behind the chest, which count as armour.</summary>
    public bool Vest { get; init; }
    public Colour VestColour { get; init; } = Cloth.Moss;

    public bool Backpack { get; init; }

    /// <summary>
    /// For those who are looked at from nearby: rounder, with fingers, and three times the triangles.
    /// </summary>
    public bool Near { get; init; }

    /// <summary>Makes the person at the top of the active scene, ready to be moved, drawn and hit.</summary>
    public SceneObject Build(string name, Material? material = null)
    {
        var person = new SceneObject(name);
        var skeleton = new Skeleton(person, Height, breadth: (1 + Girth) / 2);
        var body = new BodyMesh(skeleton) { Sides = Near ? 14 : 7, Rings = Near ? 2 : 1 };
        body.Girth = Girth;
        AddTrunk(body);
        AddBelt(body);
        if (Top != Top.Shirt)
            AddCollar(body);
        foreach (var side in (ReadOnlySpan<string>)["R", "L"])
        {
            AddArm(body, side);
            AddLeg(body, side);
        }
        if (Vest)
            AddVest(body);
        if (Backpack)
            AddBackpack(body);
        body.Girth = 1;
        AddHead(body);
        AddHair(body);
        AddHat(body);

        var renderer = person.Add<SkinnedRenderer>();
        renderer.Mesh = body.ToMesh(name);
        renderer.Bones = [.. skeleton.Bones];
        renderer.RootBone = skeleton.Bones[skeleton.NumberOf("Root")];
        renderer.SharedMaterial = material;
        var target = person.Add<DRCMesh>();
        target.Initialize(renderer, person.Transform);
        target.TrianglesTags = [.. body.Tags];
        return person;
    }
}
