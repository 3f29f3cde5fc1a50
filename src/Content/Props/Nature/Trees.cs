/*
 * Builds trees and a bush, each as a detailed crown and a much simpler outline. The tree methods
 * shape trunk, crown and outline, then hand them to Tree, which sends both leafy shapes through
 * Windy and makes only the trunk solid. Bush puts its own object together and has no solid part.
 * Shaded and Windy read heights above the ground, so a crown must be in its final place before it
 * reaches them.
 */
namespace Vaskel.Content;

/// <summary>Trees and bushes. The wind moves them more the higher they are; their trunks stop bullets.</summary>
public static class Trees
{
    const float SmallPart = 0.11f; // metres by which a crown differs from its outline

    /// <summary>
    /// Four overlapping cones make the crown. Going up, they get narrower, shorter and lighter.
    /// </summary>
    public static SceneObject Pine(int seed = 1)
    {
        const int count = 4;
        var random = new Random(seed);
        var tiers = new Shape[count];
        for (var i = 0; i < count; i++)
        {
            // Runs 0, 0.25, 0.5, 0.75 and never reaches 1, so the top cone still has a radius of
            // 1.025. It stands at 6.5 and ends near 9.1, while the first spans 1.7 to 4.8.
            var share = i / (float)count;
            tiers[i] = Build
                .Lathe(
                    Foliage.Pine.Lit(0.86f + share * 0.34f),
                    7,
                    new(2.3f - share * 1.7f, 0),
                    new(0, 3.1f - share * 0.7f)
                )
                .Turned(random.Next(360), random.Next(-5, 5))
                .At(Uneven(random, 0.12f), 1.7f + share * 6.4f, Uneven(random, 0.12f));
        }
        // Two four-sided cones, the upper turned by 45 degrees against the lower. They end at 8.8,
        // below the tip of the crown, and are narrower than the tiers around them.
        var outline = Build.Merge(
            Build.Lathe(Foliage.Pine.Lit(0.92f), 4, new(2, 0), new(0, 5)).At(y: 1.7f),
            Build.Lathe(Foliage.Pine.Lit(1.15f), 4, new(1.25f, 0), new(0, 4)).Turned(45).At(y: 4.8f)
        );
        return Tree("Pine", Trunk(0.26f, 3), Build.Merge(tiers), outline, sway: 0.016f);
    }

    public static SceneObject Cypress(int seed = 1)
    {
        var random = new Random(seed);
        // The noise shifts corners sideways by their height, which bends the straight lathe. The
        // seed only moves the spot where the noise is read.
        var crown = Build
            .Lathe(Foliage.Cypress, 6, new(0.25f, 0.5f), new(0.95f, 2), new(0.85f, 4.6f), new(0.45f, 7), new(0, 8.8f))
            .Bent(place => place + new Vector3(Noise.At(new(place.Y, place.X + seed), 1) * 0.1f, 0, 0));
        var outline = Build.Lathe(Foliage.Cypress.Lit(1.05f), 4, new(0.9f, 0.5f), new(0.8f, 4.6f), new(0, 8.8f));
        return Tree("Cypress", Trunk(0.18f, 1), Shaded(crown, 9), outline, sway: 0.02f);
    }

    /// <summary>A broad crown of several parts.</summary>
    public static SceneObject Oak(Colour leaves, int seed = 1)
    {
        // Consecutive seeds give the three lumps different surfaces. Their offsets are already in
        // the corners when Shaded measures them against 6.4.
        var crown = Build.Merge(
            Build.Lump(2.3f, leaves, 0.16f, seed).Scaled(1.1f, 0.85f, 1).At(0, 2.3f, 0),
            Build.Lump(1.6f, leaves, 0.2f, seed + 1).At(1.6f, 2, 0.7f),
            Build.Lump(1.5f, leaves, 0.2f, seed + 2).At(-1.5f, 2.3f, -0.5f)
        );
        // The outline's widest ring lies at 35% between 1.9 and 5.9, thus at 3.3.
        return Tree("Oak", Trunk(0.32f, 3.2f), Shaded(crown, 6.4f), Diamond(leaves, 2.35f, 1.9f, 5.9f), sway: 0.014f);
    }

    public static SceneObject Olive(int seed = 1)
    {
        var crown = Build.Merge(
            Build.Lump(1.3f, Foliage.Olive, 0.22f, seed).Scaled(1.1f, 0.8f, 1.1f).At(0.3f, 1.5f, 0),
            Build.Lump(1, Foliage.Olive, 0.22f, seed + 1).At(-0.8f, 1.3f, 0.4f)
        );
        // The outline brings its own trunk, because the real one is part of the detail. Only the
        // leaves are shaded, before the merge.
        var outline = Build.Merge(
            Shaded(Build.Lathe(Foliage.Olive, 4, new(1, 0.7f), new(1.45f, 2), new(0, 3.3f)), 3.7f),
            DistantTrunk(0.24f, 0.8f)
        );
        return Tree("Olive", Trunk(0.2f, 2).Turned(0, 0, 8), Shaded(crown, 3.7f), outline, sway: 0.018f);
    }

    public static SceneObject Bush(Colour leaves, int seed = 1)
    {
        // Both heaps draw from this one Random, left heap first, so their turns differ under a
        // single seed.
        var random = new Random(seed);
        var crown = Build.Merge(
            Heap(leaves, 0.95f, 1.1f, random),
            Heap(leaves.Lit(0.94f), 0.7f, 0.75f, random).At(0.75f, 0, 0.3f)
        );
        return Build.Object(
            "Bush",
            Build.SmallParts(SmallPart),
            Build.Detail(Windy(Shaded(crown, 1.2f), 0.05f)),
            Build.FromAfar(Build.Lathe(leaves, 4, new(1.1f, -0.2f), new(0, 1.1f)).Of(Surfaces.Leaves))
        );
    }

    /// <param name="outline">Lies inside the crown, because it casts the shadows.</param>
    static SceneObject Tree(string name, Shape trunk, Shape crown, Shape outline, float sway) =>
        Build.Object(
            name,
            Build.Detail(trunk.Of(Surfaces.Leaves), Windy(crown, sway)),
            Build.FromAfar(Windy(outline, sway)),
            Build.SmallParts(SmallPart),
            Build.Solid(trunk)
        );

    /// <summary>
    /// Starts half a metre below the ground so that a slope doesn't bare its foot. It tapers from
    /// 1.2 to 0.7 of the radius: for the oak's 0.32, from 0.384 to 0.224.
    /// </summary>
    static Shape Trunk(float radius, float height) =>
        Build.Lathe(Wood.Dark, 5, new(radius * 1.2f, -0.5f), new(radius * 0.7f, height));

    /// <summary>As seen from afar, and from any side: trees are turned at random.</summary>
    static Shape DistantTrunk(float radius, float height) =>
        Build.Lathe(Wood.Dark, 3, new(radius, -0.2f), new(radius * 0.8f, height));

    /// <summary>The outline of a round crown on its trunk, as seen from afar.</summary>
    static Shape Diamond(Colour leaves, float radius, float foot, float top) =>
        Build.Merge(
            Shaded(
                Build.Lathe(
                    leaves,
                    5,
                    new(0, foot),
                    new(radius, Blend.Linear(foot, top, 0.35f)),
                    new(radius * 0.7f, Blend.Linear(foot, top, 0.82f)),
                    new(0, top)
                ),
                top
            ),
            DistantTrunk(0.34f, foot * 1.3f)
        );

    /// <summary>Leaves down to the ground.</summary>
    static Shape Heap(Colour leaves, float radius, float height, Random random) =>
        Build
            .Lathe(
                leaves,
                6,
                new(radius * 0.9f, -0.2f),
                new(radius, height * 0.45f),
                new(radius * 0.5f, height * 0.9f),
                new(0, height)
            )
            .Turned(random.Next(360), random.Next(-8, 8), random.Next(-8, 8));

    /// <summary>Lighter at the top, where the sky shines on the leaves.</summary>
    static Shape Shaded(Shape crown, float height) =>
        crown.Painted(corner => corner.Colour.Lit(0.82f + 0.3f * Math.Clamp(corner.Position.Y / height, 0, 1)));

    /// <summary>
    /// A drops evenly with height: a cypress with a sway of 0.02 has 0.824 at 8.8. Corners below
    /// the ground keep 1. Height times sway must stay under 1, or A turns negative.
    /// </summary>
    static Shape Windy(Shape crown, float sway) =>
        crown
            .Painted(corner => corner.Colour with { A = 1 - MathF.Max(0, corner.Position.Y) * sway })
            .Of(Surfaces.Leaves);

    /// <summary>
    /// From minus most up to just below most, as NextSingle never returns 1.
    /// </summary>
    static float Uneven(Random random, float most) => (random.NextSingle() * 2 - 1) * most;
}
