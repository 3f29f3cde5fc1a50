using Ulvar;

/// <summary>"TIMELINE" and "CUTSCENE": plays an interaction's timeline, and passes its events to the script.</summary>
public sealed class MessagerAction_Timeline : MessagerAction
{
    const string UsualCamera = "Camera_Prop";

    TimelineController? timeline;

    public override void InitAction(Messager owner)
    {
        base.InitAction(owner);
        InitTimeline(null);
    }

    public void RelayMessageFromTimelineEvent(string msg) => MessageSend(msg);

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("STOP", Stop);
    }

    protected override void Command_Default(string parameters, SceneObject source)
    {
        if (parameters != "")
            InitTimeline(source)?.PlayRange(parameters);
    }

    // On a marker with "CUTSCENE" in its name, the parameters are: the camera, and whether to start the player's clips,
    // whether to use those for the outro, whether he has any, and whether he keeps control.
    protected override void Command_Awake(string parameters, SceneObject source)
    {
        SceneObject.Active = true;
        Transform.Parent?.SceneObject.Active = true;
        if (InitTimeline(source) is not { } found)
            return;
        found.SceneObject.Active = true;
        if (!Name.Contains("CUTSCENE", StringComparison.OrdinalIgnoreCase))
            return;
        var pieces = ScriptText.Pieces(parameters);
        CutsceneManager.Instance?.ActivateCutscene(
            found,
            pieces.FirstOrDefault() ?? UsualCamera,
            triggerCutsceneAnims: ScriptText.Truth(pieces, 1, usual: false),
            outro: ScriptText.Truth(pieces, 2, usual: false),
            triggerPlayer: ScriptText.Truth(pieces, 3, usual: true),
            playerControl: ScriptText.Truth(pieces, 4, usual: true),
            showPlayer: true
        );
    }

    void Stop()
    {
        if (timeline.Alive())
            timeline.GetTimeModifierComponent().TimeScale = 0;
    }

    TimelineController? InitTimeline(SceneObject? sourceObject) =>
        timeline.Alive()
            ? timeline
            : timeline =
                ScenarioManager.Instance?.GetInteractByName(Name)?.GetTimeline(null)
                ?? sourceObject?.GetBelow<TimelineController>();
}
