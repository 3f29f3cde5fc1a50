using System.Diagnostics.CodeAnalysis;

namespace Vaskel.Content.Screens;

// The frames round the content: cameras, roots, dialogs and screens.
public static partial class Kit
{
    /// <summary>How far cameras see to either side of z index zero: dialogs stack far above the screens.</summary>
    const float DepthInView = 2000;

    public static int MainLayer => Layers.Find("UlvarUI");

    /// <summary>A camera for the roots of one layer, below an object that stands where the roots' parents do.</summary>
    /// <param name="order">Cameras with a higher order draw later, and so on top.</param>
    public static Camera ScreenCamera(string name, int layer, float order)
    {
        var camera = New<Camera>(name);
        camera.Transform.SetParent(
            new SceneObject($"{name} stand", Engine.Current.Scenes.Templates).Transform,
            keepWorldPose: false
        );
        camera.Transform.LocalPosition = new Vector3(0, 0, -DepthInView);
        (camera.Orthographic, camera.Near, camera.Far) = (true, 1, 2 * DepthInView);
        (camera.Clear, camera.CullingMask, camera.Depth) = (CameraClear.Depth, 1 << layer, order);
        return camera;
    }

    /// <summary>The top of a tree that fills the picture. Its own depth isn't kept: lift its content.</summary>
    /// <param name="layer">Null for the main layer.</param>
    /// <param name="camera">Null if the menus give it the camera of its layer.</param>
    public static UIRoot Root(string name, UIElement content, int? layer = null, Camera? camera = null)
    {
        var root = Holding<UIRoot>(name, content);
        (root.Layer, root.CameraUI, root.PreserveCameraZ) = (layer ?? MainLayer, camera, true);
        return root;
    }

    public static UIRoot OnLayer(this UIRoot root, int layer) => root.Set(_ => root.Layer = layer);

    /// <summary>For faders, pointers and other roots that follow the top dialog: dialogs needn't lie above.</summary>
    public static UIRoot BesideDialogs(this UIRoot root) => root.Set(_ => root.ExcludeFromModalDepth = true);

    /// <summary>The template of a widget: its component, on an element with the composed content.</summary>
    public static SceneObject Widget<T>(string name, Func<T, UIElement> compose)
        where T : Component, new() => WidgetIn(name, compose, out _).SceneObject;

    /// <summary>The same widget as a part of something else.</summary>
    public static UIDecorator WidgetIn<T>(string name, Func<T, UIElement> compose, [NotNull] out T? widget)
        where T : Component, new()
    {
        var holder = Holder().Named(name).With(out widget);
        holder.AddChild(compose(widget));
        return holder;
    }

    /// <summary>The template of a dialog or of the top of a scene: a component, with a root below it.</summary>
    public static SceneObject Template<T>(string name, Func<T, UIRoot> compose)
        where T : Component, new()
    {
        var view = New<T>(name);
        compose(view).Transform.SetParent(view.Transform, keepWorldPose: false);
        return view.SceneObject;
    }

    /// <summary>A panel in the middle with a heading. It takes all touches while it is open.</summary>
    /// <param name="titleKey">Null if the game sets the heading.</param>
    public static UIRoot Dialog(string? titleKey, UIElement content, float width = 480, bool closable = true) =>
        BareDialog(DialogPanel(titleKey, content, closable).Wide(width));

    /// <summary>A dialog with a custom shape. It fades and scales in; a click beside it means going back.</summary>
    public static UIRoot BareDialog(UIElement content) =>
        Root(
                "UIRoot:Dialog",
                Solid(content).At(Anchor.MiddleCentre).Inset(Space.Edge).With(out UIFader _).With(out UIScaler _)
            )
            .Set(root => root.Modal = true);

    /// <summary>Only the look of a dialog, for a panel that a screen shows by itself.</summary>
    public static UIGrid DialogPanel(string? titleKey, UIElement content, bool closable = false) =>
        Shadowed(
            Plate(
                Ink.Panel with
                {
                    A = 0.98f,
                },
                Backed(
                    Surface.Outline,
                    Ink.Hairline,
                    Downwards(
                        gap: 0,
                        Across(
                                Space.S,
                                Text(titleKey ?? "", Face.Heading)
                                    .StartAligned()
                                    .Named("TextBlock: Header Title")
                                    .Fills(),
                                closable ? IconButton(Icon.Close, Look.Bare).Named("Button: Header Close") : null
                            )
                            .High(Space.TopStrip)
                            .Margins(left: Space.L, right: closable ? Space.S : Space.L),
                        Rule(),
                        Holder(content).Inset(Space.L).Fills()
                    )
                )
            )
        );

    /// <summary>The buttons at the bottom of a dialog or a screen; the primary one comes last.</summary>
    public static UIStackPanel Actions(params Pieces[] buttons) =>
        Row(Space.S, buttons).At(Anchor.BottomRight).Named("Actions");

    /// <summary>The room of a screen: below the top strip, within the margins, and with an optional heading.</summary>
    public static UIGrid ScreenFrame(string? titleKey, UIElement content) =>
        Downwards(Space.M, titleKey == null ? null : Text(titleKey, Face.Title.OverWorld), Holder(content).Fills())
            .Margins(Space.Edge, Space.TopStrip + Space.M, Space.Edge, Space.Edge)
            .Named("Screen frame");

    /// <summary>Darkens the picture behind a dialog. The menus find it by its name, and colour it.</summary>
    public static UIBorder Fader(string name) => Fill(Ink.Shade).Named(name).With(out UIFader _).Inactive();
}
