namespace Vaskel.Content;

/// <summary>The body of a ship, by its ribs from stern to bow. Its origin lies on the water.</summary>
/// <param name="Bottom">The paint at the waterline.</param>
/// <param name="Boot">Metres up to which this paint reaches.</param>
sealed record Hull(Colour Bottom, Colour Sides, Colour Deck, float Boot, params Hull.Rib[] Ribs)
{
    /// <param name="At">Metres forward, at the deck.</param>
    /// <param name="Half">Half its width at the deck.</param>
    /// <param name="Foot">Half its width under the water.</param>
    /// <param name="Rake">How much farther back the rib lies there.</param>
    public readonly record struct Rib(float At, float Half, float Height, float Foot, float Rake = 0);

    const float Draught = 0.6f;

    public Shape Make()
    {
        var side = Build.Merge([.. Ribs.Zip(Ribs[1..], Plating)]);
        var (stern, mirror) = (Ribs[0], new Vector3(-1, 1, 1));
        return Build.Merge([
            side,
            side.Scaled(-1, 1, 1),
            .. Strakes()
                .Select(strake =>
                {
                    var (low, high) = (On(stern, strake.From(stern)), On(stern, strake.To(stern)));
                    return Build.Side(strake.Paint, low * mirror, high * mirror, high, low);
                }),
            .. Ribs.Zip(
                Ribs[1..],
                (aft, fore) => Build.Side(Deck, Edge(aft) * mirror, Edge(fore) * mirror, Edge(fore), Edge(aft))
            ),
        ]);
    }

    /// <summary>Along both edges of the deck.</summary>
    public Shape Railing(Colour paint)
    {
        var side = Steelwork.Railing(paint, [.. Ribs.Select(Edge).Prepend(Edge(Ribs[0]) with { X = 0 })]);
        return Build.Merge(side, side.Scaled(-1, 1, 1));
    }

    Shape Plating(Rib aft, Rib fore) =>
        Build.Merge([
            .. Strakes()
                .Select(strake =>
                    Build.Side(
                        strake.Paint,
                        On(aft, strake.From(aft)),
                        On(aft, strake.To(aft)),
                        On(fore, strake.To(fore)),
                        On(fore, strake.From(fore))
                    )
                ),
        ]);

    // The bands of paint, from the keel up.
    (Colour Paint, Func<Rib, float> From, Func<Rib, float> To)[] Strakes() =>
        [
            (Bottom, _ => -Draught, _ => Boot),
            (Sides, _ => Boot, rib => rib.Height * 0.92f),
            (Enamel.White, rib => rib.Height * 0.92f, rib => rib.Height),
        ];

    static Vector3 Edge(Rib rib) => On(rib, rib.Height);

    static Vector3 On(Rib rib, float height) =>
        Blend.Linear(
            new Vector3(rib.Foot, -Draught, rib.At - rib.Rake),
            new Vector3(rib.Half, rib.Height, rib.At),
            (height + Draught) / (rib.Height + Draught)
        );
}
