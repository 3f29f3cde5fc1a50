namespace Vaskel.Content.Effects;

/// <summary>What is seen and heard when something blows up.</summary>
public static class Explosions
{
    /// <summary>A flash, a ball of fire, debris, and lingering smoke; about four metres wide. Rises along z.</summary>
    public static SceneObject Blast() =>
        Build.Object(
            "Explosion",
            Hits.Lasts(5),
            Build.With<SoundOnAppearing>(heard => heard.sound = "Explosion/Barrel"),
            Build.With<ShakesView>(felt => (felt.degrees, felt.seconds, felt.reach) = (2.5f, 0.4f, 70)),
            Build.With<SoundOnAppearing>(heard => heard.sound = "Explosion/Barrel_KILLCAM"), // silent except in a film
            new Burst(5, 0.12f, new(0, 26), new(3.5f, 5), new Colour(1, 0.85f, 0.55f, 0.4f))
            {
                Picture = Burst.Cloud,
                Glows = true,
                Spread = 75,
            }
                .Make("Flash")
                .At(z: 1.3f), // lower down, the ground would cut it off in a straight line
            new Burst(
                22,
                new(1.6f, 3.6f),
                new(1, 9),
                new(1.2f, 2.2f),
                new(new Colour(0.16f, 0.15f, 0.14f, 0.8f), new Colour(0.36f, 0.33f, 0.3f, 0.6f))
            )
            {
                Picture = Burst.Cloud,
                Spread = 60,
                Drifts = 1,
                Grows = 2.4f,
                Falls = -0.08f,
                Waits = 0.3f, // earlier smoke would hide the fire
            }.Make("Smoke"),
            new Burst(
                20,
                new(0.45f, 0.95f),
                new(2, 13),
                new(1, 1.9f),
                new(new Colour(1, 0.6f, 0.18f, 0.55f), new Colour(1, 0.28f, 0.05f, 0.55f))
            )
            {
                Picture = Burst.Cloud,
                Glows = true,
                Spread = 75,
                Drifts = 1.5f,
                Grows = 2,
            }.Make("Fire"),
            new Burst(40, new(0.6f, 1.5f), new(7, 22), new(0.05f, 0.12f), new Colour(1, 0.7f, 0.3f))
            {
                Glows = true,
                Spread = 70,
                Falls = 1,
                Streaks = 0.03f,
            }.Make("Embers"),
            new Burst(30, new(0.9f, 1.8f), new(5, 14), new(0.08f, 0.22f), new Colour(0.13f, 0.11f, 0.1f))
            {
                Spread = 55,
                Falls = 1,
            }.Make("Debris")
        );

    /// <summary>Dark and thick, from what burns on. Rises along z.</summary>
    public static SceneObject Smoke() =>
        new Burst(0, new(3, 4.5f), new(1.6f, 2.6f), new(0.9f, 1.4f), new Colour(0.12f, 0.11f, 0.11f, 0.6f))
        {
            Picture = Burst.Cloud,
            Grows = 3.5f,
            Rate = 9,
        }.Make("Smoke");
}
