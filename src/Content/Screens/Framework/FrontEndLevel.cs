/*
 * Builds the object tree of the menu level: six cameras, the scene groups handed in, three stages
 * of figures and the menu controller. Make assembles the whole tree first and only then fills the
 * controller's references, because they point at objects that exist once the tree does. The stage
 * names tie both steps together: Viewers creates a stage under a name, and ViewersIn finds it
 * again by that name.
 */
namespace Vaskel.Content.Screens;

/// <summary>What stays while screens change: the menu controller, its cameras, and the list of its scenes.</summary>
public static class FrontEndLevel
{
    const string Name = "LVL_FrontEnd";

    /// <param name="groups">Objects that each have a collection of scenes.</param>
    public static SceneObject Make(IEnumerable<SceneObject> groups)
    {
        // The order rises by one per camera, from 10 to 15. Only uiCameraMain starts active.
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            Camera("uiCameraBackground", MenuLayers.Background, order: 10),
            Camera("uiCameraMain", MenuLayers.Main, order: 11, on: true),
            Camera("uiCameraOverlay", MenuLayers.Overlay, order: 12),
            Camera("uiCameraTransition", MenuLayers.Transition, order: 13),
            Camera("uiCameraConfirmation", MenuLayers.Confirmation, order: 14),
            Camera("uiCameraConfirmationOverlay", MenuLayers.ConfirmationOverlay, order: 15),
            Build.Object("Scene groups", [Build.With<MenuControllerScenes>(), .. groups]),
            Viewers("Viewers 0"),
            Viewers("Viewers 1"),
            Viewers("Viewers 2"),
            Build.Object("MenuController", Build.With<MenuController>())
        );
        var controller = level.GetBelow<MenuController>(includeInactive: true)!;
        controller.sceneRoot = level.Get<SceneRoot>();
        controller.characterViewers0 = ViewersIn("Viewers 0");
        controller.characterViewers1 = ViewersIn("Viewers 1");
        controller.characterViewers2 = ViewersIn("Viewers 2");
        return level;

        // The name must be that of a direct child of the level, exactly as given to Viewers above.
        List<SpawnViewer> ViewersIn(string stage) =>
            level.Transform.Find(stage)!.SceneObject.GetAllBelow<SpawnViewer>(includeInactive: true);
    }

    static SceneObject Camera(string name, int layer, float order, bool on = false)
    {
        // Only the camera's own object is switched, while the root of its hierarchy is what joins
        // the level.
        var camera = Kit.ScreenCamera(name, layer, order);
        camera.SceneObject.Active = on;
        return camera.Transform.Root.SceneObject;
    }

    /// <summary>Three figures at the left. The first has the camera and lamp, off until he is shown.</summary>
    static SceneObject Viewers(string name)
    {
        var stage = FigureStage
            .Make(
                name,
                FigureStage.Viewer(out var first, x: -0.62f, z: 0.2f, turn: 140),
                FigureStage.Viewer(out _, x: -1.42f, z: 0.9f, turn: 150),
                FigureStage.Viewer(out _, x: 0.05f, z: 2.6f, turn: 190)
            )
            .BehindTheScreen();
        var camera = stage.GetBelow<Camera>(includeInactive: true)!;
        // The lamp hangs on the camera and the camera on the first figure, so switching off the
        // camera's object darkens the lamp too. Both keep their local pose, now measured from the
        // new parent.
        stage.GetBelow<Light>(includeInactive: true)!.Transform.SetParent(camera.Transform, keepWorldPose: false);
        camera.Transform.SetParent(first.Transform, keepWorldPose: false);
        camera.SceneObject.Active = false;
        return stage;
    }
}
