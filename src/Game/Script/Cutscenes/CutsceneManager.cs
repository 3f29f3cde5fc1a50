using Ulvar;

/// <summary>Plays a level's cutscenes, one at a time: view, player and actors follow a timeline.</summary>
public sealed partial class CutsceneManager : MonoSingleton<CutsceneManager>, IGameSession
{
    public SceneObject? cutsceneCameraObj; // follows the cutscene's camera
    public SceneObject? cutsceneCameraTarget; // stays in front of the cutscene's camera

    readonly List<Animator> actorAnimations = [];
    (Transform? Camera, Transform? Target)? oldParents;
    TimelineController? cutsceneTimeline;
    SceneObject? playerObj;
    bool hasSkipped;
    int animsActivated; // late frames until the player's clips start
    double playsSince; // in unscaled time
    int? playerTrigger;

    /// <summary>The manager, while a cutscene plays.</summary>
    public static CutsceneManager? Playing => ValidInstance(false) && Instance!.cutscenePlaying ? Instance : null;

    public bool cutscenePlaying { get; private set; }

    public bool allowPlayerControl { get; private set; }

    public bool showPlayerInCutscene { get; private set; }

    public CameraGameCutscene? cutsceneValues { get; private set; }

    /// <param name="cameraName">An object below the timeline or the player, from which the view is taken.</param>
    /// <param name="triggerCutsceneAnims">With <paramref name="triggerPlayer"/>: starts the player's clips.</param>
    /// <param name="outro">Whether to use his clips for a mission's end.</param>
    public void ActivateCutscene(
        TimelineController? timeline,
        string cameraName,
        bool triggerCutsceneAnims,
        bool outro,
        bool triggerPlayer,
        bool playerControl,
        bool showPlayer
    )
    {
        (cutsceneTimeline, allowPlayerControl, showPlayerInCutscene) = (timeline, playerControl, showPlayer);
        if (timeline == null)
            return;
        (cutscenePlaying, hasSkipped, animsActivated) = (true, false, triggerCutsceneAnims ? 2 : 0);
        playsSince = Time.PreciseUnscaledNow;
        playerTrigger =
            !triggerPlayer ? null
            : outro ? AnimationConstants.animTR_Cutscene_Outro
            : AnimationConstants.animTR_Cutscene;
        cutsceneValues = timeline.SceneObject.GetBelow<CameraGameCutscene>(includeInactive: true);
        viewpoint = (
            Helper.FindInChildren(timeline.SceneObject, cameraName) ?? Helper.FindInChildren(playerObj, cameraName)
        )?.Transform;
        watched = MarkUpManager.Instance?.FindMarkupByName(cutsceneValues?.watches ?? "")?.markupObject;
        if (!timeline.PlayRange("Range", forceUpdate: true))
            timeline.PlayRange("Active", forceUpdate: true);
    }

    public void ActivateCutsceneByName(string cutsceneName, string cameraName, bool triggerCutsceneAnims)
    {
        if (SessionObjects.Named(cutsceneName)?.GetBelow<TimelineController>() is { } timeline)
            ActivateCutscene(
                timeline,
                cameraName,
                triggerCutsceneAnims,
                outro: false,
                triggerPlayer: true,
                playerControl: true,
                showPlayer: true
            );
    }

    /// <summary>Whether the cutscene that is playing or has just been skipped uses this timeline.</summary>
    public bool IsOf(TimelineController? timeline) => timeline != null && timeline == cutsceneTimeline;

    /// <summary>Jumps to the end. A cutscene without a "skip" range plays on.</summary>
    public void Skip()
    {
        if (!hasSkipped && cutsceneTimeline?.PlayRange("skip") == true)
            cutscenePlaying = false;
        hasSkipped = true;
    }

    /// <summary>Ends the cutscene, and gives the view back to the game.</summary>
    public void DeactivateCutscene()
    {
        RestoreLookAts();
        if (cutsceneTimeline.Alive())
            cutsceneTimeline.SceneObject.Active = false;
        (cutscenePlaying, cutsceneTimeline, viewpoint) = (false, null, null);
        actorAnimations.Clear();
        GiveViewBack();
        IKManager.Instance.SetIKEnabled(true);
    }

    /// <summary>Keeps a character's clip in step with the timeline until the cutscene ends.</summary>
    public void RegisterCutsceneActor(AIBrain? actorBrain)
    {
        if (actorBrain?.ownerChar?.GetAnimator() is { } animator)
            RegisterCutsceneAnimator(animator);
    }

    public void RegisterCutsceneAnimator(Animator _actorAnim) => actorAnimations.AddUnique(_actorAnim);

    public void RegisterPlayer(SceneObject _playerObj, Transform? parent)
    {
        playerObj = _playerObj;
        HangLookAts(parent, targetKeepsPlace: true);
    }

    public void ReparentLookAts(Transform newParent) => HangLookAts(newParent, targetKeepsPlace: false);

    public void OnMissionEnd(MissionInstance mi) => actorAnimations.Clear();

    public void OnRoundEnd() => DeactivateCutscene();

    public void OnSessionReleaseBegin(GameSession session)
    {
        DeactivateCutscene();
        playerObj = null;
    }

    protected override void OnFrame()
    {
        if (!cutscenePlaying)
            return;
        if (WasClicked())
            Skip();
        if (cutsceneValues is { } values)
        {
            Show(values);
            IKManager.Instance.SetIKEnabled(values.playerIKWeight >= 0);
            if (values.playerIKWeight >= 0)
                IKManager.Instance.SetIKBlend(values.playerIKWeight);
        }
        KeepActorsInStep();
    }

    protected override void OnLateFrame()
    {
        KeepActorsInStep();
        FollowViewpoint();
        if (
            cutscenePlaying
            && animsActivated > 0
            && --animsActivated == 0
            && playerTrigger is { } trigger
            && playerObj.Alive()
        )
            Trigger(playerObj, trigger);
    }

    // A click on the pause screen or in a dialog doesn't skip.
    bool WasClicked() =>
        (InputManager.TouchBegan(0) || Input.ButtonPressed(Input.LeftButton))
        && InputManager.IsMeantFor(playsSince)
        && !PauseManager.Instance.GamePaused()
        && MenuController.Current is not { DialogIsOpen: true };

    static void Trigger(SceneObject player, int trigger) =>
        player.GetAllBelow<Animator>().ForEach(animator => animator.SetTrigger(trigger));

    void KeepActorsInStep()
    {
        if (cutsceneTimeline?.ActiveRange is not { } range || range.endTime <= range.startTime)
            return;
        var progress = (cutsceneTimeline.Time - range.startTime) / (range.endTime - range.startTime);
        foreach (var actor in actorAnimations)
        {
            if (actor.Alive())
                actor.Play(0, 0, progress);
        }
    }
}
