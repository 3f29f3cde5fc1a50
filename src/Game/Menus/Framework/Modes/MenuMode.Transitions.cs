/*
 * Change starts the way out, and Begin starts the way in of the next screen once the scenes are
 * ready. Each way sets its flag, switches input off and plays a range on the screen's timelines;
 * an event at the end of the range, or the lack of any range, leads to the matching End method.
 * The flags make each End method take effect once, however many timelines report. One timeline,
 * the controller's generic one, is shared by screens and serves as the cover between them.
 */
using System.Collections;
using Ulvar;
using MenuModes = MenuController.MenuModes;

// The way into a screen and out of it. Timelines play both, and end them with an event; input is off meanwhile.
public abstract partial class MenuMode
{
    /// <summary>
    /// Timelines carry this ID in their events; with the mode's name added, it is also broadcast to
    /// the rest of the game.
    /// </summary>
    public const string InEndEvent = "OnTransitionInEnd";
    public const string OutEndEvent = "OnTransitionOutEnd";

    /// <summary>Frames that the screen stays covered before it plays its way in.</summary>
    protected int transitionStartDelay;

    /// <summary>
    /// While this is empty, the screen changes at once and plays nothing. It may contain the shared
    /// timeline.
    /// </summary>
    TimelineController[] transitionControllers = [];

    /// <summary>
    /// Also cleared when the player leaves early, which stops the waiting coroutine and makes a
    /// late end event harmless.
    /// </summary>
    public bool TransitionInActive { get; private set; }

    public bool TransitionOutActive { get; private set; }

    MenuSceneRoot? SceneRoot => MenuController.LogicModeMenuSceneRoot(Mode);

    public bool ProcessTransitions() => transitionControllers.Length > 0;

    /// <summary>Collects the screen's timelines.</summary>
    public void DoInitTransitions()
    {
        // Null unless the scene root asks for the default transition; OfType drops the null below.
        var shared = SceneRoot is { processDefaultTransition: true } ? Controller.GetGenericTransitionTimeline() : null;
        TimelineController[] found =
        [
            .. EnumerateScenes()
                .SelectMany(TransitionsOfScene)
                .Concat(EnumerateTransitions())
                .Append(shared)
                .OfType<TimelineController>()
                .Distinct(),
        ];
        // Finding nothing leaves the earlier timelines in place.
        if (found.Length > 0)
            transitionControllers = found;
    }

    /// <summary>Uses another screen's timelines from now on, to try them here.</summary>
    public void DebugCloneTransitions(MenuMode srcMode) => transitionControllers = srcMode.transitionControllers;

    internal static string? EventOf(TimelineEventCallbackData data) =>
        (data.TimelineEvent.EventDataComponent as TimelineEventData)?.eventID;

    protected virtual TimelineController[] EnumerateTransitions() => [];

    /// <summary>
    /// Asked again each frame, under the cover, until it is true or the screen is left.
    /// </summary>
    protected virtual bool CanBeginTransitionIn() => true;

    protected virtual void OnBeginTransitionIn() { }

    protected virtual void OnEndTransitionIn() { }

    /// <summary>If false, the screen is covered at once.</summary>
    protected virtual bool GetShowTransitionOut(MenuModes nextMode) => true;

    protected virtual void OnBeginTransitionOut() { }

    protected virtual void OnEndTransitionOut() { }

    static List<TimelineController> TransitionsOfScene(string scene) =>
        Helper.FindAllInChildren<TimelineController>(MenuController.GetSceneRootNode(scene), "TransitionController")
        ?? [];

    void ReleaseTransitions()
    {
        // The shared timeline outlives this screen, and would otherwise go on calling it.
        foreach (var timeline in transitionControllers)
            timeline.EventCallback = null;
        transitionControllers = [];
    }

    /// <summary>
    /// The screen's own timelines are rewound and kept off until they play, while the shared one is
    /// held at its pause as the cover.
    /// </summary>
    void PrepareTransitionIn()
    {
        UIManager.ProcessControlEvents = false;
        TransitionInActive = true;
        var shared = Controller.GetGenericTransitionTimeline();
        foreach (var timeline in transitionControllers)
        {
            timeline.Time = 0;
            if (timeline != shared)
            {
                timeline.Enabled = false;
                continue;
            }
            ShowCover(PreviousMode);
            timeline.PlayRange("Pause");
        }
        // Roots are hidden after loading and after each way out, so the screen's own scene has to
        // be shown again here.
        if (EnumerateScenes() is [var primary, ..])
            MenuController.EnableSceneUIRoot(primary, true);
        StartCoroutine(TransitionInWhenReady());
    }

    IEnumerator TransitionInWhenReady()
    {
        for (var i = 0; i < transitionStartDelay; i++)
            yield return Wait.EndOfFrame;
        // The flag is tested as well, so that a screen left during the wait doesn't start its way
        // in afterwards.
        while (TransitionInActive && !CanBeginTransitionIn())
            yield return null;
        if (TransitionInActive)
            BeginTransitionIn();
    }

    void BeginTransitionIn()
    {
        var root = SceneRoot;
        // The cover stays only if the shared timeline is about to play the way in itself. A
        // missing scene root counts as not wanting it.
        if (root is not { processTransitions: true, processDefaultTransition: true })
            Controller.DisableGenericTransition();
        OnBeginTransitionIn();
        if (!TransitionInActive)
            return; // the screen has sent the player on
        // Without a range no end event would come, and input would stay off, so the way in ends
        // right here.
        if (root is not { processTransitions: true } || !Play("TransitionIn", $"{ModeFromName}_{ModeName}"))
            EndTransitionIn();
    }

    void EndTransitionIn()
    {
        // Several timelines may each report their end; only the first counts.
        if (!TransitionInActive)
            return;
        EventManager.BroadcastEvent($"{InEndEvent}_{ModeName}");
        TransitionInActive = false;
        Controller.DisableGenericTransition();
        OnEndTransitionIn();
        // OnEndTransitionIn may already have sent the player on, and then input must stay off for
        // the way out.
        if (!TransitionOutActive)
            UIManager.ProcessControlEvents = true;
    }

    /// <summary>
    /// Called from Change, which refuses the change for now; EndTransitionOut hands it on to the
    /// controller.
    /// </summary>
    void BeginTransitionOut()
    {
        UIManager.ProcessControlEvents = false;
        (TransitionInActive, TransitionOutActive) = (false, true);
        // With no transitions to play, the way out begins and ends within this call.
        if (SceneRoot is not { processTransitions: true })
        {
            Controller.DisableGenericTransition();
            OnBeginTransitionOut();
            EndTransitionOut();
            return;
        }
        var played = GetShowTransitionOut(NextMode);
        if (!played)
            CoverAtOnce();
        Controller.OnUIModeBeginTransitionOut(NextMode);
        OnBeginTransitionOut();
        if (played)
            ShowCover(NextMode);
        // Ends directly if nothing plays, since no event would arrive to complete the change.
        if (!played || !Play("TransitionOut", $"{ModeName}_{ModeToName}"))
            EndTransitionOut();
    }

    void EndTransitionOut()
    {
        if (!TransitionOutActive)
            return;
        TransitionOutActive = false;
        // Hides all of the screen's scenes, whereas the way in shows only the first.
        foreach (var scene in EnumerateScenes())
            MenuController.EnableSceneUIRoot(scene, false);
        var shared = Controller.GetGenericTransitionTimeline(); // stays up while the scenes are swapped
        foreach (var timeline in transitionControllers)
        {
            if (timeline != shared)
                timeline.Enabled = false;
        }
        // The flag is down and the scenes are hidden before the controller takes over, so an event
        // from another timeline can't hand over twice.
        Controller.ProcessTransitionOut(Mode, NextMode);
        OnEndTransitionOut();
    }

    /// <summary>Plays on each timeline the most specific range that it has.</summary>
    /// <returns>Whether any has one.</returns>
    bool Play(string range, string journey)
    {
        var playing = false;
        foreach (var timeline in transitionControllers)
        {
            timeline.Enabled = true;
            timeline.EventCallback = OnTransitionEvent;
            timeline.SceneObject.Active = true;
            // From armory to missionSelect, the way in tries TransitionIn_armory_missionSelect,
            // then TransitionIn_missionSelect, then TransitionIn. The |= always evaluates its
            // right side, so every timeline starts even when an earlier one already plays.
            playing |=
                timeline.PlayRange($"{range}_{journey}")
                || timeline.PlayRange($"{range}_{ModeName}")
                || timeline.PlayRange(range);
        }
        if (!playing)
            Log.Error($"[MENU] no timeline of {ModeName} has a range {range}; the screen changes without it");
        return playing;
    }

    void ShowCover(MenuModes otherMode)
    {
        if (SceneRoot is not { processDefaultTransition: true })
        {
            Controller.DisableGenericTransition();
            return;
        }
        MenuController.GetOverlayStripUsage(Mode, out _, out var here);
        MenuController.GetOverlayStripUsage(otherMode, out _, out var there);
        // The right strip stays still only when both screens use it; if either lacks it, it fades
        // with the rest.
        Controller.EnableGenericTransition(fadeRightStrip: !(here && there), MenuSceneRoot.DefaultTransitionZIndex);
    }

    /// <summary>
    /// Stands in for a way out that the screen chose not to show: the cover jumps to its pause
    /// instead of playing.
    /// </summary>
    static void CoverAtOnce()
    {
        Controller.EnableGenericTransition(fadeRightStrip: true, MenuSceneRoot.DefaultTransitionZIndex);
        Controller.GetGenericTransitionTimeline()?.PlayRange("Pause", forceUpdate: true);
    }

    TimelineEventCallbackData.ReturnType OnTransitionEvent(TimelineEventCallbackData data)
    {
        // Other events, and those without an ID, change nothing here.
        var id = EventOf(data);
        if (id == InEndEvent)
            EndTransitionIn();
        else if (id == OutEndEvent)
            EndTransitionOut();
        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
