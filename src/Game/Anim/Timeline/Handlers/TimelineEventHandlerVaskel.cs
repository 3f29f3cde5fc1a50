using Ulvar;
using static Ulvar.TimelineRangeCallbackData;

/// <summary>
/// Also tells the scenario when ranges begin and end, and can end the timeline or the cutscene after a range.
/// </summary>
public class TimelineEventHandlerVaskel : TimelineEventHandlerGeneric
{
    public bool messageOnRangeEnd; // after every range, sends its name and "_END"
    public bool disableOnRangeEnd; // needed for the list below, unless another range option is on
    public List<string> disableOnRangeEndList = []; // ranges after which the timeline's object is switched off
    public List<string> messageOnRangeStartList = []; // ranges that send their name and "_START"
    public List<string> killCutsceneOnRangeEndList = []; // ranges after which the cutscene ends

    string playingRange = "";
    bool turnMeOff;

    protected override void Initialise()
    {
        base.Initialise();
        var listens =
            messageOnRangeEnd
            || disableOnRangeEnd
            || messageOnRangeStartList.Count > 0
            || killCutsceneOnRangeEndList.Count > 0;
        if (Timeline != null && listens)
            Timeline.RangeCallback = TimelineRangeCallback;
    }

    /// <summary>If switched off in the middle of a range, the range starts again next time.</summary>
    protected override void OnDisabled()
    {
        playingRange = "";
        turnMeOff = false;
    }

    protected override void OnFrame()
    {
        if (Timeline?.ActiveRange == null)
            playingRange = "";
        if (!turnMeOff)
            return;
        turnMeOff = false;
        Timeline!.SceneObject.Active = false;
    }

    void TimelineRangeCallback(TimelineRangeCallbackData cbData)
    {
        var range = cbData.TimelineRange.identifier ?? "";
        CheckForRangeActivationMessages(range); // a short range may already be complete when it is first reported
        if (cbData.CallbackType != CallbackTypes.OnComplete)
            return;
        playingRange = "";
        turnMeOff |= disableOnRangeEndList.Contains(range);
        if (killCutsceneOnRangeEndList.Contains(range))
            EndCutscene();
        if (messageOnRangeEnd)
            Send($"{range}_END"); // last, since the script may start another cutscene
    }

    void EndCutscene()
    {
        if (CutsceneManager.Instance is { } cutscenes && cutscenes.IsOf(Timeline))
            cutscenes.DeactivateCutscene();
        else
            turnMeOff = true; // another timeline has taken its place
    }

    void CheckForRangeActivationMessages(string newRangeName)
    {
        if (newRangeName == playingRange)
            return;
        playingRange = newRangeName;
        if (messageOnRangeStartList.Contains(newRangeName))
            Send($"{newRangeName}_START");
    }

    /// <summary>Sends a message to the mission's scenario.</summary>
    protected virtual void Send(string message) =>
        ScenarioManager.Instance?.FireOffMessageFromTimeline(Timeline!, message);
}
