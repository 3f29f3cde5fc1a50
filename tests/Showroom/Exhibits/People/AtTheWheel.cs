/*
 * Seats the same man in two cars, once driving and once slumped, and compares how high their heads
 * are. Seat builds a controller with a single state, poses the driver at the car's seat and holds
 * him at one moment of the movement. FindFault reads the skeletons and not the picture.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;
using Vaskel.Content.Vehicles;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Two cars as the bullet camera comes upon them: one with its driver at the wheel, and one with him shot.</summary>
public sealed class AtTheWheel : Exhibit
{
    /// <summary>
    /// In the order of the Seat calls, which FindFault relies on: 0 drives, 1 is shot.
    /// </summary>
    readonly List<Animator> drivers = [];

    public override Vector3 Centre => new(0, 1.1f, 0.2f);
    public override float Distance => 5.2f;
    public override (float Up, float Round) Angle => (14, 150);
    public override float FieldOfView => 38;

    public override void Build()
    {
        Content.Build.Object("Ground", Content.Build.Box(12, 0.1f, 12, Palette.Earth.Road).At(y: -0.1f)).Copy();
        Seat(-1.2f, Riding.Drive(), 0);
        Seat(1.2f, Riding.Slump(), 0.99f);
    }

    public override string? FindFault(Picture picture)
    {
        var crowns = drivers.ConvertAll(static driver => Crown(Skeleton.In(driver.SceneObject, "Head")).Y);
        return crowns[1] > crowns[0] - 0.15f ? "Who has been shot sits as upright as before" : null;
    }

    /// <summary>
    /// A point above the head along its own up, so tilting counts too: a head laid on its side
    /// loses 0.2 without sinking, more than the 0.15 asked for.
    /// </summary>
    static Vector3 Crown(Transform head) => head.Position + head.Up * 0.2f;

    void Seat(float x, Movement movement, float moment)
    {
        var controller = new AnimatorController(movement.Name);
        controller.Layer("Body").State(movement.Name, movement.ToClip());
        var car = RoadVehicles.Car().Copy(new Vector3(x, 0, 0), Quaternion.Identity);
        var person = Bosses.Voss.ToTemplate(movement.Name);
        person.Add<Animator>().Controller = controller;
        var driver = person.Copy(Vector3.Zero, Quaternion.Identity).Get<Animator>()!;
        var seat = car.Transform.FindBelow("Driver")!;
        driver.Transform.SetPose(seat.Position, seat.Rotation);
        // With no speed the pose stays at the given share of the clip, 0.99 being almost its end.
        driver.speed = 0;
        driver.Play(0, 0, moment);
        drivers.Add(driver);
    }
}
