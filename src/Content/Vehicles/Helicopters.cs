/*
 * Builds two helicopters on a shared airframe, and a gun turret as an object of its own. Transport
 * and Gunship choose name, paint and width and hand Airframe their extra marks and hull shapes; it
 * scales the body to the width, adds the rotors and lets Vehicle.Make finish the work. Turret
 * skips all that and returns a bare chain of nested joints. The ropes, the abseil marker and the
 * seats of the transport are placed by separate sums that must keep agreeing.
 */
using static Vaskel.Content.Palette;
using static Vaskel.Content.Vehicles.RoadVehicles;

namespace Vaskel.Content.Vehicles;

/// <summary>What flies. Its origin lies between the skids.</summary>
public static class Helicopters
{
    /// <summary>Metres from the skids down to the end of the ropes.</summary>
    public const float RopeLength = 9;

    /// <summary>Has open doors, from which four soldiers abseil.</summary>
    public static SceneObject Transport() =>
        Airframe(
            "Helicopter",
            Cloth.OliveDrab,
            width: 2.2f,
            [
                Build.Mark("abseilFloorMarker").At(y: -RopeLength),
                .. Enumerable
                    .Range(0, 4)
                    .Select(i =>
                        Build
                            .Mark($"Seat{i + 1}")
                            .Turned(i % 2 == 0 ? -90 : 90)
                            .At(i % 2 == 0 ? -0.95f : 0.95f, 0.66f, i / 2 * 1 - 0.5f)
                    ),
                Ropes(),
            ]
        );

    /// <summary>The boss's: black and narrow, with rockets on stub wings and a turret mount under its chin.</summary>
    public static SceneObject Gunship()
    {
        // Given for the right side only. The wing reaches from x 0.75 to 2.05, so its root is sunk
        // into a body 0.85 wide on each side. The tube starts at z -1.9 and is 1.5 long, which
        // ends it at -0.4, where the red cone begins.
        var pod = Build.Merge(
            Build.Box(1.3f, 0.1f, 0.8f, Steel.Black, bevel: 0.03f).Turned(roll: -8).At(1.4f, 1.25f, -1.2f),
            Build.Cylinder(0.24f, 1.5f, Steel.Gun, sides: 8).Turned(pitch: 90).At(1.75f, 0.95f, -1.9f),
            Build.Cone(0.24f, 0.35f, Cloth.Red, sides: 8).Turned(pitch: 90).At(1.75f, 0.95f, -0.4f)
        );
        // The pods are passed as arms and so become part of the hull: they stop bullets and stay
        // on the wreck.
        return Airframe(
            "Gunship",
            Steel.Black.Lit(1.15f),
            width: 1.7f,
            [Build.Mark("Turret").At(0, 0.55f, 2.4f)],
            Mirrored(pod)
        );
    }

    /// <summary>Six barrels that turn, tilt and spin. Hangs from its origin, and is spawned as a gunner.</summary>
    public static SceneObject Turret()
    {
        // Merge takes in the offset of 0.065 first, so the roll that follows swings each barrel
        // round the common axis instead of its own. Barrel 2, for example, stands at 120 degrees.
        var barrels = Build.Object(
            "WEP_HelicopterMiniGun_Barrel",
            [
                .. Enumerable
                    .Range(0, 6)
                    .Select(i =>
                        Build
                            .Merge(Build.Cylinder(0.022f, 1.1f, Steel.Gun, sides: 5).Turned(pitch: 90).At(0.065f))
                            .Turned(roll: i * 60)
                    ),
                Build.Cylinder(0.1f, 0.06f, Steel.Plain).Turned(pitch: 90).At(z: 0.95f),
            ]
        );
        // The box is 0.26 high and lowered by half of that, which centres it on the origin it
        // tilts about. The barrels are its children and tilt with it.
        var tilt = Build.Object(
            "WEP_HelicopterMiniGun_Tilt",
            Build.Box(0.26f, 0.26f, 0.6f, Steel.Gun, bevel: 0.04f).At(y: -0.13f),
            barrels.At(z: 0.25f)
        );
        var yaw = Build.Object(
            "WEP_HelicopterMiniGun_Yaw",
            Build.Cylinder(0.26f, 0.22f, Steel.Black, sides: 10).At(y: -0.2f),
            tilt.At(y: -0.32f)
        );
        // The outer object holds the place and the name, so the yaw joint can turn inside it
        // without moving the turret itself.
        return Build.Object("Turret", yaw);
    }

    /// <summary>
    /// The seats given here join the driver's mark under the body, outside the shell, so they
    /// outlast the Trim when the timeline takes the shell away.
    /// </summary>
    static SceneObject Airframe(string name, Colour paint, float width, Part[] seats, params Shape[] arms)
    {
        // The nose starts at z 0.95 and the tail ends at -0.95, while the floor runs from -1 to 1.
        // Each joint thus overlaps by 0.05, and the space between is the doorway. Cross sizes are
        // mostly fractions of the width, so a narrower body draws in its skids too: 1.28 from the
        // middle for the transport, 0.99 for the gunship.
        var hull = Build.Merge([
            // Nose, floor, roof and tail, with gaps for the cockpit and the doors.
            Build.Loft(
                paint,
                10,
                new(0.95f, width, 0.5f, 1.45f, Square: 0.6f),
                new(2.5f, width * 0.88f, 0.55f, 1.42f, Square: 0.5f),
                new(3.3f, width * 0.55f, 0.7f, 1.3f),
                new(3.6f, 0.3f, 0.9f, 1.1f)
            ),
            Build.Box(width, 0.16f, 2, paint.Lit(0.7f)).At(y: 0.5f),
            Build.Loft(
                paint,
                10,
                new(-2.6f, 0.7f, 2.1f, 2.5f),
                new(-1, width * 0.95f, 2.2f, 2.85f, Square: 0.5f),
                new(1, width * 0.95f, 2.25f, 2.7f, Square: 0.5f),
                new(2.1f, width * 0.7f, 2.22f, 2.36f, Square: 0.5f)
            ),
            Build.Loft(
                paint,
                10,
                new(-7.4f, 0.22f, 1.95f, 2.25f),
                new(-3, 0.7f, 1.4f, 2.25f),
                new(-2, width * 0.85f, 0.65f, 2.35f, Square: 0.4f),
                new(-0.95f, width, 0.5f, 2.4f, Square: 0.7f)
            ),
            Build.SideCut([new(-7.5f, 2), new(-8, 3.4f), new(-7.5f, 3.4f), new(-6.6f, 2.1f)], 0.1f, paint),
            Build.Box(2.2f, 0.06f, 0.55f, paint).At(0, 2.05f, -5.8f),
            Mirrored(
                Build.Beam(new(width * 0.46f, 1.4f, 1), new(width * 0.44f, 2.35f, 1), 0.12f, paint),
                Build.Beam(new(width * 0.3f, 1.33f, 2.9f), new(width * 0.3f, 2.28f, 2.05f), 0.07f, paint),
                Build.Pipe(
                    0.05f,
                    Steel.Gun,
                    5,
                    new(width * 0.58f, 0.05f, -1.6f),
                    new(width * 0.58f, 0.05f, 2.1f),
                    new(width * 0.58f, 0.25f, 2.5f)
                ),
                Build.Beam(new(width * 0.58f, 0.05f, 1.3f), new(width * 0.4f, 0.6f, 1.3f), 0.07f, Steel.Gun),
                Build.Beam(new(width * 0.58f, 0.05f, -1), new(width * 0.4f, 0.6f, -1), 0.07f, Steel.Gun)
            ),
            .. arms,
        ]);
        return new Vehicle(name, hull)
        {
            Trim =
            [
                Build.Cylinder(0.12f, 0.5f, Steel.Gun).At(y: 2.75f),
                Build.Box(0.12f, 0.5f, 0.5f, Cloth.Red).At(0, 2.9f, -7.7f),
                Rotor("Main rotor", blades: 4, reach: 5.8f, chord: 0.32f, secondsARound: 0.29f).At(y: 3.22f),
                // The wind of its blades, felt by people below.
                Build.Object("Downwash", Build.With<ShakesView>(felt => (felt.degrees, felt.reach) = (0.8f, 35))),
                Rotor("Tail rotor", blades: 2, reach: 1, chord: 0.16f, secondsARound: 0.13f)
                    .Turned(roll: 90)
                    .At(-0.14f, 2.7f, -7.45f),
            ],
            Seats = [Build.Mark("Driver").At(0, 0.75f, 1.55f), .. seats],
            Engine = new(0, 2.6f, -1),
            Sinks = 0.5f,
        }.Make();
    }

    /// <summary>
    /// The blades sit in an object of their own because Turning finds it by the name "Blades"; the
    /// two strings must match. Each blade is centred at half its reach, which puts its root on the
    /// axis. The angle is worked out in whole degrees: four blades give 0, 90, 180 and 270, but a
    /// count that does not divide 360 would be rounded down.
    /// </summary>
    static SceneObject Rotor(string name, int blades, float reach, float chord, float secondsARound) =>
        Build.Object(
            name,
            Build.Object(
                "Blades",
                [
                    .. Enumerable
                        .Range(0, blades)
                        .Select(i =>
                            Build
                                .Merge(Build.Box(chord, 0.04f, reach, Steel.Black).At(z: reach / 2))
                                .Turned(i * 360 / blades)
                        ),
                ]
            ),
            Build.Turning("Blades", Vector3.UnitY, secondsARound)
        );

    /// <summary>Stowed until a behaviour string shows them.</summary>
    static Placement Ropes()
    {
        const float winch = 2.3f;
        // Winch height is taken off here and added back by the placement below: the end lies at
        // -11.3 in the object and at -9 in the helicopter, level with the abseil marker.
        var rope = Build.Wire(0.05f, Cloth.Black, default, new(0, -winch - RopeLength, 0));
        // Rope i hangs on the side and in the row of Seat i + 1. i / 2 divides whole numbers, so
        // ropes 0 and 1 are at z -0.5, ropes 2 and 3 at 0.5. At x 1.4 they clear the skids, which
        // lie at 1.28.
        var ropes = Build.Object(
            "Ropes",
            Build.Several(4, i => rope.At(i % 2 * 2.8f - 1.4f, 0, i / 2 - 0.5f)),
            Build.Shadowless(),
            Build.With<AbseilRopes>()
        );
        ropes.Active = false;
        return ropes.At(y: winch);
    }
}
