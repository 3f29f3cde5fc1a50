/*
 * Puts components for models, materials and cameras to work, in fields that lie four to a row in
 * the order of Build's calls. Place makes an element in a new field and Block hangs a coloured
 * cube on it, while View makes a camera that sees a single layer, for models shown through a
 * viewport. FindFault looks for the colour that appears if the component has done its work.
 * SparePartsOfDisplays borrows the same helpers, so a change to them shows there too.
 */
using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Components that no screen needs yet, most of them for models and materials. Each is at work in a field with its name.</summary>
public sealed class SpareParts : UiExhibit
{
    /// <summary>
    /// A layer for each of the three scenes with a camera of its own, which keeps their models out
    /// of one another's pictures.
    /// </summary>
    const int ModelLayer = 14,
        MarkerLayer = 15,
        CopyLayer = 16;

    public override void Build()
    {
        var canvas = Canvas();
        Block(Place<UIGameObject>(canvas), Red);
        Block(Place<UIMesh>(canvas), Red);

        // The block is painted blue and its replacement is red, so a component that did nothing
        // would leave blue at the checked point.
        Block(Place<UIGameObject>(canvas, nameof(UIMaterialReplace)), Blue)
            .SceneObject.Add<UIMaterialReplace>()
            .replacementMaterial = Paint(Red);

        // The blue blocks are nearer.
        var forced = Place<UIGameObject>(canvas, nameof(UIForceRenderqueue));
        // Paint gives both blocks queue 3100. Raising the red one to 3400 draws it later, so it
        // covers the blue one where they overlap, at 965, 118, although the blue one is nearer.
        Block(forced, Red).SceneObject.Add<UIForceRenderqueue>().queueIndex = 3400;
        Block(forced, Blue, new Vector3(15, -15, -50));

        // The block hangs on the element and the component is in place before the element is
        // hidden. FindFault then expects the bare field.
        var hidden = Place<UIGameObject>(canvas, nameof(SetChildrenActiveFromParentUIElementVisibility));
        Block(hidden, Red);
        hidden.SceneObject.Add<SetChildrenActiveFromParentUIElementVisibility>();
        hidden.Visibility = UIElement.VisibilityType.Hidden;

        // The cube reaches 20 pixels from its centre at x 415. The checked point at 440 is 25
        // away, so it is red only if the block has grown.
        Block(Place<UIGameObject>(canvas, nameof(GridRatioFix)), Red)
            .SceneObject.Add<GridRatioFix>()
            .With(fix => (fix.maxFov, fix.minFov) = (0.5f, 2));

        Views(canvas);

        // The device is chosen before the border is made, and the entry below bears the same name,
        // so that the border can find its notch and home bar.
        DeviceSettings.PassFor(Hardware.iDevice.iPhoneX);
        var border = UIElement.Create<UIDeviceBorder>(Field(canvas, nameof(UIDeviceBorder)).Panel(0, 0, 250, 120));
        border.adjustmentInformation =
        [
            new()
            {
                deviceID = nameof(Hardware.iDevice.iPhoneX),
                notch = true,
                homeBar = true,
            },
        ];
        UIElement.Create<UIBorder>(border).With(content => (content.Fill, content.VertexColour) = (true, Red));

        Queue(Field(canvas, nameof(UIRenderqueue)));
        Marker(canvas);
        Copy(canvas);
    }

    public override string? FindFault(Picture picture) =>
        FirstWrong(
            picture,
            ("A model in reference units", 145, 108, Red),
            ("A model that is hidden with its element", 415, 108, Red),
            ("What has another material now", 685, 108, Red),
            ("What is drawn over something nearer", 965, 118, Red),
            ("The nearer thing beside it", 980, 135, Blue),
            ("What went off with its hidden element", 145, 268, Slate),
            ("What grew with the width of the picture", 440, 268, Red),
            ("What a camera sees that fits itself to the picture", 685, 268, Red),
            ("The room for a notch", 920, 250, Slate),
            ("The room for a home bar", 1040, 310, Slate),
            ("What is left of the screen", 1000, 250, Red),
            ("What is drawn last as its element lies highest", 145, 438, Red),
            ("What lies below it", 125, 438, Blue),
            ("What marks a model", 415, 449, Red),
            ("The model round it", 400, 449, Blue),
            ("What a camera sees that follows another", 685, 424, Red),
            ("What lies beside it", 685, 374, Slate)
        );

    /// <summary>
    /// The sheets overlap from x 115 to 135. By their materials' queues the blue one would be drawn
    /// last; UIRenderqueue has to put the red one over it, as its ZIndex is higher.
    /// </summary>
    static void Queue(UICanvas field)
    {
        field.SceneObject.Add<UIRenderqueue>();
        Sheet(x: 115, Red, height: 2, queue: 3100);
        Sheet(x: 95, Blue, height: 1, queue: 3200);

        void Sheet(float x, Colour colour, int height, int queue)
        {
            var element = field.Place<UIGameObject>(x, 54, 40, 40);
            element.ZIndex = height;
            element.SceneObject.Add<MeshHolder>().Mesh = Cube(40);
            // The value of the inner assignment is the new material itself, so the queue set here
            // replaces Paint's 3100 for this sheet alone.
            var renderer = element.SceneObject.Add<MeshRenderer>();
            (renderer.SharedMaterial = Paint(colour)).RenderQueue = queue;
        }
    }

    /// <summary>The marker has a camera of its own, in which a unit is a pixel.</summary>
    static void Marker(UICanvas canvas)
    {
        var model = Block(Place<UIGameObject>(canvas, nameof(WorldToUISpace)), Blue, new Vector3(0, -20, 0));
        // An orthographic size is half the visible height, so half the screen's height makes a
        // unit a pixel. Clearing nothing but depth keeps the picture already drawn, and the wide
        // near and far planes hold the marker at whatever depth it is put.
        var camera = View(MarkerLayer, depth: 3, size: Screen.Height / 2f);
        (camera.Clear, camera.Near, camera.Far) = (CameraClear.Depth, -10_000, 10_000);
        var marker = Shapes.Show("Marker", Cube(10), Paint(Red)).SceneObject;
        marker.Layer = MarkerLayer;
        marker.Transform.SetParent(camera.Transform, keepWorldPose: false);
        marker
            .Add<WorldToUISpace>()
            .With(follower => (follower.MapCamera, follower.GoEffectRoot) = (canvas.Root!.CameraUI, model.SceneObject));
    }

    static void Copy(UICanvas canvas)
    {
        // The copy starts with a size of 0.1, at which the cube would fill the viewport. With the
        // parent's size of 2, four units share 120 pixels and the cube is 30 high, which leaves
        // slate 50 pixels from its middle. The parent is switched off, as it serves just as the
        // pattern.
        var (model, copy) = (View(CopyLayer, depth: 0, size: 2), View(CopyLayer, depth: 2, size: 0.1f));
        model.Enabled = false;
        copy.Transform.SetParent(model.Transform, keepWorldPose: false);
        copy.SceneObject.Add<UICopyCameraSettingsFromParent>();
        var block = Shapes.Show("Model", Cube(1), Paint(Red));
        block.SceneObject.Layer = CopyLayer;
        block.Transform.Position = new Vector3(0, 0, 10);
        Field(canvas, nameof(UICopyCameraSettingsFromParent)).Place<UIViewport3D>(0, 0, 250, 120).ViewCamera = copy;
    }

    internal static Camera View(int layer, float depth, float size)
    {
        var camera = new SceneObject("View").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Depth) = (true, size, depth);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Slate);
        // The mask has one bit for each layer, so layer 14 gives 16384 and the camera draws
        // nothing else.
        camera.CullingMask = 1 << layer;
        return camera;
    }

    static void Views(UICanvas canvas)
    {
        var block = new Shapes()
            .Box(Vector3.Zero, Vector3.One, Red)
            .Show("Model", new Material(Shader.Find("Ulvar/Unlit/VertexColour")));
        block.SceneObject.Layer = ModelLayer;
        // The camera starts with an angle of 170 degrees, at which the block, 4 units away, would
        // be about a pixel high. Within the limits of 20 and 60 it becomes at least some 26
        // pixels.
        var camera = new SceneObject("View").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -4);
        (camera.Depth, camera.CullingMask, camera.FieldOfView) = (2, 1 << ModelLayer, 170);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Slate);
        camera
            .SceneObject.Add<ChestrewardCameraRatioFix>()
            .With(fix => (fix.cam, fix.maxFov, fix.minFov) = (camera, 60, 20));
        Field(canvas, nameof(ChestrewardCameraRatioFix)).Place<UIViewport3D>(0, 0, 250, 120).ViewCamera = camera;
    }

    /// <summary>
    /// The element's middle is at 125, 65 in its field, from which FindFault's points are reckoned:
    /// 20 + 125 = 145 in the first column. Without a name, the field is titled by the element's
    /// type.
    /// </summary>
    internal static T Place<T>(UICanvas canvas, string? name = null)
        where T : UIElement, new() => Field(canvas, name ?? typeof(T).Name).Place<T>(100, 40, 50, 50);

    internal static MeshRenderer Block(UIElement holder, Colour colour, Vector3 place = default)
    {
        var block = Shapes.Show("Block", Cube(40), Paint(colour));
        block.SceneObject.Layer = Layer;
        // Without keeping the world pose, the cube takes on the holder's scale and place, so its
        // side of 40 and its offset count in the holder's units.
        block.Transform.SetParent(holder.Transform, keepWorldPose: false);
        block.Transform.LocalPosition = place;
        return block;
    }

    /// <summary>
    /// The corners are white, so that the material's tint alone decides the colour.
    /// </summary>
    internal static Mesh Cube(float side) => new Shapes().Box(Vector3.Zero, new Vector3(side), Colour.White).ToMesh();

    /// <summary>
    /// Makes a new material at each call, so a caller may change its queue without touching other
    /// blocks.
    /// </summary>
    internal static Material Paint(Colour colour)
    {
        var paint = new Material(Shader.Find(UIShaders.TransparentSolid)) { RenderQueue = 3100 };
        paint.SetColour(UIShaders.TintColour, UIShaders.Halved(colour));
        return paint;
    }
}
