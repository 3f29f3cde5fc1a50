using Ulvar;

/// <summary>Scenery that plays a range of its timeline each time it is shot.</summary>
public sealed class DestructionSimple : DestructionBase
{
    public TimelineController? timelineController; // can be off until the first hit
    public TimelineRange? rangeDestroyed;
    public bool shootThrough;

    public override bool CanShootThrough() => shootThrough;

    public override void OnProjectileHit(ProjectileCore p)
    {
        if (timelineController == null || rangeDestroyed?.identifier is not { } range)
            return;
        timelineController.Enabled = true;
        timelineController.PlayRange(range);
    }

    // Shows the range's first frame until the first hit.
    protected override void OnStart()
    {
        if (timelineController is not { Enabled: false } timeline)
            return;
        timeline.Enabled = true;
        timeline.UpdateTimeline();
        timeline.Enabled = false;
    }
}
