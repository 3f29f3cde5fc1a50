/*
 * Sets the town's large buildings on one stretch of dry grass, seen from 62 away, and checks for
 * the red of their roofs.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Church, towers and bridge.</summary>
public sealed class TownLandmarks : Exhibit
{
    public override Vector3 Centre => new(0, 8, 0);

    public override float Distance => 62;

    public override void Build()
    {
        // Church and windmill share this paint, so a change to its roof colour shows on both and
        // can upset FindFault.
        var paint = new Paint(Plaster.White, RoofTile.Red, Wood.Plain);
        Content
            .Build.Object(
                "Landmarks",
                Content.Build.Box(120, 0.2f, 60, Grass.Dry).At(y: -0.2f),
                Daylight.Afternoon.Make(),
                Landmarks.Church(paint).At(-20).Turned(180),
                Landmarks.WaterTower().At(2),
                Landmarks.Windmill(paint).At(16).Turned(160),
                Waterside.Bridge(34, 6, 2).At(36, 5).Turned(60),
                Landmarks.CastleRuin().At(4, 0, 34).Turned(200)
            )
            .Copy();
    }

    /// <summary>
    /// Roof red has R over 0.5 and falls from R to G to B: with R 0.8, G must be under 0.52.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.5f && colour.G < colour.R * 0.65f && colour.B < colour.G) < 0.01f
            ? "The roofs of church and towers are missing"
            : null;
}
