namespace Vaskel.Content.Vehicles;

/// <summary>What drives, floats and flies. Spawns name each as "PF:" and its path.</summary>
public sealed class VehiclesPack() : Pack("vehicles")
{
    public static string PathOf(string vehicle) => $"Assets/Content/Vehicles/{vehicle}.prefab";

    public override void Fill(PackWriter pack)
    {
        SceneObject[] vehicles =
        [
            RoadVehicles.Car(),
            RoadVehicles.Truck(),
            Boats.Launch(),
            Helicopters.Transport(),
            Helicopters.Gunship(),
            Helicopters.Turret(),
        ];
        foreach (var vehicle in vehicles)
            pack.Add("Vehicles.bundle", PathOf(vehicle.Name), vehicle);
    }
}
