namespace Vaskel.Content.Screens;

/// <summary>Where screens show people: always in the same light, above the backdrop and below the overlays.</summary>
public static class FigureStage
{
    const float CameraOrder = 11.5f;
    const float FieldOfView = 26;

    public static readonly Vector3 Eye = new(0, 1.25f, -4);

    /// <summary>A camera 4 metres in front of the viewers' origin that sees a figure from the knees up.</summary>
    /// <remarks>Its objects lie directly below the scene's, so that menus switch it with the screen.</remarks>
    public static SceneObject Make(string name, params SceneObject[] viewers)
    {
        var camera = Kit.New<Camera>("Figure camera");
        (camera.Clear, camera.CullingMask, camera.Depth) = (CameraClear.Depth, 1 << MenuLayers.Character, CameraOrder);
        (camera.FieldOfView, camera.Near, camera.Far) = (FieldOfView, 0.5f, 30);
        camera.Transform.LocalPosition = Eye;

        return Kit.Place(name, [camera.SceneObject, Lamp(MenuLayers.Character), .. viewers]);
    }

    /// <summary>The same lamp lights every model of the menus, since only one lamp works per layer.</summary>
    public static SceneObject Lamp(int layer)
    {
        var lamp = Kit.New<Light>("Figure lamp");
        (lamp.Type, lamp.Colour, lamp.CullingMask) = (LightType.Directional, new Colour(1, 0.92f, 0.8f), 1 << layer);
        lamp.Transform.LocalEulerAngles = new Vector3(28, -35, 0);
        return lamp.SceneObject;
    }

    /// <summary>Draws a stage before the screen, so that the screen's panels lie over its figures.</summary>
    public static SceneObject BehindTheScreen(this SceneObject stage)
    {
        stage.GetBelow<Camera>(includeInactive: true)!.Depth = CameraOrder - 0.75f;
        return stage;
    }

    /// <summary>Draws a stage after the dialogs of the overlay layer, for one of them that has a window on it.</summary>
    public static SceneObject InFrontOfOverlays(this SceneObject stage)
    {
        stage.GetBelow<Camera>(includeInactive: true)!.Depth = CameraOrder + 1;
        return stage;
    }

    /// <summary>Lights a stage more from the side, which models faces that are close.</summary>
    public static SceneObject LitFromTheSide(this SceneObject stage)
    {
        var lamp = stage.GetBelow<Light>(includeInactive: true)!;
        (lamp.Intensity, lamp.Transform.LocalEulerAngles) = (0.85f, new Vector3(34, -60, 0));
        return stage;
    }

    /// <summary>Draws a part of a screen before such a stage, like the backdrops. It must be on one layer.</summary>
    public static T BehindFigures<T>(this T element)
        where T : UIElement => element.Set(_ => element.SceneObject.Layer = MenuLayers.Background);

    /// <summary>The place of a figure.</summary>
    /// <param name="turn">Degrees; at 180 the figure faces the camera.</param>
    /// <param name="besidePanels">Whether it keeps its distance from the edge of a wide picture, as the panels there do.</param>
    /// <param name="room">Metres that it needs to each side, also in a narrow picture.</param>
    public static SceneObject Viewer(
        out SpawnViewer viewer,
        float x,
        float z,
        float turn,
        bool besidePanels = false,
        float room = 0.35f
    )
    {
        // The figure stands beside the viewer's object, since a spawn moves that to its own place in the level.
        viewer = Kit.New<SpawnViewer>("Viewer");
        viewer.SceneObject.Add<MarkUp>().proxy = true; // otherwise it would be destroyed with the level's markers
        viewer.objectRoot = new SceneObject("Figure", Engine.Current.Scenes.Templates);
        viewer.objectRoot.Transform.LocalPosition = new Vector3(x, 0, z);
        viewer.objectRoot.Transform.LocalEulerAngles = new Vector3(0, turn, 0);
        KeepInView(viewer.objectRoot, z, room, besidePanels);
        return Kit.Place("Place", viewer.SceneObject, viewer.objectRoot);
    }

    /// <summary>Moves an object inwards where a narrow picture would cut it off.</summary>
    /// <param name="z">How far it lies behind the viewers' origin.</param>
    /// <param name="room">Metres that it needs to each side.</param>
    public static void KeepInView(SceneObject thing, float z, float room, bool besidePanels = false)
    {
        var shift = thing.Add<FigureShift>();
        shift.view = (z - Eye.Z) * MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        (shift.room, shift.followsEdge) = (room, besidePanels);
    }
}
