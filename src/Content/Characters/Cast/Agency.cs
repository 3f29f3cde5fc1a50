using static Vaskel.Content.Palette;

namespace Vaskel.Content.Characters;

/// <summary>The two people whom the player works with.</summary>
public static class Agency
{
    /// <summary>Marit Oye.</summary>
    public static readonly Person Handler = new()
    {
        Woman = true,
        Height = 1.76f,
        Girth = 0.96f,
        Skin = Skin.Fair,
        Hair = Haircut.Bob,
        HairColour = Hair.Brown.Lit(0.8f),
        Nose = 0.85f,
        Wears =
        [
            new Trousers(Cloth.Black),
            new Jacket(Cloth.Navy) { Shirt = Plaster.Ochre },
            new Shoes(Cloth.Black) { Shaft = 0.3f },
        ],
    };

    /// <summary>Tomas Brekk.</summary>
    public static readonly Person Spotter = new()
    {
        Height = 1.81f,
        Girth = 1.06f,
        Skin = Skin.Fair,
        HairColour = RoofTile.Brown,
        Beard = Beard.Full,
        Wears =
        [
            new Trousers(Cloth.Sand.Lit(0.7f)) { Tucked = true, Pockets = true },
            new Jacket(Foliage.Pine),
            new PocketVest(Cloth.Sand.Lit(0.8f)),
            new Shoes(Cloth.Leather) { Shaft = 0.27f },
            new Beanie(Cloth.Navy),
        ],
    };
}
