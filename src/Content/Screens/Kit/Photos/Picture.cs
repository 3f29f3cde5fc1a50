namespace Vaskel.Content.Screens;

/// <summary>Pictures that are painted point by point, and flat things in the world that show one.</summary>
static class Picture
{
    /// <param name="colourAt">Gets the middle of a pixel, counted from the lower left corner.</param>
    public static Texture2D Painted(int width, int height, Func<Vector2, Vector4> colourAt)
    {
        var picture = new Texture2D(width, height, mipMaps: true);
        Parallel.For(
            0,
            height,
            y =>
            {
                for (var x = 0; x < width; x++)
                    picture.Write(y * width + x, colourAt(new Vector2(x + 0.5f, y + 0.5f)));
            }
        );
        return picture;
    }

    /// <summary>Stands upright round its origin, for a camera that looks along z.</summary>
    public static SceneObject Quad(string name, float width, float height, Material material)
    {
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        var quad = Build.Object(name);
        quad.Add<MeshHolder>().Mesh = new Mesh
        {
            Name = name,
            Vertices =
            [
                .. corners.Select(corner => new Vector3((corner - new Vector2(0.5f)) * new Vector2(width, height), 0)),
            ],
            Normals = [.. corners.Select(_ => -Vector3.UnitZ)],
            Colours = [.. corners.Select(_ => Colour.White)],
            TextureCoordinates = corners,
            Indices = [0, 1, 2, 0, 2, 3],
        };
        var renderer = quad.Add<MeshRenderer>();
        (renderer.SharedMaterial, renderer.ShadowCasting) = (material, ShadowCasting.Off);
        return quad;
    }
}
