/*
 * Finds the root objects of the menu scenes through the MenuControllerScenes registry and works on
 * the UI roots directly below them: their updates, cameras and visibility. A missing registry
 * counts as no scenes, so lists come back empty, lookups give null and loops do nothing. Lookups
 * by menu mode go from the mode to its scene names, take the first name as the primary scene, and
 * go from there to the root object. UnloadScenes takes the scenes down again, and has to run as a
 * coroutine because it waits for each unload.
 */
using System.Collections;

// The root objects of the menu scenes, and the UI roots that are their children.
public sealed partial class MenuController
{
    static MenuControllerScenes? Registry => MenuControllerScenes.Instance;

    /// <summary>
    /// Falls back to an empty list, so the loops below need no check for a missing registry.
    /// </summary>
    static IEnumerable<SceneObject> SceneRootNodes => Registry?.RootNodes ?? [];

    public static SceneObject? GetSceneRootNode(string name) => Registry?.SceneRootNode(name);

    /// <summary>
    /// Also finds a root that is switched off, and gives a single one even if the scene has
    /// several; UIRootsOf gives the whole set of direct children.
    /// </summary>
    public static UIRoot? GetSceneUIRoot(string name) =>
        GetSceneRootNode(name)?.GetBelow<UIRoot>(includeInactive: true);

    public static void ForceUIRootUpdate(string name)
    {
        foreach (var root in UIRootsOf(GetSceneRootNode(name)))
            root.ForceUpdate();
    }

    /// <summary>Gives each of the scene's UI roots the camera of its layer.</summary>
    public static void SetUIRootCamera(string name)
    {
        // The camera is chosen for each root by itself, since roots of one scene can lie on
        // different layers.
        foreach (var root in UIRootsOf(GetSceneRootNode(name)))
            root.CameraUI = GetLayerCamera(root.Layer);
    }

    public static void SetUIRootCameras()
    {
        foreach (var node in SceneRootNodes)
            SetUIRootCamera(node.Name);
    }

    public static void EnableSceneUIRoot(string name, bool state) => EnableSceneUIRoot(GetSceneRootNode(name), state);

    /// <summary>Shows or parks everything in a scene.</summary>
    public static void EnableSceneUIRoot(SceneObject? rootObject, bool state)
    {
        // Stops for a scene that was not found as well as for a root object that is no longer
        // alive.
        if (!rootObject.Alive())
            return;
        // The UI roots change state before the objects are switched, in both directions: when
        // parking, they are deactivated while their objects have not yet been touched by this
        // call.
        foreach (var root in UIRootsOf(rootObject))
        {
            if (state)
                root.Activate(false);
            else
                root.Deactivate(false);
        }
        // Switches the children and not the root object itself.
        Helper.SetChildrenActive(rootObject.Transform, state);
    }

    public static void EnableSceneUIRoots(bool state)
    {
        foreach (var node in SceneRootNodes)
            EnableSceneUIRoot(node, state);
    }

    /// <summary>Switches off the cameras that scenes have brought for themselves.</summary>
    public static void DisableAllCameras()
    {
        // Turns off the camera component only, so its object stays active; scenes without a camera
        // of that name are skipped.
        foreach (var node in SceneRootNodes)
            Helper.FindInChildren<Camera>(node, "UI Camera")?.Enabled = false;
    }

    public bool InstanceIsUISceneRoot(int instanceID) => RootNodeWith(instanceID)?.Get<MenuSceneRoot>() != null;

    /// <summary>
    /// An unknown ID gives a null name, which does not equal the "" of a mode without scenes, so
    /// the answer is then false.
    /// </summary>
    public bool InstanceIsActiveMenuScene(int instanceID) =>
        RootNodeWith(instanceID)?.Name == CurrentPrimaryMenuScene();

    public static string[] LogicModeMenuScenes(MenuModes mode) =>
        Current?.menuModeController.ScenesFromMode(mode) ?? [];

    /// <summary>
    /// For example, scenes ["A", "B"] give "A", and an empty array gives "".
    /// </summary>
    public static string LogicModePrimaryMenuScene(MenuModes mode) =>
        LogicModeMenuScenes(mode) is [var primary, ..] ? primary : "";

    public static string CurrentPrimaryMenuScene() => LogicModePrimaryMenuScene(GetMode());

    public static MenuSceneRoot? LogicModeMenuSceneRoot(MenuModes mode) =>
        GetSceneRootNode(LogicModePrimaryMenuScene(mode))?.Get<MenuSceneRoot>();

    /// <summary>
    /// The search is lazy and stops at the first scene with a match, so if two scenes hold the same
    /// name, the one earlier in the registry wins.
    /// </summary>
    public static UIElement? FindUIElement(string elementName) =>
        SceneRootNodes.Select(node => FindUIElement(node, elementName)).FirstOrDefault(found => found != null);

    public static UIElement? FindUIElement(string rootScene, string elementName) =>
        FindUIElement(GetSceneRootNode(rootScene), elementName);

    public static UIElement? FindUIElement(SceneObject? rootNode, string elementName) =>
        Helper.FindInChildren<UIElement>(rootNode, elementName);

    public static void AwakeScenePrefabLinks()
    {
        foreach (var node in SceneRootNodes)
            MenuMode_Helpers.WakeTemplateLinks(node);
    }

    /// <param name="destroy">Whether the scenes go too, and not only the assets that nothing uses.</param>
    public static IEnumerator UnloadScenes(bool destroy)
    {
        if (Registry is { } registry && Current != null)
            yield return registry.Unload_Async(destroy);
        // Without destroy, the work ends after the registry's own unload; the front end's scenes
        // and the atlases stay.
        if (!destroy)
            yield break;
        if (LevelData.Instance.GetSceneCollection("FrontEndScenes") is { } frontEndScenes)
            yield return frontEndScenes.UnloadAsync();
        // Comes after the waits above, so that the scenes are unloaded before the atlases their
        // elements may draw from.
        UIManager.UnloadAllRegisteredAtlasAssets();
    }

    static SceneObject? RootNodeWith(int instanceID) =>
        SceneRootNodes.FirstOrDefault(node => node.InstanceId == instanceID);

    /// <summary>
    /// Looks at direct children only and drops those without a UIRoot: of three children where the
    /// second has none, two roots are returned. The result is a finished list, so callers can
    /// switch objects while they loop over it.
    /// </summary>
    static List<UIRoot> UIRootsOf(SceneObject? node) =>
        node.Alive() ? [.. node.Transform.Children.Select(static child => child.Get<UIRoot>()).OfType<UIRoot>()] : [];
}
