/*
 * Shapes a model for each commodity card and pairs it with the commodity's name. All builds the
 * things from lathes, boxes and reliefs, piles up money and gold with Stack, and borrows Coin and
 * the metals from Medals for the points. CardModels centres each result and scales it to a metre,
 * so only the proportions within a thing matter, not its size or place.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Medals;
using static Vaskel.Content.Palette;

namespace Vaskel.Content;

/// <summary>Commodities as things: money and ammunition as what they are, points as coins.</summary>
public static class Valuables
{
    /// <summary>
    /// Built whole at each call. Things that lie or stand upright pass through Tipped, while coins
    /// and bolts already face the front. The gem is a lathe of only 8 sides, kept flat so that they
    /// read as facets, and the outer two rounds lean away from the middle one, which stands 0.08
    /// nearer.
    /// </summary>
    public static IEnumerable<(string Commodity, Shape Thing)> All() =>
        [
            (Commodities.Cash, Tipped(Stack(Bundle(), 0.31f, 0.13f))),
            (Commodities.Gold, Tipped(Stack(Ingot(), 0.3f, 0.15f))),
            (
                "commodityGem",
                Tipped(
                    Build
                        .Lathe(
                            new Colour(0.25f, 0.56f, 1).Shiny(0.5f),
                            8,
                            new(0, 0),
                            new(0.5f, 0.55f),
                            new(0.32f, 0.78f),
                            new(0, 0.78f)
                        )
                        .Flat()
                )
            ),
            (
                "commodityTicket",
                Relief.Of(Relief.FigureOf(Icon.Ticket), 1, 0.04f, new Colour(0.8f, 0.25f, 0.55f)).Turned(roll: 15)
            ),
            (
                Commodities.PiercingRounds,
                Build.Merge(
                    Round().At(-0.2f).Turned(roll: 12),
                    Round().At(0, 0.04f, 0.08f),
                    Round().At(0.2f).Turned(roll: -12)
                )
            ),
            (Commodities.SlowMotion, Stopwatch()),
            (Commodities.Trophies, Cup()),
            (Commodities.Energy, Bolt(Enamel.Yellow)),
            (Commodities.DuelEnergy, Bolt(Enamel.Red)),
            (Commodities.EventEnergy, Bolt(Enamel.Teal)),
            (Commodities.Bullion, Coin(Icon.Star, Gold, Gold.Lit(0.75f))),
            ("commodityToken", Coin(Icon.Token, Silver, Steel.Plain)),
            (Commodities.Experience, Coin(Icon.Rank, Silver, Enamel.Blue)),
            ("commodityHero", Coin(Icon.Person, Gold, Enamel.Navy)),
            ("commodityVIP", Coin(Icon.Arena, Gold, Violet)),
            (Commodities.CartelPoints, Coin(Icon.Cartel, Silver, Enamel.Red)),
            (Commodities.GearPoints, Coin(Icon.Gear, Silver, Enamel.Green)),
            (Commodities.PerkPoints, Coin(Icon.Perk, Silver, Violet)),
            (Commodities.WeaponPoints, Coin(Icon.Scope, Silver, Enamel.Orange)),
        ];

    /// <summary>Tips a thing that lies flat, to show its top.</summary>
    static Shape Tipped(Shape thing) => Build.Merge(Build.Merge(thing.Turned(yaw: -25)).Turned(pitch: 24));

    /// <summary>
    /// Layers of 3, 2 and 1 pieces, each shifted by half a width to rest over the joints below. The
    /// remainder gives small fixed turns between -3 and 3 degrees that look careless: -3, 2, 0 in
    /// the bottom layer, 0, -2 in the next and 3 on top. The height passed in must match the
    /// piece's own, or layers would float or sink.
    /// </summary>
    static Shape Stack(Shape one, float width, float height) =>
        Build.Merge([
            .. from layer in Enumerable.Range(0, 3)
            from place in Enumerable.Range(0, 3 - layer)
            select one.At((place + layer / 2f) * width, layer * height).Turned(yaw: (place * 5 + layer * 3) % 7 - 3),
        ]);

    /// <summary>
    /// Three boxes from the same base, each later one taller, so each shows on top: pale paper, a
    /// green face that leaves a pale margin, and a white band around both.
    /// </summary>
    static Shape Bundle()
    {
        var green = new Colour(0.4f, 0.62f, 0.38f);
        return Build.Merge(
            Build.Box(0.29f, 0.12f, 0.62f, green.Lit(1.25f), bevel: 0.01f),
            Build.Box(0.24f, 0.124f, 0.56f, green),
            Build.Box(0.3f, 0.13f, 0.14f, Cloth.White)
        );
    }

    /// <summary>
    /// Narrows each corner by its height and leaves the base as it is. At the top, y = 0.15, the
    /// width shrinks by 0.745 to about 0.216 and the length by 0.88 to about 0.546.
    /// </summary>
    static Shape Ingot() =>
        Build
            .Box(0.29f, 0.15f, 0.62f, Gold, bevel: 0.015f)
            .Bent(at => new(at.X * (1 - at.Y * 1.7f), at.Y, at.Z * (1 - at.Y * 0.8f)));

    /// <summary>
    /// Case, bullet and tip are stacked by plain heights, so they must change together: the case
    /// ends at 0.7 where the bullet starts, and the bullet ends at 0.9 with the radius of 0.036
    /// that the cone takes over.
    /// </summary>
    static Shape Round() =>
        Build.Merge(
            Build
                .Lathe(
                    Gold,
                    12,
                    new(0, 0),
                    new(0.1f, 0),
                    new(0.1f, 0.03f),
                    new(0.08f, 0.05f),
                    new(0.1f, 0.08f),
                    new(0.092f, 0.55f),
                    new(0.06f, 0.63f),
                    new(0.06f, 0.7f)
                )
                .Smooth(40),
            Build.Lathe(Bronze, 12, new(0.056f, 0.7f), new(0.05f, 0.82f), new(0.036f, 0.9f)).Smooth(),
            Build.Cone(0.036f, 0.12f, Enamel.Red, 12).At(y: 0.9f)
        );

    /// <summary>
    /// The red button sits about 43 degrees off the vertical, since 0.32 / 0.34 is the tangent of
    /// that angle; the same roll makes it point straight out from the centre.
    /// </summary>
    static Shape Stopwatch() =>
        Build.Merge(
            Coin(Icon.SlowMotion, Silver, Enamel.Blue),
            Build.Cylinder(0.05f, 0.12f, Silver).At(0, 0.46f, 0.04f),
            Build.Cylinder(0.11f, 0.08f, Silver, 12, bevel: 0.015f).At(0, 0.56f, 0.04f),
            Build.Cylinder(0.055f, 0.12f, Enamel.Red).At(-0.32f, 0.34f, 0.04f).Turned(roll: 43)
        );

    static Shape Cup()
    {
        // Both ends lie slightly inside the bowl's outer surface, whose radius is about 0.30 at
        // 0.86 and 0.20 at 0.52, so no gap shows.
        var handle = Build.Pipe(
            0.025f,
            Gold,
            6,
            new(0.28f, 0.86f, 0),
            new(0.46f, 0.84f, 0),
            new(0.42f, 0.62f, 0),
            new(0.2f, 0.52f, 0)
        );
        // One profile makes both sides of the bowl: up the outside, over the lip at 0.95 and down
        // to the middle at 0.6. It starts at 0.14, the top of the wooden base.
        return Build.Merge(
            Build.Box(0.42f, 0.14f, 0.42f, Wood.Dark, bevel: 0.02f),
            Build
                .Lathe(
                    Gold,
                    14,
                    new(0.17f, 0.14f),
                    new(0.05f, 0.24f),
                    new(0.05f, 0.4f),
                    new(0.24f, 0.55f),
                    new(0.32f, 0.95f),
                    new(0.28f, 0.95f),
                    new(0, 0.6f)
                )
                .Smooth(50),
            handle,
            handle.Scaled(-1, 1, 1)
        );
    }

    static Shape Bolt(Colour colour) => Relief.Of(Relief.FigureOf(Icon.Energy), 1, 0.14f, colour);
}
