/*
 * Lists the ambiences and music heard in the mountains as functions that yield sound events, with
 * waves from Nature and Highlands and tracks from Music.
 */
namespace Vaskel.Content.Sounds;

// What is heard above the snow line.
public static partial class SoundCatalogue
{
    /// <summary>
    /// The generators are handed over as functions, not called here. Calm and Alarmed are the
    /// volumes that Track expects.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Dam() =>
        [
            Ambience(
                "Amb/Heights",
                Around(() => Nature.Wind(17, 21), 0.5f),
                Around(() => Highlands.Spillway(7), 0.25f)
            ),
            Ambience("Amb/Snowfall", Around(() => Highlands.Howl(15), 0.6f)),
            Ambience(
                "Amb/FrozenLake",
                Around(() => Nature.Wind(13, 22), 0.5f),
                Around(() => Highlands.IceSinging(19), 0.6f)
            ),
            Ambience("Amb/Turbines", Around(() => Highlands.Turbines(4), 0.45f)),
            Ambience("Amb/DeadHall", Around(() => Highlands.Drips(25), 1.1f)),
            Track("Music/Dam_GetReady", Music.Cold, Calm),
            Track("Music/Dam_Alert", Music.ColdAlarm, Alarmed),
            Track("Music/Dam_Commander", Music.Commander, Alarmed),
        ];
}
