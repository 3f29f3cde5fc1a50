using System.Collections;

// The screens, and the way from one to the next and back.
public sealed partial class MenuController
{
    public const MenuModes NoMenus = (MenuModes)(-1);

    readonly List<MenuModeData> modeStack = [];

    /// <summary>The screens. Their names are also used in texts, timeline ranges and events.</summary>
    public enum MenuModes
    {
        boot,
        mainMenu,
        missionWeapon, // has no screen
        inGame,
        missionComplete,
        cutsceneNewRegion,
        cartel,
        loadout, // has no screen
        pvp1v1Lobby,
        leaderboard,
        missionGlobe, // has no screen
        storyBoard,
        arenaMission,
        armory,
        missionSelect,
        exit,
        debug,
        noMode,
    }

    /// <summary>Whether the player is on a screen, and not before, between or after them.</summary>
    public static bool InStableMode => ScreenIs(ScreenTraits.Stable);

    /// <summary><see cref="NoMenus"/> without a controller.</summary>
    public static MenuModes GetMode() => (MenuModes?)Current?.menuModeController.CurrentMode ?? NoMenus;

    /// <summary>Whether the current screen has all these traits.</summary>
    public static bool ScreenIs(ScreenTraits traits) => ScreenIs(GetMode(), traits);

    /// <summary>Asked in every frame, where HasFlag would allocate until the runtime has optimised it.</summary>
    public static bool ScreenIs(MenuModes mode, ScreenTraits traits) => (TraitsOf(mode) & traits) == traits;

    public static ScreenTraits TraitsOf(MenuModes mode) =>
        Current?.menuModeController.TraitsOf(mode) ?? ScreenTraits.None;

    /// <summary>The current screen, if it is of that class; otherwise null.</summary>
    public static T? CurrentScreen<T>()
        where T : MenuMode => Current?.RawLogicMode(GetMode()) as T;

    public static bool IsChangeAllowed(MenuModes newMode) =>
        Current is { } controller
        && !controller.menuModeController.IsBusyLeaving(newMode)
        && controller.RawLogicMode(GetMode())?.IsChangeAllowed(controller, newMode) != false;

    public static bool IsMenuModeTransitioningOut(MenuModes mode) =>
        Current?.RawLogicMode(mode) is { TransitionOutActive: true };

    public MenuMode? RawLogicMode(MenuModes mode) => menuModeController.GetMenuMode(mode);

    public T? RawLogicMode<T>()
        where T : MenuMode => (T?)menuModeController.FindMenuMode(typeof(T));

    public List<MenuModes> EnumerateManagedModes() => menuModeController.EnumerateManagedModes();

    public static List<MenuModeData> GetModeStack() => Current?.modeStack ?? [];

    public static MenuModes GetPreviousMode() =>
        GetModeStack() is [.., var previous, _] ? previous.mode : MenuModes.mainMenu;

    public static bool GetHasPreviousMode(MenuModes modeToFind) =>
        GetModeStack().Exists(entry => entry.mode == modeToFind);

    /// <summary>Changes the screen, but not the stack. A screen with transitions plays its way out first.</summary>
    public static void SetMode(MenuModes mode)
    {
        if (Current is not { } controller)
            return;
        var old = GetMode();
        ResetInactivity();
        AnalyticsDataManager.Instance.LogModeChange(old.ToString(), mode.ToString());
        if (controller.menuModeController.RequestMode(mode))
            controller.Announce(old, mode);
    }

    /// <summary>Changes the screen at once, without asking the current one.</summary>
    public static void ForceSetMode(MenuModes mode)
    {
        if (Current is not { } controller)
            return;
        var old = GetMode();
        controller.menuModeController.ForceLogicMode((int)mode);
        controller.Announce(old, mode);
    }

    /// <summary>Goes to a screen from which the player can come back to this one.</summary>
    public static void TransitionToMode(MenuModes mode, MetaID? userMetaID = null, int userInt1 = 0, int userInt2 = 0)
    {
        if (!IsChangeAllowed(mode))
            return;
        if (mode == MenuModes.mainMenu)
            ResetModeStack();
        else
            GetModeStack().Add(new MenuModeData(mode, userMetaID, userInt1, userInt2));
        SetMode(mode);
    }

    public static void TransitionToHome() => TransitionToMode(MenuModes.mainMenu);

    /// <summary>Goes back one screen. If the player has been there before, the round trip since then is forgotten.</summary>
    public static void TransitionToPreviousMode()
    {
        var stack = GetModeStack();
        if (stack is not [.., var target, _])
        {
            TransitionToHome();
            return;
        }
        if (!IsChangeAllowed(target.mode))
            return;
        var firstVisit = stack.FindIndex(target.IsSameScreen);
        stack.RemoveRange(firstVisit, stack.Count - firstVisit);
        TransitionToMode(target.mode, target.userMetaID);
    }

    public static void ResetModeStack() => GetModeStack().Clear();

    /// <summary>Takes the top entry off the stack, which usually is the calling screen's own.</summary>
    public static void RemovePreviousMode()
    {
        if (GetModeStack() is [_, ..] stack)
            stack.RemoveAt(stack.Count - 1);
    }

    public static void DuplicateCurrentMode()
    {
        if (GetModeStack() is [.., var top] stack)
            stack.Add(new MenuModeData(top.mode, top.userMetaID));
    }

    public IEnumerator LoadScenesAndModes(string groupID)
    {
        yield return StartCoroutine(menuModeController.LoadScenesAndModes([groupID]));
    }

    public IEnumerator LoadScenesAndChangeMode(MenuModes thisMode, MenuModes nextMode, bool showTransition)
    {
        yield return StartCoroutine(menuModeController.LoadScenesAndChangeMode(thisMode, nextMode, showTransition));
    }

    /// <summary>A screen has played its way out: swaps the scenes, and goes on to the next one.</summary>
    public void ProcessTransitionOut(MenuModes thisMode, MenuModes nextMode) =>
        StartCoroutine(menuModeController.LoadScenesAndChangeMode(thisMode, nextMode, showTransitionCamera: true));

    void Announce(MenuModes old, MenuModes mode) =>
        EventManager.BroadcastEvent("OnMenuModeChanged", this, new MenuModeChangedEventArgs(old, mode));

    void RegisterModes()
    {
        var modes = menuModeController;
        modes.AddManagedMode<MenuMode_Boot>(MenuModes.boot);
        modes.AddManagedMode<MenuMode_Exit>(MenuModes.exit);
        modes.AddManagedMode<MenuMode_MainMenu>(MenuModes.mainMenu);
        modes.AddManagedMode<MenuMode_MissionComplete>(MenuModes.missionComplete);
        modes.AddManagedMode<MenuMode_InGame>(MenuModes.inGame);
        modes.AddManagedMode<MenuMode_NoMode>(MenuModes.noMode);
        modes.AddManagedMode<MenuMode_DebugMenu>(MenuModes.debug);
        modes.AddManagedMode<MenuMode_CutsceneNewRegion>(MenuModes.cutsceneNewRegion);
        modes.AddManagedMode<MenuMode_Cartel>(MenuModes.cartel);
        modes.AddManagedMode<MenuMode_PvP_1v1_Lobby>(MenuModes.pvp1v1Lobby);
        modes.AddManagedMode<MenuMode_Leaderboard>(MenuModes.leaderboard);
        modes.AddManagedMode<MenuMode_StoryBoard>(MenuModes.storyBoard);
        modes.AddManagedMode<MenuMode_ArenaMission>(MenuModes.arenaMission);
        modes.AddManagedMode<MenuMode_Armory>(MenuModes.armory);
        modes.AddManagedMode<MenuMode_MissionSelect>(MenuModes.missionSelect);

        // The others are registered while their scenes are loaded.
        foreach (var mode in new[] { MenuModes.boot, MenuModes.noMode, MenuModes.debug, MenuModes.exit })
            modes.RegisterModeWithController(mode);

        string[] allButIntro = ["Main", "Game", "PVP", "Mission"];
        modes.SetModeGroupCompatibility("Main", allButIntro);
        modes.SetModeGroupCompatibility("Game", ["Main", "Game"]);
        modes.SetModeGroupCompatibility("PVP", allButIntro);
        modes.SetModeGroupCompatibility("Mission", allButIntro);
        modes.SetModeGroupCompatibility("Intro", allButIntro);

        foreach (var group in new[] { "Mission", "PVP", "Game" })
            modes.SetModeGroupServerDataGroups(group, ["PostBoot"]);
    }
}

/// <summary>A screen that the player has come through.</summary>
/// <param name="userMetaID">What it showed: a card, a profile, a cartel.</param>
/// <param name="userInt1">Like userInt2, only for the first visit: going back doesn't restore it.</param>
public sealed record MenuModeData(
    MenuController.MenuModes mode,
    MetaID? userMetaID = null,
    int userInt1 = 0,
    int userInt2 = 0
)
{
    public bool IsSameScreen(MenuModeData other) => mode == other.mode && Equals(userMetaID, other.userMetaID);
}

public sealed class MenuModeChangedEventArgs(MenuController.MenuModes oldMode, MenuController.MenuModes newMode)
    : EventArgs
{
    public MenuController.MenuModes OldMode { get; } = oldMode;

    public MenuController.MenuModes NewMode { get; } = newMode;
}
