/*
 * Builds the boot screen and the picture behind it. Make creates a camera and a template whose
 * elements Compose lays out and stores in the view. The picture element is left empty there; the
 * image itself is rendered by Picture and stored by BootPicturePack under PictureName.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>What the player sees while the game starts: the valley, the game's name, and the progress.</summary>
public static class BootScreen
{
    /// <summary>
    /// Given to both the camera and the root, which must agree for the screen to be seen.
    /// </summary>
    const int OwnLayer = 30;
    const float CameraOrder = 20;
    const int PictureWidth = 1420,
        PictureHeight = 800;

    /// <summary>
    /// The first of the boot code's picture layers, so the packed picture bears the name that code
    /// uses.
    /// </summary>
    public static string PictureName => BootUI.PictureFolder + BootUI.PictureLayers[0];

    /// <summary>The root is off until the boot shows it, so that no screen's manager wakes before its turn.</summary>
    public static SceneObject Make()
    {
        // The camera comes first because the root needs it.
        var camera = ScreenCamera("Boot screen camera", OwnLayer, CameraOrder);
        var screen = Template<BootUI>(
            "Boot screen",
            view => Root("UIRoot:Boot", Compose(view), OwnLayer, camera).BesideDialogs().Inactive().To(out view.uiRoot)
        );
        // Moves the camera's parent, not the camera alone, so that what hangs together stays
        // together and belongs to the screen. Local poses are kept.
        camera.Transform.Parent!.SetParent(screen.Transform, keepWorldPose: false);
        return screen;
    }

    /// <summary>
    /// Renders the valley level from a fixed eye point, with the haze colour passed along.
    /// </summary>
    public static Texture2D Picture()
    {
        var haze = new Colour(0.72f, 0.79f, 0.86f);
        var picture = Photo.From(
            ValleyLevel.Make(),
            PictureWidth,
            PictureHeight,
            eye: new(-30, 62, 70),
            target: new(20, 16, 300),
            fieldOfView: 34,
            haze
        );
        // Keeps the opposite edge from bleeding in when the picture is stretched.
        picture.Wrap = TextureWrap.Clamp;
        return picture;
    }

    static UIElement Compose(BootUI view)
    {
        // Fills the space without distortion and crops the excess: in a 1000 by 1000 area, 1420 by
        // 800 becomes 1775 by 1000.
        var picture = Photograph(float.NaN, float.NaN).Set(image => image.Stretch = UIContent.Stretch.UniformToFill);
        view.uiImage_LoadingScreen = [picture];
        view.loadingScreenMaterialSrc = new Material(Shader.Find(UIShaders.Transparent)) { Name = "Boot picture" };
        // The fade reaches 40 below the picture, so no bright line is left at the bottom edge.
        return Pile(
            Fill(Ink.Ground),
            Pile(picture, Backed(Surface.FadeFromBottom, Ink.Ground).Margins(top: 120, bottom: -40))
                .To(out view.uiGrid_loadingScreen),
            Column(Space.M, Wordmark(), Progress(view)).At(Anchor.Bottom).Inset(2 * Space.XL, Space.XL + Space.M)
        );
    }

    static UIElement Wordmark() =>
        Row(Space.M, Image(Icon.Target, 52, Ink.Accent), Readout(Face.Display, ProjectGlobals.ProjectName));

    /// <summary>
    /// The fill starts at 0 and lies over its track in a bar 4 high.
    /// </summary>
    static UIElement Progress(BootUI view) =>
        Column(
            Space.S,
            Pile(
                    Stretched(Surface.Solid, Ink.Paper with { A = 0.2f }).To(out view.uiImage_progressBG),
                    Meter(Ink.Accent).Set(bar => bar.FillAmount = 0).To(out view.uiImage_progressFill)
                )
                .High(4),
            // The game moves these lines by their margin; the holder keeps the bar still.
            Holder(
                    Across(
                            Space.M,
                            Readout(Face.Label).Fills().To(out view.uiTextBlock_loadingA),
                            Counter(Face.Small, "").To(out view.uiTextBlock_loadingB)
                        )
                        .High(20)
                        .At(Anchor.Top)
                        .To(out view.uiGridLoadingText)
                )
                .High(28)
        );
}

/// <summary>
/// Ties the rendered picture to the name the boot screen gives it.
/// </summary>
sealed class BootPicturePack() : Pack("boot-picture")
{
    public override bool ShipsWithProgram => true;

    /// <summary>
    /// The valley is rendered here, when the pack is filled.
    /// </summary>
    public override void Fill(PackWriter pack) => pack.AddResource(BootScreen.PictureName, BootScreen.Picture());
}
