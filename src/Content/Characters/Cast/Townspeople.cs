/*
 * Describes ten unarmed townspeople as shared Person values that differ in build, face and
 * clothes. The flags do more than change looks: when such a person is passed to Extras.Make, Old
 * and Woman decide which set of movements it gets. The people are initialised from top to bottom
 * and then gathered in the list at the end.
 */
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>People who live in the towns and do no harm.</summary>
public static class Townspeople
{
    /// <summary>
    /// Tucked trousers go with shoes that have a Shaft, here 0.32. Smith and Fisher follow the same
    /// rule, and those with loose trousers set no Shaft.
    /// </summary>
    public static readonly Person Farmer = new()
    {
        Height = 1.8f,
        Skin = Skin.Tanned,
        HairColour = Hair.Brown,
        Beard = Beard.Moustache,
        Wears =
        [
            new Shirt(Cloth.White) { Sleeves = Shirt.Rolled },
            new Trousers(Earth.Mud) { Tucked = true },
            new Belt(Cloth.Leather),
            new Shoes(Cloth.Leather) { Shaft = 0.32f },
            new BrimmedHat(Grass.Wheat) { Brim = 0.21f },
        ],
    };

    /// <summary>
    /// The widest of the townspeople, with a Girth of 1.22 at a height of 1.73.
    /// </summary>
    public static readonly Person Baker = new()
    {
        Height = 1.73f,
        Girth = 1.22f,
        Skin = Skin.Fair,
        Hair = Haircut.Balding,
        HairColour = Hair.Grey,
        Beard = Beard.Moustache,
        Wears =
        [
            new Shirt(Cloth.Blue) { Sleeves = Shirt.Rolled },
            new Trousers(Cloth.Black),
            new Shoes(Cloth.Black),
            new Apron(Cloth.White),
        ],
    };

    /// <summary>
    /// Her skirt sets no Hem and so keeps the default of Skirt, unlike those of Grandmother and
    /// Teacher.
    /// </summary>
    public static readonly Person Trader = new()
    {
        Woman = true,
        Height = 1.7f,
        HairColour = Hair.Black,
        Hair = Haircut.Bun,
        Wears =
        [
            new Shirt(Cloth.Red) { Sleeves = Shirt.Rolled },
            new Skirt(Cloth.Navy),
            new Shoes(Cloth.Leather),
            new Apron(Cloth.Sand),
        ],
    };

    /// <summary>
    /// Old and Woman are both set, and Extras.Make looks at Old first, so she moves like Pensioner
    /// and not like Trader.
    /// </summary>
    public static readonly Person Grandmother = new()
    {
        Old = true,
        Woman = true,
        Height = 1.58f,
        Girth = 1.2f,
        Skin = Skin.Fair,
        HairColour = Hair.Grey,
        Wears =
        [
            new Shirt(Cloth.Black),
            new Skirt(Cloth.Black) { Hem = 0.3f },
            new Shoes(Cloth.Black),
            new Headscarf(Cloth.Blue),
        ],
    };

    /// <summary>
    /// The white shirt is a colour of the jacket, not a garment in the list. The tie, in contrast,
    /// is a separate entry.
    /// </summary>
    public static readonly Person Clerk = new()
    {
        Height = 1.82f,
        Girth = 0.9f,
        Skin = Skin.Fair,
        HairColour = Hair.Black,
        Wears =
        [
            new Trousers(Cloth.Sand),
            new Jacket(Cloth.Sand) { Shirt = Cloth.White },
            new Tie(Cloth.Red),
            new Shoes(Cloth.Leather),
            new Glasses(Steel.Black),
        ],
    };

    /// <summary>
    /// Woman without Old, so Extras.Make gives her the same controller as Trader and Teacher.
    /// </summary>
    public static readonly Person Student = new()
    {
        Woman = true,
        Height = 1.68f,
        Girth = 0.92f,
        Skin = Skin.Fair,
        Hair = Haircut.Ponytail,
        HairColour = Hair.Straw,
        Wears =
        [
            new Shirt(Plaster.Cream) { Sleeves = Shirt.Short, Collar = false },
            new Trousers(Cloth.Blue),
            new Shoes(Cloth.White),
            new Backpack(Plaster.Ochre),
        ],
    };

    /// <summary>
    /// Short sleeves leave out the collar as well, as on Student; the rolled sleeves of Farmer,
    /// Baker and Trader keep the default for it.
    /// </summary>
    public static readonly Person Smith = new()
    {
        Height = 1.86f,
        Girth = 1.12f,
        Skin = Skin.Dark,
        Hair = Haircut.Cropped,
        HairColour = Hair.Black,
        Beard = Beard.Full,
        Wears =
        [
            new Shirt(Stone.Dark) { Sleeves = Shirt.Short, Collar = false },
            new Trousers(Cloth.Navy) { Tucked = true },
            new Shoes(Cloth.Black) { Shaft = 0.24f },
            new Apron(Cloth.Leather),
        ],
    };

    /// <summary>
    /// The highest Shaft in the town, 0.42. Skin is not set and stays at the default of Person.
    /// </summary>
    public static readonly Person Fisher = new()
    {
        Height = 1.76f,
        HairColour = Hair.Grey,
        Beard = Beard.Full,
        Wears =
        [
            new Trousers(Cloth.Navy) { Tucked = true },
            new Jacket(Plaster.Ochre),
            new Shoes(Cloth.Black) { Shaft = 0.42f },
            new Beanie(Cloth.Navy),
        ],
    };

    /// <summary>
    /// The Hem of 0.48 differs from Grandmother's 0.3, so the two skirts do not end at the same
    /// place.
    /// </summary>
    public static readonly Person Teacher = new()
    {
        Woman = true,
        Height = 1.72f,
        Skin = Skin.Dark,
        Hair = Haircut.Bob,
        HairColour = Hair.Black,
        Wears = [new Shirt(Plaster.Ochre), new Skirt(Foliage.Pine) { Hem = 0.48f }, new Shoes(Cloth.Leather)],
    };

    /// <summary>
    /// The only man here with Old set, which gives him the aged gait through Extras.Make.
    /// </summary>
    public static readonly Person Pensioner = new()
    {
        Old = true,
        Height = 1.7f,
        Girth = 1.08f,
        Skin = Skin.Fair,
        HairColour = Hair.Grey,
        Wears =
        [
            new Trousers(Stone.Dark),
            new Jacket(Cloth.Leather) { Shirt = Plaster.Cream },
            new Shoes(Cloth.Black),
            new FlatCap(Stone.Dark),
        ],
    };

    /// <summary>
    /// Contains everyone above, without names, unlike the lists of Bosses and Harbourfolk. It must
    /// stay below the fields, or it would be filled before they are set.
    /// </summary>
    public static IReadOnlyList<Person> All { get; } =
    [Farmer, Baker, Trader, Grandmother, Clerk, Student, Smith, Fisher, Teacher, Pensioner];
}
