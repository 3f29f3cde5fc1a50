using Vaskel.Content.Effects;

namespace Vaskel.Content.Weapons;

/// <summary>What gives an armed man away from afar. Each is named as the game asks for it.</summary>
public static class WeaponEffects
{
    public static IEnumerable<SceneObject> All() => [BomberBlast(), Laser(), Glint()];

    static SceneObject BomberBlast()
    {
        var blast = Explosions.Blast();
        blast.Name = "SuicideBomb";
        return blast;
    }

    /// <summary>A beam along z that thins out with the distance.</summary>
    static SceneObject Laser()
    {
        const float length = 60;
        var beam = Build
            .Cylinder(0.012f, length, default, sides: 4)
            .Painted(corner => new Colour(1, 0.1f, 0.06f, 0.7f * (1 - corner.Position.Y / length)));
        return Build.Object("PF_PVP_PerkLaserSight", beam.Of(Light()).Turned(pitch: 90), Build.Shadowless());
    }

    /// <summary>The sun in a scope's lens: a cross of light that faces along z.</summary>
    static SceneObject Glint()
    {
        var ray = Build
            .Cone(0.05f, 0.6f, default, sides: 4)
            .Painted(corner => new Colour(1, 0.97f, 0.85f, 1 - corner.Position.Y / 0.6f))
            .Of(Light());
        return Build.Object(
            "PF_PVP_Glint",
            Build.Group([
                .. Enumerable.Range(0, 8).Select(i => ray.Turned(roll: 45 * i).Scaled(i % 2 == 0 ? 1 : 0.45f)),
            ]),
            Build.Shadowless()
        );
    }

    static Material Light() => new(Shader.Find("Ulvar/Unlit/VertexColourAlpha")) { Name = "Light" };
}
