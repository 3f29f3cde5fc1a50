/*
 * Lists the port's ambiences, effects and music as functions that yield sound events, mostly from
 * Seaside's waves.
 */
namespace Vaskel.Content.Sounds;

// What is heard in the port.
public static partial class SoundCatalogue
{
    /// <summary>
    /// The ship is one loop of 180 s, so its horn returns every three minutes; the brackets are
    /// needed because Ambience takes sequences of layers. The rocket's hiss falls from 2400 to 640
    /// within 1.6 s.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Harbour() =>
        [
            Ambience(
                "Amb/Harbour",
                Around(() => Seaside.Swell(11, 1), 0.65f),
                Around(() => Seaside.Gulls(27, 2), 0.5f),
                [Loop(() => Seaside.Ship(180), 0.35f)]
            ),
            Ambience("Amb/Hold", Around(() => Seaside.Below(25, 3), 1.25f)),
            Placed("Foley/ContainerDoor", 12, 120, Any(2, Seaside.SteelDoor)),
            Placed(
                "Wpn/NME/Shot_Rocket",
                40,
                900,
                Once(() =>
                    Shots.Shot(5, 1.2f) * 0.6f
                    + Wave.Noise(1.6f, 5).Band(time => 2400 - 1100 * time, 0.8f).Swelling(0.04f, 1.3f).Fitted(0.6f)
                )
            ),
            Track("Music/Harbour_GetReady", Music.HarbourTension, Calm),
            Track("Music/Harbour_Alert", Music.HarbourAlarm, Alarmed),
        ];
}
