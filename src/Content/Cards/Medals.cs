/*
 * Shapes a medal for each perk, and supplies the metals and coins that chests and commodities
 * share. All pairs a perk's name with an emblem and an enamel; the grade method it calls adds form
 * and metal, Medal adds two ribbons, and Plaque raises the flat figures through Relief. Figures
 * are drawn around 12, 12 with y running down, while ribbons are placed in metres with y running
 * up.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Palette;
using static Vaskel.Content.Screens.Figure;
using Figure = Vaskel.Content.Screens.Figure;

namespace Vaskel.Content;

/// <summary>Perks as medals: an emblem on enamel, under a ribbon. Rarer perks have finer metals and forms.</summary>
public static class Medals
{
    public static readonly Colour Bronze = new Colour(0.72f, 0.45f, 0.26f).Shiny(0.3f);
    public static readonly Colour Silver = new Colour(0.78f, 0.81f, 0.84f).Shiny(0.3f);
    public static readonly Colour Gold = new Colour(0.95f, 0.7f, 0.2f).Shiny(0.3f);
    public static readonly Colour RoseGold = new Colour(0.95f, 0.55f, 0.5f).Shiny(0.4f);
    /// <summary>
    /// Serves as enamel and leather, so unlike the metals it is given no shine.
    /// </summary>
    public static readonly Colour Violet = new(0.45f, 0.28f, 0.62f);

    /// <summary>
    /// Relief.Of samples only the icon's square, so a form that reached beyond it would be cut off
    /// flat. This disc spans 0.4 to 23.6.
    /// </summary>
    static readonly Figure Round = Disc(12, 12, 11.6f);
    /// <summary>
    /// Growing by 0.8 rounds the corners and moves the lower point from 22.8 to about 23.6, level
    /// with the bottom of Round.
    /// </summary>
    static readonly Figure Shield = Polygon(3, 2.5f, 12, 1, 21, 2.5f, 21.5f, 13, 18, 19, 12, 22.8f, 6, 19, 2.5f, 13)
        .Grown(0.8f);
    static readonly Figure Sun = Star(12, 12, 11.9f, 10, 12);
    /// <summary>
    /// The disc fills the star's notches from 8.6 out to 9.8, so eight short points stand out from
    /// a round edge.
    /// </summary>
    static readonly Figure Splendour = Star(12, 12, 11.9f, 8.6f, 8) + Disc(12, 12, 9.8f);

    /// <summary>
    /// The whole list is built at each call, so the medals are shaped anew each time. Figures
    /// combine from left to right: in perkDoorBreaker the disc is cut from frame and door together.
    /// Method calls bind first, so in perkLucky Mirrored applies only to the line that is cut out.
    /// </summary>
    public static IEnumerable<(string Perk, Shape Medal)> All() =>
        [
            ("perkArmour", Common(Of(Icon.Armour), Enamel.Blue)),
            ("perkReload", Common(Of(Icon.Reload), Enamel.Green)),
            ("perkHeadhunter", Common(Of(Icon.Headshot), Enamel.Red)),
            (
                "perkGhost",
                Common(Polygon(4, 21, 2, 8, 8, 16, 9, 2, 13, 15, 17, 4, 17, 16, 22, 10, 20, 21), Foliage.Pine)
            ),
            ("perkSpotter", Common(Of(Icon.Eye), Enamel.Teal)),
            ("perkSafeHands", Common(Of(Icon.Health), Enamel.Navy)),
            ("perkShowOff", Common(Of(Icon.Star), Violet)),
            ("perkTracer", Common(Of(Icon.Path), Steel.Gun)),
            ("perkLaserGlow", Common(Star(16, 8, 7.5f, 2.2f, 8) + Line(2, 3, 21, 16, 8), Enamel.Orange.Lit(0.8f))),
            (
                "perkCollateral",
                Rare(
                    (Ring(6, 12, 4) + Ring(17, 12, 4)).Under(Line(1.8f, 0.9f, 12, 23, 12), 0.9f).Turned(-35),
                    Enamel.Red
                )
            ),
            ("perkHeavyLoad", Rare(Of(Icon.Bullet), Steel.Gun)),
            ("perkBarbed", Rare(Of(Icon.Blood), Enamel.Red.Lit(0.65f))),
            (
                "perkDoorBreaker",
                Rare(
                    Box(5, 2, 14, 20).Outline(2) + Polygon(5, 2, 14, 6, 14, 23.5f, 5, 22) - Disc(11.5f, 14, 1.1f),
                    Enamel.Orange.Lit(0.8f)
                )
            ),
            ("perkPatron", Rare(Of(Icon.Cash), Enamel.Green)),
            ("perkPodium", Rare(Of(Icon.Leaderboard), Enamel.Blue)),
            ("perkDecoy", Rare(Of(Icon.Person), Wood.Plain)),
            ("perkStatic", Rare(Line(2.2f, 2, 12, 5, 12, 8, 4, 12, 20, 15, 7, 18, 15, 19.5f, 12, 22, 12), Enamel.Teal)),
            (
                "perkLucky",
                Epic(
                    (Disc(9.6f, 5.5f, 3.2f) + Disc(14.4f, 5.5f, 3.2f) + Polygon(7.5f, 7.5f, 16.5f, 7.5f, 12, 12.2f))
                        .Scaled(1.05f)
                        .Around(4) - Line(0.9f, 3, 3, 21, 21).Mirrored(),
                    Enamel.Green
                )
            ),
            ("perkNightEyes", Epic(Disc(11, 12, 9.5f) - Disc(16, 9, 8) + Star(17.5f, 9, 4, 1.6f), Enamel.Navy)),
            ("perkRampage", Epic(Of(Icon.Energy), Enamel.Red)),
            ("perkHighStakes", Epic(Of(Icon.Trophy), Violet)),
            ("perkCompass", Epic(Ring(12, 12, 7, 1.4f).Under(Star(12, 12, 11.5f, 3.4f, 4), 0.8f), Enamel.Teal)),
            ("perkStubborn", Epic(Of(Icon.Rank), Steel.Black)),
            ("perkDangerMoney", Epic(Of(Icon.Cash), Enamel.Red)),
            (
                "perkLamplighter",
                Epic(Polygon(9, 3, 15, 3, 21.5f, 17, 2.5f, 17) + Disc(12, 17, 5.5f) - Disc(12, 17, 3), Enamel.Orange)
            ),
            (
                "perkSleight",
                Mythical((Box(3, 4, 9, 14).Outline(2) + Box(9, 7, 12, 15)).Turned(12) - Star(15, 14, 4, 1.4f), Violet)
            ),
        ];

    /// <summary>A medal without its ribbon, a metre across.</summary>
    public static Shape Coin(AtlasSprite emblem, Colour metal, Colour enamel) =>
        Plaque(Round, Of(emblem), metal, enamel);

    static Figure Of(AtlasSprite icon) => Relief.FigureOf(icon);

    /// <summary>
    /// The four grades differ only in form and metal; emblem and enamel come from the perk.
    /// </summary>
    static Shape Common(Figure emblem, Colour enamel) => Medal(Round, emblem, Bronze, enamel);

    static Shape Rare(Figure emblem, Colour enamel) => Medal(Shield, emblem, Silver, enamel);

    static Shape Epic(Figure emblem, Colour enamel) => Medal(Sun, emblem, Gold, enamel);

    static Shape Mythical(Figure emblem, Colour enamel) => Medal(Splendour, emblem, RoseGold, enamel);

    /// <summary>
    /// The plaque starts at z = 0 and the ribbons lie behind it, at two depths because they
    /// overlap; the rear one is darker to set it apart. Each turns about its own foot at y = 0.3,
    /// which the plaque hides.
    /// </summary>
    static Shape Medal(Figure form, Figure emblem, Colour metal, Colour enamel) =>
        Build.Merge(
            Plaque(form, emblem, metal, enamel),
            Ribbon(enamel).At(0.06f, 0.3f, -0.02f).Turned(roll: -24),
            Ribbon(enamel.Lit(0.75f)).At(-0.06f, 0.3f, -0.04f).Turned(roll: 24)
        );

    /// <summary>
    /// The white stripe is 0.006 thicker than the ribbon, so it stands out on both faces.
    /// </summary>
    static Shape Ribbon(Colour colour) =>
        Build.Merge(Build.Box(0.26f, 0.42f, 0.016f, colour), Build.Box(0.07f, 0.42f, 0.022f, Cloth.White));

    /// <summary>
    /// All three layers rise from z = 0, and their heights decide what shows: enamel 0.06, rim 0.1,
    /// emblem 0.11. The rim is the outer 2 units of the form, while the enamel is shrunk by only 1,
    /// so its edge runs hidden beneath the rim and no gap opens between them.
    /// </summary>
    static Shape Plaque(Figure form, Figure emblem, Colour metal, Colour enamel) =>
        Build.Merge(
            Relief.Of(form - form.Grown(-2), 1, 0.1f, metal),
            Relief.Of(form.Grown(-1), 1, 0.06f, enamel),
            Relief.Of(emblem, 0.56f, 0.11f, Blend.Linear(metal, Cloth.White, 0.6f))
        );
}
