namespace Ulvar;

/// <summary>What a timeline tells the game with each of its calls.</summary>
public abstract class TimelineCallbackData(
    TimelineController timelineController,
    TimelineThreadAnimation? timelineThreadAnimation
)
{
    public TimelineController TimelineController { get; } = timelineController;

    public TimelineThreadAnimation? TimelineThreadAnimation { get; } = timelineThreadAnimation;

    public TimelineThread? TimelineThread => TimelineThreadAnimation?.threadComponent;
}
