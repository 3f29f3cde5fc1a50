/*
 * Builds a field's plants as a single mesh of tent-shaped rows, whose cross-sections take their
 * height from the ground, and then recolours and relights each corner by whether it is a tip or a
 * foot.
 */
namespace Vaskel.Content;

/// <summary>What grows in fields, row by row.</summary>
static class Crops
{
    const float Apart = 2.3f;
    const float Step = 7;

    /// <summary>Rows that follow the ground, with a gap on every side for people who work there.</summary>
    public static SceneObject Rows(Ground ground, Field field, float height)
    {
        var soil = field.Crop.Lit(0.86f);
        var tips = field.Crop.Lit(1.1f) with { A = 1 - height * 0.25f };
        var sides = new List<Shape>();
        for (var right = -field.Width / 2 + 2; right < field.Width / 2 - 1.5f; right += Apart)
        {
            var from = Across(right, -field.Depth / 2 + 2);
            // Only full steps count: a field 30 m deep has sections at -13, -6, 1 and 8, and stays
            // bare for its last 7 m.
            for (var along = -field.Depth / 2 + 2 + Step; along < field.Depth / 2 - 1; along += Step)
            {
                var to = Across(right, along);
                sides.Add(Build.Side(soil, from.Left, to.Left, to.Top, from.Top));
                sides.Add(Build.Side(soil, from.Top, to.Top, to.Right, from.Right));
                from = to;
            }
        }
        var rows = Build.Merge(sides);
        // Ears and leaves are lit like the field, not like two smooth sides.
        var grown = new Shape(
            rows.Corners.Select(corner =>
                corner with
                {
                    Normal = (corner.Normal + Vector3.UnitY * 2).Normalised(),
                    Colour = IsTop(corner.Position) ? tips : soil,
                }
            ),
            Surfaces.Leaves
        );
        return Build.SmallObject("Crops", grown, Build.Shadowless());

        (Vector3 Left, Vector3 Top, Vector3 Right) Across(float right, float along)
        {
            var top = ground.At(field.At(right, along)) + new Vector3(0, height, 0);
            return (Foot(right - 0.7f, along), top, Foot(right + 0.7f, along));
        }

        // Sunk a little, so that small bends of the ground between two sections leave no gap under
        // the row.
        Vector3 Foot(float right, float along) => ground.At(field.At(right, along)) - new Vector3(0, 0.1f, 0);

        // Merged corners don't say what they were, but feet lie below the ground and tips a full
        // height above it, so half the height parts them.
        bool IsTop(Vector3 place) => place.Y > ground.At(place.X, place.Z).Y + height / 2;
    }
}
