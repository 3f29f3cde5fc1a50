using Ulvar;

/// <summary>One move of the bullet camera between two poses, which lasts as long as its own thread.</summary>
public sealed class ProjectileCameraInterp : Component
{
    public TimelineThread? interpFrom;
    public TimelineThread? interpTo;

    // If these two differ, the move also turns from the slope of the flight to level ground.
    public string interpSpaceFrom = "";
    public string interpSpaceTo = "";

    public bool Levels => interpSpaceFrom != interpSpaceTo;

    public float StartTime() => Get<TimelineThread>()?.StartTime ?? 0;

    public float Duration() => (Get<TimelineThread>()?.EndTime ?? 0) - StartTime();

    /// <summary>How far the move has got, up to 1.</summary>
    public float InterpolatedTime(TimelineController timelineController) =>
        Duration() > 0 ? MathF.Min(1, (timelineController.Time - StartTime()) / Duration()) : 1;
}
