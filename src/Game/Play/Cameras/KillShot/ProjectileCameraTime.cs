using Ulvar;

/// <summary>Lets the bullet camera's timeline set the speed of one time channel.</summary>
public sealed class ProjectileCameraTime : Component
{
    public string context = "";
    public float minTimeScale;
    public float maxTimeScale;
    public float minTimeScalePostHit;
    public float timeScalePercent = 100; // from the minimum (0) to the maximum (100); the timeline animates this
    public bool changeMinScaleOnHit;

    /// <summary>Whether the timeline itself runs on this channel.</summary>
    public bool DrivesTimeline =>
        context is GameTimeManager.projectileTimeContextID or GameTimeManager.impactCameraTimeContextID;

    public float TimeScale(bool afterImpact)
    {
        var least = afterImpact && changeMinScaleOnHit ? minTimeScalePostHit : minTimeScale;
        return least + timeScalePercent / 100 * (maxTimeScale - least);
    }

    /// <summary>Whether its thread covers this time of the timeline.</summary>
    public bool Spans(float time) =>
        Get<TimelineThread>() is { } thread && thread.StartTime <= time && time < thread.EndTime;
}
