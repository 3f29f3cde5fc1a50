// The character who boards belongs to the marker whose script asks for it.
public sealed partial class MessagerAction_Vehicle
{
    const float AbseilerAboard = 6; // the number for this in the vehicle's animator

    // Seat; whether to place him exactly on it; whether he is a passenger, who falls off on death; whether to show it.
    void BoardPassenger(string parameters, SceneObject source)
    {
        var pieces = ScriptText.Pieces(parameters);
        if (FindSeat(pieces.FirstOrDefault() ?? "", show: ScriptText.Truth(pieces, 3, usual: true)) is { } seat)
            Board(
                source,
                seat,
                reset: ScriptText.Truth(pieces, 1, usual: true),
                asPassenger: ScriptText.Truth(pieces, 2, usual: true)
            );
    }

    void BoardDriver(string seatName, SceneObject source)
    {
        if (FindSeat(seatName, show: true) is { } seat)
            Board(source, seat, reset: true, asPassenger: false);
    }

    void BoardAbseiler(string seatName, SceneObject source)
    {
        if (FindSeat(seatName, show: true) is { } seat)
            Board(source, seat, reset: true, asPassenger: true)
                ?.ownerAnim?.SetTrigger(AnimationConstants.animTR_SpawnWait);
        Spawn?.GetBrain()?.ownerAnim?.SetFloat(AnimationConstants.animVAR_SpawnType, AbseilerAboard);
    }

    /// <param name="name">Empty for the vehicle itself.</param>
    Seat? FindSeat(string name, bool show)
    {
        if (
            Spawn?.GetBrain()?.Transform is not { } vehicle
            || (name == "" ? vehicle : Helper.FindInChildren(vehicle, name)) is not { } node
        )
            return null;
        if (show && name != "")
            node.SceneObject.Active = true;
        return new(vehicle, node, show ? node.SceneObject.GetBelow<Animator>(includeInactive: true) : null);
    }

    /// <summary>Returns the rider, or null if there is none.</summary>
    AIBrain? Board(SceneObject source, Seat seat, bool reset, bool asPassenger)
    {
        if (SMk_Spawn.Named(source.Name) is not { } spawn)
        {
            source.Transform.Parent = seat.Node;
            return null;
        }
        if (spawn is SMk_Player player)
            player.ParentTo(seat.Node, seat.Vehicle, reset);
        else
            spawn.ParentTo(seat.Node, seat.Vehicle.SceneObject, reset);
        sendDecampMessage = true;
        if (spawn.GetBrain() is not { } rider)
            return null;
        rider.linkedAnimator = seat.Animator ?? rider.linkedAnimator;
        if (asPassenger)
            PathVehicle?.AddPassenger(rider);
        else
            PathVehicle?.AddDriver(rider);
        rider.FindAIAction<AIAction_Passenger>()?.SetPassengersVehicle(seat.Node, PathVehicle);
        return rider;
    }

    /// <param name="Animator">The animator of something that moves with the rider, such as a mounted gun.</param>
    sealed record Seat(Transform Vehicle, Transform Node, Animator? Animator);
}
