namespace Vaskel.Content;

/// <summary>
/// Coloured triangles; those of an object merge into one mesh. Reshaping and painting work in the shape's own space,
/// wherever it is placed.
/// </summary>
public sealed class Shape(IEnumerable<Corner> corners, Material? material = null) : Part
{
    readonly Corner[] corners = [.. corners];

    /// <summary>Three for each triangle, clockwise as seen.</summary>
    public IReadOnlyList<Corner> Corners => corners;

    /// <summary>The material that draws the shape; null for the plain surface of most things.</summary>
    public Material? Material => material;

    public Shape Of(Material material) => With(corners, material);

    /// <summary>Colours every corner anew, by where it is and which way it faces.</summary>
    public Shape Painted(Func<Corner, Colour> colour) =>
        With(corners.Select(corner => corner with { Colour = colour(corner) }), material);

    /// <summary>Moves each corner on its own; the sides become flat.</summary>
    public Shape Bent(Func<Vector3, Vector3> bend) =>
        With(corners.Select(corner => corner with { Position = bend(corner.Position) }), material).Flat();

    /// <summary>Darkens the shape towards its foot, as if it stood on the ground.</summary>
    public Shape Grounded(float height, float darkness = 0.25f) =>
        Painted(corner => corner.Colour.Lit(1 - darkness * Math.Clamp(1 - corner.Position.Y / height, 0, 1)));

    /// <summary>Rounds the edges between sides that meet at less than an angle.</summary>
    public Shape Smooth(float degrees = 60) => With(Normals.Smooth(corners, degrees), material);

    public Shape Flat() => With(Normals.Flat(corners), material);

    internal override void AddTo(Assembly assembly, in Matrix4x4 place) => assembly.Add(this, place);

    /// <summary>Adds the corners as they are where the shape is placed.</summary>
    internal void CopyTo(List<Corner> list, in Matrix4x4 place)
    {
        var toObject = Place * place;
        Matrix4x4.Invert(toObject, out var inverse);
        var forNormals = Matrix4x4.Transpose(inverse);
        var mirrored = toObject.GetDeterminant() < 0;
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = corners[mirrored ? i - i % 3 + (3 - i % 3) % 3 : i];
            list.Add(
                new Corner(
                    Vector3.Transform(corner.Position, toObject),
                    Vector3.TransformNormal(corner.Normal, forNormals).Normalised(),
                    corner.Colour
                )
            );
        }
    }

    Shape With(IEnumerable<Corner> corners, Material? material) => (Shape)new Shape(corners, material).PlacedAt(Place);
}
