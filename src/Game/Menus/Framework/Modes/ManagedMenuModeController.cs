/*
 * Knows each managed screen, the groups that may stay loaded together, and the data files that a
 * group needs first. A change of screens turns the wanted screen's scenes into group IDs.
 * LoadScenesAndModes then fetches the data, loads the scenes, wakes the screens and hides their
 * roots again, while UnloadScenesAndModes takes screens out of the state machine before their
 * scenes go. Screens must be added with AddManagedMode before a group is loaded, because loading
 * finds them through that table.
 */
using System.Collections;
using MenuModes = MenuController.MenuModes;

/// <summary>The state machine of the screens. It keeps only some of them in memory: they load and unload in groups.</summary>
public sealed partial class ManagedMenuModeController : LogicControllerBase
{
    /// <summary>
    /// Loading registers and wakes screens in the order in which they were added.
    /// </summary>
    readonly OrderedDictionary<MenuModes, ManagedMenuMode> managedMenuModes = [];
    /// <summary>
    /// The keys also serve as the list of groups that can be unloaded for incompatibility, so a
    /// group without an entry is never named. With keys A, B and C, and A listing A and B, entering
    /// A yields C. A group that doesn't list itself counts as incompatible with itself.
    /// </summary>
    readonly OrderedDictionary<string, string[]> compatibleGroups = [];
    readonly Dictionary<string, string[]> serverDataGroups = [];

    // The level that contains the controller also contains the registry.
    static MenuController Controller => MenuController.Instance!;

    static MenuControllerScenes Registry => MenuControllerScenes.Instance!;

    /// <summary>
    /// Creates a first instance at once, so scenes and traits are known before anything is loaded.
    /// Adding the same mode twice throws.
    /// </summary>
    public void AddManagedMode<T>(MenuModes modeID)
        where T : MenuMode, new() => managedMenuModes.Add(modeID, new ManagedMenuMode(modeID, static () => new T()));

    /// <summary>
    /// Throws for a mode that was never added.
    /// </summary>
    public void RegisterModeWithController(MenuModes mode) => managedMenuModes[mode].RegisterMode(this);

    /// <param name="groups">The groups that may stay loaded when this one is entered.</param>
    public void SetModeGroupCompatibility(string groupID, string[] groups) => compatibleGroups[groupID] = groups;

    /// <param name="serverGroups">The data files that must be there before its scenes load.</param>
    public void SetModeGroupServerDataGroups(string groupID, string[] serverGroups) =>
        serverDataGroups[groupID] = serverGroups;

    public void Release()
    {
        managedMenuModes.Clear();
        compatibleGroups.Clear();
    }

    public List<MenuModes> EnumerateManagedModes() => [.. managedMenuModes.Keys];

    /// <summary>
    /// Empty for an unmanaged mode, so a change to one neither loads nor unloads a group.
    /// </summary>
    public string[] ScenesFromMode(MenuModes mode) => managedMenuModes.GetValueOrDefault(mode)?.Scenes ?? [];

    public ScreenTraits TraitsOf(MenuModes mode) =>
        managedMenuModes.GetValueOrDefault(mode)?.Traits ?? ScreenTraits.None;

    /// <summary>Also finds a screen that isn't registered at the moment.</summary>
    public MenuMode? GetMenuMode(MenuModes mode) => managedMenuModes.GetValueOrDefault(mode)?.Screen;

    /// <summary>
    /// Compares exact types, so asking for a base class finds nothing; screens whose scenes are
    /// unloaded are passed over.
    /// </summary>
    public MenuMode? FindMenuMode(Type modeType)
    {
        foreach (var (_, managed) in managedMenuModes)
        {
            if (managed.Screen?.GetType() == modeType)
                return managed.Screen;
        }
        return null;
    }

    /// <summary>The groups that aren't compatible with any of the given ones.</summary>
    public List<string> IncompatibleGroups(List<string> groupIDs) =>
        groupIDs.Count == 0
            ? []
            : [.. compatibleGroups.Keys.Except(groupIDs.SelectMany(id => compatibleGroups.GetValueOrDefault(id, [])))];

    /// <summary>Loads groups of scenes, wakes their screens, and leaves them hidden.</summary>
    public IEnumerator LoadScenesAndModes(List<string> groupIDs)
    {
        foreach (var name in groupIDs.SelectMany(id => serverDataGroups.GetValueOrDefault(id, [])))
        {
            var files = ProfileManager
                .Instance.GetServerFileGroup(name)
                ?.RequestFiles(name, done => Report(name, done));
            yield return files;
            // Ends the whole load, not just this data group: no scene is loaded and no screen is
            // woken.
            if (files?.AckResponse() == true)
                yield break;
        }
        // Groups that are loaded already pass through quickly, but their screens still go through
        // the waking below.
        foreach (var id in groupIDs)
            yield return Registry.Load(id);

        List<SceneCollection> groups = [.. groupIDs.Select(Registry.AttachedSceneCollection).OfType<SceneCollection>()];
        // The roots are active while the screens wake, and are hidden only after the last one has
        // finished.
        foreach (var group in groups)
            group.ActivateRootNodes(true, activateLoadDisabled: true);
        List<string> scenes = [.. groups.SelectMany(static group => group.SceneNames()).Distinct()];
        scenes.ForEach(MenuController.SetUIRootCamera);
        yield return WakeScreens(ModesFromScenes(scenes));
        foreach (var root in groups.SelectMany(static group => group.RootObjects()))
            MenuController.EnableSceneUIRoot(root, false);
    }

    public IEnumerator UnloadScenesAndModes(List<string> groupIDs)
    {
        List<string> scenes = [];
        foreach (var id in groupIDs)
        {
            if (Registry.AttachedSceneCollection(id) is { } group)
                scenes.AddRange(group.SceneNames());
            else
                Log.Error($"Group not found for SceneCollection ID : {id}!!!");
        }
        // Screens shut down while their scenes still exist; the other order would leave Shutdown
        // with destroyed elements.
        foreach (var managed in ModesFromScenes(scenes))
            managed.DeRegisterMode(this);
        foreach (var id in groupIDs)
            yield return Registry.Unload_Async(id, destroy: true);
    }

    /// <summary>Tells the boot screen how far a download is, while that screen shows.</summary>
    static void Report(string group, float done)
    {
        if (
            GameFlowController.ValidInstance(canCreate: false)
            && GameFlowController.Instance?.BootUI() is { SceneObject.Active: true } bootScreen
        )
            bootScreen.SetProgress(group, done);
    }

    /// <summary>
    /// A screen goes with its first scene alone. One without scenes never matches, and gets in only
    /// through RegisterModeWithController.
    /// </summary>
    List<ManagedMenuMode> ModesFromScenes(List<string> scenes) =>
        [.. managedMenuModes.Values.Where(managed => managed.Scenes is [var primary, ..] && scenes.Contains(primary))];

    /// <summary>
    /// Each step is finished for all screens before the next begins, so a screen that wakes can
    /// already find the others registered and with their elements taken.
    /// </summary>
    IEnumerator WakeScreens(List<ManagedMenuMode> modes)
    {
        foreach (var managed in modes)
            managed.RegisterMode(this);
        foreach (var managed in modes)
            managed.OnModeScenesLoaded();
        foreach (var managed in modes)
            yield return managed.Screen?.Awake_Async(Controller);
        foreach (var managed in modes)
        {
            // Awake runs once per instance, though Awake_Async runs on each pass. A screen with
            // scenes in several groups is skipped until all of them are there.
            if (managed.Screen is { ModeAwake: false } screen && Registry.ScenesLoaded(managed.Scenes))
                screen.Awake(Controller);
        }
    }
}
