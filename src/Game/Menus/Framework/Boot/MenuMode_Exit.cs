/*
 * Shuts the menus down in two coroutines that follow each other. Begin stops the sounds, turns
 * control events off and starts ExitWhenIdle, which gives running routines a limited time to end,
 * stops the rest and starts ExitLevel. That one fades out, releases the session, unloads the
 * scenes and deactivates the menus. Control events stay off until the session's release has been
 * waited for.
 */
using System.Collections;
using Ulvar;

/// <summary>Closes the menus: fades out, releases the session and the scenes, and lets the game boot again.</summary>
public sealed class MenuMode_Exit : MenuMode
{
    const float SecondsOfPatience = 5;

    static readonly string[] sounds =
    [
        "Music/Menu",
        "Music/Mission_GetReady",
        "Music/Mission_Complete",
        "Music/Mission_Fail",
        "Amb/Island",
        "Amb/Rain",
    ];

    public override ScreenTraits Traits => ScreenTraits.None;

    public override void Begin(MenuController controller, MenuController.MenuModes prevMode)
    {
        controller.DisableGenericTransition();
        // The exit that is already under way goes on; a second chain would release everything
        // twice.
        if (prevMode == MenuController.MenuModes.exit)
            return;
        foreach (var sound in sounds)
            Audio.Stop(sound);
        UIManager.ProcessControlEvents = false;
        // Started as on any script, so that it isn't counted among the routines that it waits for.
        ((ScriptComponent)controller).StartCoroutine(ExitWhenIdle(controller));
    }

    /// <summary>Nothing follows the exit.</summary>
    public override bool Change(MenuController controller, MenuController.MenuModes nextMode) => nextMode == Mode;

    static IEnumerator ExitWhenIdle(MenuController controller)
    {
        // Unscaled time, so a paused or slowed game doesn't stretch the wait: begun at 100, it
        // ends at 105 at the latest.
        var patienceEnds = Time.UnscaledNow + SecondsOfPatience;
        do yield return null;
        while (controller.ResourceBusy() && Time.UnscaledNow < patienceEnds);
        if (controller.ResourceBusy())
        {
            Log.Warning(
                $"[MENU] {controller.ResourceBusyCount()} routines keep the menus from closing; they are stopped"
            );
            controller.GetCoroutineManager().StopRoutines();
        }
        // Runs among the controller's own routines, so it must start after StopRoutines, which
        // would otherwise end it too.
        controller.StartCoroutine(ExitLevel(controller));
    }

    static IEnumerator ExitLevel(MenuController controller)
    {
        TransitionManager.ForceStopTransition();
        TransitionManager.StartTransitionOutAndHold(TransitionManager.Type.fade);
        yield return MenuController.FadeCompletes();

        Log.Info("[MENU] BEGIN RELEASE");
        // Kept before the release, so that the wait below is for this session, whatever
        // ActiveSession returns by then.
        var session = GameSessionController.Instance.ActiveSession;
        GameSessionController.Instance.ReleaseSession(true);
        yield return session;

        UIManager.ProcessControlEvents = true;
        SceneManager.FlushPartitions();
        controller.Shutdown();
        yield return MenuController.UnloadScenes(
            destroy: DeviceSettings.UseNonResidentUI || controller.IsPanicExit() || GameFlowController.ForceRestart
        );

        EventManager.BroadcastEvent("OnFrontEndExit", controller);
        MenuController.Activate(false);
        GameFlowController.ShowDefaultCamera(true);
        yield return Wait.EndOfFrame;
    }
}
