/*
 * Builds a fountain whose stonework is turned from profiles of radius and height, with two painted
 * discs for water and a particle system for the jet. Make places them all; Jet is an object of its
 * own inside the fountain, and hands Look and Set to Build.With to set up its renderer and its
 * particles. The heights in Make, Spout and the speeds in Set depend on one another: change one
 * and the drops no longer end near the basin's water.
 */
using Vaskel.Content.Effects;

namespace Vaskel.Content;

/// <summary>A basin of stone with a bowl on a column, into which water falls.</summary>
public static class Fountain
{
    /// <summary>
    /// Shared by basin, bowl and water, so that the corners of the discs meet those of the stone
    /// round them.
    /// </summary>
    const int Sides = 8;
    /// <summary>
    /// Both the tip of the stone finial and the place where the drops start.
    /// </summary>
    const float Spout = 2.15f;

    /// <summary>
    /// The basin goes 0.5 below the origin, so it still meets ground that falls away a little. The
    /// water lies below the rims: 0.58 under 0.68, and 1.61 under 1.62. The jet is pitched by -90
    /// degrees because particles leave along z, which has to point up.
    /// </summary>
    public static SceneObject Make() =>
        Build.Object(
            "Fountain",
            Build.Lathe(Stone.Light, Sides, new(2.1f, -0.5f), new(2.1f, 0.5f), new(0, 0.5f)).Of(Surfaces.Masonry),
            Build.Detail(
                Build.Lathe(
                    Plaster.White,
                    Sides,
                    new(2.1f, 0.5f),
                    new(2.25f, 0.52f),
                    new(2.25f, 0.68f),
                    new(1.9f, 0.68f),
                    new(1.9f, 0.5f)
                ),
                Pool(1.9f).At(y: 0.58f),
                Build.Lathe(
                    Plaster.White,
                    Sides,
                    new(0.45f, 0.5f),
                    new(0.2f, 0.85f),
                    new(0.2f, 1.25f),
                    new(0.7f, 1.45f),
                    new(0.8f, 1.62f),
                    new(0.7f, 1.62f)
                ),
                Pool(0.7f).At(y: 1.61f),
                Build.Lathe(Plaster.White, 6, new(0.1f, 1.6f), new(0.19f, 1.85f), new(0.04f, Spout))
            ),
            Jet().At(y: Spout).Turned(0, -90),
            Build.Solid()
        );

    /// <summary>
    /// A flat disc, bright in the middle and blue at the rim. It is painted before it is raised,
    /// while the length of a corner's position is still its distance from the middle.
    /// </summary>
    static Shape Pool(float radius) =>
        Build
            .Lathe(Cloth.Blue, Sides, new(radius, 0), new(0, 0))
            .Painted(corner => Blend.Linear(Glass.Bright, Cloth.Blue, corner.Position.Length() / radius));

    static SceneObject Jet() =>
        Build.Object("Jet", Build.With<ParticleRenderer>(Look), Build.With<ParticleSystem>(Set));

    static void Look(ParticleRenderer look)
    {
        // Stretching by speed draws the drops as streaks along their path.
        look.SharedMaterial = new Material(Shader.Find("Ulvar/Particles/Smoke")) { MainTexture = Burst.Dot };
        (look.renderMode, look.lengthScale, look.velocityScale) = (ParticleLook.Stretch, 1, 0.04f);
    }

    static void Set(ParticleSystem water)
    {
        // Prewarming shows a full jet from the first moment. With gravity at 9.81, a drop that
        // leaves straight up at 3.2 to 3.6 ends its one second 1.3 to 1.7 below the spout, at 0.45
        // to 0.85. At 21 degrees it gets at most 1.3 outwards, well within the basin's 1.9. About
        // 150 drops are alive at once.
        water.main.prewarm = true;
        water.main.simulationSpace = ParticleSpace.World;
        water.main.startLifetime = 1;
        water.main.startSpeed = new(3.2f, 3.6f);
        water.main.startSizeX = new(0.04f, 0.08f);
        water.main.startColor = new Colour(0.88f, 0.96f, 1, 0.85f);
        water.main.gravityModifier = 1;
        water.emission.rateOverTime = 150;
        water.shape.radius = 0.02f;
        water.shape.angle = 21;
    }
}
