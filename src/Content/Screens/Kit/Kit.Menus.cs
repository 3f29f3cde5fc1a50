namespace Vaskel.Content.Screens;

// What the menus expect of screens and buttons.
public static partial class Kit
{
    /// <summary>The top of a menu scene. Its roots lie directly below, where menus switch them on and off.</summary>
    /// <param name="name">The name of the scene, such as "MenuScene_InGame".</param>
    /// <param name="transitions">Whether the shared cover opens and closes over the screen.</param>
    public static SceneObject ScreenScene(string name, bool transitions, params UIRoot[] roots)
    {
        var scene = New<MenuSceneRoot>(name);
        scene.sceneRootName = name;
        scene.processTransitions = scene.processDefaultTransition = transitions;
        foreach (var root in roots)
            root.Transform.SetParent(scene.Transform, keepWorldPose: false);
        return scene.SceneObject;
    }

    // The helper only has to switch the marks; the kit decides how a button looks under the mouse.
    static void AddHelper(UIButton button) =>
        button.SceneObject.Add<XUIButtonHelper>().stateType = XUIButtonHelper.StateType.Unknown;
}
