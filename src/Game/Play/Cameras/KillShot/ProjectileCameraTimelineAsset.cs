using Ulvar;

/// <summary>A timeline of the bullet camera under a name.</summary>
public sealed class ProjectileCameraTimelineAsset
{
    public string name = "";
    public TimelineController? timelineController;

    /// <summary>
    /// Seconds of the bullet's own that the flight takes in the timeline's plan. The film then keeps its pace for every
    /// weapon and distance; at 0 it is shorter the faster the bullet is.
    /// </summary>
    public float plannedFlight;
}
