/*
 * Defines the skins of offers as sets of pictures that are computed, not loaded. All lists each
 * skin with the skin it derives from and its pictures, and OffersPack draws those at two densities
 * and writes them out. A picture's name becomes the name of a style, and layouts ask for styles by
 * that name, which is why OfferLayouts shares the constant Backdrop. Map draws the backdrops, and
 * WeaponsCounted the rows of weapons.
 */
namespace Vaskel.Content.Screens;

/// <summary>The pictures with which the server decorates the layouts of offers.</summary>
public static class OfferSkins
{
    public const string Backdrop = "Backdrop";

    const int WeaponIcon = 24; // its height

    /// <summary>
    /// One half of the fullscreen dialog of 860 by 440.
    /// </summary>
    static readonly Vector2 MapSize = new(430, 440);
    static readonly AtlasSprite[] Weapons = [Icon.Shotgun, Icon.Pistol, Icon.Rifle];

    /// <summary>The size of the pictures that show how many weapons of a set there are.</summary>
    public static Vector2 WeaponRow => new(Weapons.Sum(WidthOf), WeaponIcon);

    /// <summary>
    /// Starter has only the pictures 1Weapons to 3Weapons; its backdrop has to come from Armoury,
    /// from which it derives.
    /// </summary>
    public static IEnumerable<(string Name, string? DerivedFrom, AtlasSprite[] Pictures)> All() =>
        [
            ("Supplies", null, [Map(Ink.Good, seed: 1)]),
            ("Cards", null, [Map(Ink.Information, seed: 2)]),
            ("Elite", null, [Map(Ink.Epic, seed: 3)]),
            ("Armoury", null, [Map(Ink.Accent, seed: 4)]),
            ("Starter", "Armoury", [.. Enumerable.Range(1, Weapons.Length).Select(WeaponsCounted)]),
            (
                "Banner",
                null,
                [
                    Icon.Chest.As("BronzeChest", Ink.Secondary),
                    Icon.Chest.As("SilverChest", Ink.Information),
                    Icon.Chest.As("GemChest", Ink.Epic),
                ]
            ),
        ];

    /// <summary>
    /// Scales an icon to the row's height and keeps its proportions: one of 48 by 16 becomes 72 by
    /// 24.
    /// </summary>
    static float WidthOf(AtlasSprite icon) => icon.Size.X / icon.Size.Y * WeaponIcon;

    /// <summary>The contour lines of a hill, lit from its top, where the goods stand.</summary>
    static AtlasSprite Map(Colour ink, float seed) =>
        new(
            Backdrop,
            MapSize,
            (at, pixel) =>
            {
                // Centred and divided by the height, so that place.Y runs from -0.5 to 0.5 and a
                // circle stays round.
                var place = (at - MapSize / 2) / MapSize.Y;
                var step = pixel / MapSize.Y;
                var height = HeightAt(place, seed);
                var slope =
                    new Vector2(
                        HeightAt(place + new Vector2(step, 0), seed),
                        HeightAt(place + new Vector2(0, step), seed)
                    ) - new Vector2(height);
                // The distance to the nearest whole height, divided by the rise per pixel, is a
                // distance in pixels. A line is thus full within 0.1 pixel, gone at 1.1, and
                // equally thin on steep and gentle ground.
                var line = Math.Clamp(1.1f - MathF.Abs(height - MathF.Round(height)) / slope.Length(), 0, 1);
                var light = MathF.Exp(-place.LengthSquared() * 7);
                // At the centre light is 1 and the ink reaches at most 0.26 + 0.14 = 0.4; in the
                // corners light falls to about 0.03.
                return Blend.Linear(Ink.Ground, ink, 0.26f * light + line * (0.04f + 0.1f * light));
            }
        );

    /// <summary>Measured in contour lines.</summary>
    static float HeightAt(Vector2 place, float seed) =>
        15 * place.Length()
        + 1.2f * MathF.Sin(place.X * 6 + seed * 2) * MathF.Cos(place.Y * 5 - seed)
        + 0.45f * MathF.Sin(place.X * 11 - place.Y * 14 + seed * 3);

    /// <summary>
    /// Every count gets a picture of the full row's size, and the places that it doesn't use stay
    /// transparent at the right.
    /// </summary>
    static AtlasSprite WeaponsCounted(int count) =>
        new(
            $"{count}Weapons",
            WeaponRow,
            (at, pixel) =>
            {
                foreach (var icon in Weapons.Take(count).Reverse())
                {
                    // Converts a point of the row to the icon's own units; the pixel size is
                    // scaled as well, so that edges stay equally sharp.
                    var scale = icon.Size.Y / WeaponIcon;
                    if (at.X < WidthOf(icon))
                        return icon.Paint(at * scale, pixel * scale) * Ink.Secondary;
                    // Moves the point into the next icon's space. It is a copy, so the next pixel
                    // starts afresh.
                    at.X -= WidthOf(icon);
                }
                return Ink.Secondary with { A = 0 };
            }
        );
}
