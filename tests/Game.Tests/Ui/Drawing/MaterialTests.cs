/*
 * Checks which materials elements draw with: when they share one, when they need their own, and
 * when materials are released or fetched anew. Elements are put on a sample canvas, and since a
 * change reaches the material only with a frame, each test steps the screen before it looks.
 * MaterialOf reads what the renderer holds, and Assert.Same on two results tells sharing from mere
 * likeness. The skin test uses the same path to see which texture a style name leads to.
 */
using Vaskel.Showroom;

namespace Vaskel.Tests.Ui;

public sealed class MaterialTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the screen exists before the canvas and the
    /// atlas are made.
    /// </summary>
    readonly TestScreen screen = new();
    readonly UICanvas canvas = UiSamples.Canvas();
    readonly UIAtlas atlas = UiSamples.Atlas();

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Like_images_share_a_material_until_one_is_tinted()
    {
        var (first, second) = (Image(canvas), Image(canvas));
        screen.Step();
        Assert.Same(MaterialOf(first), MaterialOf(second));

        first.TintColour = new Colour(1, 0, 0);
        screen.Step();
        // The material holds half of each part of the tint, alpha included: (1, 0, 0, 1) becomes
        // (0.5, 0, 0, 0.5).
        Assert.Equal(new Colour(0.5f, 0, 0, 0.5f), MaterialOf(first)!.GetColour(UIShaders.TintColour));
        Assert.Equal(new Colour(0.5f, 0.5f, 0.5f, 0.5f), MaterialOf(second)!.GetColour(UIShaders.TintColour));

        first.TintColour = Colour.White;
        screen.Step();
        // Sharing goes by the present look, so an element that is white again returns to the
        // common material.
        Assert.Same(MaterialOf(first), MaterialOf(second));
    }

    [Fact]
    public void Texts_of_one_colour_keep_their_own_outlines()
    {
        var style = UiSamples.Style();
        var (first, second) = (canvas.Write("One", style), canvas.Write("Two", style));
        screen.Step();
        Assert.Same(MaterialOf(first), MaterialOf(second));

        first.FontSecondaryColour = new Colour(1, 0, 0);
        screen.Step();
        Assert.NotEqual(MaterialOf(first)!.GetColour("_OutlineColor"), MaterialOf(second)!.GetColour("_OutlineColor"));
    }

    [Fact]
    public void A_shader_learns_how_large_a_unit_is_and_others_keep_their_material()
    {
        Screen.SetSize(2272, 1280);
        // The reference size has to be worked out again after the screen changes. 2272 is twice
        // 1136, so a unit is now 2 pixels.
        UIManager.CalculateAspectCorrecUIReferenceSize();
        var shared = new Material(Shader.Find(UIShaders.Transparent));
        var border = Frame(canvas);
        border.AtlasOverrideMaterial = shared;

        border.SceneObject.Add<UISetMaterialUIScale>().SetMaterialScale();
        screen.Step();

        // The scale goes to a material of the border's own. The one handed in may be used
        // elsewhere and keeps its 1.
        Assert.Equal((2, 1), (MaterialOf(border)!.GetFloat(UIShaders.UIScale), shared.GetFloat(UIShaders.UIScale)));
    }

    [Fact]
    public void A_pressed_border_stays_pressed_when_it_is_built_anew_and_its_like_is_not()
    {
        var (first, second) = (Frame(canvas), Frame(canvas));
        // The two borders are alike in group and look, so only the pressed state can part them.
        first.BatchingGroup = second.BatchingGroup = -1;
        screen.Step();

        first.SetMaterialPressed(true);
        first.SceneObject.Active = false;
        screen.Step();
        first.SceneObject.Active = true;
        // Switching off and on and a new width make the border be built again, and the pressed
        // state has to outlast that.
        first.Width = 80;
        screen.Step();

        Assert.Equal((1, 0), (MaterialOf(first)!.GetFloat("_Pressed"), MaterialOf(second)!.GetFloat("_Pressed")));
    }

    [Fact]
    public void Opening_and_closing_a_screen_leaves_no_materials_and_meshes_behind()
    {
        var style = UiSamples.Style();
        var counts = new HashSet<(int, int)>();
        for (var visit = 0; visit < 4; visit++)
        {
            var page = canvas.Place<UICanvas>(0, 0);
            // Each visit has a new colour (0, 0.25, 0.5, 0.75), so it needs new materials and
            // cannot hide a leak by using the last ones again.
            var shade = new Colour(visit / 4f, 0, 0);
            Image(page).TintColour =
                page.Write("Text", style).FontColour =
                page.Place<UIShapedBorder>(0, 0, 50, 50).Colour =
                    shade;
            Frame(page).BatchingGroup = -1;
            screen.Step();
            Assert.Equal(4, page.Children.Count(static element => MaterialOf(element).Alive()));
            page.SceneObject.Destroy();
            screen.Step(2);
            counts.Add((Find.Everything<Material>().Count, Find.Everything<Mesh>().Count));
        }

        // The set drops equal counts, so a single entry means that all four visits ended with the
        // same numbers. One leaked mesh per visit would leave four entries.
        Assert.Single(counts);
    }

    [Fact]
    public void Elements_that_outlive_the_shared_materials_fetch_new_ones()
    {
        UIElement[] elements =
        [
            Image(canvas),
            Frame(canvas),
            canvas.Write("Text", UiSamples.Style()),
            canvas.Place<UIShapedBorder>(0, 0, 9, 9),
        ];
        screen.Step();
        var before = Array.ConvertAll(elements, MaterialOf);

        UIMaterialManager.ReleaseAllMaterials();
        screen.Step(2);

        Assert.DoesNotContain(before, static material => material.Alive());
        Assert.All(elements, static element => Assert.True(MaterialOf(element).Alive()));
    }

    [Fact]
    public void Changing_the_skin_restyles_a_root_and_what_a_skin_lacks_comes_from_its_base()
    {
        // Each skin names the other as its base, which makes a loop. A search for "Missing" must
        // still come to an end with nothing, and "Button" under Winter is found in Plain.
        var (plain, winter) = (Skin("Plain", "Back", "Button"), Skin("Winter", "Back"));
        (winter.derivedFrom, plain.derivedFrom) = ("Plain", "Winter");
        var (back, button, missing) = (Styled("Back"), Styled("Button"), Styled("Missing"));

        canvas.Root!.Skin = "Plain";
        screen.Step();
        Assert.Equal(("Plain Back", "Plain Button", null), Textures());

        canvas.Root.Skin = "Winter";
        screen.Step();
        Assert.Equal(("Winter Back", "Plain Button", null), Textures());

        // Plain is now registered twice. Releasing Winter's chain takes one registration from each
        // skin, so Plain stays and Winter goes.
        UIManager.RegisterSkin(plain);
        UIManager.ReleaseSkinChain("Winter");
        Assert.Equal((plain, null), (UIManager.GetSkin("Plain"), UIManager.GetSkin("Winter")));

        UIImage Styled(string name) =>
            Image(canvas).With(image => (image.Type, image.AtlasSprite) = (UIImage.ImageType.Style, name));

        (string?, string?, string?) Textures() =>
            (
                MaterialOf(back)?.MainTexture?.Name,
                MaterialOf(button)?.MainTexture?.Name,
                MaterialOf(missing)?.MainTexture?.Name
            );
    }

    [Fact]
    public void A_viewport_s_camera_follows_its_element_until_it_has_taken_its_one_picture()
    {
        var viewport = canvas.Place<UIViewport3D>(0, 0, 284, 320);
        viewport.Pivot = new Vector2(0.5f);
        var camera = viewport.ViewCamera = new SceneObject("Camera").Add<Camera>();
        viewport.RenderMode = UIViewport3D.RenderModeType.RenderTexture;
        screen.Step(3);
        viewport.OffsetXY = new Vector2(568, 0);
        screen.Step(2);
        Assert.Same(camera.Target, MaterialOf(viewport)!.MainTexture);

        viewport.OneShotRenderMode = UIViewport3D.OneShotRenderModeType.Capture;
        screen.Step();
        // The picture has been taken, so this move must not reach the camera. It keeps 568 / 1136
        // = 0.5 across, and the size stays 284 / 1136 by 320 / 640. The upper half starts at 0.5
        // because camera viewports count from the bottom.
        viewport.OffsetXY = Vector2.Zero;
        screen.Step(2);

        Assert.Equal(new Rect(0.5f, 0.5f, 0.25f, 0.5f), camera.Viewport);
    }

    /// <summary>
    /// Null for an element without a renderer, so tests can also ask about one that draws nothing.
    /// </summary>
    static Material? MaterialOf(UIElement element) => element.Get<MeshRenderer>()?.SharedMaterial;

    /// <summary>
    /// Names each texture after its skin and style, such as "Winter Back", so that a test can read
    /// off where it came from. Registers the skin once.
    /// </summary>
    static UISkin Skin(string name, params string[] styles)
    {
        var skin = new UISkin(name);
        foreach (var style in styles)
            skin.styles.Add(
                new()
                {
                    name = style,
                    Texture = new Texture2D(4, 4) { Name = $"{name} {style}" },
                }
            );
        UIManager.RegisterSkin(skin);
        return skin;
    }

    UIImage Image(UIElement parent) => parent.Place<UIImage>(0, 0, 50, 50).Showing(atlas, "Flag");

    UIBorder Frame(UIElement parent) => parent.Place<UIBorder>(0, 0, 50, 50).Showing(atlas, "Frame");
}
