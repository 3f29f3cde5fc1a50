/*
 * Puts the shapes of the content builder side by side: boxes, a cylinder, a cone, a ball, a gable,
 * an extruded outline, a pipe and a beam. Build joins them into one object and places a copy of
 * it. FindFault judges the picture alone, by the share of red in it.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Every kind of body that content is built from.</summary>
public sealed class BuildingParts : Exhibit
{
    public override float Distance => 9;

    public override void Build()
    {
        // The outline of an arrow that points up, listed corner by corner in one direction round,
        // with the shaft below and the head above.
        Vector2[] arrow =
        [
            new(-0.2f, -0.6f),
            new(-0.2f, 0),
            new(-0.6f, 0),
            new(0, 0.6f),
            new(0.6f, 0),
            new(0.2f, 0),
            new(0.2f, -0.6f),
        ];
        var shown = Content.Build.Object(
            "Parts",
            Content.Build.Box(14, 0.2f, 8, Stone.Light, bevel: 0.05f).At(y: -0.2f),
            Content.Build.Box(1, 1, 1, Wood.Light, bevel: 0.08f).Turned(20).At(-4, 0, 0),
            Content.Build.Cylinder(0.5f, 1.2f, Steel.Plain, sides: 12, bevel: 0.05f).Smooth(40).At(-2.5f, 0, 0),
            Content.Build.Cone(0.6f, 1.5f, Foliage.Pine).At(-1, 0, 0),
            Content.Build.Ball(0.6f, Cloth.Red, sides: 10).At(0.5f, 0, 0),
            Content.Build.Gable(1.2f, 0.8f, 1.2f, RoofTile.Red).At(2, 0, 0),
            Content.Build.Extrusion(arrow, 0.3f, Plaster.Ochre, bevel: 0.04f).At(3.7f, 0, 0),
            Content.Build.Pipe(
                0.08f,
                Tin.Rusty,
                6,
                new(-4, 0, 2),
                new(-4, 2, 2),
                new(0, 2.5f, 2),
                new(4, 2, 2),
                new(4, 0, 2)
            ),
            Content.Build.Beam(new(-4, 0, 2), new(0, 2.5f, 2), 0.15f, Wood.Dark)
        );
        // The copy need not be kept, as the check asks only for the picture.
        shown.Copy();
    }

    /// <summary>
    /// A pixel counts as red if that channel is above 0.3 and more than twice each other one: (0.6,
    /// 0.2, 0.2) does, (0.6, 0.4, 0.2) does not. Two in a thousand are enough.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.3f && colour.G < colour.R / 2 && colour.B < colour.R / 2) < 0.002f
            ? "The red ball is missing"
            : null;
}
