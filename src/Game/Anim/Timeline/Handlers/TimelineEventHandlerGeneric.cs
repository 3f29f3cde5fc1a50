using Ulvar;

/// <summary>Handles the events of the timeline below it: triggers everything on or below an event's marker.</summary>
public class TimelineEventHandlerGeneric : ScriptComponent, IPoolRecycleable
{
    protected TimelineController? Timeline { get; private set; }

    protected override void OnStart() => Initialise();

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() => Initialise();

    public void PoolObject_OnDestroy() { }

    /// <summary>Takes over the timeline's callbacks from any previous listener.</summary>
    protected virtual void Initialise()
    {
        Timeline = SceneObject.GetBelow<TimelineController>(includeInactive: true);
        if (Timeline != null)
            Timeline.EventCallback = EventCallback;
    }

    static TimelineEventCallbackData.ReturnType EventCallback(TimelineEventCallbackData cbData)
    {
        foreach (
            var happening in cbData.TimelineEvent.SceneObject.GetAllBelow<TimelineEventGameBase>(includeInactive: true)
        )
            happening.FireEvent(cbData);
        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
