/*
 * Lines up eight town houses on dry grass in afternoon light. Build spaces them by the widths of
 * their meshes, and FindFault looks for the red and orange of their roofs.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The houses of the towns, in a row.</summary>
public sealed class Houses : Exhibit
{
    public override Vector3 Centre => new(0, 4, 0);

    public override float Distance => 52;

    public override (float Up, float Round) Angle => (14, 12);

    public override void Build()
    {
        var teal = new Paint(Plaster.Cream, RoofTile.Red, Cloth.Blue);
        var green = new Paint(Plaster.Ochre, RoofTile.Orange, Foliage.Pine);
        var brown = new Paint(Plaster.White, RoofTile.Brown, Wood.Plain);
        SceneObject[] houses =
        [
            TownHouses.Shed(brown),
            TownHouses.Cottage(teal),
            TownHouses.Narrow(green),
            TownHouses.Inn(teal),
            TownHouses.Villa(green),
            TownHouses.Wide(brown),
            TownHouses.Shop(green),
            TownHouses.Barn(brown),
        ];
        var row = new List<Part> { Content.Build.Box(90, 0.2f, 40, Grass.Dry).At(y: -0.2f), Daylight.Afternoon.Make() };
        var x = -43f;
        foreach (var house in houses)
        {
            // The width comes from the mesh, so a house without a MeshHolder or mesh would stop
            // the build here.
            var width = house.Get<MeshHolder>()!.Mesh!.Bounds.Size.X;
            // x is the left edge of the free space. A house 8 wide at -43 is centred on -39, and
            // the next starts at -33, after a gap of 2.
            row.Add(house.At(x + width / 2).Turned(180));
            x += width + 2;
        }
        Content.Build.Object("Street", [.. row]).Copy();
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.5f && colour.G < colour.R * 0.65f && colour.B < colour.G) < 0.04f
            ? "The tiles of the roofs are missing"
            : null;
}
