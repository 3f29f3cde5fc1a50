using Ulvar;

/// <summary>What one kind of pickup looks like.</summary>
public sealed class ArenaPickupData
{
    public char code;
    public SceneObject? childObject;
}

/// <summary>Shows a pickup as the kind that it is, and shows it being taken.</summary>
public sealed class ArenaPickup : Component
{
    public List<ArenaPickupData> pickupData = [];
    public DestroyDelayed? dd; // what is seen when it is taken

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
