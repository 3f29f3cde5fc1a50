using Ulvar;
using static Ulvar.TimelineRangeCallbackData;

/// <summary>
/// Also tells the scenario when ranges begin and end, and can switch the timeline off or end the cutscene after a range.
/// </summary>
public class TimelineEventHandlerVaskel : TimelineEventHandlerGeneric
{
    public bool messageOnRangeEnd; // sends the name of every range and "_END"
    public bool disableOnRangeEnd; // heeds the list below; so does each of the other wishes here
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

    protected override void OnFrame()
    {
        if (!turnMeOff)
            return;
        turnMeOff = false;
        Timeline!.SceneObject.Active = false;
    }

    void TimelineRangeCallback(TimelineRangeCallbackData cbData)
    {
        var range = cbData.TimelineRange.identifier ?? "";
        if (cbData.CallbackType == CallbackTypes.OnUpdate)
        {
            if (range == playingRange)
                return;
            playingRange = range;
            if (messageOnRangeStartList.Contains(range))
                Send($"{range}_START");
            return;
        }
        playingRange = "";
        if (messageOnRangeEnd)
            Send($"{range}_END");
        turnMeOff |= disableOnRangeEndList.Contains(range);
        if (killCutsceneOnRangeEndList.Contains(range))
            CutsceneManager.Instance?.DeactivateCutscene();
    }

    /// <summary>Sends a message to the scenario of the mission.</summary>
    protected virtual void Send(string message) =>
        ScenarioManager.Instance?.FireOffMessageFromTimeline(Timeline!, message);
}
