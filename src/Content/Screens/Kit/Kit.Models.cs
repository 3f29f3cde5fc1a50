namespace Vaskel.Content.Screens;

// Models among the elements.
public static partial class Kit
{
    /// <summary>
    /// A picture of models that lies among the other elements like an image, on a transparent ground. It stays empty
    /// until the game opens its stage.
    /// </summary>
    /// <param name="eye">Where the camera stands; it looks along z unless it is turned later.</param>
    /// <param name="pixels">The side of its texture; about twice the element's makes smooth edges.</param>
    /// <param name="things">What stands on the stage.</param>
    public static UIGrid ModelWindow(
        out ModelStage stage,
        out UIViewport3D window,
        int layer,
        Vector3 eye,
        int pixels,
        params SceneObject[] things
    )
    {
        var camera = New<Camera>("Stage camera");
        (camera.Clear, camera.BackgroundColour, camera.CullingMask) = (CameraClear.Colour, Ink.Clear, 1 << layer);
        (camera.FieldOfView, camera.Near, camera.Far, camera.Enabled) = (30, 0.1f, 15, false);
        camera.Transform.LocalPosition = eye;

        window = New<UIViewport3D>("Model window");
        (window.RenderMode, window.ViewCamera) = (UIViewport3D.RenderModeType.RenderTexture, camera);
        (window.TextureSize, window.SeeThrough) = (pixels, true);

        var holder = Pile(window).With(out stage);
        (stage.layer, stage.goStage) = (
            layer,
            Place("Stage", [camera.SceneObject, FigureStage.Lamp(layer), .. things])
        );
        stage.goStage.Active = false;
        stage.goStage.Transform.SetParent(holder.Transform, keepWorldPose: false);
        return holder;
    }

    /// <summary>A window on small things that stand on the ground facing +z, seen from above one corner.</summary>
    /// <param name="side">How many metres high the picture is.</param>
    /// <param name="middle">The height at which the camera looks.</param>
    public static UIGrid Showcase(out ModelStage stage, float side, float middle, params SceneObject[] things)
    {
        var table = Place("Table", things);
        table.Transform.LocalEulerAngles = new Vector3(0, 200, 0);
        var view = Rotation.Looking(new Vector3(0, -0.4f, 1));
        var eye = new Vector3(0, middle, 0) - Vector3.Transform(Vector3.UnitZ, view) * side * 1.87f;
        var holder = ModelWindow(out stage, out var window, MenuLayers.Weapon, eye, pixels: 448, table);
        window.ViewCamera!.Transform.LocalRotation = view;
        return holder;
    }

    /// <summary>An empty object on a stage, with the given objects below it unchanged.</summary>
    public static SceneObject Place(string name, params SceneObject[] parts)
    {
        var place = new SceneObject(name, Engine.Current.Scenes.Templates);
        foreach (var part in parts)
            part.Transform.SetParent(place.Transform, keepWorldPose: false);
        return place;
    }

    /// <summary>Beams of light that turn slowly behind a prize.</summary>
    public static UIElement Beams(float size, Colour ink) =>
        Canvas(
                Pile(Image(Surface.Glow, size * 0.7f, ink), Image(Surface.Rays, size, ink).To(out var rays))
                    .Sized(size, size)
                    .Shifted(-size / 2, -size / 2)
            )
            .Sized(0, 0)
            .At(Anchor.MiddleCentre)
            .Animated(
                out _,
                seconds: 4.1f,
                plays: "Turn",
                Follows(rays, nameof(rays.Angle), time => time * 7.5f),
                Timeline.Range("Turn", 0, 4, Ulvar.TimelineRange.EndAction.Loop)
            );
}
