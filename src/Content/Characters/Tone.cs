/*
 * Holds eight fixed colours as shares of red, green and blue from 0 to 1, four for skin from
 * lightest to darkest and four for hair, built once and shared by all who use them.
 */
namespace Vaskel.Content.Characters;

/// <summary>Colours of skin and hair.</summary>
public static class Tone
{
    public static readonly Colour Fair = new(0.85f, 0.64f, 0.5f);
    public static readonly Colour Tanned = new(0.7f, 0.48f, 0.34f);
    public static readonly Colour Brown = new(0.5f, 0.33f, 0.23f);
    public static readonly Colour Dark = new(0.3f, 0.2f, 0.15f);

    public static readonly Colour Black = new(0.1f, 0.08f, 0.07f);
    public static readonly Colour Chestnut = new(0.28f, 0.16f, 0.09f);
    public static readonly Colour Straw = new(0.68f, 0.5f, 0.26f);
    public static readonly Colour Grey = new(0.55f, 0.54f, 0.52f);
}
