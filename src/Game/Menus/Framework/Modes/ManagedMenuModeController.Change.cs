using System.Collections;
using MenuModes = MenuController.MenuModes;

// What happens under the cover, between one screen's way out and the next one's way in.
public sealed partial class ManagedMenuModeController
{
    const float NeverSpins = 1_000_000; // the loading icon shows in the spinner's place
    const float SecondsBeforeWaitScreen = 4;
    const float SecondsOfSilentDarkness = 0.5f;
    const float SecondsAfterBootScreen = 0.5f;
    const int FramesToSettle = 4;

    bool changing;

    MenuModes Mode => (MenuModes)CurrentMode;

    /// <summary>Whether the current screen is already on its way to another, so that only the exit can follow.</summary>
    public bool IsBusyLeaving(MenuModes wanted) => changing && Mode != MenuModes.noMode && wanted != MenuModes.exit;

    /// <returns>Whether the screen has changed by now; one with transitions does so later.</returns>
    public bool RequestMode(MenuModes mode)
    {
        if (IsBusyLeaving(mode))
            return false;
        if (changing && mode == MenuModes.exit)
            return ForceLogicMode((int)mode);
        if (RawLogicMode((int)mode) != null)
            return ChangeLogicMode((int)mode, canChangeToSameMode: true);
        // A screen is registered only once its group is loaded, which happens on the way out of the current screen.
        if (managedMenuModes.ContainsKey(mode) && GetMenuMode(Mode) is { } leaving && leaving.ProcessTransitions())
            leaving.CallCanChange((int)mode);
        return false;
    }

    /// <param name="showTransitionCamera">False for the first screen after a boot, which the boot screen covers.</param>
    public IEnumerator LoadScenesAndChangeMode(MenuModes thisMode, MenuModes nextMode, bool showTransitionCamera)
    {
        var tookInput = UIManager.ProcessControlEvents;
        UIManager.ProcessControlEvents = false;
        changing = true;
        var entering = Registry.GroupIDsForScenes(ScenesFromMode(nextMode));
        List<string> unwanted = [.. IncompatibleGroups(entering).Except(Registry.UnloadedGroups())];
        var loads = !entering.TrueForAll(Registry.IsGroupLoaded);
        if (showTransitionCamera)
        {
            Controller.EnableTransitionCamera();
            if (loads || GameSessionController.Instance.WaitForPendingSession())
                TransitionLoadingIcon.Instance?.Show(true);
            else
                Controller.StartCoroutine(ShowLoadingIfItTakesLong());
        }

        yield return LetLeave(GetMenuMode(thisMode));
        if (loads)
        {
            UIHelper.ShowServerWaitDialog(NeverSpins);
            yield return Wait.EndOfFrame;
            yield return LoadScenesAndModes(entering);
        }
        var cameFrom = CurrentMode;
        if (Mode != MenuModes.exit)
        {
            ForceLogicMode((int)MenuModes.noMode);
            UIManager.ProcessControlEvents = false; // every mode switches it on as it begins
            if (unwanted.Count > 0)
                yield return UnloadScenesAndModes(unwanted);
            else
                managedMenuModes.GetValueOrDefault(thisMode)?.ForceCleanupUIElements(); // nobody has to wait for it
            yield return PrepareSession(nextMode);
            if (!showTransitionCamera)
                yield return TakeOverFromBootScreen();
            yield return MenuController.EndsOfFrames(FramesToSettle);
        }
        if (loads)
            UIHelper.DismissServerWaitDialog();
        changing = false;
        var target = Controller.IsPanicExit() ? MenuModes.exit : nextMode;
        if (Mode != MenuModes.exit)
        {
            UIManager.ProcessControlEvents = tookInput;
            ForceLogicMode_Alias((int)target, cameFrom);
        }
        TransitionLoadingIcon.Instance?.Show(false);
        if (thisMode == MenuModes.armory && Mode == MenuModes.missionSelect)
            yield return DynamicOfferManager.Instance.RequestOffer(DynamicOfferManager.offerTypeLoadout, Present);
    }

    /// <summary>A screen may have much to save or to fetch on its way out.</summary>
    IEnumerator ShowLoadingIfItTakesLong()
    {
        var patienceEnds = Time.RealSinceStart + SecondsOfSilentDarkness;
        while (changing && Time.RealSinceStart < patienceEnds)
            yield return null;
        if (changing)
            TransitionLoadingIcon.Instance?.Show(true);
    }

    static void Present(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result) =>
        DynamicOfferManager.Instance.PresentOffer(offer, null);

    static IEnumerator LetLeave(MenuMode? screen)
    {
        var done = screen == null;
        screen?.ProcessExit_Async(() => done = true);
        while (!done)
            yield return null;
    }

    IEnumerator PrepareSession(MenuModes nextMode)
    {
        if (nextMode == MenuModes.mainMenu && ProfileManager.Instance.NewHotTweak)
            yield return GameFlowController.Instance?.ReloadHotTweak();
        var sessions = GameSessionController.Instance;
        yield return sessions.ActiveSession;
        if (Mode != MenuModes.exit)
            yield return WaitProcessPendingSession(sessions.ProcessPendingSession());
    }

    static IEnumerator WaitProcessPendingSession(UlvarYieldInstruction session)
    {
        var patienceEnds = Time.RealSinceStart + SecondsBeforeWaitScreen;
        var showsWait = false;
        while (session.keepWaiting)
        {
            if (!showsWait && Time.RealSinceStart > patienceEnds && TransitionLoadingIcon.Instance?.Showing() != true)
            {
                UIHelper.ShowServerWaitDialog(0);
                showsWait = true;
            }
            yield return null;
        }
        if (showsWait)
            UIHelper.DismissServerWaitDialog();
    }

    static IEnumerator TakeOverFromBootScreen()
    {
        Controller.EnableGenericTransition(fadeRightStrip: true, MenuSceneRoot.DefaultTransitionZIndex);
        Controller.GetGenericTransitionTimeline()?.PlayRange("Pause", forceUpdate: true);
        MenuController.HideBootScreen();
        var end = Time.UnscaledNow + SecondsAfterBootScreen;
        while (Time.UnscaledNow < end)
            yield return null;
    }
}
