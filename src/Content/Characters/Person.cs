namespace Vaskel.Content.Characters;

/// <summary>A person defined by measures, clothes and colours, with bones to move and triangles to hit.</summary>
public sealed record Person
{
    public bool Woman { get; init; }

    /// <summary>Whether the person walks in small steps, bent forward.</summary>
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

    /// <summary>From the skin outwards.</summary>
    public IReadOnlyList<Clothing> Wears { get; init; } =
    [
        new Shirt(Palette.Cloth.White),
        new Trousers(Palette.Cloth.Navy),
        new Belt(Palette.Cloth.Leather),
        new Shoes(Palette.Cloth.Leather),
    ];

    public bool Gloves { get; init; }

    /// <summary>Whether fingers and rounder shapes show at any distance; for others, only close by.</summary>
    public bool Near { get; init; }

    /// <summary>Kilograms.</summary>
    public float Mass => 76 * Girth * MathF.Pow(Height / Skeleton.PlannedHeight, 3);

    float Stout => (1 + Girth) / 2;

    /// <summary>Makes a template of the person in one piece, with bones to animate and zones to hit.</summary>
    public SceneObject ToTemplate(string name)
    {
        var person = SkinParts.Make(name, this, AddTo);
        HumanPuppet.Build<Puppet>(Skeleton.In(person, "GameRoot"), Mass);
        return person;
    }

    /// <summary>Puts the person's bones below an object.</summary>
    public Skeleton AddSkeleton(SceneObject to) =>
        new(to, Height, Woman ? 0.9f * Stout : Stout, Woman ? 1.02f * Stout : Stout);

    /// <summary>The person's measures, with nothing on them yet.</summary>
    internal BodyMesh Bare(Skeleton skeleton, bool fine) =>
        new(skeleton)
        {
            Fine = fine,
            Trunk = Woman ? BodyPart.Woman : BodyPart.Man,
            Skin = Skin,
            Skull = new Skull(Woman ? Jaw * 0.88f : Jaw),
            Girth = Girth,
            LimbGirth = Woman ? Stout * 0.92f : Stout,
        };

    /// <summary>Adds everything that is seen of the person.</summary>
    internal void AddTo(BodyMesh body)
    {
        AddHead(body);
        Hands.AddTo(body, Gloves ? Palette.Cloth.Black : Skin);
        body.Wear(Wears);
    }

    internal void AddHead(BodyMesh body)
    {
        body.Cover(body.Trunk, Skin, (1.49f, -0.004f), (1.53f, 0), (1.6f, 0));
        body.Carry("Head", Head.Make(this, body.Skull).At(Skull.Place));
        if (Hair == null)
            return;
        var hair = Wears.Any(item => item.PressesHair) ? Hair.Pressed : Hair;
        body.Carry("Head", body.Skull.Layer(HairColour, hair.Layer).At(Skull.Place));
        if (hair.Tail != null)
            body.Carry("Head", hair.Tail(HairColour).At(Skull.Place));
    }
}
