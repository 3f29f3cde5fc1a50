/*
 * Builds the models on which chests stand, and the marker for a place that has none. Make joins a
 * steel plate and a coloured rim, then adds a timeline whose curves are the functions Height and
 * Glow. Its ranges lead from the fall into an endless pulse; a stand comes to rest when the game
 * plays the range Idle.
 */
using static Ulvar.TimelineRange;
using static Vaskel.Content.Medals;
using static Vaskel.Content.Palette;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The stands of the duels' chests. New chests fall into place, and glow until the player sees them.</summary>
public static class ChestStands
{
    /// <summary>
    /// In seconds on the timeline, as are the next two. The order Lands, Pulses, Idle must hold,
    /// because Height and Glow choose their phase by comparing the time with them.
    /// </summary>
    const float Lands = 0.45f;
    const float Pulses = 1; // from here on, endlessly
    const float Idle = 4;

    /// <summary>A stand for each rank of chest.</summary>
    public static SceneObject[] All => [Make(0, Silver), Make(1, Enamel.Blue), Make(2, Enamel.Red), Make(3, Gold)];

    static Shape Plate => Build.Cylinder(0.68f, 0.04f, Steel.Gun, sides: 24, bevel: 0.015f).At(y: -0.05f);

    /// <summary>Waits for a chest: a thin ring, with marks where the chest's corners will be.</summary>
    public static SceneObject Vacant(string name, float width, float depth)
    {
        const float length = 0.14f;
        const float breadth = 0.025f;
        const int sides = 40;
        // Half the chest's size, so each corner lies at (±x, ±z). Two bars per corner form an L
        // whose ends meet the corner: with a width of 1, a bar's middle is at 0.5 - 0.07 = 0.43,
        // and it reaches from 0.36 to 0.5.
        var (x, z) = (width / 2, depth / 2);
        var marks =
            from right in (int[])[-1, 1]
            from front in (int[])[-1, 1]
            from mark in (Shape[])
                [
                    Build.Box(length, 0.006f, breadth, Silver).At(right * (x - length / 2), 0, front * z),
                    Build.Box(breadth, 0.006f, length, Silver).At(right * x, 0, front * (z - length / 2)),
                ]
            select mark;
        // One point more than there are sides: the last repeats the first and closes the ring.
        var ring = Build.Pipe(
            0.008f,
            Steel.Plain,
            4,
            [
                .. Enumerable
                    .Range(0, sides + 1)
                    .Select(i => MathF.SinCos(i * MathF.Tau / sides))
                    .Select(way => new Vector3(way.Sin, 0, way.Cos) * 0.62f),
            ]
        );
        return Build.Object(name, Build.Merge([ring, .. marks]).At(y: -0.01f).Of(Surfaces.Lamp));
    }

    static SceneObject Make(int rank, Colour colour)
    {
        var stand = Build.Object(
            $"PF_PvPChestStand_{rank}",
            Plate.Of(Surfaces.Polished),
            Build.Object("Light", Rim(colour).Of(Surfaces.Lamp))
        );
        // Must match the name of the child built above.
        var light = stand.Transform.Find("Light")!;
        // The timeline drives the stand's own local position, x and z included, so a stand is put
        // elsewhere by moving its parent. New lasts two seconds, which is two whole pulses of
        // Glow, so its loop has no visible jump.
        Timeline.AddTo(
            stand,
            seconds: Idle + 1,
            plays: "Arrive",
            [
                Follows(stand.Transform, "localPosition", _ => 0, Height, _ => 0),
                Follows(light, "localScale", Glow, _ => 1, Glow),
                Timeline.Range("Arrive", 0, Pulses, EndAction.Continue, then: "New"),
                Timeline.Range("New", Pulses, Pulses + 2, EndAction.Loop),
                Timeline.Range("Idle", Idle, Idle + 0.5f, EndAction.Pause),
            ]
        );
        return stand;
    }

    /// <summary>
    /// Slightly wider than the plate, 0.72 to 0.68, so it shows as a ring of light around it.
    /// </summary>
    static Shape Rim(Colour colour) => Build.Cylinder(0.72f, 0.01f, colour, sides: 24).At(y: -0.03f);

    /// <summary>
    /// Falls from 2.5 to 0 by Lands, then makes a small hop. The condition keeps negative times
    /// from Hop. Both must be over by Pulses, or the movement would repeat in the loop.
    /// </summary>
    static float Height(float time) =>
        2.5f * (1 - Pace.In(time, Lands)) + (time > Lands ? 0.12f * Pace.Hop(time - Lands, 0.25f) : 0);

    /// <summary>
    /// A scale between 1 and 1.14. The absolute sine has a period of one second and starts at 0 on
    /// landing, so the light grows without a jump; it is steady well before Idle.
    /// </summary>
    static float Glow(float time) =>
        time < Lands || time > Idle - 0.5f ? 1 : 1 + 0.14f * MathF.Abs(MathF.Sin((time - Lands) * MathF.PI));
}
