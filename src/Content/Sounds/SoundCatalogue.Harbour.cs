namespace Vaskel.Content.Sounds;

// What is heard in the port.
public static partial class SoundCatalogue
{
    static IEnumerable<Func<SoundEvent>> Harbour() =>
        [
            Flat(
                "Amb/Harbour",
                Ingame,
                Loop(() => Seaside.Swell(11, 1), 0.45f),
                Loop(() => Seaside.Gulls(27, 2), 0.35f)
            ),
            Flat("Amb/Hold", Ingame, Loop(() => Seaside.Below(9, 3), 0.7f)),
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
            Flat("Music/Harbour_GetReady", Song, Loop(() => Music.HarbourTension().ToSound(), 0.7f)),
            Flat("Music/Harbour_Alert", Song, Loop(() => Music.HarbourAlarm().ToSound(), 0.7f)),
        ];
}
