/*
 * Builds two sheet metal buildings, with fronts towards +z and origins on the ground in the
 * middle. Warehouse works out its roof and its number of bays from the size it is given, makes one
 * half of the roof and uses it twice, and hangs the same Gate on the front and both sides. Hut
 * does likewise with one window on four walls. Thin panes are set a few centimetres before the
 * wall behind them, and those gaps have to stay when sizes change.
 */
namespace Vaskel.Content;

/// <summary>Buildings of sheet metal. Their doors are in front.</summary>
public static class Sheds
{
    /// <summary>
    /// The plinth stands out 0.1 from the walls, so the gates are set 0.12 out to lie before it.
    /// </summary>
    const float Plinth = 1.1f;

    /// <summary>A hall whose ridge runs from left to right, with roller doors under a band of windows.</summary>
    public static SceneObject Warehouse(float width, float depth, float height, Colour paint, Colour doors)
    {
        // The rise follows the depth, so the roof's pitch stays near 15.5 degrees, the fixed angle
        // of the skylights. A width of 30 gives 2 bays, and anything under 22 gives one.
        var (rise, bays) = (depth * 0.14f, Math.Max(1, (int)(width / 11)));
        // The half of the roof over positive z, with its origin at the height of the eaves. The
        // second half is this one turned by 180 degrees, so nothing here may reach behind the
        // ridge.
        var slope = Build.Group(
            Build
                .Side(
                    Tin.Dull,
                    new(-width / 2 - 0.4f, rise + 0.1f, 0),
                    new(-width / 2 - 0.4f, 0, depth / 2 + 0.6f),
                    new(width / 2 + 0.4f, 0, depth / 2 + 0.6f),
                    new(width / 2 + 0.4f, rise + 0.1f, 0)
                )
                .Of(Surfaces.Sheeting),
            Build.Box(width + 0.8f, 0.25f, 0.2f, Enamel.White).At(0, -0.22f, depth / 2 + 0.55f),
            Build.Several(
                bays,
                i =>
                    Build
                        .Patch(3, depth * 0.22f, Glass.Bright)
                        .Turned(pitch: 15.5f)
                        .At(Bay(i), rise * 0.55f + 0.16f, depth / 4)
            )
        );
        // The gable is made with the depth as its width and then turned by 90 degrees, which
        // points its ends left and right.
        return Build.Object(
            "Warehouse",
            Build.Box(width + 0.2f, Plinth, depth + 0.2f, Concrete.Plain),
            Build.Box(width, height, depth, paint).Grounded(height, 0.18f).Of(Surfaces.Sheeting),
            Build.Gable(depth, rise, width, paint).Of(Surfaces.Sheeting).Turned(90).At(y: height),
            slope.At(y: height),
            slope.Turned(180).At(y: height),
            Build.Several(bays, i => Gate(height, doors).At(Bay(i), 0, depth / 2 + 0.12f)),
            Gate(height, doors).Turned(90).At(width / 2 + 0.12f),
            Gate(height, doors).Turned(-90).At(-width / 2 - 0.12f),
            Build.SmallParts(0.1f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

        // The middle of a bay, measured from the middle of the hall: with 2 bays in 30 metres,
        // -7.5 and 7.5.
        float Bay(int i) => ((i + 0.5f) / bays - 0.5f) * width;
    }

    /// <summary>A cabin for a watchman or a foreman, with windows all round and a flat roof.</summary>
    public static SceneObject Hut(float width, Colour paint)
    {
        const float depth = 2.8f;
        // Its heights are counted from the ground, so it can be turned to any wall without a y.
        // The glass leaves 0.1 of white frame on all sides.
        var window = Build.Group(
            Build.Pane(1.4f, 1.05f, Enamel.White).At(y: 1.1f),
            Build.Pane(1.2f, 0.85f, Glass.Dark).At(0, 1.2f, 0.02f)
        );
        // The door keeps its distance from the right corner and the front window from the left
        // one, so they overlap if the width is under 3.05.
        return Build.Object(
            "Hut",
            Build.Box(width, 2.6f, depth, paint).Grounded(2.6f, 0.18f).Of(Surfaces.Sheeting),
            Build.Box(width + 0.5f, 0.18f, depth + 0.5f, Concrete.Dark).At(y: 2.6f),
            Build.Pane(0.9f, 2.05f, Enamel.Navy).At(width / 2 - 0.8f, 0, depth / 2 + 0.03f),
            window.At(1.1f - width / 2, 0, depth / 2 + 0.03f),
            window.Turned(180).At(z: -depth / 2 - 0.03f),
            window.Turned(90).At(width / 2 + 0.03f),
            window.Turned(-90).At(-width / 2 - 0.03f),
            Build.Detail(Build.Box(0.7f, 0.4f, 0.6f, Tin.Bright).At(0.6f - width / 2, 2.78f, -0.5f)),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }

    /// <summary>
    /// Stands on the ground, in the plane of a wall whose height is given.
    /// </summary>
    static Group Gate(float wall, Colour paint)
    {
        // Leaves room for the windows above: a wall of 6 gives a gate of 3.8, its white surround
        // ends at 4.05, and the glass begins at 4.5. From 6.8 upwards the gate stays at 4.6. The
        // wall has to be higher than 2.2.
        var height = MathF.Min(4.6f, wall - 2.2f);
        // The layers lie at 0, 0.03, 0.05 and 0.06 so that they don't flicker. Six bars from -3.5
        // to 3.5 split the glass into five panes, and the small door at 3.6 clears the surround,
        // which ends at 2.5.
        return Build.Group(
            Build.Pane(5, height + 0.25f, Enamel.White),
            Build.Pane(4.5f, height, paint).At(z: 0.03f),
            Build.Pane(7, 0.8f, Glass.Dark).At(y: wall - 1.5f),
            Build.Detail(
                Build.Several(6, i => Build.Pane(4.5f, 0.05f, paint.Lit(0.7f)).At(0, height * (i + 1) / 7, 0.05f)),
                Build.Several(6, i => Build.Pane(0.1f, 0.8f, Enamel.White).At((i - 2.5f) * 1.4f, wall - 1.5f, 0.03f)),
                Steelwork.WarningStripes(4.5f, 0.35f).At(z: 0.06f),
                Build.Pane(0.9f, 2.05f, Enamel.Navy).At(3.6f)
            )
        );
    }
}
