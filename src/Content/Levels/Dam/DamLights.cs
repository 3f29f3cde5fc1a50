/*
 * Defines four lights for the dam, each with its sun, haze and sky colours, and the things that
 * are seen only under them. LightsPack adds each light to the region's package together with its
 * own objects: clouds for day and dawn, the camp's lamps for snowfall, and stars with all the
 * lamps for the night. The lamps take their places from DamWall, DamWorks, RadarStation and
 * Reservoir, so they follow when those move.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The lights in which the dam is seen.</summary>
public static class DamLights
{
    /// <summary>Thin air: a deep sky, a white sun and blue shadows.</summary>
    public static readonly Daylight Sun = new(
        (Round: 128, Up: 31),
        Sun: new(1, 0.88f, 0.66f),
        Strength: 0.8f,
        Haze: new(0.72f, 0.83f, 0.94f),
        ClearFor: 200,
        Hides: 3800
    )
    {
        Overhead = new(0.13f, 0.35f, 0.74f),
        Ambient = new(0.5f, 0.6f, 0.78f),
        Shade = new(0.46f, 0.47f, 0.5f),
    };

    /// <summary>
    /// Its haze begins at 30, against 100 or more in the other lights, and it has no shadows. Its
    /// ambient light is the brightest of the four and makes up for the weak sun.
    /// </summary>
    public static readonly Daylight Snowfall = new(
        (Round: 60, Up: 50),
        Sun: new(1, 0.98f, 0.95f),
        Strength: 0.3f,
        Haze: new(0.76f, 0.79f, 0.84f),
        ClearFor: 30,
        Hides: 2400
    )
    {
        Overhead = new(0.4f, 0.48f, 0.6f),
        Ambient = new(0.72f, 0.75f, 0.81f),
        HasShadows = false,
        Weather = Weather.Snow,
    };

    /// <summary>Moonlight.</summary>
    public static readonly Daylight Night = new(
        (Round: -9, Up: 12), // in the gap beside the horn, with the lake before it
        Sun: new(0.72f, 0.84f, 1),
        Strength: 1.1f,
        Haze: new(0.1f, 0.16f, 0.3f),
        ClearFor: 100,
        Hides: 3200
    )
    {
        Overhead = new(0.01f, 0.02f, 0.07f),
        Ambient = new(0.21f, 0.27f, 0.44f),
    };

    /// <summary>
    /// Shares its clouds' places with the day, but they are made anew for this lower sun.
    /// </summary>
    public static readonly Daylight Dawn = new(
        (Round: 48, Up: 22),
        Sun: new(1, 0.6f, 0.32f),
        Strength: 1.05f,
        Haze: new(0.96f, 0.74f, 0.64f),
        ClearFor: 150,
        Hides: 3000
    )
    {
        Overhead = new(0.27f, 0.36f, 0.66f),
        Ambient = new(0.56f, 0.55f, 0.74f),
    };

    /// <summary>Redder than other lamps, since the moon's blue shows through it.</summary>
    static readonly Colour lamplight = new(1, 0.55f, 0.16f);

    /// <summary>
    /// One cloud is made for the direction of this light's sun and then placed five times, so
    /// clouds made for one light don't suit another. Three stand ahead along Z and two behind, at
    /// different sizes and turns that hide the repetition.
    /// </summary>
    public static Part Clouds(Daylight light)
    {
        var cloud = Sky.Cloud(3, light.TowardsSun);
        return Build.Group(
            cloud.At(420, 440, 1350).Turned(10).Scaled(1.2f, 0.6f, 1),
            cloud.At(-420, 560, 1700).Scaled(1.4f, 0.7f, 1),
            cloud.At(1100, 560, 1200).Turned(40),
            cloud.At(-300, 420, -1400).Scaled(1.3f, 0.6f, 1),
            cloud.At(520, 520, -1500).Turned(-20)
        );
    }

    /// <summary>The stars, and the lit lamps and windows.</summary>
    public static Part AfterDark() =>
        Build.Group(
            Stars(),
            Build.Object(
                "Lamps",
                Build.Group([
                    .. DamWall.Lamps.Select(lamp =>
                        Glows.Under(DamWall.LampHeight, Glows.Warm, 0.55f).Scaled(1.3f, 1, 0.7f).At(lamp)
                    ),
                ]),
                DamWall.Floodlight(lamplight),
                DamWall.GateHouseLights(lamplight),
                Build.Group([
                    .. DamWorks.WindowSills.Select(sill =>
                        Glows.Pane(3, 7.2f, Glows.Warm.Lit(0.8f)).Turned(180).At(sill - Vector3.UnitZ * 0.02f)
                    ),
                ]),
                Build.Group([
                    .. DamWorks.WindowSills.Select(sill => Glows.Pool(7, Glows.Warm, 0.2f).At(sill.X, 0, sill.Z - 6)),
                ]),
                Build.Group([
                    .. RadarStation.WindowSills.Select(sill =>
                        Glows.Pane(1.26f, 1.16f, Glows.Warm).Turned(180).At(sill)
                    ),
                ]),
                Build
                    .Ball(0.4f, new Colour(1, 0.15f, 0.1f), 6)
                    .Of(Surfaces.Lamp)
                    .At(144, Gorge.Station.Height + 19.2f, 50),
                Camp(),
                Build.Shadowless()
            )
        );

    /// <summary>The lamps on the ice, which are lit whenever it is dark or snowing.</summary>
    static Group Camp() => Build.Group([.. Reservoir.Lanterns.Select(Lantern), .. Reservoir.Tents.Select(LitTent)]);

    /// <summary>
    /// A small glowing cylinder and the pool of light it throws. Both are made around the origin
    /// and then moved together to the lantern's place.
    /// </summary>
    static Group Lantern(Vector3 place) =>
        Build
            .Group(Build.Cylinder(0.12f, 0.3f, Glows.Warm, 5).Of(Surfaces.Lamp), Glows.Pool(6, lamplight, 0.45f))
            .At(place);

    /// <summary>Lamplight in a tent's mouth, through its cloth, and on the ice before it.</summary>
    static Group LitTent(Place tent) =>
        Build
            .Group(
                Winter
                    .TentMouth(Glows.Warm)
                    .Painted(corner => corner.Colour.Lit(corner.Position.Y > 1 ? 0.5f : 1))
                    .Of(Surfaces.Lamp)
                    .At(z: 0.04f),
                Winter.TentCloth(lamplight).Painted(ThroughCloth).Of(Surfaces.Glow),
                Glows.Pool(8, lamplight, 0.6f).At(z: 4)
            )
            .At(tent.Position)
            .Turned(tent.Facing);

    /// <summary>The lamp in a tent. It shows less towards the ridge, and not under the eaves.</summary>
    static Colour ThroughCloth(Corner corner) =>
        lamplight with
        {
            A =
                corner.Normal.Y > 0.9f ? 0
                : corner.Position.Y > 1.5f ? 0.12f
                : 0.5f,
        };

    /// <summary>
    /// Each star is a small pane set far out along Z and then swung round and up to its place. The
    /// fixed seed gives the same sky at every build. The numbers are drawn in the order size,
    /// height, direction, so one more draw in between changes all the stars after it.
    /// </summary>
    static SceneObject Stars()
    {
        const float away = 4200;
        var random = new Random(9);
        return Build.Object(
            "Stars",
            Build.Several(
                320,
                _ =>
                {
                    // The cube makes large stars rare. A draw of 0.5 gives 5 + 5 × 0.125 = 5.6,
                    // and only draws near 1 come close to 10. The size also sets the brightness
                    // below, from 0.65 for the smallest to about 0.95.
                    var size = 5 + 5 * MathF.Pow(random.NextSingle(), 3);
                    // Draws the sine of the height rather than the angle, which spreads the stars
                    // evenly over the sky instead of crowding them overhead. Sines from 0.08 to
                    // 0.78 give heights from about 5 to 51 degrees.
                    var up = float.RadiansToDegrees(MathF.Asin(0.08f + 0.7f * random.NextSingle()));
                    // A negative pitch lifts the pane, so the height is negated here.
                    return Build
                        .Group(Glows.Pane(size, size, Glows.Cold.Lit(0.35f + size * 0.06f)).At(z: away))
                        .Turned(random.NextSingle() * 360, -up);
                }
            ),
            Build.Shadowless()
        );
    }

    /// <summary>
    /// Apart from the landscape's pack, but in the same package.
    /// </summary>
    internal sealed class LightsPack() : Pack("dam-lights")
    {
        public override string Package => DamLevel.Region;

        public override void Fill(PackWriter pack)
        {
            // The clouds must get the same light that they are packed with, because they are
            // shaded for its sun.
            Sun.AddTo(pack, "DamSun", Clouds(Sun));
            // Snowfall has no clouds of its own. Camp is wrapped here with its own shadowless
            // marker, which AfterDark otherwise supplies.
            Snowfall.AddTo(pack, "DamSnowfall", Build.Object("Lamps", Camp(), Build.Shadowless()));
            Night.AddTo(pack, "DamNight", AfterDark());
            Dawn.AddTo(pack, "DamDawn", Clouds(Dawn));
        }
    }
}
