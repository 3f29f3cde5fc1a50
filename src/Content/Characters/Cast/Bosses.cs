/*
 * Defines the three region heads as plain data: each Person sets build, face and a list of
 * garments, and is created once and then shared by whoever reads it. What an entry leaves out,
 * such as Skin on Holm or Girth on Skarn, keeps the default that Person gives it. The list at the
 * end pairs each head with a name, so that callers can go through them without knowing the fields.
 */
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>The heads of the Tollkeepers, one for each region.</summary>
public static class Bosses
{
    /// <summary>The paymaster.</summary>
    public static readonly Person Voss = new()
    {
        Height = 1.78f,
        Girth = 1.3f,
        Skin = Skin.Fair,
        Hair = Haircut.Balding,
        HairColour = Hair.Grey,
        Beard = Beard.Goatee,
        Jaw = 1.15f,
        Wears =
        [
            new Trousers(Cloth.Black),
            new Jacket(Cloth.Red.Lit(0.75f)) { Long = true, Shirt = Cloth.White },
            new Tie(Grass.Wheat),
            new Shoes(Cloth.Black),
            new Glasses(Grass.Wheat.Lit(0.8f)),
        ],
    };

    /// <summary>The harbour master.</summary>
    public static readonly Person Skarn = new()
    {
        Woman = true,
        Height = 1.8f,
        Skin = Skin.Fair,
        Hair = Haircut.Ponytail,
        HairColour = Hair.Straw.Lit(1.2f),
        Wears =
        [
            new Trousers(Cloth.Navy) { Tucked = true },
            new Jacket(Grass.Wheat) { Long = true, Shirt = Cloth.Navy },
            new Shoes(Cloth.Black) { Shaft = 0.42f },
            new Cap(Cloth.White),
        ],
    };

    /// <summary>The commander.</summary>
    public static readonly Person Holm = new()
    {
        Height = 1.88f,
        Girth = 1.1f,
        Hair = Haircut.Cropped,
        HairColour = Hair.Grey,
        Beard = Beard.Moustache,
        Jaw = 1.12f,
        Nose = 1.15f,
        Gloves = true,
        Wears =
        [
            new Trousers(Cloth.Black) { Tucked = true },
            new Jacket(Stone.Dark.Lit(0.7f)) { Long = true },
            new Scarf(Cloth.Red),
            new Shoes(Cloth.Black) { Shaft = 0.42f },
            new Beret(Cloth.Black),
        ],
    };

    /// <summary>
    /// Stays below the three fields, since static initialisers run from top to bottom and would
    /// otherwise put unset people in the list. The names come from nameof, so renaming a field also
    /// changes the string that callers see.
    /// </summary>
    public static IReadOnlyList<(string Name, Person Person)> All { get; } =
    [(nameof(Voss), Voss), (nameof(Skarn), Skarn), (nameof(Holm), Holm)];
}
