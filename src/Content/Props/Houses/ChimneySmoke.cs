/*
 * Makes a smoke object by handing two callbacks to `Build.With`: `Look` gives the renderer its
 * material, and `Set` configures the particles. No state is kept between calls.
 */
using Vaskel.Content.Effects;

namespace Vaskel.Content;

/// <summary>Rises from a chimney, spreads and thins out in the wind.</summary>
static class ChimneySmoke
{
    public static SceneObject Make() =>
        Build.Object("Smoke", Build.With<ParticleRenderer>(Look), Build.With<ParticleSystem>(Set));

    static void Look(ParticleRenderer look) =>
        look.SharedMaterial = new Material(Shader.Find("Ulvar/Particles/Smoke")) { MainTexture = Burst.Cloud };

    static void Set(ParticleSystem smoke)
    {
        smoke.main.prewarm = true;
        smoke.main.simulationSpace = ParticleSpace.World;
        smoke.main.startLifetime = new(7, 10);
        smoke.main.startSpeed = new(0.8f, 1.2f);
        smoke.main.startSizeX = new(0.7f, 1.1f);
        smoke.main.startRotationZ = new(0, 360);
        smoke.main.startColor = new(new Colour(0.93f, 0.93f, 0.93f, 0.5f), new Colour(0.8f, 0.82f, 0.85f, 0.35f));
        // With lifetimes of 7 to 10 seconds, this keeps roughly nine puffs in the air.
        smoke.emission.rateOverTime = 1.1f;
        smoke.shape.radius = 0.1f;
        smoke.shape.angle = 5;
        smoke.sizeOverLifetime.enabled = true;
        smoke.sizeOverLifetime.x = new(1, KeyframeCurve.Linear((0, 0.5f), (1, 3.6f)));
        smoke.colorOverLifetime.enabled = true;
        // Each key is an opacity, then a share of the lifetime: puffs fade in over the first tenth
        // and reach zero at the end, so none pops in or out.
        smoke.colorOverLifetime.color = new(new Gradient { AlphaKeys = [new(0, 0), new(1, 0.1f), new(0, 1)] });
        smoke.velocityOverLifetime.enabled = true;
        smoke.velocityOverLifetime.space = ParticleSpace.World;
        smoke.velocityOverLifetime.x = new(1, KeyframeCurve.Linear((0, 0.2f), (1, 1.3f)));
    }
}
