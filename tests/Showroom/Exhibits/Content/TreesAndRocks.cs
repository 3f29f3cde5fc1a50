/*
 * Sets trees, a bush and rocks in a row on dry grass, and checks that enough of the picture is
 * green.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What grows in the valleys, in the wind.</summary>
public sealed class TreesAndRocks : Exhibit
{
    public override Vector3 Centre => new(0, 3, 0);

    public override float Distance => 24;

    public override void Build()
    {
        SceneObject[] plants =
        [
            Trees.Pine(),
            Trees.Pine(5),
            Trees.Cypress(),
            Trees.Oak(Foliage.Oak),
            Trees.Oak(Foliage.Autumn, 9),
            Trees.Olive(),
            Trees.Bush(Foliage.Oak),
            Rocks.Boulder(),
            Rocks.Outcrop(),
        ];
        var row = new List<Part> { Content.Build.Box(60, 0.2f, 30, Grass.Dry).At(y: -0.2f), Daylight.Afternoon.Make() };
        for (var i = 0; i < plants.Length; i++)
        {
            // The whole-number division centres an odd count: nine plants stand from x = -16 to 16
            // in steps of 4. Odd indices move back by 2, so the second stands at (-12, 0, 2).
            row.Add(plants[i].At((i - plants.Length / 2) * 4, 0, i % 2 * 2));
        }
        Content.Build.Object("Garden", [.. row]).Copy();
    }

    /// <summary>
    /// With R 0.4, G must exceed 0.46, and it must lead B by as much.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.G > colour.R * 1.15f && colour.G > colour.B * 1.15f) < 0.03f
            ? "Nothing is green"
            : null;
}
