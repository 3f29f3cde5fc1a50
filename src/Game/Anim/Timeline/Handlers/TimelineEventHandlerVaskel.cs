using Ulvar;
using static Ulvar.TimelineRangeCallbackData;

/// <summary>
/// Also tells the scenario when ranges begin and end, and can switch the timeline off or end the cutscene after a range.
/// </summary>
public class TimelineEventHandlerVaskel : TimelineEventHandlerGeneric
{
    public bool messageOnRangeEnd; // sends the name of every range and "_END"
    public bool disableOnRangeEnd; // the list below counts only with this, or with another range option
    public List<string> disableOnRangeEndList = []; // ranges after which the timeline's object is switched off
    public List<string> messageOnRangeStartList = []; // ranges that send their name and "_START"
    public List<string> killCutsceneOnRangeEndList = []; // ranges after which the cutscene is over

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

    /// <summary>What is switched off in the middle of a range begins it again, also from a pool.</summary>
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
        CheckForRangeActivationMessages(range); // a short one may be complete when it is first heard of
        if (cbData.CallbackType != CallbackTypes.OnComplete)
            return;
        playingRange = "";
        turnMeOff |= disableOnRangeEndList.Contains(range);
        if (killCutsceneOnRangeEndList.Contains(range))
            EndCutscene();
        if (messageOnRangeEnd)
            Send($"{range}_END"); // last, since the script may begin another cutscene
    }

    void EndCutscene()
    {
        if (CutsceneManager.Instance is { } cutscenes && cutscenes.IsOf(Timeline))
            cutscenes.DeactivateCutscene();
        else
            turnMeOff = true; // another has taken its place
    }

    void CheckForRangeActivationMessages(string newRangeName)
    {
        if (newRangeName == playingRange)
            return;
        playingRange = newRangeName;
        if (messageOnRangeStartList.Contains(newRangeName))
            Send($"{newRangeName}_START");
    }

    /// <summary>Sends a message to the scenario of the mission.</summary>
    protected virtual void Send(string message) =>
        ScenarioManager.Instance?.FireOffMessageFromTimeline(Timeline!, message);
}
