/*
 * Gathers goods, stalls, terrace furniture, street works and waterside things in a single scene.
 * Build places them by hand on a slab of light stone in afternoon light, and FindFault looks only
 * for strong red.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What stands on markets, along streets and at the water.</summary>
public sealed class StreetThings : Exhibit
{
    public override Vector3 Centre => new(0, 1, 0);

    public override float Distance => 15;

    public override (float Up, float Round) Angle => (20, 10);

    /// <summary>
    /// The slab is sunk by its own thickness, 0.2, so that things placed without a height stand on
    /// it at 0. Power line, fence, wall and laundry take their points in world measures instead of
    /// being moved afterwards, so shifting one means changing each of its points.
    /// </summary>
    public override void Build() =>
        Content
            .Build.Object(
                "Things",
                Content.Build.Box(60, 0.2f, 40, Stone.Light).At(y: -0.2f),
                Daylight.Afternoon.Make(),
                Goods.Crate(Wood.Light).At(-6),
                Goods.Barrel(Wood.Plain).At(-4.8f),
                Goods.Sacks().At(-3.4f),
                Stalls.Stall(Cloth.Red, Plaster.Ochre).At(-0.8f).Turned(180),
                Fountain.Make().At(3.6f),
                Terrace.Table(Cloth.Blue).At(9.5f, 0, -2),
                Terrace.Planter(Cloth.Red).At(7.5f, 0, -3),
                Stalls.Cart().At(7, 0, 1).Turned(150),
                Stalls.Bench().At(-6, 0, -3).Turned(180),
                Street.Lamp().At(-8, 0, 1),
                Street.PowerLine(new(-16, 0, 8), new(0, 0, 9), new(16, 0, 8)),
                Street.Fence(Wood.Grey, new(-12, 0, 4), new(-9, 0, 4), new(-6, 0, 4), new(-3, 0, 4)),
                Street.StoneWall(1.1f, new(0, 0, 5), new(3, 0, 5), new(6, 0, 5), new(9, 0, 5)),
                Street.Laundry(new(-10, 3, 6), new(-2, 3, 6)),
                Waterside.RowingBoat(Cloth.Blue).At(-2, 0.3f, -4).Turned(60),
                Waterside.Jetty(5).At(4, 0, -6)
            )
            .Copy();

    /// <summary>
    /// With R 0.8, both G and B must be under 0.4. The stall's red covers little of so wide a view,
    /// hence only 0.3%.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.5f && colour.G < colour.R / 2 && colour.B < colour.R / 2) < 0.003f
            ? "The red stripes of the stall are missing"
            : null;
}
