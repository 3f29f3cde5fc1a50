/*
 * Describes the people of the port as shared Person values, the workers as well as the armed crew.
 * Helmsman and Shieldman are copies of Deckhand made with a with expression, so they take over his
 * build and replace what differs. Deckhand therefore has to be initialised before them, and the
 * steel colour before those who wear it. The closing list gives each person together with a name.
 */
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>People who work in the port, and those who have taken it over. Only the harmless wear orange.</summary>
public static class Harbourfolk
{
    /// <summary>
    /// One steel for all the armour of Heavy and the helmet and shield of Shieldman, so the two
    /// match. Declared first because both read it while they are being built.
    /// </summary>
    static readonly Colour plate = Steel.Gun.Lit(1.15f);

    /// <summary>
    /// Orange covers both his jacket and his trousers, while Pilot has it on the jacket alone. Keep
    /// that colour off the armed people below, since it tells players whom to spare.
    /// </summary>
    public static readonly Person Docker = new()
    {
        Height = 1.8f,
        Girth = 1.1f,
        Skin = Skin.Fair,
        Beard = Beard.Full,
        HairColour = Hair.Straw,
        Gloves = true,
        Wears =
        [
            new Trousers(Enamel.Orange) { Tucked = true },
            new Jacket(Enamel.Orange),
            new Shoes(Cloth.Black) { Shaft = 0.3f },
            new Beanie(Enamel.Yellow),
        ],
    };

    /// <summary>Brings ships through the fjord, and knows what was in them.</summary>
    public static readonly Person Pilot = new()
    {
        Height = 1.7f,
        Skin = Skin.Fair,
        HairColour = Hair.Grey,
        Beard = Beard.Full,
        Wears =
        [
            new Trousers(Cloth.Navy),
            new Jacket(Enamel.Orange) { Shirt = Cloth.White },
            new Shoes(Cloth.Black),
            new Cap(Cloth.White),
        ],
    };

    /// <summary>
    /// The long black coat and the brimmed hat give him an outline that nobody else in this class
    /// has.
    /// </summary>
    public static readonly Person Tallyman = new()
    {
        Height = 1.82f,
        Skin = Skin.Fair,
        HairColour = Hair.Black,
        Wears =
        [
            new Trousers(Cloth.Black),
            new Jacket(Cloth.Black) { Long = true },
            new Scarf(Cloth.Red),
            new Shoes(Cloth.Black),
            new BrimmedHat(Cloth.Black) { Brim = 0.15f },
        ],
    };

    /// <summary>
    /// Changes to Height, Skin or Gloves here also reach Helmsman and Shieldman. Changes to Wears
    /// do not, because both replace the whole list: neither keeps the pocket vest or the red
    /// beanie. The goatee passes on to Shieldman only, as Helmsman sets a full beard.
    /// </summary>
    public static readonly Person Deckhand = new()
    {
        Height = 1.83f,
        Skin = Skin.Fair,
        Beard = Beard.Goatee,
        Gloves = true,
        Wears =
        [
            new Trousers(Cloth.Black) { Tucked = true, Pockets = true },
            new Jacket(Cloth.Navy),
            new Shoes(Cloth.Black) { Shaft = 0.36f },
            new PocketVest(Cloth.Sand),
            new Beanie(Cloth.Red),
        ],
    };

    /// <summary>His white cap sets him apart from his crew, since his boat goes where he goes.</summary>
    public static readonly Person Helmsman = Deckhand with
    {
        Beard = Beard.Full,
        Wears =
        [
            new Trousers(Cloth.Black) { Tucked = true },
            new Jacket(Cloth.Navy) { Shirt = Cloth.White },
            new Shoes(Cloth.Black) { Shaft = 0.36f },
            new Cap(Cloth.White),
        ],
    };

    /// <summary>Wears armour everywhere except on his arms and legs.</summary>
    public static readonly Person Heavy = new()
    {
        Height = 1.92f,
        Girth = 1.2f,
        Gloves = true,
        Wears =
        [
            new Trousers(Cloth.Sand) { Tucked = true },
            new Jacket(Cloth.Sand),
            new Shoes(Cloth.Black) { Shaft = 0.27f },
            new ArmourVest(plate),
            new Pads(plate) { Heavy = true },
            new Helmet(plate),
            new SteelMask(plate),
        ],
    };

    /// <summary>Seen from the front, only his face shows.</summary>
    public static readonly Person Shieldman = Deckhand with
    {
        Wears =
        [
            new Trousers(Cloth.Black) { Tucked = true },
            new Jacket(Cloth.Navy),
            new Shoes(Cloth.Black) { Shaft = 0.36f },
            new Helmet(plate),
            new Shield(plate),
        ],
    };

    /// <summary>
    /// Names come from nameof and follow any renaming of the fields. The list has to stay last,
    /// after the people it reads, and a new person must be entered here by hand.
    /// </summary>
    public static IReadOnlyList<(string Name, Person Person)> All { get; } =
    [
        (nameof(Docker), Docker),
        (nameof(Pilot), Pilot),
        (nameof(Tallyman), Tallyman),
        (nameof(Deckhand), Deckhand),
        (nameof(Helmsman), Helmsman),
        (nameof(Heavy), Heavy),
        (nameof(Shieldman), Shieldman),
    ];
}
