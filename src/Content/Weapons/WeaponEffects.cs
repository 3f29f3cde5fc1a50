using Vaskel.Content.Effects;

namespace Vaskel.Content.Weapons;

/// <summary>What gives an armed man away from afar. Each effect has the name by which the game asks for it.</summary>
public static class WeaponEffects
{
    public static IEnumerable<SceneObject> All() => [BomberBlast(), Laser(), Glint()];

    static SceneObject BomberBlast()
    {
        var blast = Explosions.Blast();
        blast.Name = "SuicideBomb";
        return blast;
    }

    /// <summary>A beam from a muzzle, along z, that fades with distance, and the glow where it meets the eye.</summary>
    static SceneObject Laser()
    {
        const float length = 60;
        var red = new Colour(1, 0.1f, 0.06f);
        var beam = Build
            .Cylinder(0.03f, length, default, sides: 4)
            .Painted(corner => red with { A = 0.8f * (1 - corner.Position.Y / length) });
        return Build.Object(
            "PF_PVP_PerkLaserSight",
            Build.With<PVPPerkLaser>(),
            Build.Object("Beam", beam.Of(Light()).Turned(pitch: 90), Build.Shadowless()),
            Build.Object(
                "Target",
                Glow(0.007f, red with { A = 0.3f }),
                Glow(0.003f, red with { A = 0.9f }),
                Glow(0.0012f, new(1, 0.85f, 0.8f)),
                Build.Shadowless()
            )
        );

        // A ball, since it looks the same from every side.
        static Part Glow(float radius, Colour colour) =>
            Build.Ball(radius, colour, sides: 10).Of(Light()).At(y: -radius);
    }

    /// <summary>The sun in a scope's lens: a cross of light that faces along z, as large as the lens.</summary>
    static SceneObject Glint()
    {
        const float length = 0.42f;
        var ray = Build
            .Cone(0.04f, length, default, sides: 4)
            .Painted(corner => new Colour(1, 0.97f, 0.85f, 1 - corner.Position.Y / length))
            .Of(Light());
        var star = Build.Object(
            "Star",
            Build.Group([
                .. Enumerable.Range(0, 8).Select(i => ray.Turned(roll: 45 * i).Scaled(i % 2 == 0 ? 1 : 0.45f)),
            ]),
            Build.Shadowless()
        );
        var glint = Build.Object("PF_PVP_Glint", Build.With<PoolObject>(), star);
        var visual = glint.Transform.Find("Star")!.SceneObject;
        glint.Add<PVPScopeGlint>().root = visual;
        return glint;
    }

    static Material Light() => new(Shader.Find("Ulvar/Unlit/VertexColourAlpha")) { Name = "Light" };
}
