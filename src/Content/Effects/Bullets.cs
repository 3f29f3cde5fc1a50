/*
 * Builds the templates for bullets, the rocket and the streaks that trail them. All gathers them,
 * and EffectsPack files each under its object's name, so a changed name changes its path in the
 * bundle. Each template gets a PoolObject through Pooled, which limits its copies. Solid shapes
 * are modelled along y with the tail at 0, then turned to z and moved back by their own length,
 * which puts the front at the origin. Trails made with Burst are turned round to stream backwards.
 */
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Effects;

/// <summary>What flies: bullets and their tracers.</summary>
public static class Bullets
{
    // Several automatics at once have this many in the air. If the pool is used up, the shot isn't shown.
    const int MostAtOnce = 96;

    static readonly Colour copper = new Colour(0.85f, 0.5f, 0.27f).Shiny(0.9f);

    public static IEnumerable<SceneObject> All()
    {
        // One material serves both tracers, so a change to it shows on both; what tells them apart
        // is the colour, widths and scatter given to Tracer.
        var streak = new Material(Shader.Find("Ulvar/Tracer")) { Name = "Tracer" };
        return
        [
            Build.Object("Bullet", Pooled(MostAtOnce), Build.With<Projectile>()), // too fast to be seen
            Followed(),
            Rocket(),
            // The player's tracer has to end where his bullet did, since he corrects his aim by it.
            Tracer("TracerPlayer", streak, new Colour(1, 0.8f, 0.45f), width: 0.05f, scatter: 0),
            PassingBullet(),
            Tracer("TracerEnemy", streak, new Colour(1, 0.42f, 0.18f), width: 0.09f, scatter: 0.012f),
        ];
    }

    /// <summary>The bullet that the camera follows, twice its real size. Its tip lies at its origin.</summary>
    public static SceneObject Followed()
    {
        // The turning and the realtime clock sit on Spin, not on the root, so the object that
        // carries the Projectile doesn't get that clock. Spin is looked up by its name below, and
        // renaming it here alone would end in a null reference.
        var bullet = Build.Object(
            "BulletKillShot",
            Pooled(ProjectileCore.rcMaxBlasts),
            Build.With<Projectile>(),
            Build.Object(
                "Spin",
                Build.Object("Slug", Slug(), Build.Shadowless()),
                Build.Turning("Slug", Vector3.UnitZ, 0.45f)
            ),
            Wake()
        );
        // The bullet spins while the world stands still.
        var clock = bullet.Transform.Find("Spin")!.SceneObject.Add<TimeModifier>();
        (clock.deltaTimeMode, clock.InheritMethod) = (
            TimeModifier.DeltaTimeModes.Realtime,
            TimeModifier.InheritMethods.Local
        );
        return bullet;
    }

    /// <summary>A boat tail, a ring where the case held the bullet, and the marks of the barrel's rifling.</summary>
    static Part Slug()
    {
        // At this doubled scale the bullet is 66 mm long and 16.4 mm thick, which stands for 33 mm
        // and 8.2 mm.
        const float length = 0.066f;
        const float radius = 0.0082f;
        // Each point is a distance from the axis and a height above the base. The full radius
        // holds only from 0.009 to 0.031; ring and grooves are placed by that stretch.
        var jacket = Build.Lathe(
            copper,
            20,
            new(0, 0),
            new(radius * 0.72f, 0),
            new(radius, 0.009f),
            new(radius, 0.031f),
            new(radius * 0.93f, 0.039f),
            new(radius * 0.74f, 0.048f),
            new(radius * 0.44f, 0.058f),
            new(radius * 0.14f, 0.065f),
            new(0, length)
        );
        // One per cent wider than the jacket, or the two surfaces would coincide and the ring
        // wouldn't show.
        var ring = Build.Cylinder(radius * 1.01f, 0.0016f, copper.Lit(0.55f), sides: 20).At(y: 0.028f);
        // Five marks 72 degrees apart close the circle: 0, 72, 144, 216 and 288. Each box is
        // tilted and moved out to the surface first, and only then turned about the axis; the
        // other way round it wouldn't be spread around the jacket.
        var grooves = Enumerable
            .Range(0, 5)
            .Select(i =>
                Build
                    .Merge(Build.Box(0.0012f, 0.017f, 0.0003f, copper.Lit(0.6f)).Turned(roll: 7).At(0, 0.01f, radius))
                    .Turned(i * 72)
            );
        // The grooves are left out of the smoothing and keep their hard edges.
        return Build
            .Merge([jacket.Smooth(40), ring.Smooth(40), .. grooves])
            .Of(new Material(Surfaces.Polished))
            .Turned(pitch: 90)
            .At(z: -length);
    }

    /// <summary>Rings of pressed air that stay behind, and a thread of vapour through them.</summary>
    static Part Wake() =>
        Build.Group(
            Stream(
                "Rings",
                Burst.Ring,
                rate: 9,
                life: 0.8f,
                speed: 0.55f,
                size: 0.02f,
                grows: 6,
                alpha: 0.3f,
                across: true
            ),
            Stream(
                "Vapour",
                Burst.Cloud,
                rate: 90,
                life: 0.9f,
                speed: 0.9f,
                size: 0.016f,
                grows: 3,
                alpha: 0.1f,
                across: false
            )
        );

    static Part Stream(
        string name,
        Texture2D picture,
        float rate,
        float life,
        float speed,
        float size,
        float grows,
        float alpha,
        bool across
    )
    {
        // With a count of 0, the bits come from Rate alone. About 9 × 0.8 = 7 rings exist at once,
        // 0.55 / 9 = 0.06 m apart, and each grows from 0.02 to 0.12.
        var stream = new Burst(0, life, speed, size, Colour.White with { A = alpha })
        {
            Spread = 0,
            Clings = true,
            Grows = grows,
            Picture = picture,
            Rate = rate,
        }.Make(name);
        // Make sets a radius of 0.01, wider than the bullet itself, so this has to come after it.
        // With no radius and no spread, the bits follow one another along a single line.
        stream.Get<ParticleSystem>()!.shape.radius = 0;
        if (across)
            stream.Get<ParticleRenderer>()!.alignment = ParticleAlignment.Local;
        stream.Add<ParticleUnscaledTime>();
        // Starts just ahead of the bullet's base, which lies at -0.066, and flies back from there.
        return stream.Turned(180).At(z: -0.06f);
    }

    /// <summary>
    /// The nose is at the origin and the tail at -0.78, with flame and smoke starting just behind
    /// it. The flame clings and travels with the rocket, whereas the smoke stays in the world and
    /// so draws its path.
    /// </summary>
    static SceneObject Rocket() =>
        Build.Object(
            "Rocket",
            Pooled(16),
            Build.With<ProjectileHoming>(),
            Build
                .Lathe(
                    Cloth.OliveDrab,
                    10,
                    new(0, 0),
                    new(0.02f, 0),
                    new(0.02f, 0.4f),
                    new(0.045f, 0.5f),
                    new(0.045f, 0.58f),
                    new(0, 0.78f)
                )
                .Smooth()
                .Of(new Material(Surfaces.Plain))
                .Turned(pitch: 90)
                .At(z: -0.78f),
            new Burst(0, 0.06f, 6, 0.22f, new Colour(1, 0.7f, 0.3f))
            {
                Glows = true,
                Clings = true,
                Rate = 80,
            }
                .Make("Flame")
                .Turned(180)
                .At(z: -0.8f),
            new Burst(0, new(1.2f, 2), 0.6f, 0.6f, new Colour(0.9f, 0.9f, 0.88f, 0.7f))
            {
                Picture = Burst.Cloud,
                Grows = 4,
                Rate = 70,
            }
                .Make("Smoke")
                .Turned(180)
                .At(z: -0.9f)
        );

    /// <summary>
    /// The second width is a third of the first: 0.05 gives about 0.017, and 0.09 gives 0.03.
    /// </summary>
    static SceneObject Tracer(string name, Material material, Colour colour, float width, float scatter) =>
        Build.Object(
            name,
            Pooled(MostAtOnce),
            Build.With<Tracer>(tracer =>
            {
                (tracer.material, tracer.scatter) = (material, scatter);
                (tracer.colors, tracer.widths) = ([colour], [width, width / 3]);
            })
        );

    /// <summary>What a duellist sees of a bullet that has just missed his head.</summary>
    static SceneObject PassingBullet()
    {
        const float length = 9;
        // Opacity rises with height, from 0 at y = 0 to 1 at y = 9. After the turn and the shift
        // below, the clear end lies 9 m back and the opaque end at the bullet.
        var streak = Build
            .Cylinder(0.02f, length, default, sides: 5)
            .Painted(corner => new Colour(1, 0.75f, 0.4f, corner.Position.Y / length));
        var material = new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha")) { Name = "Passing bullet" };
        return Build.Object(
            "TracerPVP",
            Pooled(8),
            Build.With<PVPTracer>(),
            streak.Of(material).Turned(pitch: 90).At(z: -length), // all of it behind the bullet
            Build.Shadowless()
        );
    }

    static Part Pooled(int most) => Build.With<PoolObject>(pool => pool.maxInstances = most);
}
