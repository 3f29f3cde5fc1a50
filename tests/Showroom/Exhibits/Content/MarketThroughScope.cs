/*
 * Shows the valley from the same point as RangeView, but turned down to the market and through a
 * field of view of 7.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The valley's market as a marksman sees it.</summary>
public sealed class MarketThroughScope : Exhibit
{
    public override Vector3 Centre => new(0, 53.6f, 0);

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (10.3f, 5.2f);

    public override float FieldOfView => 7;

    public override void Build() => ValleyLevel.Make().Copy();

    /// <summary>
    /// So narrow a view fills with roofs, hence the 5% asked for here.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.5f && colour.G < colour.R * 0.65f && colour.B < colour.G) < 0.05f
            ? "There are no roofs around the market"
            : null;
}
