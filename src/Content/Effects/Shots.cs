/*
 * Puts together the sprays of a shot from several Bursts each: the flash at the muzzle, and dust,
 * sparks, blood or a splash where it ends. Each method returns a new object with the Bursts as
 * children, which begin together as none of them waits. Nothing here removes itself; Hits and
 * Wounds wrap what they use in an object with Hits.Lasts, whose time has to exceed the longest
 * life in the spray. Hits also finds Dust, Sparks and Splash by their object names, so these must
 * match there.
 */
namespace Vaskel.Content.Effects;

/// <summary>What is seen of a shot, at the muzzle and where it ends. All of it flies along z.</summary>
public static class Shots
{
    /// <summary>Most of the gas goes forward, some of it sideways through the muzzle.</summary>
    public static SceneObject MuzzleFlash()
    {
        // Shared by the forward and the sideways jets, so that they look like one fire. They
        // differ in spread, 9 degrees against 75, and a little in count, speed and size.
        var flame = new MinMaxGradient(new Colour(1, 0.75f, 0.4f, 0.5f), new Colour(1, 0.45f, 0.12f, 0.4f));
        // The three fiery parts last 0.05 seconds and cling to the muzzle; at 8 m/s the fastest
        // flame gets 0.4 m far. The smoke doesn't cling, so it hangs in the air when the weapon
        // moves on.
        return Build.Object(
            "Muzzle flash",
            new Burst(2, 0.05f, 0, new(0.3f, 0.5f), new Colour(1, 0.55f, 0.2f, 0.2f))
            {
                Glows = true,
                Clings = true,
            }.Make("Glow"),
            new Burst(14, 0.05f, new(2, 8), new(0.03f, 0.06f), flame)
            {
                Spread = 9,
                Glows = true,
                Clings = true,
                Streaks = 0.035f,
            }.Make("Flame"),
            new Burst(12, 0.05f, new(2, 6), new(0.04f, 0.08f), flame)
            {
                Spread = 75,
                Glows = true,
                Clings = true,
                Streaks = 0.035f,
            }.Make("Side flame"),
            new Burst(9, new(0.4f, 0.9f), new(0.5f, 5), new(0.08f, 0.18f), new Colour(0.8f, 0.78f, 0.74f, 0.22f))
            {
                Picture = Burst.Cloud,
                Drifts = 0.3f,
                Grows = 3,
            }.Make("Smoke")
        );
    }

    /// <summary>A bullet hits ground or a wall: a spray of crumbs, and lingering dust that shows from afar.</summary>
    public static SceneObject Dust() =>
        Build.Object(
            "Dust",
            new Burst(
                24,
                new(0.7f, 1.8f),
                new(0.8f, 7),
                new(0.2f, 0.5f),
                new(new Colour(0.66f, 0.57f, 0.43f, 0.85f), new Colour(0.79f, 0.7f, 0.55f, 0.7f))
            )
            {
                // The cloud lasts up to 1.8 seconds, twice as long as the crumbs. Its largest bits
                // grow from 0.5 to 1.3, and are already at 0.9 after 30 per cent of their life.
                Picture = Burst.Cloud,
                Drifts = 0.4f,
                Grows = 2.6f,
            }.Make("Cloud"),
            new Burst(30, new(0.4f, 0.9f), new(2, 8), new(0.02f, 0.06f), new Colour(0.34f, 0.27f, 0.19f))
            {
                Spread = 30,
                Falls = 1,
                LeastShare = 0.008f,
            }.Make("Crumbs")
        );

    /// <summary>A bullet glances off steel.</summary>
    public static SceneObject Sparks() =>
        Build.Object(
            "Sparks",
            new Burst(1, 0.08f, 0, 1.1f, new Colour(1, 0.8f, 0.5f, 0.6f)) { Glows = true }.Make("Glow"),
            new Burst(
                26,
                new(0.15f, 0.55f),
                new(3, 14),
                new(0.02f, 0.05f),
                new(new Colour(1, 0.95f, 0.75f), new Colour(1, 0.6f, 0.2f))
            )
            {
                // Wide, since the bits leave in many directions. The fastest, at 14 m/s, is
                // stretched by 14 × 0.03 = 0.42 m.
                Spread = 62,
                Glows = true,
                Falls = 1,
                Streaks = 0.03f,
            }.Make("Streaks"),
            new Burst(6, new(0.4f, 0.8f), new(0.5f, 2), new(0.1f, 0.2f), new Colour(0.75f, 0.75f, 0.74f, 0.35f))
            {
                Picture = Burst.Cloud,
                Drifts = 0.3f,
                Grows = 3,
            }.Make("Lead dust")
        );

    /// <summary>A bullet hits somebody.</summary>
    public static SceneObject Blood() =>
        Build.Object(
            "Blood",
            new Burst(8, new(0.2f, 0.45f), new(0.4f, 3), new(0.08f, 0.16f), new Colour(0.36f, 0.04f, 0.03f, 0.55f))
            {
                Picture = Burst.Cloud,
                Drifts = 0.3f,
                Grows = 2,
                Spread = 35,
                Falls = 0.15f,
            }.Make("Mist"),
            new Burst(16, new(0.4f, 0.8f), new(1, 5), new(0.015f, 0.035f), new Colour(0.34f, 0.03f, 0.02f))
            {
                Spread = 30,
                Falls = 1,
            }.Make("Drops")
        );

    /// <summary>A bullet goes into water: a thin column that stands for a moment, with spray around its foot.</summary>
    public static SceneObject Splash()
    {
        var white = new MinMaxGradient(new Colour(0.93f, 0.97f, 1, 0.75f), new Colour(0.75f, 0.86f, 0.93f, 0.6f));
        // The column is narrow and under full gravity. Shot straight up at 8.5 m/s, its fastest
        // bits would rise about 3.7 m in 0.87 seconds, while the slowest reach only 0.2 m, which
        // fills the column from foot to top. The foam doesn't fall, and spreads almost flat.
        return Build.Object(
            "Splash",
            new Burst(40, new(0.7f, 1.4f), new(2, 8.5f), new(0.12f, 0.3f), white)
            {
                Spread = 5,
                Falls = 1,
                Picture = Burst.Cloud,
                Grows = 1.8f,
            }.Make("Column"),
            new Burst(36, new(0.5f, 0.9f), new(2, 5), new(0.04f, 0.1f), white) { Spread = 40, Falls = 1 }.Make("Drops"),
            new Burst(12, new(0.7f, 1.2f), new(0.3f, 1.5f), new(0.3f, 0.5f), white)
            {
                Spread = 85,
                Picture = Burst.Cloud,
                Drifts = 0.2f,
                Grows = 2.2f,
            }.Make("Foam")
        );
    }
}
