using Ulvar;

/// <summary>A timeline of the bullet camera under a name.</summary>
public sealed class ProjectileCameraTimelineAsset
{
    public string name = "";
    public TimelineController? timelineController;
}
