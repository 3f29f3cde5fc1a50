/*
 * Collects flat-sided shapes as loose triangles and turns them into one mesh. Boxes, cones and
 * balls all reduce to flat sides, which are split into triangles with one normal each; the calls
 * can be chained and add to what is already there. No vertex is shared between triangles, which
 * keeps the edges hard and makes the index list a plain count.
 */
namespace Vaskel.Showroom;

/// <summary>Puts simple shapes with flat sides together into one mesh.</summary>
public sealed class Shapes
{
    /// <summary>
    /// These four lists grow together: one index describes one vertex in all of them, and three in
    /// a row make a triangle.
    /// </summary>
    readonly List<Vector3> vertices = [];
    readonly List<Vector3> normals = [];
    readonly List<Colour> colours = [];
    readonly List<Vector2> coordinates = [];

    public int TriangleCount => vertices.Count / 3;

    /// <summary>A flat side with its corners clockwise as it is seen; its middle point must lie in its plane.</summary>
    public Shapes Side(Colour colour, params ReadOnlySpan<Vector3> corners)
    {
        // Needs at least three corners, the first three not in a line. The clockwise order makes
        // the normal point towards the viewer.
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Normalised();
        ReadOnlySpan<Vector2> square = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        // A fan from corner 0: four corners give the triangles 0, 1, 2 and 0, 2, 3.
        for (var i = 1; i + 1 < corners.Length; i++)
        {
            ReadOnlySpan<int> triangle = [0, i, i + 1];
            foreach (var corner in triangle)
            {
                vertices.Add(corners[corner]);
                normals.Add(normal);
                colours.Add(colour);
                coordinates.Add(square[corner % 4]);
            }
        }
        return this;
    }

    public Shapes Box(Vector3 centre, Vector3 size, Colour colour)
    {
        var (x, y, z) = (size.X / 2, size.Y / 2, size.Z / 2);
        // Takes signs of -1 or 1 and picks one of the eight corners, at half the size from the
        // centre.
        Vector3 At(int right, int up, int forward) => centre + new Vector3(right * x, up * y, forward * z);
        Side(colour, At(-1, -1, -1), At(-1, 1, -1), At(1, 1, -1), At(1, -1, -1));
        Side(colour, At(1, -1, 1), At(1, 1, 1), At(-1, 1, 1), At(-1, -1, 1));
        Side(colour, At(-1, -1, 1), At(-1, 1, 1), At(-1, 1, -1), At(-1, -1, -1));
        Side(colour, At(1, -1, -1), At(1, 1, -1), At(1, 1, 1), At(1, -1, 1));
        Side(colour, At(-1, 1, -1), At(-1, 1, 1), At(1, 1, 1), At(1, 1, -1));
        return Side(colour, At(-1, -1, 1), At(-1, -1, -1), At(1, -1, -1), At(1, -1, 1));
    }

    /// <summary>A round body that stands on its lower end; a radius of 0 makes a point.</summary>
    public Shapes Cone(Vector3 foot, float height, float lowRadius, float highRadius, int sides, Colour colour)
    {
        Vector3 Around(int i, float radius, float up) =>
            foot
            + new Vector3(MathF.Cos(MathF.Tau * i / sides) * radius, up, MathF.Sin(MathF.Tau * i / sides) * radius);
        // The last side's i + 1 equals sides, a full turn, so it closes on the first.
        for (var i = 0; i < sides; i++)
        {
            var (low, nextLow) = (Around(i, lowRadius, 0), Around(i + 1, lowRadius, 0));
            var (high, nextHigh) = (Around(i, highRadius, height), Around(i + 1, highRadius, height));
            // At a point both upper corners coincide. As a four-cornered side, the first three
            // would span no area and give no usable normal.
            if (highRadius == 0)
                Side(colour, low, high, nextLow);
            else
                Side(colour, low, high, nextHigh, nextLow);
            // Closes the upper end with one triangle per side, meeting in the middle.
            if (highRadius > 0)
                Side(colour, high, foot + new Vector3(0, height, 0), nextHigh);
        }
        return this;
    }

    /// <summary>A ball with flat sides.</summary>
    public Shapes Ball(Vector3 centre, float radius, int sides, Colour colour)
    {
        // At least three rows, so that a band of four-cornered sides lies between the two poles; 8
        // sides give 4 rows and 48 triangles.
        var rows = Math.Max(3, sides / 2);
        Vector3 At(int row, int i)
        {
            // Row 0 is the lower pole and the last row ends at the upper one.
            var (up, round) = (MathF.PI * row / rows, MathF.Tau * i / sides);
            var wide = MathF.Sin(up) * radius;
            return centre + new Vector3(MathF.Cos(round) * wide, -MathF.Cos(up) * radius, MathF.Sin(round) * wide);
        }
        for (var row = 0; row < rows; row++)
        {
            for (var i = 0; i < sides; i++)
            {
                var (a, b, c, d) = (At(row, i), At(row + 1, i), At(row + 1, i + 1), At(row, i + 1));
                // At the lower pole a and d coincide, at the upper one b and c, so a triangle is
                // enough there.
                if (row == 0)
                    Side(colour, a, b, c);
                else if (row == rows - 1)
                    Side(colour, a, b, d);
                else
                    Side(colour, a, b, c, d);
            }
        }
        return this;
    }

    /// <summary>
    /// Copies the lists, so shapes added later don't change a mesh already made.
    /// </summary>
    public Mesh ToMesh(string name = "") =>
        new()
        {
            Name = name,
            Vertices = [.. vertices],
            Normals = [.. normals],
            Colours = [.. colours],
            TextureCoordinates = [.. coordinates],
            Indices = [.. Enumerable.Range(0, vertices.Count)],
        };

    /// <summary>Shows the shapes on an object of their own.</summary>
    public MeshRenderer Show(string name, Material material) => Show(name, ToMesh(name), material);

    /// <summary>
    /// Returns the renderer, through which a caller can still reach the new object, for instance to
    /// set its layer.
    /// </summary>
    public static MeshRenderer Show(string name, Mesh mesh, Material material)
    {
        var shown = new SceneObject(name);
        shown.Add<MeshHolder>().Mesh = mesh;
        var renderer = shown.Add<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }
}
