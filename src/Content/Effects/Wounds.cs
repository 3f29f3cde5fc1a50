namespace Vaskel.Content.Effects;

/// <summary>What is seen where a bullet hits a person. All of it faces back along the shot.</summary>
public static class Wounds
{
    // Through the scope, a man is a fifth of the picture high. A hit has to show on him in its first frame.
    const float LeastShare = 0.02f;

    static readonly Colour fresh = new(0.55f, 0.05f, 0.04f);
    static readonly Colour dust = new(0.93f, 0.9f, 0.84f); // from his clothes, for those who want no blood

    public static IEnumerable<SceneObject> All() =>
        [
            Build.Object("Blood", Hits.Lasts(1.5f), Shots.Blood()),
            Deadly(),
            Build.Object("BloodSquirt", Hits.Lasts(1.5f), Drops(14, new(0.5f, 2), fresh.Lit(0.8f), spread: 22)),
            Build.Object(
                "BloodStain",
                Build.With<BloodShaderController>(stain => (stain.startDecalSize, stain.maxDecalSize) = (0.1f, 0.12f))
            ),
            Pool(),
            Build.Object(
                "NoBlood",
                Hits.Lasts(1.5f),
                Mist(26, new(0.6f, 7), dust with { A = 0.7f }, spread: 75),
                Mist(10, new(0.1f, 0.8f), dust with { A = 0.7f }, spread: 90), // stays where he was hit
                Drops(40, new(1, 7), dust.Lit(0.55f), spread: 60)
            ),
        ];

    /// <summary>Made for the bullet camera: a puff where it goes in, and a long spray where it comes out.</summary>
    static SceneObject Deadly() =>
        Build.Object(
            "BloodKill",
            Hits.Lasts(2),
            Mist(26, new(0.6f, 7), fresh with { A = 0.5f }, spread: 75),
            Build
                .Object(
                    "Exit",
                    Mist(30, new(0.5f, 8), fresh with { A = 0.5f }, spread: 14),
                    Drops(46, new(2, 9), fresh.Lit(0.8f), spread: 20)
                )
                .Turned(180)
                .At(z: -0.16f)
        );

    static SceneObject Mist(int count, MinMaxCurve speed, Colour colour, float spread) =>
        new Burst(count, new(0.25f, 0.6f), speed, new(0.03f, 0.1f), colour)
        {
            Picture = Burst.Cloud,
            Spread = spread,
            Drifts = 0.4f,
            Grows = 3.2f,
            LeastShare = LeastShare,
        }.Make("Mist");

    static SceneObject Drops(int count, MinMaxCurve speed, Colour colour, float spread) =>
        new Burst(count, new(0.35f, 0.8f), speed, new(0.01f, 0.028f), colour)
        {
            Spread = spread,
            Falls = 1,
            Streaks = 0.008f,
            LeastShare = LeastShare / 6,
        }.Make("Drops");

    static SceneObject Pool()
    {
        var pool = Build.Object(
            "BloodPool",
            Build.With<PuddleShaderController>(),
            Build.With<Decal>(decal =>
            {
                decal.material = new Material(Shader.Find("Ulvar/Puddle")) { Name = "Blood" };
                decal.sprite = new Sprite { Area = new Rect(0, 0, 1, 1) };
                (decal.maxAngle, decal.pushDistance) = (50, 0.02f);
            })
        );
        pool.Transform.LocalScale = new Vector3(1.3f, 1.3f, 0.6f);
        return pool;
    }
}
