using Ulvar;

/// <summary>Lets the bullet camera's timeline set the rate of one channel of time.</summary>
public sealed class ProjectileCameraTime : Component
{
    public string context = "";
    public float minTimeScale;
    public float maxTimeScale;
    public float minTimeScalePostHit;
    public float timeScalePercent = 100; // of the way from the least to the most; what the timeline animates
    public bool changeMinScaleOnHit;

    /// <summary>Whether the timeline itself runs on its channel.</summary>
    public bool DrivesTimeline =>
        context is GameTimeManager.projectileTimeContextID or GameTimeManager.impactCameraTimeContextID;

    public float TimeScale(bool afterImpact)
    {
        var least = afterImpact && changeMinScaleOnHit ? minTimeScalePostHit : minTimeScale;
        return least + timeScalePercent / 100 * (maxTimeScale - least);
    }

    /// <summary>Whether its thread is there at a time of the timeline.</summary>
    public bool Spans(float time) =>
        Get<TimelineThread>() is { } thread && thread.StartTime <= time && time < thread.EndTime;
}
