/*
 * Builds the stall, the cart and the bench of a market, with their fronts towards +z. Stall and
 * Cart have detailed parts and a simpler set from afar, which has to keep the same outline. Stall
 * gathers its parts in a list, since its posts and strips of cloth come from loops, and takes its
 * fruit from Goods. Roof serves both views: eight narrow strips near by, and one wide piece from
 * afar.
 */
namespace Vaskel.Content;

/// <summary>What stands on a market.</summary>
public static class Stalls
{
    /// <summary>A table of fruit under striped cloth.</summary>
    public static SceneObject Stall(Colour cloth, Colour fruit)
    {
        // The distance between the posts. The striped roof doesn't follow it: its eight strips of
        // 0.45 make 3.6, which is 0.2 more on both sides.
        const float width = 3.2f;
        const float depth = 1.8f;
        // The table top ends at 0.93, where the fruit boxes stand, so the two have to move
        // together. The boxes are pitched by 12 degrees, which lowers their front edge.
        var parts = new List<Part>
        {
            Build.Box(width, 0.08f, depth * 0.6f, Wood.Plain).At(0, 0.85f, 0.2f),
            Build.Box(width - 0.1f, 0.85f, 0.06f, Wood.Dark).At(0, 0, 0.7f),
            Goods.Fruit(fruit, 1).Turned(0, 12).At(-1, 0.93f, 0.35f),
            Goods.Fruit(Cloth.Red, 2).Turned(0, 12).At(-0.1f, 0.93f, 0.35f),
            Goods.Fruit(Grass.Fresh, 3).Turned(0, 12).At(0.8f, 0.93f, 0.35f),
            Build.Solid(),
        };
        // The front posts are shorter because the cloth falls forward. At the posts it hangs at
        // about 2.12 in front and 2.57 behind, just above their tops at 2.1 and 2.5.
        foreach (var x in (ReadOnlySpan<float>)[-width / 2, width / 2])
        {
            parts.Add(Build.Box(0.09f, 2.1f, 0.09f, Wood.Plain).At(x, 0, depth / 2));
            parts.Add(Build.Box(0.09f, 2.5f, 0.09f, Wood.Plain).At(x, 0, -depth / 2));
        }
        // The strips start at -1.8 and touch one another, with the stall's own cloth and white by
        // turns.
        for (var i = 0; i < 8; i++)
            parts.Add(Roof(i % 2 == 0 ? cloth : Cloth.White, (i - 4) * 0.45f, 0.45f));
        // From afar the stripes become one colour, two fifths of the way to white. The four posts
        // come from one number: i % 2 picks the side and i / 2, a whole division, picks back or
        // front, so 3 is the right front post.
        return Build.Object(
            "Stall",
            Build.Detail([.. parts]),
            Build.SmallParts(0.1f),
            Build.FromAfar(
                Roof(Blend.Linear(cloth, Cloth.White, 0.4f), -width / 2, width),
                Build.Box(width, 0.93f, depth * 0.6f, Wood.Plain).At(z: 0.2f),
                Build.Several(
                    4,
                    i =>
                        Build
                            .Wire(0.06f, Wood.Plain, default, new(0, 2.2f, 0))
                            .At((i % 2 - 0.5f) * width, 0, (i / 2 - 0.5f) * depth)
                )
            )
        );
    }

    /// <summary>
    /// The shafts fall from 0.8 to 0.1 at their far ends, as on a cart set down without a horse.
    /// The far wheels are put at -0.77 and 0.87 since they reach 0.1 to the left, which centres
    /// them on 0.82 like the near ones.
    /// </summary>
    public static SceneObject Cart() =>
        Build.Object(
            "Cart",
            Build.Detail(
                Build.Box(1.4f, 0.12f, 2.3f, Wood.Plain).At(y: 0.75f),
                Build.Box(0.07f, 0.45f, 2.3f, Wood.Light).At(-0.68f, 0.85f),
                Build.Box(0.07f, 0.45f, 2.3f, Wood.Light).At(0.68f, 0.85f),
                Build.Box(1.4f, 0.45f, 0.07f, Wood.Light).At(0, 0.85f, -1.12f),
                Wheel().At(-0.82f, 0.6f),
                Wheel().At(0.82f, 0.6f),
                Build.Beam(new(-0.5f, 0.8f, 1.1f), new(-0.4f, 0.1f, 3), 0.09f, Wood.Dark),
                Build.Beam(new(0.5f, 0.8f, 1.1f), new(0.4f, 0.1f, 3), 0.09f, Wood.Dark),
                Build.Lump(0.7f, Grass.Wheat, 0.15f).Scaled(0.9f, 0.7f, 1.3f).At(y: 0.6f)
            ),
            Build.FromAfar(
                Build.Box(1.4f, 0.55f, 2.3f, Wood.Plain).At(y: 0.75f),
                Build.Cylinder(0.6f, 0.1f, Wood.Dark, 6).Turned(0, 0, 90).At(-0.77f, 0.6f),
                Build.Cylinder(0.6f, 0.1f, Wood.Dark, 6).Turned(0, 0, 90).At(0.87f, 0.6f),
                Build.Lathe(Grass.Wheat, 4, new(0.65f, 1.2f), new(0, 1.6f))
            ),
            Build.Solid()
        );

    /// <summary>
    /// The legs end at 0.45, where the seat begins. The back is at negative z, so one sits facing
    /// +z.
    /// </summary>
    public static SceneObject Bench() =>
        Build.SmallObject(
            "Bench",
            Build.Box(1.8f, 0.08f, 0.45f, Wood.Light).At(y: 0.45f),
            Build.Box(1.8f, 0.4f, 0.06f, Wood.Light).At(0, 0.55f, -0.24f),
            Build.Box(0.1f, 0.45f, 0.4f, Steel.Gun).At(-0.75f),
            Build.Box(0.1f, 0.45f, 0.4f, Steel.Gun).At(0.75f),
            Build.Solid()
        );

    /// <summary>
    /// Both cylinders reach to the left of their place once rolled, so each is moved right by half
    /// its length. That centres the wheel on its origin, and the same shape fits both sides of the
    /// cart.
    /// </summary>
    static Shape Wheel() =>
        Build.Merge(
            Build.Cylinder(0.6f, 0.1f, Wood.Dark, 10).Turned(0, 0, 90).At(x: 0.05f),
            Build.Cylinder(0.15f, 0.2f, Steel.Gun, 6).Turned(0, 0, 90).At(x: 0.1f)
        );

    /// <summary>
    /// A piece of the cloth from its left edge onwards; slope and hem are the same for any width,
    /// so strips side by side join without a step.
    /// </summary>
    static Shape Roof(Colour colour, float left, float width)
    {
        Vector3 back = new(left, 2.62f, -1.1f),
            front = new(left, 2.05f, 1.2f),
            hem = new(left, 1.85f, 1.22f),
            across = new(width, 0, 0);
        // The last face repeats the first with its corners in reverse order, which turns it
        // downwards, and is darker: it is the underside that a customer sees.
        return Build.Merge(
            Build.Side(colour, back, front, front + across, back + across),
            Build.Side(colour, front, hem, hem + across, front + across),
            Build.Side(colour.Lit(0.75f), back + across, front + across, front, back)
        );
    }
}
