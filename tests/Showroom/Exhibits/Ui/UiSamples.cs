/*
 * Sets up a bare UI scene in short chained calls: a canvas comes first, elements are placed on it,
 * and the helpers hand back the element they changed so that the next call can follow. The sample
 * atlas is painted pixel by pixel, once for each of two densities, and its materials are
 * registered under the names stored in it. The order of the four sprites ties several steps
 * together: the list of names, the indices that give borders, mirroring and a mesh, and the
 * painting by number must all agree.
 */
namespace Vaskel.Showroom;

/// <summary>Bare elements, fonts and a small atlas, for looking at the parts that the screen kit is made of.</summary>
public static class UiSamples
{
    /// <summary>
    /// The camera's mask is 1 &lt;&lt; 8 and the root sits on layer 8; if the two differed, the
    /// camera would pass over the root's layer.
    /// </summary>
    public const int Layer = 8;

    public static readonly Colour Ground = new(0.08f, 0.1f, 0.13f);
    public static readonly Colour Slate = new(0.17f, 0.21f, 0.26f);
    public static readonly Colour Red = new(0.9f, 0.2f, 0.2f);
    public static readonly Colour Blue = new(0.2f, 0.4f, 0.9f);

    /// <summary>An empty screen with its camera, to place things on.</summary>
    public static UICanvas Canvas()
    {
        UIManager.Create();
        var camera = new SceneObject("UI camera").Add<Camera>();
        (camera.Depth, camera.CullingMask) = (1, 1 << Layer);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Ground);
        var root = new SceneObject("UI root") { Layer = Layer }.Add<UIRoot>();
        root.CameraUI = camera;
        return UIElement.Create<UICanvas>(root);
    }

    /// <summary>A new element on a canvas, in reference units. Without a size it takes its own.</summary>
    public static T Place<T>(this UIElement canvas, float x, float y, float width = float.NaN, float height = float.NaN)
        where T : UIElement, new()
    {
        // NaN goes into Width or Height as it is and marks a missing size, so 0 remains a real
        // size and either side can be left out alone.
        var element = UIElement.Create<T>(canvas);
        (element.OffsetXY, element.Width, element.Height) = (new Vector2(x, y), width, height);
        return element;
    }

    /// <summary>
    /// Meant for reference types: a struct would reach the action as a copy and come back
    /// unchanged.
    /// </summary>
    public static T With<T>(this T element, Action<T> set)
    {
        set(element);
        return element;
    }

    /// <summary>
    /// The colour is nullable because a default argument must be a constant, which Slate is not.
    /// </summary>
    public static UIBorder Panel(
        this UIElement canvas,
        float x,
        float y,
        float width,
        float height,
        Colour? colour = null
    ) =>
        canvas
            .Place<UIBorder>(x, y, width, height)
            .With(panel => (panel.Fill, panel.VertexColour) = (true, colour ?? Slate));

    /// <summary>A text that fills a container.</summary>
    public static UITextBlock Write(this UIElement container, string text, UIFontStyle style) =>
        UIElement.Create<UITextBlock>(container).With(block => (block.FontStyle, block.Text) = (style, text));

    public static UIImage Showing(this UIImage image, UIAtlas atlas, string sprite) =>
        image.With(_ => (image.Atlas, image.AtlasSprite) = (atlas, sprite));

    public static UIBorder Showing(this UIBorder border, UIAtlas atlas, string sprite)
    {
        (border.Type, border.Atlas, border.AtlasSprite) = (UIBorder.BorderType.NineSlice, atlas, sprite);
        // Comes after the atlas and sprite are set, since the border is read from them; for
        // "Frame" each edge is a quarter of the sprite.
        border.SetBorderFromAtlasSprite();
        return border;
    }

    public static UIFontStyle Style(int size = 16, string font = UIFontManager.LightFont) =>
        new()
        {
            Name = $"{font} {size}",
            font = new UIFont
            {
                type = UIFont.FontType.System,
                name = font,
                dynamicFontSizeSD = size,
                renderMode = UIFont.RenderModeType.HintedSmooth,
            },
        };

    /// <summary>
    /// Four sprites of 32 units, side by side. "Flag": red in its upper left quarter, else blue. "Frame": a white line
    /// round slate, with edges of 8. "Quarter": the upper left of a disc, mirrored both ways. "Wedge": a tight triangle.
    /// </summary>
    public static UIAtlas Atlas()
    {
        var atlas = new UIAtlas { Name = "Samples" };
        foreach (var name in (string[])["Flag", "Frame", "Quarter", "Wedge"])
            atlas.AddNewSprite(name);
        // Sprites are found by the order in which they were added, so 1 is "Frame", 2 "Quarter"
        // and 3 "Wedge".
        var frame = atlas.sprites[1];
        // A share of the sprite's side: 8 of 32 units.
        frame.borderLeft = frame.borderRight = frame.borderTop = frame.borderBottom = 0.25f;
        atlas.sprites[2].mirrorHorizontally = atlas.sprites[2].mirrorVertically = true;
        atlas.sprites[3].spriteType = UIAtlasSprite.SpriteType.Tight;
        // Needs the sprites added first, because it writes into UV entries that already exist. The
        // textures are 256 x 64 and 512 x 128 pixels, yet the same UVs serve both, being shares of
        // the whole.
        Fill(atlas.lodInfoSD, density: 1);
        Fill(atlas.lodInfoHD, density: 2);
        return atlas;
    }

    static void Fill(UIAtlas.UILOD level, int density)
    {
        const int side = 32,
            pitch = 64;
        var texture = new Texture2D(4 * pitch * density, pitch * density) { Wrap = TextureWrap.Clamp };
        for (var at = 0; at < texture.Width * texture.Height; at++)
        {
            // The pixel's centre in units, with Y counted down from the last row. Each sprite
            // fills the middle 32 of a 64-unit cell; clamping repeats its edge colours across the
            // 16-unit margin, so filtering at the edge doesn't pick up a neighbour.
            var place = new Vector2(at % texture.Width + 0.5f, texture.Height - at / texture.Width - 0.5f) / density;
            var inSprite = Vector2.Clamp(
                new Vector2(place.X % pitch, place.Y) - new Vector2(side / 2),
                default,
                new(side)
            );
            BitConverter.TryWriteBytes(texture.Pixels[(at * 4)..], Vertex.Pack(Paint((int)place.X / pitch, inSprite)));
        }
        // Sprite 1 runs from 1.25 / 4 to 1.75 / 4, which is units 80 to 112 of 256.
        foreach (var (i, uvs) in level.spriteUVs.Index())
            (uvs.left, uvs.right, uvs.top, uvs.bottom) = ((i + 0.25f) / 4, (i + 0.75f) / 4, 0.25f, 0.75f);
        // A tight sprite brings its own triangle. Its UVs are derived from the bounds set in the
        // loop above, so this must follow it.
        var wedge = level.spriteUVs[3];
        (wedge.vertices, wedge.indices) = ([new(0, 0, 0), new(50, 100, 0), new(100, 0, 0)], [0, 1, 2]);
        wedge.uvs = [new(wedge.left, 0.25f), new(wedge.left + wedge.width / 2, 0.75f), new(wedge.right, 0.25f)];

        level.materialResourcePath = $"Samples {density}";
        var material = new Material(Shader.Find(UIShaders.Transparent))
        {
            Name = level.materialResourcePath,
            MainTexture = texture,
        };
        Resources.Add(level.materialResourcePath, material);
    }

    static Colour Paint(int sprite, Vector2 at)
    {
        // Distance beyond the inner square whose corners are the centres of the rounded corners, 8
        // units in from the edges.
        var fromCorner = (Vector2.Abs(at - new Vector2(16)) - new Vector2(8));
        // Depth inside the rounded outline: 0 in the middle of an edge, 8 at the centre, about
        // -3.3 at a sharp corner, where alpha therefore becomes 0.
        var inFrame = 8 - Vector2.Max(fromCorner, Vector2.Zero).Length();
        return sprite switch
        {
            0 => at is { X: < 16, Y: < 16 } ? Red : Blue,
            1 => (inFrame < 2 ? Colour.White : Slate) with { A = Math.Clamp(inFrame + 0.5f, 0, 1) },
            2 => Colour.White with { A = Math.Clamp(32 - Vector2.Distance(at, new Vector2(32)), 0, 1) },
            _ => at.Y < 16 ? Red : Blue,
        };
    }
}
