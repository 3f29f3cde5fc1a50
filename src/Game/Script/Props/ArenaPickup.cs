using Ulvar;

/// <summary>The look of one kind of pickup.</summary>
public sealed class ArenaPickupData
{
    public char code;
    public SceneObject? childObject;
}

/// <summary>Shows a pickup with the look of its kind, and plays its collection.</summary>
public sealed class ArenaPickup : Component
{
    public List<ArenaPickupData> pickupData = [];
    public DestroyDelayed? dd; // appears when the pickup is collected

    TimelineController? timeline;

    public void SetPickupType(char type)
    {
        foreach (var kind in pickupData)
        {
            kind.childObject?.Active = kind.code == type;
            if (kind.code == type)
                timeline = kind.childObject?.GetBelow<TimelineController>();
        }
    }

    public void Collected()
    {
        if (timeline == null)
            return;
        timeline.PlayRange("Pickup", forceUpdate: true);
        dd?.SceneObject.Active = true;
    }
}
