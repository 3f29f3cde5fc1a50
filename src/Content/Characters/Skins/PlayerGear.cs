using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>
/// What the player can wear, slot by slot: first the pieces that replace missing gear, then the makes Heron, Bulwark
/// and Broker. Whatever is chosen, the pieces make one whole person.
/// </summary>
public static class PlayerGear
{
    /// <summary>The measures that all gear has. The weapon's IK needs a rig without scale.</summary>
    public static readonly Person Wearer = new() { Height = Skeleton.PlannedHeight };

    static readonly Colour reed = new(0.42f, 0.5f, 0.33f);
    static readonly Colour umber = new(0.44f, 0.37f, 0.29f);
    static readonly Colour rust = new(0.52f, 0.24f, 0.15f);
    static readonly Colour slate = new(0.3f, 0.34f, 0.38f);
    static readonly Colour tailored = new(0.2f, 0.23f, 0.33f);

    static readonly Person[] heads =
    [
        new() { Hair = Haircut.Short },
        new()
        {
            Woman = true,
            Skin = Skin.Fair,
            Hair = Haircut.Ponytail,
            HairColour = Hair.Black,
            Nose = 0.85f,
        },
        new()
        {
            Hair = Haircut.Cropped,
            Beard = Beard.Full,
            Jaw = 1.05f,
        },
        new()
        {
            Woman = true,
            Skin = Skin.Fair,
            Hair = Haircut.Sleek,
            HairColour = Hair.Straw,
            Nose = 0.8f,
        },
        new()
        {
            Skin = Skin.Dark,
            Hair = Haircut.Cropped,
            HairColour = Hair.Black,
            Beard = Beard.Goatee,
        },
    ];

    static readonly Clothing[][] vests =
    [
        [new Jacket(Cloth.OliveDrab)],
        [new Jacket(reed), new PocketVest(umber.Lit(0.8f))],
        [new Jacket(slate), new ArmourVest(slate.Lit(0.7f))],
        [new Jacket(tailored) { Shirt = Cloth.White }, new Tie(Plaster.Ochre)],
    ];

    static readonly Clothing[][] suits =
    [
        [new Trousers(Cloth.Sand.Lit(0.75f)) { Tucked = true }, new Shoes(Cloth.Leather) { Shaft = 0.24f }],
        [new Trousers(umber) { Tucked = true }, new Shoes(Cloth.Leather) { Shaft = 0.43f }],
        [new Trousers(slate.Lit(0.85f)) { Tucked = true, Pockets = true }, new Shoes(Cloth.Black) { Shaft = 0.27f }],
        [new Trousers(tailored), new Shoes(Cloth.Leather.Lit(0.7f))],
    ];

    // Every head has a different skin, so the hands wear gloves, which go with all of them.
    static readonly (Colour Gloves, Clothing[] Pads)[] pads =
    [
        (Cloth.Leather, []),
        (Cloth.Sand.Lit(0.7f), [new Pads(Cloth.Sand.Lit(0.7f))]),
        (Cloth.Black, [new Pads(Steel.Plain) { Heavy = true }]),
        (Cloth.White, []),
    ];

    static readonly Clothing[][] helmets =
    [
        [],
        [new Cap(reed.Lit(0.8f))],
        [new Helmet(slate.Lit(0.7f))],
        [new BrimmedHat(tailored.Lit(1.2f)) { Brim = 0.155f }],
    ];

    static readonly Clothing[][] faces =
    [
        [],
        [new FaceScarf(rust)],
        [new Visor(slate.Lit(0.6f))],
        [new Glasses(Steel.Black)],
    ];

    /// <summary>Every piece under the name of its skin. A piece that shows nothing has no part.</summary>
    public static IEnumerable<(string Skin, string Slot, SceneObject? Part)> Pieces() =>
        [
            .. Slot(
                "Head",
                heads,
                static (name, who) =>
                    SkinParts.Make(name, who with { Woman = false, Jaw = who.Woman ? 0.88f : who.Jaw }, who.AddHead)
            ),
            .. Slot("Vest", vests, Worn),
            .. Slot("Suit", suits, Worn),
            .. Slot(
                "Pads",
                pads,
                static (name, set) =>
                    SkinParts.Make(
                        name,
                        Wearer,
                        body =>
                        {
                            Hands.AddTo(body, set.Gloves);
                            body.Wear(set.Pads);
                        }
                    )
            ),
            .. Slot("Helmet", helmets, Worn),
            .. Slot("Face", faces, Worn),
        ];

    /// <summary>Gives the player's rig a place for each slot's marker in the armoury, even for empty slots.</summary>
    public static SceneObject Marked(SceneObject rig)
    {
        (string Slot, string Bone, Vector3 Place)[] places =
        [
            ("helmet", "Head", new(0.05f, 1.8f, 0.03f)),
            ("face", "Head", new(0.06f, 1.57f, 0.08f)),
            ("head", "Head", new(-0.1f, 1.68f, 0)),
            ("vest", "Shoulders", new(-0.12f, 1.34f, 0.1f)),
            ("suit", "L_Leg", new(-0.11f, 0.74f, 0.07f)),
            ("pads", "R_Leg_Lower", new(0.1f, 0.5f, 0.08f)),
        ];
        foreach (var (slot, bone, place) in places)
        {
            var marker = new SceneObject(slot, rig.Scene).Add<SkeletonMarker>().Transform;
            marker.Position = place;
            marker.SetParent(Skeleton.In(rig, bone), keepWorldPose: true);
        }
        return rig;
    }

    /// <summary>What the player sees of his own body.</summary>
    public static SceneObject Arms() => SkinParts.SeenByWearer("Arms", Wearer, Weapons.GlovedArms.Make);

    static IEnumerable<(string, string, SceneObject?)> Slot<T>(
        string slot,
        T[] choices,
        Func<string, T, SceneObject?> make
    ) => choices.Select((choice, number) => ($"skPLRM{slot}_{number}", slot, make($"{slot} {number}", choice)));

    static SceneObject? Worn(string name, Clothing[] clothes) =>
        clothes.Length == 0 ? null : SkinParts.Make(name, Wearer, body => body.Wear(clothes));
}
