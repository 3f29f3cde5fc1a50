namespace Vaskel.Content.Sounds;

// What is heard above the snow line.
public static partial class SoundCatalogue
{
    static IEnumerable<Func<SoundEvent>> Dam() =>
        [
            Flat(
                "Amb/Heights",
                Ingame,
                Loop(() => Nature.Wind(17, 21), 0.5f),
                Loop(() => Highlands.Spillway(7), 0.25f)
            ),
            Flat("Amb/Snowfall", Ingame, Loop(() => Highlands.Howl(15), 0.6f)),
            Flat(
                "Amb/FrozenLake",
                Ingame,
                Loop(() => Nature.Wind(13, 22), 0.25f),
                Loop(() => Highlands.IceSinging(19), 0.5f)
            ),
            Flat("Amb/Turbines", Ingame, Loop(() => Highlands.Turbines(4), 0.45f)),
            Flat("Amb/DeadHall", Ingame, Loop(() => Highlands.Drips(11), 0.5f)),
            Flat("Music/Dam_GetReady", Song, Loop(() => Music.Cold().ToSound(), 0.7f)),
            Flat("Music/Dam_Alert", Song, Loop(() => Music.ColdAlarm().ToSound(), 0.7f)),
            Flat("Music/Dam_Commander", Song, Loop(() => Music.Commander().ToSound(), 0.7f)),
        ];
}
