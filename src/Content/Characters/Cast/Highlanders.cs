using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>The people above the snow line.</summary>
public static class Highlanders
{
    /// <summary>The commander's own troops. Their dark vests give them away against the snow.</summary>
    public static readonly Person Ranger = new()
    {
        Height = 1.82f,
        Girth = 1.08f,
        Skin = Skin.Fair,
        Gloves = true,
        Wears =
        [
            new Trousers(Stone.Dark) { Tucked = true, Pockets = true },
            new Jacket(Tin.Bright),
            new Shoes(Cloth.Black) { Shaft = 0.3f },
            new PocketVest(Cloth.Black),
            new Hood(Tin.Bright),
            new FaceScarf(Cloth.Red),
        ],
    };

    public static readonly Person Sapper = new()
    {
        Height = 1.76f,
        Beard = Beard.Full,
        Gloves = true,
        Wears =
        [
            new Trousers(Cloth.Black) { Tucked = true, Pockets = true },
            new Jacket(Cloth.Sand),
            new Shoes(Cloth.Black) { Shaft = 0.3f },
            new Backpack(Cloth.Red),
            new Beanie(Cloth.Red),
        ],
    };

    /// <summary>Runs the dam for whoever holds it. Nobody else wears orange.</summary>
    public static readonly Person Engineer = new()
    {
        Height = 1.9f,
        Girth = 1.12f,
        Skin = Skin.Fair,
        Gloves = true,
        Wears =
        [
            new Trousers(Enamel.Orange.Lit(0.9f)) { Tucked = true },
            new Jacket(Enamel.Orange),
            new Shoes(Cloth.Black) { Shaft = 0.27f },
            new Helmet(Enamel.Yellow),
        ],
    };

    /// <summary>Short enough to hide behind an engineer.</summary>
    public static readonly Person Major = Guards.Officer with { Height = 1.68f, Girth = 1.1f, Beard = Beard.Moustache };

    public static IReadOnlyList<(string Name, Person Person)> All { get; } =
    [(nameof(Ranger), Ranger), (nameof(Sapper), Sapper), (nameof(Engineer), Engineer), (nameof(Major), Major)];
}
