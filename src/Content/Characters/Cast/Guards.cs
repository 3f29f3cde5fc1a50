/*
 * Holds the looks of armed people as shared, fixed Person values, with one dye behind most of the
 * uniforms. Nothing here gives them weapons or behaviour: Extras.Guard takes a Person and a rifle
 * and adds both. The initialisers depend on their order, with the dye first, then the people, then
 * the list that refers to them.
 */
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>People who carry arms.</summary>
public static class Guards
{
    /// <summary>
    /// Sentry, Scout, Private, Corporal and Bomber take their cloth from this one colour, some
    /// through Lit, so a change here recolours them together. It has to stay above them, or they
    /// would be built with an unset colour.
    /// </summary>
    static readonly Colour drab = Cloth.OliveDrab;

    /// <summary>
    /// Vest and helmet use the same factor, 0.72, on the uniform's dye; change both to keep them
    /// matched. Skin and hair are left to the defaults of Person.
    /// </summary>
    public static readonly Person Sentry = new()
    {
        Height = 1.84f,
        Girth = 1.05f,
        Gloves = true,
        Wears =
        [
            new Trousers(drab) { Tucked = true, Pockets = true },
            new Belt(Cloth.Leather),
            new Jacket(drab),
            new Shoes(Cloth.Black) { Shaft = 0.27f },
            new ArmourVest(drab.Lit(0.72f)),
            new Helmet(drab.Lit(0.72f)),
        ],
    };

    /// <summary>
    /// Highlanders.Major is a copy of this one with its own Height, Girth and Beard, so changes to
    /// the clothes, skin or hair colour here reach him too.
    /// </summary>
    public static readonly Person Officer = new()
    {
        Height = 1.82f,
        Skin = Skin.Fair,
        HairColour = Hair.Black,
        Beard = Beard.Goatee,
        Wears =
        [
            new Trousers(Cloth.Navy) { Tucked = true },
            new Jacket(Cloth.Navy) { Long = true },
            new Shoes(Cloth.Black) { Shaft = 0.4f },
            new Beret(Cloth.Red),
        ],
    };

    /// <summary>
    /// Uses no drab at all, so he keeps his look when the uniform's dye changes. His beard is set
    /// but not HairColour, which stays at the default.
    /// </summary>
    public static readonly Person Mercenary = new()
    {
        Height = 1.8f,
        Hair = Haircut.Cropped,
        Beard = Beard.Full,
        Gloves = true,
        Wears =
        [
            new Shirt(Stone.Dark) { Sleeves = Shirt.Short, Collar = false },
            new Trousers(Cloth.Sand) { Tucked = true, Pockets = true },
            new Belt(Cloth.Black),
            new Shoes(Cloth.Leather) { Shaft = 0.25f },
            new ArmourVest(Cloth.Black),
            new Cap(Cloth.Sand.Lit(0.8f)),
            new Glasses(Steel.Black),
        ],
    };

    /// <summary>
    /// Woman matters to Extras.Make, which picks a controller by it, but not to Extras.Guard, which
    /// gives every guard the same one.
    /// </summary>
    public static readonly Person Scout = new()
    {
        Woman = true,
        Height = 1.72f,
        Skin = Skin.Tanned,
        Wears =
        [
            new Trousers(Foliage.Pine) { Tucked = true, Pockets = true },
            new Belt(Cloth.Leather),
            new Jacket(drab),
            new Shoes(Cloth.Leather) { Shaft = 0.3f },
            new Hood(drab.Lit(0.85f)),
            new Backpack(Cloth.Sand),
        ],
    };

    /// <summary>
    /// Wears the same plain drab as Sentry, but a PocketVest and a Cap in place of the armour vest
    /// and helmet.
    /// </summary>
    public static readonly Person Private = new()
    {
        Height = 1.77f,
        Girth = 0.95f,
        Skin = Skin.Fair,
        Hair = Haircut.Cropped,
        HairColour = Hair.Straw,
        Wears =
        [
            new Trousers(drab) { Tucked = true, Pockets = true },
            new Jacket(drab),
            new Shoes(Cloth.Black) { Shaft = 0.27f },
            new PocketVest(Cloth.Black),
            new Cap(drab.Lit(0.75f)),
        ],
    };

    /// <summary>
    /// Shirt and trousers are two shades of one dye, at 0.9 and 0.75, so they stay apart whatever
    /// drab is set to.
    /// </summary>
    public static readonly Person Corporal = new()
    {
        Height = 1.83f,
        Girth = 1.08f,
        HairColour = Hair.Black,
        Beard = Beard.Moustache,
        Gloves = true,
        Wears =
        [
            new Shirt(drab.Lit(0.9f)) { Sleeves = Shirt.Rolled },
            new Trousers(drab.Lit(0.75f)) { Tucked = true, Pockets = true },
            new Belt(Cloth.Black),
            new Shoes(Cloth.Black) { Shaft = 0.27f },
            new PocketVest(Cloth.Black),
            new Beret(Cloth.Black),
        ],
    };

    /// <summary>
    /// Dressed in Stone.Dark and black instead of drab, with the lowest Girth of the guards here,
    /// 0.92.
    /// </summary>
    public static readonly Person Marksman = new()
    {
        Height = 1.8f,
        Girth = 0.92f,
        Skin = Skin.Fair,
        Gloves = true,
        Wears =
        [
            new Trousers(Stone.Dark) { Tucked = true, Pockets = true },
            new Jacket(Stone.Dark) { Long = true },
            new Shoes(Cloth.Black) { Shaft = 0.3f },
            new Beanie(Cloth.Black),
            new FaceScarf(Cloth.Black),
        ],
    };

    /// <summary>
    /// The belt is the one red thing he wears, which sets it off from the dark shirt and the drab
    /// trousers.
    /// </summary>
    public static readonly Person Bomber = new()
    {
        Height = 1.78f,
        Hair = Haircut.Cropped,
        Wears =
        [
            new Shirt(Stone.Dark) { Sleeves = Shirt.Rolled },
            new Trousers(drab) { Tucked = true },
            new Shoes(Cloth.Black) { Shaft = 0.27f },
            new ChargeBelt(Cloth.Red),
            new FaceScarf(Cloth.Black),
        ],
    };

    /// <summary>Guarded by the others in the valley. Nobody else there wears white from head to foot.</summary>
    public static readonly Person Collector = new()
    {
        Height = 1.76f,
        Girth = 1.25f,
        Skin = Skin.Fair,
        HairColour = Hair.Black,
        Beard = Beard.Moustache,
        Jaw = 1.1f,
        Wears =
        [
            new Trousers(Stone.Snow),
            new Jacket(Stone.Snow) { Shirt = Cloth.Black },
            new Tie(Cloth.Red),
            new Shoes(Cloth.Leather),
            new BrimmedHat(Stone.Snow) { Brim = 0.16f },
        ],
    };

    /// <summary>Wears steel from head to belt.</summary>
    public static readonly Person Sergeant = new()
    {
        Height = 1.93f,
        Girth = 1.3f,
        Skin = Skin.Tanned,
        Jaw = 1.2f,
        Wears =
        [
            new Trousers(Cloth.Black),
            new Jacket(Cloth.Red.Lit(0.8f)),
            new Shoes(Cloth.Black) { Shaft = 0.3f },
            new Pads(Steel.Plain),
            new ArmourVest(Steel.Plain),
            new Helmet(Steel.Plain),
            new Visor(Steel.Gun),
        ],
    };

    /// <summary>
    /// Holds four of the guards. Private, Corporal, Marksman, Bomber, Collector and Sergeant are
    /// reached through their own fields, so a loop over this list does not meet them. A new guard
    /// joins it only when added by hand.
    /// </summary>
    public static IReadOnlyList<Person> All { get; } = [Sentry, Officer, Mercenary, Scout];
}
