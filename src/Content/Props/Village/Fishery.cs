/*
 * Composes props for a landing place: a net on poles, a boarded shed and a bollard. The net's
 * uprights, rows and floats all take their places from the local function Knot, so they meet at
 * the same points and sag together.
 */
namespace Vaskel.Content;

/// <summary>What stands about where fish are landed.</summary>
public static class Fishery
{
    /// <summary>A net that dries between two poles, from left to right. It doesn't stop bullets.</summary>
    public static SceneObject Net(Colour twine)
    {
        const int meshes = 10;
        // The floats hang on the odd knots 1 to 9 of the top row, so fewer than 9 meshes would put
        // the last one beyond the pole.
        return Build.Object(
            "Net",
            Build.Cylinder(0.06f, 2.4f, Wood.Grey, sides: 5).At(-2),
            Build.Cylinder(0.06f, 2.4f, Wood.Grey, sides: 5).At(2),
            Build.Several(meshes + 1, i => Build.Wire(0.025f, twine, Knot(i, 0), Knot(i, 5))),
            Build.Several(
                6,
                row => Build.Wire(0.025f, twine, [.. Enumerable.Range(0, meshes + 1).Select(i => Knot(i, row))])
            ),
            Build.Several(
                5,
                i => Build.Ball(0.08f, RoofTile.Orange, sides: 4).At(Knot(2 * i + 1, 0) - Vector3.UnitY * 0.08f)
            ),
            Build.Shadowless()
        );

        // Columns are 0.4 apart from x = -2 to 2, and rows 0.33 apart. The sine lowers the middle
        // by 0.3: the top row is at 2.3 by the poles and at 2 halfway.
        static Vector3 Knot(int along, int down) =>
            new(along * 4f / meshes - 2, 2.3f - down * 0.33f - 0.3f * MathF.Sin(MathF.PI * along / meshes), 0);
    }

    /// <summary>A shed of tarred boards, with its gable to the front.</summary>
    public static SceneObject Shed(Colour boards) =>
        Build.Object(
            "Net shed",
            Build.Several(8, i => Build.Box(5, 0.35f, 3.6f, boards.Lit(i % 2 == 0 ? 1 : 0.9f)).At(y: i * 0.35f)),
            Build.Gable(5, 1.5f, 3.6f, boards).At(y: 2.8f),
            Roofs.Gabled(5, 3.6f, 1.5f, RoofTile.Slate).At(y: 2.9f),
            Build.Pane(1.9f, 2.2f, Plaster.White).At(0, 0, 1.81f),
            Build.Pane(1.6f, 2.05f, Wood.Dark).At(0, 0, 1.82f),
            Build.Cylinder(0.32f, 0.08f, Cloth.White, sides: 10).Turned(pitch: 90).At(1.7f, 1.6f, 1.8f),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    public static Shape Bollard() =>
        Build.Lathe(Steel.Gun, 6, new(0.16f, 0), new(0.13f, 0.35f), new(0.22f, 0.42f), new(0, 0.52f));
}
