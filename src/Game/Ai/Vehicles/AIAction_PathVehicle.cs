// UNFINISHED: it only keeps its riders and its path. It doesn't drive, and has no token yet.

/// <summary>Drives a vehicle along a path.</summary>
public class AIAction_PathVehicle : AIAction
{
    readonly List<AIBrain> passengers = [];

    public AIBrain? driver { get; private set; }

    public WayPointPath? wpPath { get; private set; }

    public void SwapPath(WayPointPath newPath, bool forceToStartOfPath) => wpPath = newPath;

    public void AddDriver(AIBrain rider) => driver = rider;

    public void AddPassenger(AIBrain passenger)
    {
        if (passenger.FindAIAction<AIAction_Hit>()?.reparentOnDeath != false)
            passengers.AddUnique(passenger);
    }

    public bool PassengersDecamped() => passengers.Count == 0;

    public void DecampPassenger(AIBrain passenger, bool reparent)
    {
        passengers.Remove(passenger);
        if (reparent)
            passenger.UnparentBrain(unparentLinkedAnimator: true, heightAdjust: 0, hide: false);
    }
}
