/*
 * Thins a flat sheet of 128 triangles that has one peak and two colours, and checks that far fewer
 * triangles still show the same peak and the same area of each colour.
 */
namespace Vaskel.Content.Tests.Building;

public class ThinningTests
{
    [Fact]
    public void A_thinned_mesh_keeps_its_shape_and_where_its_colours_meet()
    {
        var grid = new List<Corner>();
        for (var x = 0; x < 8; x++)
        {
            for (var z = 0; z < 8; z++)
            {
                // Two triangles fill each square, both wound so that they face up; AreaOf relies
                // on that for its sign.
                foreach (var (right, on) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (0, 0), (1, 1), (1, 0)])
                {
                    var height = x + right == 2 && z + on == 4 ? 0.5f : 0;
                    // The colour goes by square, not by corner, so the corners along x = 4 exist
                    // in both colours and the border is sharp.
                    grid.Add(new(new(x + right, height, z + on), Vector3.UnitY, x < 4 ? Colour.White : Colour.Black));
                }
            }
        }
        var mesh = Meshes.Make("Sheet with a peak", grid);

        var thin = Thinning.Of(mesh, 0.1f);

        Assert.InRange(thin.Indices.Length / 3, 8, 40);
        Assert.Equal(0.5f, thin.Bounds.Max.Y);
        // Each colour covers 4 by 8. If the border moved by one row, the areas would be 40 and 24.
        Assert.Equal((32, 32), (AreaOf(Colour.White), AreaOf(Colour.Black)));

        // Measures the area as seen from above, half the cross product's Y, so the slopes of the
        // peak add nothing. A triangle that was folded over would count as negative.
        int AreaOf(Colour colour) =>
            (int)
                MathF.Round(
                    thin.Indices.Chunk(3)
                        .Where(triangle => thin.Colours[triangle[0]] == colour)
                        .Sum(triangle =>
                        {
                            var from = thin.Vertices[triangle[0]];
                            var (a, b) = (thin.Vertices[triangle[1]] - from, thin.Vertices[triangle[2]] - from);
                            return Vector3.Cross(a, b).Y / 2;
                        })
                );
    }
}
