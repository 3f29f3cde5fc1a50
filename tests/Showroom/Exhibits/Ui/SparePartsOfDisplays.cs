/*
 * Tries components for displays and small models, in fields that lie four to a row in the order of
 * Build's calls. Place, Block, View, Cube and Paint come from SpareParts; the methods here add
 * what a component needs around it, such as a parent that turns, a named camera or a row of tiles.
 * FindFault looks for red where it appears once the component has worked, after the 30 frames that
 * some of them need to get there.
 */
using Ulvar;
using static Vaskel.Showroom.SpareParts;
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Components for displays and small models that no screen uses yet, each in a field with its name.</summary>
public sealed class SparePartsOfDisplays : UiExhibit
{
    const int SheetLayer = 14,
        RowLayer = 15;

    public override int Frames => 30;

    public override void Build()
    {
        var canvas = Canvas();
        Arrow(canvas);
        // The border starts out white, so the red that FindFault expects must come from LerpCol,
        // even though that colour is given with an alpha of 0.
        Border(canvas)
            .SceneObject.Add<HUD_FadeBorder>()
            .With(fade => (fade.LerpCol, fade.lerpVal) = (Red with { A = 0 }, 1));
        Sheet(canvas);

        var follower = Place<UIGameObject>(canvas, nameof(FollowTransform));
        // The block is told its guide by name, not by reference, so the two must agree. The guide
        // stands 60 to the right of the holder's middle at x 955, which is why the block is looked
        // for at 1015.
        var guide = new SceneObject("Guide");
        guide.Transform.SetParent(follower.Transform, keepWorldPose: false);
        guide.Transform.LocalPosition = new Vector3(60, 0, 0);
        Block(follower, Red).SceneObject.Add<FollowTransform>().followRoot = guide.Name;

        // The camera is switched off and lends just its viewport, which starts half a width to the
        // left of the screen. The block has to move along with it, from x 145 to 85.
        var leaving = View(SheetLayer, depth: 0, size: 1);
        (leaving.Enabled, leaving.Viewport) = (false, new Rect(-0.5f, 0, 1, 1));
        Block(Place<UIGameObject>(canvas, nameof(OffsetXInClippedViewport)), Red)
            .SceneObject.Add<OffsetXInClippedViewport>()
            .camera = leaving;

        CardInARow(canvas);
        Colours(canvas);
        Deep(canvas);

        Block(Place<UIElement>(canvas, nameof(UI3DScaler)), Red).SceneObject.Add<UI3DScaler>().constantUpdate = true;
        Listener(canvas);
        var line = Field(canvas, nameof(UITextBlock.FontScheme)).Write("", Style(20));
        line.FontScheme = UITextBlock.FontSchemeType.Default;
        line.Text = $"{line.FontScheme} is {line.ResolvedFontScheme}";
        Zoom(canvas);
    }

    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("An arrow that points the way its parent turns", 185, 108, Red),
            ("A border that has faded in", 395, 104, Red),
            ("A sheet that spans a camera's picture", 590, 54, Red),
            ("What has followed its guide", 1015, 108, Red),
            ("A model that leaves with its window", 85, 268, Red),
            ("A card that its own camera sees", 415, 268, Red),
            ("What is painted in a colour by its name", 660, 264, Red),
            ("The side of a model that is as deep as it is wide", 981, 268, Red),
            ("A model in the screen's units", 145, 428, Red),
            ("What hears of its neighbour's new width", 455, 424, Red),
            ("A mark at the zoom", 1000, 424, Red)
        );

    static UIBorder Border(UICanvas canvas) =>
        Field(canvas, nameof(HUD_FadeBorder)).Panel(60, 30, 80, 60, Colour.White);

    /// <summary>
    /// The box replaces Block's centred cube and lies beside its pivot, from 10 to 30, so that a
    /// turn shows in where it is.
    /// </summary>
    static void Arrow(UICanvas canvas)
    {
        var turning = Place<UIGameObject>(canvas, nameof(HUD_Arrow));
        turning.SceneObject.Add<UIRotate3D>().With(sway => (sway.speedY, sway.ampY) = (1, 5));
        var arrow = Block(turning, Red);
        arrow.SceneObject.Get<MeshHolder>()!.Mesh = new Shapes()
            .Box(new Vector3(20, 0, 0), new Vector3(20), Colour.White)
            .ToMesh();
        arrow.SceneObject.Add<HUD_Arrow>();
    }

    static void Sheet(UICanvas canvas)
    {
        // The sheet's component is handed no camera, and the camera has its name before the
        // component is added. Unscaled, the cube would be 12 pixels high, as ten units share 120;
        // the checked point is 10 pixels from the viewport's left edge, so the sheet must really
        // span the picture.
        var camera = View(SheetLayer, depth: 2, size: 5);
        camera.SceneObject.Name = "3DHUDCamera";
        var sheet = Shapes.Show("Sheet", Cube(1), Paint(Red));
        sheet.SceneObject.Layer = SheetLayer;
        sheet.Transform.Position = new Vector3(0, 0, 10);
        sheet.SceneObject.Add<HUD_ScaleToScreen>();
        Field(canvas, nameof(HUD_ScaleToScreen)).Place<UIViewport3D>(20, 0, 210, 120).ViewCamera = camera;
    }

    /// <summary>The cards stand in a row. The distance between them is a hundredth of that between their tiles.</summary>
    static void CardInARow(UICanvas canvas)
    {
        // The tile is at 5000 and its card at 5000 / 100 = 50. The camera hangs on the tile, so it
        // sees the card only if the component moves it there.
        var tile = new SceneObject("Tile");
        tile.Transform.Position = new Vector3(5000, 0, 0);
        var camera = View(RowLayer, depth: 2, size: 1);
        camera.Transform.SetParent(tile.Transform, keepWorldPose: false);
        camera.SceneObject.Add<UICommodityCameraPositioner>();
        var card = Shapes.Show("Card", Cube(1), Paint(Red));
        card.SceneObject.Layer = RowLayer;
        card.Transform.Position = new Vector3(50, 0, 10);
        Field(canvas, nameof(UICommodityCameraPositioner)).Place<UIViewport3D>(0, 0, 250, 120).ViewCamera = camera;
    }

    static void Colours(UICanvas canvas)
    {
        var plate = Field(canvas, nameof(UIColourizer)).Panel(60, 30, 80, 60, Blue);
        // The local variable holds the list that was just assigned. Single throws if the name is
        // missing or occurs twice, so a wrong list can't pass unnoticed.
        var colours = plate.SceneObject.Add<UIColourizer>().colours = [new("Calm", Blue), new("Danger", Red)];
        plate.VertexColour = colours.Single(static one => one.name == "Danger").colour;
    }

    static void Deep(UICanvas canvas)
    {
        var stand = new SceneObject("Stand");
        stand.Transform.SetParent(
            Place<UIGameObject>(canvas, nameof(UI3DUniformScaler)).Transform,
            keepWorldPose: false
        );
        // The stand widens x and y but not depth, and the model's quarter turn brings its depth to
        // the front. Unchanged, that side would reach 20 pixels from the middle at x 955; scaled
        // by 1.5 it reaches 30. The checked point at 981 is 26 away.
        stand.Transform.LocalScale = new Vector3(1.5f, 1.5f, 1);
        stand.Add<UI3DUniformScaler>();
        var model = Shapes.Show("Model", Cube(40), Paint(Red));
        model.SceneObject.Layer = Layer;
        model.Transform.SetParent(stand.Transform, keepWorldPose: false);
        model.Transform.LocalRotation = Rotation.About(Vector3.UnitY, 90);
    }

    static void Listener(UICanvas canvas)
    {
        var field = Field(canvas, nameof(PropertyChangedSubscriber<>));
        var (changing, hearing) = (field.Panel(20, 30, 40, 60, Blue), field.Panel(130, 30, 80, 60, Blue));
        // The subscription ends with the method, so the width has to change before the return. The
        // neighbour starts out blue and turns red when the handler is called for the changed
        // panel.
        using var _ = changing
            .OnChanged(nameof(UIElement.Width))
            .Do(changed => hearing.VertexColour = changed == changing ? Red : Blue);
        changing.Width = 80;
    }

    /// <summary>The length of the bar shows the slider's zoom.</summary>
    static void Zoom(UICanvas canvas)
    {
        var field = Field(canvas, nameof(HUD_ZoomSlider.SetCurrentZoomValue));
        var slider = field.SceneObject.Add<HUD_ZoomSlider>();
        slider.SetCurrentZoomValue(1000);
        // The zoom is set before this line reads it back. The bar starts at x 850, so the checked
        // point at 1000 is red only if the value is above 150 / 210, about 0.71, of the maximum.
        field.Panel(20, 50, 210 * slider.GetValue() / slider.zoomMax, 20, Red);
    }
}
