namespace Ulvar;

/// <summary>The data that a timeline passes to each of its callbacks.</summary>
public abstract class TimelineCallbackData(
    TimelineController timelineController,
    TimelineThreadAnimation? timelineThreadAnimation
)
{
    public TimelineController TimelineController { get; } = timelineController;

    public TimelineThreadAnimation? TimelineThreadAnimation { get; } = timelineThreadAnimation;

    public TimelineThread? TimelineThread => TimelineThreadAnimation?.threadComponent;
}
