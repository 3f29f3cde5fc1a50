using Ulvar;

/// <summary>A timeline of the bullet camera under a name.</summary>
public sealed class ProjectileCameraTimelineAsset
{
    public string name = "";
    public TimelineController? timelineController;

    /// <summary>
    /// How long the timeline expects the flight to take, in seconds of the bullet's clock. The film then has the same
    /// pace for every weapon and distance; at 0, a faster bullet makes a shorter film.
    /// </summary>
    public float plannedFlight;
}
