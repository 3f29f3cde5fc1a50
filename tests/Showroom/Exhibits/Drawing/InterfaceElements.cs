/*
 * Draws a small user interface over the world with a second, orthographic camera, and checks it at
 * single points. Build sets up the camera, then hangs elements, frames and letters on one panel;
 * each goes through Place, which puts it on the layer that this camera alone draws. FindFault
 * measures in the same units as Build, from the middle of the screen, so an element that moves
 * needs its check moved too.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>What the user interface is drawn with: pictures, panels, rounded frames, text; all by depth, then by place in the tree.</summary>
public sealed class InterfaceElements : Exhibit
{
    const int Layer = 8;

    public override void Build()
    {
        var camera = new SceneObject("Interface").Add<Camera>();
        camera.Depth = 10;
        camera.Orthographic = true;
        // Orthographic size is half the height of the view, so one unit is one pixel and positions
        // can be given in pixels.
        camera.OrthographicSize = Screen.Height / 2f;
        camera.CullingMask = 1 << Layer;
        // Only depth is cleared, so the world stays visible around the panel.
        camera.Clear = CameraClear.Depth;
        camera.Transform.Position = new Vector3(0, 0, -400);
        // Without this the main camera would draw the elements a second time, as objects in the
        // world.
        Camera.Main!.CullingMask = ~camera.CullingMask;

        var panel = Element(
            "Panel",
            "Ulvar/GUI/TransparentSolid",
            0,
            0,
            700,
            420,
            new Colour(0.08f, 0.12f, 0.16f, 0.85f)
        );
        Element("Blue", "Ulvar/GUI/DiffuseSolid", -200, 100, 200, 120, new Colour(0.2f, 0.4f, 0.8f), panel);
        var above = Element("Above", "Ulvar/GUI/DiffuseSolid", -150, 60, 120, 80, new Colour(0.9f, 0.7f, 0.2f), panel);
        // The camera looks from z = -400, so -2 is nearer. Without it the element added next would
        // cover this one where they overlap, from x = -170 to -90.
        above.LocalPosition = above.LocalPosition with { Z = -2 };
        Element("Below", "Ulvar/GUI/DiffuseSolid", -110, 30, 120, 80, new Colour(0.7f, 0.2f, 0.3f), panel);
        // Both frames have the same place and depth, so their order in the tree puts the line
        // above the filling.
        Frame(panel, 120, 90, 260, 130, 0, new Colour(0.25f, 0.3f, 0.35f));
        Frame(panel, 120, 90, 260, 130, 4, new Colour(1, 0.8f, 0.4f));
        Text(panel);
    }

    public override string? FindFault(Picture picture)
    {
        // Turns an offset in pixels from the middle into a fraction of the picture.
        Colour At(float x, float y) => picture.At(0.5f + x / Screen.Width, 0.5f + y / Screen.Height);
        // The frame spans x from -10 to 250 and y from 25 to 155. So (-8, 153) lies 2 pixels
        // inside its corner, which rounding must cut away, and (120, 153) lies within its line, 4
        // pixels wide.
        return At(-280, 140) is not { B: > 0.75f } ? "The blue panel is missing"
            : At(-120, 50) is not { R: > 0.85f, G: > 0.6f } ? "The nearer panel isn't on top"
            : At(-70, 10) is not { R: > 0.6f, G: < 0.3f } ? "The last panel is missing"
            : At(-8, 153) is not { R: < 0.2f } ? "The frame's corners aren't round"
            : At(120, 153) is not { R: > 0.9f } ? "The frame has no line"
            : picture.Share(colour => colour is { R: > 0.95f, G: > 0.95f, B: > 0.95f }) < 0.001f ? "No text shows"
            : null;
    }

    static Transform Element(
        string name,
        string shader,
        float x,
        float y,
        float width,
        float height,
        Colour colour,
        Transform? parent = null
    )
    {
        var material = new Material(Shader.Find(shader));
        // The shader doubles the tint: blue 0.8 is passed as 0.4, and FindFault still expects more
        // than 0.75 on the screen.
        material.SetColour("_TintColor", new Colour(colour.R / 2, colour.G / 2, colour.B / 2, colour.A / 2));
        return Place(name, Quad(width, height, Colour.White), material, x, y, parent);
    }

    static void Frame(Transform parent, float x, float y, float width, float height, float line, Colour colour)
    {
        var material = new Material(Shader.Find("Ulvar/GUI/ShapedBorder"));
        material.SetFloat("_Width", width);
        material.SetFloat("_Height", height);
        material.SetFloat("_LineWeight", line);
        material.SetVector("_Radius", new Vector4(40, 10, 40, 10));
        Place("Frame", Quad(width, height, colour), material, x, y, parent);
    }

    /// <summary>Letters of a made-up script, out of an atlas of alpha.</summary>
    static void Text(Transform parent)
    {
        var atlas = new Texture2D(64, 16, PixelFormat.Alpha) { Wrap = TextureWrap.Clamp };
        for (var i = 0; i < atlas.Pixels.Length; i++)
        {
            // The atlas is a row of four cells of 16 by 16 pixels; x counts within a cell, y over
            // the rows.
            var (x, y) = (i % 64 % 16, i / 64);
            var inside = x is > 3 and < 12 && y is > 2 and < 13;
            // Two upright strokes, and a cross stroke whose height tells the cells apart: in cell
            // 1 it is at y = 9 and 10, in cell 2 at 6 and 7.
            var stroke = x is < 6 or > 9 || (y + i % 64 / 16 * 3) % 12 < 2;
            atlas.Pixels[i] = (byte)(inside && stroke ? 255 : 0);
        }
        atlas.Changed();
        var material = new Material(Shader.Find("Ulvar/GUI/Text/Basic")) { MainTexture = atlas };
        material.EnableKeyword("OUTLINE_ON");
        for (var i = 0; i < 12; i++)
        {
            // Each letter needs a mesh of its own, since its texture coordinates are changed
            // below.
            var letter = Quad(32, 32, Colour.White);
            // Squeezes the coordinates into one cell: for i = 1, 7 % 4 is 3, so X runs from 0.75
            // to 1.
            for (var corner = 0; corner < 4; corner++)
                letter.TextureCoordinates[corner].X = (letter.TextureCoordinates[corner].X + i * 7 % 4) / 4;
            Place("Letter", letter, material, i * 34 - 190, -110, parent);
        }
    }

    static Transform Place(string name, Mesh mesh, Material material, float x, float y, Transform? parent)
    {
        var renderer = Shapes.Show(name, mesh, material);
        renderer.ShadowCasting = ShadowCasting.Off;
        renderer.SceneObject.Layer = Layer;
        // The position is set after the parent because it is relative to it.
        renderer.Transform.Parent = parent;
        renderer.Transform.LocalPosition = new Vector3(x, y, 0);
        return renderer.Transform;
    }

    /// <summary>
    /// The corners run from the lower left by way of the upper left, around the middle of the quad;
    /// Text relies on the coordinates covering 0 to 1.
    /// </summary>
    static Mesh Quad(float width, float height, Colour colour) =>
        new()
        {
            Dynamic = true,
            Vertices =
            [
                new(-width / 2, -height / 2, 0),
                new(-width / 2, height / 2, 0),
                new(width / 2, height / 2, 0),
                new(width / 2, -height / 2, 0),
            ],
            TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Colours = [colour, colour, colour, colour],
            Indices = [0, 1, 2, 2, 3, 0],
        };
}
