/// <summary>One screen's place in the menus. The screen itself is made again each time its scenes are loaded.</summary>
public sealed class ManagedMenuMode
{
    readonly MenuController.MenuModes modeID;
    readonly Func<MenuMode> create;

    public ManagedMenuMode(MenuController.MenuModes modeID, Func<MenuMode> create)
    {
        this.modeID = modeID;
        this.create = create;
        Screen = create();
        Scenes = Screen.EnumerateScenes();
        Traits = Screen.Traits;
    }

    public ScreenTraits Traits { get; }

    public string[] Scenes { get; }

    /// <summary>Null from when its scenes are unloaded until they are loaded again.</summary>
    public MenuMode? Screen { get; private set; }

    SceneObject? PrimaryRoot => Scenes is [var primary, ..] ? MenuController.GetSceneRootNode(primary) : null;

    public void RegisterMode(LogicControllerBase ctrl) => ctrl.RegisterLogicMode((int)modeID, Screen ??= create());

    public void DeRegisterMode(LogicControllerBase ctrl)
    {
        if (MenuController.Current is { } controller)
            Screen?.Shutdown(controller);
        ctrl.DeRegisterLogicMode((int)modeID);
        Screen = null;
    }

    public void OnModeScenesLoaded()
    {
        if (PrimaryRoot is { } root)
            Screen?.TakeElements(root);
    }

    /// <summary>Makes a screen that stays loaded release its drawing data, and assets that nothing else uses.</summary>
    /// <returns>Waits until the assets are free; null for a screen without scenes.</returns>
    public EngineOperation? ForceCleanupUIElements()
    {
        if (PrimaryRoot?.GetBelow<UIRoot>(includeInactive: true) is not { } root)
            return null;
        foreach (var element in root.SceneObject.GetAllBelow<UIElement>())
        {
            if (element is UIBorder or UITextBlock or UIImage)
                element.ForceCleanup();
        }
        return Resources.ReleaseUnused();
    }
}
