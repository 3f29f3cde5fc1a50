/*
 * Builds a saloon and an army lorry, each from a hull of side profiles, boxes and beams with open
 * windows, and from fittings that the explosion removes. Wheels makes the wheels and dust clouds
 * as named parts of the Trim. Once Vehicle.Make has built the object, Rolling adds a WheelControl
 * that refers to those parts by name, so both must use the same names and the same radius.
 * Mirrored doubles what is given for the right side, and serves the helicopters as well.
 */
using Vaskel.Content.Effects;
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Vehicles;

/// <summary>What runs on wheels.</summary>
public static class RoadVehicles
{
    static readonly Colour lacquer = new(0.16f, 0.2f, 0.27f);

    /// <summary>A big old saloon, for people who are driven.</summary>
    public static SceneObject Car()
    {
        // Door and tail meet at this z and the rear bench stands by it, so all three move
        // together. The rear pillar and the mark of Seat2 have numbers of their own and would have
        // to be moved by hand.
        const float rearSeat = -1.28f;
        // Profiles are seen from the side: X is the place along the car, Y the height.
        Vector2[] nose = [new(1, 0.34f), new(1, 0.98f), new(2.2f, 0.88f), new(2.36f, 0.7f), new(2.32f, 0.34f)];
        // Reaches 0.02 into the nose, so no slit shows between them. Its upper edge runs from the
        // tail's 0.945 to the nose's 0.98 and keeps the waistline unbroken.
        Vector2[] door = [new(rearSeat, 0.34f), new(rearSeat, 0.945f), new(1.02f, 0.98f), new(1.02f, 0.34f)];
        Vector2[] tail =
        [
            new(-2.3f, 0.34f),
            new(-2.36f, 0.8f),
            new(-2.2f, 0.93f),
            new(rearSeat, 0.945f),
            new(rearSeat, 0.34f),
        ];
        // Nose and tail fill the full width of 1.8, but the doors are only 0.1 thick. Centred at x
        // 0.85, their outer faces lie at 0.9, flush with the rest, and the cabin between them
        // stays hollow for the riders.
        var hull = Build.Merge(
            Build.SideCut(nose, 1.8f, lacquer, bevel: 0.06f),
            Build.SideCut(tail, 1.8f, lacquer, bevel: 0.06f),
            Build.Box(1.7f, 0.06f, 2.4f, Steel.Black).At(0, 0.34f, -0.15f),
            Build.Box(1.52f, 0.07f, 1.85f, Cloth.White, bevel: 0.025f).At(0, 1.5f, -0.35f),
            Mirrored(
                Build.SideCut(door, 0.1f, lacquer).At(0.85f),
                Build.Beam(new(0.82f, 0.95f, 1), new(0.71f, 1.52f, 0.52f), 0.07f, lacquer),
                Build.Beam(new(0.84f, 0.95f, -0.3f), new(0.72f, 1.52f, -0.3f), 0.07f, lacquer),
                Build.Beam(new(0.78f, 0.93f, -1.65f), new(0.68f, 1.52f, -1.2f), 0.14f, lacquer)
            )
        );
        var car = new Vehicle("Car", hull)
        {
            Trim =
            [
                Mirrored(
                    Lamp(Plaster.Cream).At(0.62f, 0.68f, 2.31f),
                    Build.Box(0.3f, 0.12f, 0.06f, Cloth.Red).At(0.62f, 0.66f, -2.35f),
                    Build.Box(0.02f, 0.035f, 4.3f, Steel.Bright).At(0.905f, 0.78f)
                ),
                Build.Box(0.8f, 0.26f, 0.06f, Steel.Plain).At(0, 0.52f, 2.34f),
                Build.Box(1.86f, 0.13f, 0.16f, Steel.Bright, bevel: 0.03f).At(0, 0.34f, 2.36f),
                Build.Box(1.86f, 0.13f, 0.16f, Steel.Bright, bevel: 0.03f).At(0, 0.34f, -2.34f),
                Bench(top: 1.16f).At(z: -0.3f),
                Bench(top: 1.12f).At(z: rearSeat + 0.05f),
                Build.Box(1.58f, 0.16f, 0.3f, Cloth.Leather.Lit(0.6f), bevel: 0.03f).At(0, 0.84f, 0.88f),
                SteeringWheel().At(-0.38f, 0.95f, 0.47f),
                .. Wheels(radius: 0.36f, apart: 1.64f, 1.45f, -1.35f),
            ],
            Seats =
            [
                Build.Mark("Driver").At(-0.38f, 0.12f, 0.1f),
                Build.Mark("Seat1").At(0.38f, 0.12f, 0.1f),
                Build.Mark("Seat2").At(0.38f, 0.12f, -0.85f),
            ],
            Engine = new(0, 1, 1.4f),
            Sinks = 0.28f,
        };
        // Comes after Make, since the control is added to the finished object. The radius repeats
        // the one given to Wheels above; change both, or the control and the drawn wheels
        // disagree.
        return Rolling(car.Make(), radius: 0.36f);
    }

    /// <summary>An army lorry with an open bed, for six.</summary>
    public static SceneObject Truck()
    {
        var drab = Cloth.OliveDrab.Lit(0.9f);
        Vector2[] nose = [new(1.8f, 0.85f), new(1.8f, 1.75f), new(2.05f, 1.75f), new(3.15f, 1.62f), new(3.25f, 0.85f)];
        // Heights build on each other. The bed's floor is 0.16 thick at 1.04, so its top is at
        // 1.2, where the side boards and the riders' feet begin. The cab doors end at 0.85 + 0.9 =
        // 1.75, level with the bonnet's rear edge, and the gap up to the roof at 2.42 is the
        // window.
        var hull = Build.Merge(
            Build.Box(1, 0.3f, 6.3f, Steel.Black).At(y: 0.6f),
            Build.SideCut(nose, 1.9f, drab, bevel: 0.07f),
            Build.Box(1.8f, 0.25f, 1.45f, Steel.Black).At(0, 0.85f, 1.2f),
            Build.Box(1.9f, 0.09f, 1.4f, drab, bevel: 0.03f).At(0, 2.42f, 1.17f),
            Build.Box(1.86f, 1.59f, 0.08f, drab).At(0, 0.85f, 0.54f),
            Build.Box(2.3f, 0.16f, 3.7f, Wood.Dark).At(0, 1.04f, -1.45f),
            Build.Box(2.3f, 0.6f, 0.07f, drab).At(0, 1.2f, 0.36f),
            Mirrored(
                Build.Box(0.08f, 0.9f, 1.35f, drab).At(0.91f, 0.85f, 1.17f),
                Build.Beam(new(0.88f, 1.74f, 1.98f), new(0.88f, 2.44f, 1.8f), 0.08f, drab),
                Build.Box(0.07f, 0.5f, 3.7f, drab).At(1.12f, 1.2f, -1.45f),
                Build.Box(0.42f, 0.08f, 1.35f, drab.Lit(0.8f), bevel: 0.03f).At(1.02f, 1.15f, 2.35f)
            )
        );
        // The six riders sit in pairs: even i on the left, odd i on the right, with i / 2 as the
        // whole number of the row. Seat6, from i = 5, is thus on the right at z -2.7 + 2 * 1.1 =
        // -0.5.
        var truck = new Vehicle("Truck", hull)
        {
            Trim =
            [
                Mirrored([
                    Lamp(Plaster.Cream).At(0.7f, 1.36f, 3.16f),
                    Build.Box(0.34f, 0.06f, 3.3f, Wood.Plain).At(0.9f, 1.6f, -1.45f),
                    .. new[] { 0.2f, -1.45f, -3.1f }.Select(z =>
                        Build.Box(0.05f, 0.66f, 0.09f, drab.Lit(0.7f)).At(1.17f, 1.06f, z)
                    ),
                ]),
                Build.Box(0.95f, 0.55f, 0.06f, Steel.Black).Turned(pitch: -7).At(0, 0.98f, 3.24f),
                Build.Box(2.1f, 0.18f, 0.18f, Steel.Gun).At(0, 0.66f, 3.3f),
                Build.Box(1.7f, 0.33f, 0.55f, Cloth.Leather, bevel: 0.03f).At(0, 1.1f, 0.87f),
                Build.Box(1.74f, 0.16f, 0.2f, drab.Lit(0.6f)).At(0, 1.57f, 1.72f),
                SteeringWheel().At(-0.45f, 1.88f, 1.42f),
                .. Wheels(radius: 0.54f, apart: 2, 2.35f, -1.9f),
            ],
            Seats =
            [
                Build.Mark("Driver").At(-0.45f, 1.05f, 1.05f),
                .. Enumerable
                    .Range(0, 6)
                    .Select(i =>
                        Build
                            .Mark($"Seat{i + 1}")
                            .Turned(i % 2 == 0 ? -90 : 90)
                            .At(i % 2 == 0 ? -0.6f : 0.6f, 1.2f, -2.7f + i / 2 * 1.1f)
                    ),
            ],
            Engine = new(0, 1.7f, 2.4f),
            Sinks = 0.62f,
        };
        return Rolling(truck.Make(), radius: 0.54f);
    }

    /// <summary>Adds parts that are given for the right side on both sides.</summary>
    internal static Shape Mirrored(params Shape[] right) =>
        Build.Merge(Build.Merge(right), Build.Merge(right).Scaled(-1, 1, 1));

    /// <summary>
    /// The back starts at the cushion's height of 0.4, so its own height is what remains up to top:
    /// 0.76 for a top of 1.16. top must stay above 0.4.
    /// </summary>
    static Shape Bench(float top) =>
        Build.Merge(
            Build.Box(1.5f, top - 0.4f, 0.14f, Cloth.Leather, bevel: 0.03f).At(y: 0.4f),
            Build.Box(1.5f, 0.1f, 0.5f, Cloth.Leather, bevel: 0.03f).At(0, 0.4f, 0.3f)
        );

    /// <summary>The steering wheel, at the driver's hands, and its column.</summary>
    static Shape SteeringWheel()
    {
        const int sides = 12;
        // One point more than there are sides: the last, at a full turn, falls on the first and
        // closes the ring.
        Vector3[] rim =
        [
            .. Enumerable
                .Range(0, sides + 1)
                .Select(i =>
                    0.18f * new Vector3(MathF.Cos(MathF.Tau * i / sides), 0, MathF.Sin(MathF.Tau * i / sides))
                ),
        ];
        // All pieces are laid out round the hub and tilted together, so whoever places the result
        // gives the position of the hub, and the column follows below it.
        return Build
            .Merge(
                Build.Pipe(0.014f, Steel.Black, 5, rim),
                Build.Box(0.34f, 0.015f, 0.04f, Steel.Plain),
                Build.Cylinder(0.025f, 0.4f, Steel.Black, sides: 5).At(y: -0.4f)
            )
            .Turned(pitch: -55);
    }

    static Shape Lamp(Colour colour) => Build.Cylinder(0.11f, 0.07f, colour, sides: 10).Turned(pitch: 90);

    /// <summary>
    /// Yields six parts, a front wheel, a rear wheel and a dust cloud for each side. It runs only
    /// as the caller's spread reads it.
    /// </summary>
    static IEnumerable<Part> Wheels(float radius, float apart, float front, float rear)
    {
        var width = radius * 0.66f;
        // Laid on its side by the roll, a cylinder reaches from 0 to -width along X. Moving it by
        // half its width centres it on the origin, so the wheel can spin in place. The hub is 0.02
        // wider and shows 0.01 on either face.
        var wheel = Build.Object(
            "Wheel",
            Build
                .Cylinder(radius, width, Steel.Black.Lit(0.8f), sides: 12, bevel: 0.04f)
                .Turned(roll: 90)
                .At(width / 2),
            Build.Cylinder(radius * 0.55f, width + 0.02f, Steel.Plain, sides: 5).Turned(roll: 90).At(width / 2 + 0.01f)
        );
        var dust = new Burst(0, new(0.8f, 1.4f), new(0.4f, 1.4f), radius * 1.6f, Earth.Road with { A = 0.4f })
        {
            Picture = Burst.Cloud,
            Grows = 3,
            Rate = 30,
        }.Make("Dust");
        foreach (var (side, x) in new[] { ("Left", -apart / 2), ("Right", apart / 2) })
        {
            // Raised by its radius, the wheel just touches the ground at y 0.
            yield return wheel.At(x, radius, front).Named($"Front {side}");
            yield return wheel.At(x, radius, rear).Named($"Rear {side}");
            // Set at the back edge of the rear tyre: for the car at -1.35 - 0.36 = -1.71.
            yield return dust.Turned(180, -30).At(x, 0.15f, rear - radius).Named($"Dust {side}");
        }
    }

    /// <summary>
    /// Adds four entries and hands back the same object. The names must equal those that Wheels
    /// gives, letter for letter.
    /// </summary>
    static SceneObject Rolling(SceneObject vehicle, float radius)
    {
        var control = vehicle.Add<WheelControl>();
        foreach (var side in (ReadOnlySpan<string>)["Left", "Right"])
        {
            // Only the front wheels get a turning limit, so they are the ones that steer.
            control.wheelList.Add(
                new Wheel
                {
                    wheelName = $"Front {side}",
                    radius = radius,
                    maxTurn = 30,
                }
            );
            // The rear wheels name the dust cloud of their own side instead.
            control.wheelList.Add(
                new Wheel
                {
                    wheelName = $"Rear {side}",
                    radius = radius,
                    vfxName = $"Dust {side}",
                }
            );
        }
        return vehicle;
    }
}
