/// <summary>Keeps a passenger in his place on a vehicle until he gets off or has abseiled to the ground.</summary>
public sealed class AIAction_Passenger : AIAction
{
    static readonly int abseilBlendID = Animator.Hash("abseilBlend");

    public bool decamp = true; // he has yet to get off
    public bool canShoot = true;

    Transform? vehicle;
    AIAction_PathVehicle? vehicleAction;
    bool abseiling;
    float? abseilFloorHeight;

    public override string ActionTokenName() => "passenger";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Vehicle: {(vehicle.Alive() ? vehicle.Name : "NONE")}
            Abseiling: {abseiling}, down to {(abseilFloorHeight is { } floor ? $"{floor:0.0}" : "n/a")}
            """;

    public void SetPassengersVehicle(Transform? vehicleTrans, AIAction_PathVehicle? vehicleAction) =>
        (vehicle, this.vehicleAction) = (vehicleTrans, vehicleAction);

    public bool IsPassenger() => vehicle.Alive();

    public void BeginAbseil() => (abseiling, abseilFloorHeight) = (true, vehicleAction?.GetAbseilFloorHeight());

    /// <param name="reparent">Whether to detach him from the vehicle's object too.</param>
    public void DecampMe(bool reparent)
    {
        vehicleAction?.DecampPassenger(Brain, reparent);
        (vehicle, decamp) = (null, false);
    }

    public override int EvaluateWeight() =>
        Brain.IsDead() ? EvaluationDead(ActionWeights.INACTIVE)
        : !decamp ? Evaluation(ActionWeights.INACTIVE, "Not Decamp Type")
        : abseiling ? Evaluation(ActionWeights.PASSENGERPAUSE, "Abseiling")
        : !IsPassenger() ? Evaluation(ActionWeights.INACTIVE, "Left Vehicle")
        : canShoot ? Evaluation(ActionWeights.PASSENGERPAUSE, "Still in vehicle - Can Fire")
        : Evaluation(ActionWeights.FORCE_ACTIVE_NO_OTHERS, "Still in vehicle - No Fire");

    /// <summary>His clip sets the share of the remaining way that he slides in each sixtieth of a second.</summary>
    public override void BrainAwakeUpdate()
    {
        if (!abseiling)
            return;
        var place = Brain.Transform.Position;
        if (Navigation.Mesh?.Nearest(place) is { Exists: true } walkable)
            abseilFloorHeight = walkable.Position.Y;
        var abseilBlend = Math.Clamp(Brain.GetAnimFloat(abseilBlendID), 0, 1);
        if (Time.Delta > 0)
            Brain.Transform.Position = place with
            {
                Y = Blend.Linear(
                    place.Y,
                    abseilFloorHeight ?? place.Y,
                    1 - MathF.Pow(1 - abseilBlend, Time.Delta * 60)
                ),
            };
        if (abseilBlend < 1)
            return;
        abseiling = false;
        DecampMe(reparent: false);
    }
}
