/*
 * Holds the port's three daylights as fixed values and builds the scenery that goes with them.
 * Clouds takes a light because the cloud's shading is bent towards that light's sun, so its result
 * fits only the light it was made for. Lamps needs no light, and takes most of its places from the
 * classes that build the masts, cranes, stores and ship, so the glows follow when those move.
 */
namespace Vaskel.Content;

/// <summary>The port's three lights. Only that of the evening is warm.</summary>
public static class PortLights
{
    public static readonly Daylight Overcast = new(
        (Round: -122, Up: 36),
        Sun: new Colour(1, 0.96f, 0.88f),
        Strength: 0.56f,
        Haze: new Colour(0.8f, 0.84f, 0.86f),
        ClearFor: 110,
        Hides: 1400
    )
    {
        Overhead = new(0.5f, 0.58f, 0.67f),
        Ambient = new(0.64f, 0.69f, 0.76f),
        Shade = new(0.46f, 0.47f, 0.5f),
    };

    public static readonly Daylight Rain = new(
        (Round: -140, Up: 55),
        Sun: new Colour(0.85f, 0.92f, 1),
        Strength: 0.34f,
        Haze: new Colour(0.58f, 0.65f, 0.69f),
        ClearFor: 40,
        Hides: 1000
    )
    {
        Overhead = new(0.33f, 0.39f, 0.46f),
        Ambient = new(0.58f, 0.65f, 0.72f),
        Shade = new(0.5f, 0.5f, 0.5f),
        HasShadows = false,
        Weather = Weather.Rain,
    };

    public static readonly Daylight Dusk = new(
        (Round: -62, Up: 15),
        Sun: new Colour(1, 0.58f, 0.36f),
        Strength: 0.6f,
        Haze: new Colour(0.66f, 0.47f, 0.5f),
        ClearFor: 130,
        Hides: 1450
    )
    {
        Overhead = new(0.13f, 0.17f, 0.36f),
        Ambient = new(0.56f, 0.57f, 0.74f),
        Shade = new(0.48f, 0.48f, 0.5f),
    };

    /// <summary>Low banks of cloud between the mountains.</summary>
    public static Part Clouds(Daylight light)
    {
        // A single cloud serves all the places. Its fixed seed repeats the sizes and offsets of
        // the puffs for every light, and only the sun's direction differs.
        var cloud = Sky.Cloud(3, light.TowardsSun);
        Vector3[] places =
        [
            new(-520, 250, 900),
            new(-150, 400, 1250),
            new(330, 350, 760),
            new(-420, 330, 1700),
            new(640, 330, 250),
            new(-640, 260, 200),
            new(-250, 280, -800),
            new(380, 330, -520),
        ];
        // The yaw of a cloud's own place turns its long side across the line from the level's
        // origin. Widths repeat in threes, 1.5, 1.9 and 2.3, so neighbours in the list differ.
        return Build.Group([
            .. places.Select(
                (place, i) => cloud.At(place).Turned(Bearing.Yaw(place)).Scaled(1.5f + i % 3 * 0.4f, 0.55f, 1.2f)
            ),
        ]);
    }

    /// <summary>The lamps that are lit at dusk.</summary>
    public static SceneObject Lamps() =>
        Build.Object(
            "Lamps",
            Build.Group([
                .. PortTerminal.Masts.Select(foot =>
                    Glows.Under(PortTerminal.MastHeight, Glows.Warm, 0.34f).At(foot + new Vector3(-0.5f, 0.05f, 0))
                ),
            ]),
            Build.Group([.. PortFishQuay.Lamps.Select(foot => Glows.Under(4.6f, Glows.Warm).At(foot - Vector3.UnitZ))]),
            Build.Group([
                .. new[] { Port.SouthCrane, Port.NorthCrane }.Select(foot =>
                    Glows
                        .Under(Cranes.Portal - 1.4f, Glows.Cold, 0.22f)
                        .At(foot + new Vector3(Cranes.Gauge / 2, 0.03f, Cranes.Stride))
                ),
            ]),
            Build.Several(PortFishQuay.Stores, StoreWindow),
            PortFjord.TownLights(),
            Freighter.Lights().At(Port.Berth).Turned(180),
            Build
                .Cylinder(1.34f, 1.3f, Glows.Warm)
                .Of(Surfaces.Lamp)
                .At(Port.Mole[^1] + Vector3.UnitY * (Perches.Gallery + 1.25f)),
            Build.Shadowless()
        );

    /// <summary>
    /// Even stores have their lit window left of the middle at -2.87, odd ones right of it at 2.86.
    /// The storey changes after every two stores: 0 and 1 are lit at 4.27, 2 and 3 one storey
    /// higher, 4 and 5 at 4.27 again.
    /// </summary>
    static Part StoreWindow(int store) =>
        Glows
            .Pane(0.9f, 1.3f, Glows.Warm)
            .Turned(180)
            .At(
                PortFishQuay.StoreFront(store)
                    + new Vector3(store % 2 * 5.73f - 2.87f, 4.27f + store / 2 % 2 * House.Storey, -0.15f)
            );
}
