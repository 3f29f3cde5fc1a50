using static Vaskel.Showroom.UiSamples;

namespace Vaskel.Showroom;

/// <summary>Components that no screen needs yet, most of them for models and materials. Each is at work in a field with its name.</summary>
public sealed class SpareParts : UiExhibit
{
    const int ModelLayer = 14;

    public override void Build()
    {
        var canvas = Canvas();
        Block(Place<UIGameObject>(canvas), Red);
        Block(Place<UIMesh>(canvas), Red);

        Block(Place<UIGameObject>(canvas, nameof(UIMaterialReplace)), Blue)
            .SceneObject.Add<UIMaterialReplace>()
            .replacementMaterial = Paint(Red);

        // The blue blocks are nearer.
        var forced = Place<UIGameObject>(canvas, nameof(UIForceRenderqueue));
        Block(forced, Red).SceneObject.Add<UIForceRenderqueue>().queueIndex = 3400;
        Block(forced, Blue, new Vector3(15, -15, -50));

        var hidden = Place<UIGameObject>(canvas, nameof(SetChildrenActiveFromParentUIElementVisibility));
        Block(hidden, Red);
        hidden.SceneObject.Add<SetChildrenActiveFromParentUIElementVisibility>();
        hidden.Visibility = UIElement.VisibilityType.Hidden;

        Block(Place<UIGameObject>(canvas, nameof(GridRatioFix)), Red)
            .SceneObject.Add<GridRatioFix>()
            .With(fix => (fix.maxFov, fix.minFov) = (0.5f, 2));

        Views(canvas);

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
            ("What is left of the screen", 1000, 250, Red)
        );

    static void Views(UICanvas canvas)
    {
        var block = new Shapes()
            .Box(Vector3.Zero, Vector3.One, Red)
            .Show("Model", new Material(Shader.Find("Ulvar/Unlit/VertexColour")));
        block.SceneObject.Layer = ModelLayer;
        var camera = new SceneObject("View").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -4);
        (camera.Depth, camera.CullingMask, camera.FieldOfView) = (2, 1 << ModelLayer, 170);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Slate);
        camera
            .SceneObject.Add<ChestrewardCameraRatioFix>()
            .With(fix => (fix.cam, fix.maxFov, fix.minFov) = (camera, 60, 20));
        Field(canvas, nameof(ChestrewardCameraRatioFix)).Place<UIViewport3D>(0, 0, 250, 120).ViewCamera = camera;
    }

    static T Place<T>(UICanvas canvas, string? name = null)
        where T : UIElement, new() => Field(canvas, name ?? typeof(T).Name).Place<T>(100, 40, 50, 50);

    static MeshRenderer Block(UIElement holder, Colour colour, Vector3 place = default)
    {
        var block = new Shapes().Box(Vector3.Zero, new Vector3(40), Colour.White).Show("Block", Paint(colour));
        block.SceneObject.Layer = Layer;
        block.Transform.SetParent(holder.Transform, keepWorldPose: false);
        block.Transform.LocalPosition = place;
        return block;
    }

    static Material Paint(Colour colour)
    {
        var paint = new Material(Shader.Find(UIShaders.TransparentSolid)) { RenderQueue = 3100 };
        paint.SetColour(UIShaders.TintColour, UIShaders.Halved(colour));
        return paint;
    }
}
