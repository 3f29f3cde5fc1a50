/*
 * Builds three raised lookouts on the same frame. Trestle and Ladder start at the ground and reach
 * up to the given height, while the deck is built around a floor at zero and then lifted by that
 * height. The constants tie these pieces together, so a change to Half moves floor, rail, roof,
 * legs and ladder alike. Sides walks round the square of corners for everything that runs from one
 * corner to the next.
 */
namespace Vaskel.Content;

/// <summary>What a marksman climbs to see over roofs.</summary>
public static class Lookouts
{
    const float Half = 1.9f; // of the platform's width
    const float Spread = 3.6f; // from the middle to each foot
    /// <summary>
    /// Only the height aimed at: Trestle rounds to whole storeys and stretches them to fit.
    /// </summary>
    const float Storey = 5;
    const float RailHeight = 0.7f; // a higher one would show at the lower edge of a first view
    const float Headroom = 2.7f;

    /// <summary>
    /// Neighbours in this list share a side of the square. In another order, Sides would send rails
    /// and beams across the middle. The second number is depth, which At turns into Z.
    /// </summary>
    static readonly Vector2[] corners = [new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)];

    /// <summary>An old fire-watch tower of timber, with sandbags on the side that looks forward.</summary>
    /// <param name="height">The height of its floor.</param>
    public static SceneObject FireTower(float height) =>
        Build.Object(
            "Fire tower",
            Trestle(height),
            Ladder(height),
            Deck("Cabin", Floor(), Roof(), Cover.Sandbags(2.9f, 4).At(0, 0, Half - 0.4f).Shadowless()).At(y: height),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    /// <summary>A hunter's seat: an open floor on stilts, with fir branches tied to its rail.</summary>
    public static SceneObject HighSeat(float height) =>
        Build.Object(
            "High seat",
            Trestle(height),
            Ladder(height),
            Deck("Seat", Floor(), Build.Several(7, Branch)).At(y: height),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    /// <summary>A fisherman's hut for deep water: a floor on stilts with a roof of reeds, and pots for eels.</summary>
    public static SceneObject EelHut(float height) =>
        Build.Object(
            "Eel hut",
            Trestle(height),
            Ladder(height),
            Deck("Hut", Floor(), Roof(Grass.Dry), EelPot().At(-1.3f, 0, 1.35f), EelPot().At(1.45f, 0, 1.4f))
                .At(y: height),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    // The deck casts no shadows: from so close, their jagged edges would show.
    static SceneObject Deck(string name, params Part[] parts) =>
        Build.Object(name, [.. parts, Build.Shadowless(), Build.Solid(), Build.MadeOf("Wood")]);

    /// <summary>
    /// The last point lies 0.05 below the rim, which leaves a hollow in the neck.
    /// </summary>
    static Shape EelPot() =>
        Build.Lathe(Wood.Light, 7, new(0.2f, 0), new(0.3f, 0.3f), new(0.27f, 0.7f), new(0.1f, 1), new(0, 0.95f));

    /// <summary>
    /// Remainders stand in for chance, so the seat looks the same each time. Numbers 0 to 6 give
    /// rolls of -15, 10, 0, -10, 15, 5 and -5, and spread from -1.56 to 1.56 along the forward
    /// rail.
    /// </summary>
    static Part Branch(int number) =>
        Build
            .Cone(0.2f, 0.56f + number * 3 % 4 * 0.06f, Foliage.Pine.Lit(1 + number % 3 * 0.12f), sides: 5)
            .Scaled(1.6f, 1, 0.4f)
            .Turned(roll: number * 5 % 7 * 5 - 15)
            .At((number - 3) * 0.52f, 0.05f, Half - 0.2f);

    /// <summary>
    /// Without thatch the roof is brown tile. The posts use the same inset of 0.07 as those of the
    /// rail, so the two coincide.
    /// </summary>
    static Group Roof(Colour? thatch = null) =>
        Build.Group([
            Build.Cone(Half * 1.75f, 1.1f, thatch ?? RoofTile.Brown, sides: 4).Turned(45).At(y: Headroom),
            .. corners.Select(corner =>
                Build.Box(0.12f, Headroom, 0.12f, Wood.Dark).At(At(corner * (Half - 0.07f), 0))
            ),
        ]);

    static Part Trestle(float height)
    {
        // A height of 12 gives 2 storeys of 6 each. At 2.5 or less the result is 0: the loop below
        // is skipped, nothing is divided by it, and only the legs remain.
        var storeys = (int)MathF.Round(height / Storey);
        List<Part> beams = [];
        foreach (var (corner, next) in Sides())
        {
            // The leg begins below the ground and stops just short of the floor's surface: for a
            // height of 10, from -0.4 to 9.95.
            beams.Add(Build.Beam(Leg(corner, -0.04f), Leg(corner, 0.995f), 0.28f, Wood.Dark));
            for (var storey = 0f; storey < storeys; storey++)
            {
                // With two storeys the pairs are 0 to 0.49 and 0.5 to 0.99. The gap keeps a level
                // beam clear of the next storey's foot and of the floor.
                var (low, high) = (storey / storeys, (storey + 0.98f) / storeys);
                beams.Add(Build.Beam(Leg(corner, low), Leg(next, high), 0.13f, Wood.Grey));
                beams.Add(Build.Beam(Leg(corner, high), Leg(next, high), 0.15f, Wood.Dark));
            }
        }
        return Build.Group([.. beams]);

        // Legs lean inwards: the distance from the middle along each axis goes from 3.6 at share 0
        // to 1.7 at share 1. Braces use the same formula and so end on the legs.
        Vector3 Leg(Vector2 corner, float share) =>
            At(corner * (Spread + (Half - 0.2f - Spread) * share), height * share);
    }

    static Part Ladder(float height)
    {
        // The ladder climbs the back, away from the sandbags and branches, and stays 0.2 to 0.3
        // outside the legs.
        var (foot, top) = (new Vector3(0, 0, -Spread - 0.2f), new Vector3(0, height, -Half - 0.1f));
        var side = Vector3.UnitX * 0.3f;
        // Rungs are half a metre apart in height: 10 gives 19 of them, the last at 9.5. The height
        // must be at least 0.5, because Range throws on a negative count.
        var rungs = Enumerable.Range(1, (int)(height * 2) - 1).Select(i => Blend.Linear(foot, top, i / (height * 2)));
        return Build.Detail([
            Build.Beam(foot - side, top - side, 0.07f, Wood.Grey),
            Build.Beam(foot + side, top + side, 0.07f, Wood.Grey),
            .. rungs.Select(rung => Build.Wire(0.05f, Wood.Grey, rung - side, rung + side)),
        ]);
    }

    static Group Floor()
    {
        const int planks = 12;
        const float plank = 2 * Half / planks;
        List<Part> parts =
        [
            .. Enumerable
                .Range(0, planks)
                .Select(i =>
                    Build
                        .Box(plank, 0.08f, 2 * Half, Wood.Light.Lit(0.86f + i * 7 % 5 * 0.04f))
                        .At((i + 0.5f) * plank - Half, -0.08f)
                ),
            Goods.Crate(Cloth.OliveDrab).At(-1.35f, 0, 0.3f).Turned(14).Scaled(0.6f),
        ];
        foreach (var (corner, next) in Sides())
        {
            var (here, there) = (corner * (Half - 0.07f), next * (Half - 0.07f));
            // A side sets only the post at its own start; the next side sets the other, so no post
            // is doubled.
            parts.Add(Build.Box(0.11f, RailHeight, 0.11f, Wood.Dark).At(At(here, 0)));
            parts.Add(Build.Beam(At(here, RailHeight), At(there, RailHeight), 0.08f, Wood.Plain));
            parts.Add(Build.Beam(At(here, RailHeight / 2), At(there, RailHeight / 2), 0.06f, Wood.Grey));
        }
        return Build.Group([.. parts]);
    }

    /// <summary>
    /// The remainder closes the ring: the last corner is paired with the first.
    /// </summary>
    static IEnumerable<(Vector2 Corner, Vector2 Next)> Sides() =>
        corners.Select((corner, i) => (corner, corners[(i + 1) % corners.Length]));

    static Vector3 At(Vector2 place, float height) => new(place.X, height, place.Y);
}
