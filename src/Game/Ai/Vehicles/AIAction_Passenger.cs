// UNFINISHED: it only knows its vehicle. It has no weight and no token yet, and doesn't abseil.

/// <summary>Rides on a vehicle, and gets off it.</summary>
public class AIAction_Passenger : AIAction
{
    Transform? vehicle;
    AIAction_PathVehicle? vehicleAction;

    public bool IsAbseiling { get; private set; }

    public bool IsPassenger() => vehicle != null;

    public void SetPassengersVehicle(Transform vehicleTrans, AIAction_PathVehicle? action) =>
        (vehicle, vehicleAction) = (vehicleTrans, action);

    public void BeginAbseil() => IsAbseiling = true;

    public void DecampMe(bool reparent)
    {
        vehicleAction?.DecampPassenger(Brain, reparent);
        vehicle = null;
    }
}
