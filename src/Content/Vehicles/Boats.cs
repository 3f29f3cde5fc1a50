/*
 * Builds the patrol boat from one deck outline, whose points give X and Z. Hull, planking and rail
 * all take their shape from it and pass through Sheer, so they rise together towards the bow. The
 * merged hull stops bullets and stays as the wreck, while the fittings and the wake go into Trim,
 * which the explosion removes. Vehicle.Make puts these together and adds fire and timeline.
 */
using Vaskel.Content.Effects;
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Vehicles;

/// <summary>What floats. Its origin lies on the water.</summary>
public static class Boats
{
    /// <summary>An open patrol boat with a steering stand, for three.</summary>
    public static SceneObject Launch()
    {
        Vector2[] deck =
        [
            new(-1.05f, -3),
            new(-1.2f, 0.4f),
            new(-0.85f, 2.2f),
            new(0, 3.6f),
            new(0.85f, 2.2f),
            new(1.2f, 0.4f),
            new(1.05f, -3),
        ];
        // Bent works before At: the hull is 0.95 high and then drops by 0.4, so its rim lies at
        // 0.55, level with the planking and the rail.
        var hull = Build.Merge(
            // The hull is narrower at the keel, and rises to the bow.
            Build
                .Extrusion(deck, 0.95f, Enamel.Navy)
                .Bent(place => place.Y > 0.5f ? Sheer(place) : place * new Vector3(0.55f, 1, 0.85f))
                .At(y: -0.4f),
            Build
                .Extrusion(deck, 0.04f, Wood.Grey)
                .Bent(place => Sheer(place * new Vector3(0.9f, 1, 0.95f)))
                .At(y: 0.54f),
            Build.Box(0.85f, 0.9f, 0.6f, Enamel.White, bevel: 0.05f).At(0, 0.55f, 0.3f),
            Build.Box(0.45f, 0.75f, 0.6f, Steel.Black, bevel: 0.09f).At(0, 0.35f, -3.2f)
        );
        var foam = new Burst(0, new(0.9f, 1.6f), new(0.5f, 1.8f), new(0.5f, 0.9f), new Colour(0.95f, 0.98f, 1, 0.55f))
        {
            Picture = Burst.Cloud,
            Spread = 50,
            Grows = 2.5f,
            Falls = 0.12f,
        }.Make("Wake");
        // Foam is emitted by distance covered: at 6 a metre, 10 metres give 60 puffs.
        var wake = foam.Get<ParticleSystem>()!;
        (wake.main.looping, wake.emission.rateOverDistance) = (true, 6);
        // VehiclesPack makes the prefab's path from this name, so spawns must ask for Boat, not
        // Launch. Seat1 is marked 0.1 higher than the others because the planking there has risen
        // by (1.6 - 0.4) * 0.09 = 0.108.
        return new Vehicle("Boat", hull)
        {
            Trim =
            [
                Build
                    .Pipe(0.16f, Enamel.Red, 6, [.. deck.Select(static point => Sheer(new(point.X, 0.55f, point.Y)))])
                    .Smooth(),
                Build.Box(0.8f, 0.3f, 0.03f, Glass.Bright).Turned(pitch: -20).At(0, 1.44f, 0.56f),
                Build.Box(0.03f, 1.5f, 0.03f, Steel.Bright).At(0.8f, 0.55f, -2.8f),
                Build.Box(0.02f, 0.3f, 0.5f, Cloth.Red).At(0.8f, 1.72f, -3.05f),
                Build.Box(0.6f, 0.36f, 0.45f, Cloth.Leather, bevel: 0.04f).At(0, 0.56f, -0.5f),
                Build.Box(0.87f, 0.16f, 0.62f, Enamel.Navy).At(0, 1.1f, 0.3f),
                Build.Box(1.7f, 0.4f, 0.45f, Enamel.White, bevel: 0.04f).At(0, 0.56f, -2.6f),
                Build.Box(0.3f, 0.4f, 0.45f, Cloth.OliveDrab).At(0.72f, 0.56f, -1.2f),
                Build
                    .Lathe(Enamel.Orange, 8, new(0.3f, 0), new(0.26f, 0.09f), new(0.16f, 0.09f), new(0.14f, 0))
                    .Turned(pitch: 90)
                    .At(0, 0.92f, 0.6f),
                Build.Several(
                    7,
                    i =>
                        Build.Wire(
                            0.015f,
                            Wood.Dark,
                            new((i - 3) * 0.26f, 0.59f, -2.4f),
                            new((i - 3) * 0.26f, 0.6f, 0.4f),
                            new((i - 3) * 0.2f, 0.76f, 2.1f)
                        )
                ),
                foam.Turned(180, -25).At(0, 0.1f, -3.3f),
            ],
            Seats =
            [
                Build.Mark("Driver").At(0, 0.58f, -0.4f),
                Build.Mark("Seat1").At(0, 0.68f, 1.6f),
                Build.Mark("Seat2").At(0.45f, 0.58f, -1.9f), // with a clear shot past the others
            ],
            Engine = new(0, 0.9f, -2.2f),
            Sinks = 0.4f,
        }.Make();

        // Depends on Z alone, so a shape may be moved in Y before or after it. Up to Z 0.4 nothing
        // changes; the bow tip at 3.6 rises by 3.2 * 0.09 = 0.288.
        static Vector3 Sheer(Vector3 place) => place with { Y = place.Y + MathF.Max(0, place.Z - 0.4f) * 0.09f };
    }
}
