/*
 * Parks the vehicles on the shooting stand's ground and plays the "Dead" range on a second truck.
 * Park loads a vehicle from its pack and places it, so the stand, which binds the packs, has to
 * come first. FindFault then looks for the colour of flames.
 */
using Ulvar;
using Vaskel.Content.Vehicles;

namespace Vaskel.Showroom;

/// <summary>Every vehicle, and a truck that has been blown up.</summary>
public sealed class VehiclesAndWrecks : Exhibit
{
    public override float Distance => 24;

    public override float FieldOfView => 36;

    public override (float Up, float Round) Angle => (14, 0);

    public override int Frames => 300;

    public override void Build()
    {
        _ = new ShootingStand();
        Park("Car", new(-7, 0, -5));
        Park("Boat", new(-0.5f, 0.4f, -5));
        Park("Truck", new(6.5f, 0, -4));
        Park("Helicopter", new(-9, 0, 6));
        // The turret isn't posed by Park, so the position given for it is ignored. It keeps its
        // local pose under the gunship's mount of the same name.
        Park("Turret", default).SetParent(Park("Gunship", new(1, 2.5f, 7)).FindBelow("Turret"), keepWorldPose: false);
        Park("Truck", new(13, 0, 8)).Get<TimelineController>()!.PlayRange("Dead");
    }

    /// <summary>
    /// Bright orange must fill more than one pixel in ten thousand, so a small flame is enough.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(static colour => colour is { R: > 0.85f, G: > 0.35f and < 0.75f, B: < 0.35f }) > 0.0001f
            ? null
            : "The wreck doesn't burn";

    static Transform Park(string name, Vector3 at)
    {
        var vehicle = ShootingStand.Load($"PF:{VehiclesPack.PathOf(name)}").Instantiate()!.GameObject.Transform;
        if (name != "Turret")
            vehicle.SetPose(at, Rotation.About(Vector3.UnitY, 235));
        return vehicle;
    }
}
