using static Ulvar.TimelineEventCallbackData.ReturnType;

namespace Ulvar;

// The callbacks for events and threads. Their results can hold or change the time.
public sealed partial class TimelineController
{
    const TimelineEvent.EventTypes OnThreadEnable = TimelineEvent.EventTypes.OnThreadEnable;
    const TimelineEvent.EventTypes OnThreadDisable = TimelineEvent.EventTypes.OnThreadDisable;
    const TimelineEvent.EventTypes OnStartTime = TimelineEvent.EventTypes.OnStartTime;
    const TimelineEvent.EventTypes OnEndTime = TimelineEvent.EventTypes.OnEndTime;

    TimelineEventCallbackData? holdingEvent;
    Jump? holdingJump;
    TimeModifier.InheritMethods heldMethod; // the modifier's own, to restore when the time runs again

    internal bool AllowsSwitch(TimelineThreadAnimation thread, bool on)
    {
        var type = on
            ? TimelineThreadCallbackData.CallbackTypes.OnThreadEnable
            : TimelineThreadCallbackData.CallbackTypes.OnThreadDisable;
        return ThreadCallback?.Invoke(new TimelineThreadCallbackData(this, thread, type)) ?? true;
    }

    /// <summary>Tells the game about an event if the thread's marker requires it.</summary>
    /// <returns>Whether the time was held or changed, or the timeline was switched off.</returns>
    bool Raise(TimelineThreadAnimation thread, TimelineEvent.EventTypes type)
    {
        if (EventCallback == null || thread.marker?.HasEvent(type) != true)
            return false;
        var (threads, seeks) = (playing, Modifier.Seeks);
        return Ask(new TimelineEventCallbackData(this, thread, thread.marker, type))
            || playing != threads
            || Modifier.Seeks != seeks;
    }

    /// <returns>Whether the callback's result holds or changes the time.</returns>
    bool Ask(TimelineEventCallbackData data)
    {
        var threads = playing;
        var answer = EventCallback?.Invoke(data) ?? Continue;
        if (playing != threads)
            return true;
        if (answer == Pause)
        {
            if (holdingEvent != null)
                return true;
            if (data.EventType == OnStartTime)
                SetLocalTime(data.TimelineThreadAnimation!.startTime);
            else if (data.EventType == OnEndTime)
                SetLocalTime(data.TimelineThreadAnimation!.endTime);
            Hold();
            holdingEvent = data;
            return true;
        }
        StopHolding();
        if (answer == Restart)
            SetLocalTime(0);
        return answer is Restart or TimeModified;
    }

    /// <summary>Asks the holding event or jump again, if there is one.</summary>
    bool IsHeld() => (holdingEvent != null && Ask(holdingEvent)) || (holdingJump != null && !TryJump(holdingJump));

    /// <summary>Restores what was shown if the timeline was switched off and on while its time was held.</summary>
    void ShowHeldMoment()
    {
        if (shownTime != NothingShown || (holdingEvent == null && holdingJump == null))
            return;
        Follow();
        StepThreads(shownTime);
    }

    void Hold()
    {
        if (holdingEvent != null || holdingJump != null)
            return;
        heldMethod = Modifier.InheritMethod;
        Modifier.InheritMethod = TimeModifier.InheritMethods.Managed;
    }

    void StopHolding()
    {
        if (holdingEvent == null && holdingJump == null)
            return;
        holdingEvent = null;
        holdingJump = null;
        Modifier.InheritMethod = heldMethod;
    }
}
