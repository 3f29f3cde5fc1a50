/*
 * Pairs base colours with a shine, from 0.22 for walnut to 1 for lenses, so that weapon parts
 * share one set of materials.
 */
namespace Vaskel.Content.Weapons;

/// <summary>The materials of weapons, with their shine.</summary>
static class Finish
{
    public static readonly Colour Bright = Steel.Bright.Shiny(0.8f);
    public static readonly Colour Plain = Steel.Plain.Shiny(0.6f);
    public static readonly Colour Blued = Steel.Gun.Shiny(0.5f);
    public static readonly Colour Black = Steel.Black.Shiny(0.28f);
    public static readonly Colour Walnut = Wood.Plain.Shiny(0.22f);
    public static readonly Colour Lens = Glass.Dark.Shiny(1);
}
