using Ulvar;

/// <summary>Scenery that plays a range of its timeline whenever it is shot.</summary>
public sealed class DestructionSimple : DestructionBase
{
    public TimelineController? timelineController; // may be switched off until the first hit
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

    // Until then it shows its first frame.
    protected override void OnStart()
    {
        if (timelineController is not { Enabled: false } timeline)
            return;
        timeline.Enabled = true;
        timeline.UpdateTimeline();
        timeline.Enabled = false;
    }
}
