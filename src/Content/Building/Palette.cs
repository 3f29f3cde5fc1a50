/*
 * Holds named colours, grouped by material, and two helpers that vary them. Each field is filled
 * by Hex from a number written as red, green and blue, two hexadecimal digits each. Lit scales the
 * light and Shiny stores gloss in the alpha, so they touch different channels and can be chained
 * in either order. The same name in two groups can mean different colours, so a colour has to be
 * picked together with its group.
 */
namespace Vaskel.Content;

/// <summary>The colours of the game's world. They are warm and muted, so that what matters can stand out.</summary>
public static class Palette
{
    /// <summary>
    /// Light, Plain and Dark fall in all three channels. Grey is about as light as Plain, but its
    /// channels lie only 23 steps apart instead of 72.
    /// </summary>
    public static class Wood
    {
        public static readonly Colour Light = Hex(0xB58F62);
        public static readonly Colour Plain = Hex(0x8E6A46);
        public static readonly Colour Dark = Hex(0x5E4533);
        public static readonly Colour Grey = Hex(0x8B8274);
    }

    /// <summary>
    /// Red is the strongest channel in all but Sage, where green leads with 176 against 169.
    /// </summary>
    public static class Plaster
    {
        public static readonly Colour White = Hex(0xE6DDC8);
        public static readonly Colour Cream = Hex(0xDEC79B);
        public static readonly Colour Ochre = Hex(0xCFA262);
        public static readonly Colour Rose = Hex(0xCB9078);
        public static readonly Colour Sage = Hex(0xA9B091);
    }

    /// <summary>
    /// Slate is the cool one: its blue is the highest channel, while red leads in the other three.
    /// </summary>
    public static class RoofTile
    {
        public static readonly Colour Red = Hex(0xB95532);
        public static readonly Colour Orange = Hex(0xCE703C);
        public static readonly Colour Brown = Hex(0x8C4E37);
        public static readonly Colour Slate = Hex(0x59626B);
    }

    /// <summary>
    /// Bright and Dull differ in lightness, not in gloss, which has to be added with Shiny.
    /// </summary>
    public static class Tin
    {
        public static readonly Colour Bright = Hex(0xA9B2B3);
        public static readonly Colour Dull = Hex(0x7C878A);
        public static readonly Colour Rusty = Hex(0x99603F);
    }

    public static class Stone
    {
        public static readonly Colour Light = Hex(0xB9AE98);
        public static readonly Colour Plain = Hex(0x968C7C);
        public static readonly Colour Dark = Hex(0x6C675F);
        public static readonly Colour Mossy = Hex(0x868665);
        /// <summary>
        /// The lightest colour of the palette. Its blue is 245 of 255, so light of about 1.04
        /// already brings it to full.
        /// </summary>
        public static readonly Colour Snow = Hex(0xF2F4F5);
    }

    /// <summary>
    /// Nearly neutral: the channels of each colour lie at most 12 steps apart, against 33 for the
    /// light stone.
    /// </summary>
    public static class Concrete
    {
        public static readonly Colour Light = Hex(0xB9B8B0);
        public static readonly Colour Plain = Hex(0x979995);
        public static readonly Colour Dark = Hex(0x6E7374);
        public static readonly Colour Asphalt = Hex(0x565C62);
    }

    /// <summary>Paint on steel.</summary>
    public static class Enamel
    {
        public static readonly Colour Red = Hex(0xB8432F);
        public static readonly Colour Orange = Hex(0xE07A2C);
        public static readonly Colour Yellow = Hex(0xE6B83A);
        public static readonly Colour Green = Hex(0x4A8060);
        public static readonly Colour Teal = Hex(0x35858F);
        public static readonly Colour Blue = Hex(0x376699);
        /// <summary>
        /// Darker than the navy of Cloth, which has 61, 76 and 97 where this has 43, 63 and 88.
        /// </summary>
        public static readonly Colour Navy = Hex(0x2B3F58);
        public static readonly Colour Grey = Hex(0x94A0A6);
        public static readonly Colour White = Hex(0xE8E8E0);
    }

    /// <summary>
    /// Listed from light to dark; each colour is lower than the one before in all channels.
    /// </summary>
    public static class Earth
    {
        public static readonly Colour Sand = Hex(0xCDB587);
        public static readonly Colour Road = Hex(0xBBA37B);
        public static readonly Colour Soil = Hex(0x8F6E4D);
        public static readonly Colour Mud = Hex(0x71593F);
    }

    /// <summary>
    /// Green leads in Fresh, Plain and Deep, red in Dry and Wheat.
    /// </summary>
    public static class Grass
    {
        public static readonly Colour Fresh = Hex(0x86A243);
        public static readonly Colour Plain = Hex(0x98A64B);
        public static readonly Colour Dry = Hex(0xBDAC61);
        public static readonly Colour Deep = Hex(0x5E893E);
        public static readonly Colour Wheat = Hex(0xE2B94F);
    }

    public static class Foliage
    {
        public static readonly Colour Pine = Hex(0x3D643D);
        public static readonly Colour Cypress = Hex(0x385C3A);
        public static readonly Colour Oak = Hex(0x628737);
        public static readonly Colour Olive = Hex(0x8D9A69);
        /// <summary>
        /// The only foliage with more red than green.
        /// </summary>
        public static readonly Colour Autumn = Hex(0xD18C2F);
    }

    public static class Cloth
    {
        public static readonly Colour Sand = Hex(0xB9A57C);
        public static readonly Colour OliveDrab = Hex(0x6E7148);
        public static readonly Colour Navy = Hex(0x3D4C61);
        public static readonly Colour Red = Hex(0xBC3B33);
        public static readonly Colour Blue = Hex(0x437CA6);
        public static readonly Colour White = Hex(0xE9E2D2);
        /// <summary>
        /// Not pure black: zeros would stay zeros however much light Lit gave them.
        /// </summary>
        public static readonly Colour Black = Hex(0x35342F);
        public static readonly Colour Leather = Hex(0x6B4630);
    }

    public static class Skin
    {
        public static readonly Colour Fair = Hex(0xE3B595);
        public static readonly Colour Tanned = Hex(0xC48F69);
        public static readonly Colour Dark = Hex(0x80543C);
    }

    public static class Hair
    {
        public static readonly Colour Black = Hex(0x2A2521);
        public static readonly Colour Brown = Hex(0x5A3C28);
        public static readonly Colour Straw = Hex(0xB98F4E);
        public static readonly Colour Grey = Hex(0x96928A);
    }

    /// <summary>
    /// Blue is the highest channel throughout, which keeps Black cooler than the black of Hair,
    /// where red is highest.
    /// </summary>
    public static class Steel
    {
        public static readonly Colour Bright = Hex(0xB7BFC2);
        public static readonly Colour Plain = Hex(0x7F888C);
        public static readonly Colour Gun = Hex(0x43494D);
        public static readonly Colour Black = Hex(0x2B2F32);
    }

    /// <summary>
    /// Neither colour says how clear or glossy a pane is. Shiny sets the gloss: 0.9 becomes an
    /// alpha of 0.1.
    /// </summary>
    public static class Glass
    {
        public static readonly Colour Dark = Hex(0x3A4B56);
        public static readonly Colour Bright = Hex(0x8FB2BF);
    }

    /// <summary>The same colour in more or less light; its alpha stays the same.</summary>
    public static Colour Lit(this Colour colour, float light) => (colour * light) with { A = colour.A };

    /// <summary>For shapes that are drawn with <see cref="Surfaces.Polished"/>.</summary>
    /// <param name="gloss">From 0 to 1.</param>
    public static Colour Shiny(this Colour colour, float gloss) => colour with { A = 1 - gloss };

    /// <summary>
    /// Shifts each byte down and divides it by 255: 0xB58F62 gives 181, 143 and 98, so about 0.71,
    /// 0.56 and 0.38. Red is not masked, so the number must lie between 0 and 0xFFFFFF, or red
    /// leaves the range from 0 to 1.
    /// </summary>
    static Colour Hex(int rgb) => new((rgb >> 16) / 255f, ((rgb >> 8) & 0xff) / 255f, (rgb & 0xff) / 255f);
}
