/*
 * Builds three templates: the hit on things, with a look and a sound for each substance, the hit
 * on armour, and the hole left behind. The sprays come from Shots, and Lasts removes them after a
 * time longer than their longest-lived bits. The hole has no such limit here. Its picture is
 * computed by HolePixel through Burst.Paint.
 */
namespace Vaskel.Content.Effects;

/// <summary>What is seen and heard where a bullet strikes a thing.</summary>
public static class Hits
{
    public static IEnumerable<SceneObject> All() => [OnThings(), OnArmour(), Hole()];

    /// <summary>Removes an effect when all of it has faded.</summary>
    internal static Part Lasts(float seconds) => Build.With<DestroyDelayed>(end => end.delay = seconds);

    static SceneObject OnThings()
    {
        // The sprays must be children before Of runs, since it finds them by name.
        var hit = Build.Object("Hit", Lasts(3), Shots.Dust(), Shots.Sparks(), Shots.Splash());
        var impact = hit.Add<SurfaceImpact>();
        impact.substances =
        [
            Of("Stone", "Dust"),
            Of("Dirt", "Dust"),
            Of("Wood", "Dust"),
            Of("Glass", "Dust"),
            Of("Metal", "Sparks"),
            Of("Bell", "Sparks"),
            Of("Plate", "Sparks"),
        ];
        impact.water = Of("Water", "Splash");
        impact.ricochetSound = "Hit/Ricochet";
        return hit;

        SurfaceImpact.Substance Of(string substance, string look)
        {
            // Several substances share one look, so Dust is found and switched off four times,
            // which does no harm. A spray that no entry names would stay active and show at every
            // hit.
            var shown = hit.Transform.Find(look)!.SceneObject;
            shown.Active = false;
            return new()
            {
                tag = substance,
                look = shown,
                sound = $"Hit/{substance}",
                takesColour = look == "Dust",
            };
        }
    }

    static SceneObject OnArmour() =>
        Build.Object(
            "HitArmour",
            Lasts(1.5f),
            Shots.Sparks().Scaled(0.6f),
            Build.With<SoundOnAppearing>(heard => heard.sound = "Hit/Metal")
        );

    /// <summary>Larger than life, so that the marksman sees how far off he was.</summary>
    static SceneObject Hole()
    {
        var picture = Burst.Paint("Bullet hole", HolePixel);
        var hole = Build.Object(
            "Hole",
            Build.With<Decal>(decal =>
            {
                decal.material = new Material(Shader.Find("Ulvar/Decal"))
                {
                    Name = "Bullet hole",
                    MainTexture = picture,
                };
                decal.sprite = new Sprite { Texture = picture, Area = new Rect(0, 0, picture.Width, picture.Height) };
                (decal.maxAngle, decal.pushDistance) = (80, 0.03f);
            })
        );
        hole.Transform.LocalScale = new Vector3(0.22f);
        return hole;
    }

    /// <summary>A black pit in a pale, ragged crater.</summary>
    static Colour HolePixel(Vector2 place)
    {
        var round = MathF.Atan2(place.Y, place.X);
        // Whole multiples of the angle make the ragged edge meet itself without a seam. The factor
        // stays between 0.78 and 1.22.
        var far = place.Length() * (1 + 0.13f * MathF.Sin(round * 5) + 0.09f * MathF.Sin(round * 11 + 2));
        var colour = Blend.Linear(new Colour(0.05f, 0.05f, 0.05f), new Colour(0.74f, 0.72f, 0.68f), (far - 0.26f) * 7);
        // Opaque up to 0.54, half faded at 0.64 and gone at 0.74. Even where the factor is
        // smallest, the picture's edge lies beyond that, so the crater is never cut off straight.
        return colour with { A = 0.92f * Math.Clamp((0.74f - far) * 5, 0, 1) };
    }
}
