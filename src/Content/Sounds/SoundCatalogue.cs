using System.Collections.Concurrent;

namespace Vaskel.Content.Sounds;

/// <summary>Every sound event of the game: its sound, name and group, and how far it is heard.</summary>
public static partial class SoundCatalogue
{
    // Groups that the game sets by name. Pausing "Group/All" pauses the mission; menus can still be heard.
    const string Ingame = "Group/Sfx_Ingame";
    const string Hands = "Group/Sfx_Hands"; // what keeps the player's own pace in slow motion
    const string IngameHud = "Group/Sfx_Ingame_Hud";
    const string Song = "Group/Music";
    const string Menus = "Group/SfxMaster";
    const string Stings = "Group/MusicSfxMaster";
    const string Scenes = "Group/MusicScenes"; // music that belongs to a scene and replaces the song

    // How loud music is during a mission, where the weapons matter more.
    const float Calm = 0.15f;
    const float Alarmed = 0.23f;

    /// <summary>Makes all sounds. It takes all processors some seconds.</summary>
    public static SoundBank Build() =>
        new()
        {
            Name = "Sounds",
            groups =
            [
                new() { name = "Group/All" },
                new() { name = "Group/SfxMaster" },
                new() { name = "Group/MusicMaster" },
                new() { name = "Group/MusicSfxMaster" },
                new() { name = Ingame, within = ["Group/SfxMaster", "Group/All"] },
                new() { name = Hands, within = [Ingame] },
                new() { name = IngameHud, within = ["Group/SfxMaster", "Group/All"] },
                new() { name = Song, within = ["Group/MusicMaster", "Group/All"] },
                new() { name = Scenes, within = ["Group/MusicMaster"] },
            ],
            presets =
            [
                Preset("Duck_Music", (Song, 0.35f)),
                Preset("Duck_Sfx", (Ingame, 0.4f)),
                Preset("Mute_Music", comes: 0.2f, lasts: 6, (Song, 0)), // for a bullet's flight; ends by itself
                Preset("Mute_Sfx", (Ingame, 0)),
                Preset("MissionFail", comes: 1.5f, lasts: 0, (Ingame, 0.3f), (Song, 0.2f)), // the cause stays audible
                Preset("Fade_Music", comes: 1, lasts: 0, (Song, 0)),
                Preset("Mute_Title", comes: 0, lasts: 0, (Song, 0)),
            ],
            switches = [new() { name = "Env_Switch", values = ["Default", "Town", "Valley", "Hall"] }],
            events = MakeAll([
                .. Weapons(),
                .. Hits(),
                .. People(),
                .. Surroundings(),
                .. Harbour(),
                .. Dam(),
                .. Screens(),
                .. Songs(),
            ]),
        };

    static SoundEvent[] MakeAll(Func<SoundEvent>[] recipes)
    {
        var made = new SoundEvent[recipes.Length];
        Parallel.ForEach(Partitioner.Create(0, recipes.Length, 1), range => made[range.Item1] = recipes[range.Item1]());
        foreach (var posted in made)
            NameSounds(posted);
        return made;
    }

    /// <summary>Names sounds after the event that uses them, or the first such event.</summary>
    static void NameSounds(SoundEvent posted)
    {
        var number = 0;
        foreach (var sound in posted.layers.SelectMany(layer => layer.sounds))
        {
            if (sound!.Name.Length == 0)
                sound.Name = $"{posted.name} {++number}";
        }
    }

    static SoundPreset Preset(string name, params (string Group, float Volume)[] volumes) =>
        Preset(name, 0.2f, 0, volumes);

    /// <param name="comes">How many seconds the preset takes to come, and to go.</param>
    static SoundPreset Preset(string name, float comes, float lasts, params (string Group, float Volume)[] volumes) =>
        new()
        {
            name = name,
            seconds = comes,
            lasts = lasts,
            volumes =
            [
                .. volumes.Select(change => new SoundPresetVolume { group = change.Group, volume = change.Volume }),
            ],
        };

    /// <summary>Something in the level that is heard from its place.</summary>
    /// <param name="near">Metres up to which it has its full volume.</param>
    static Func<SoundEvent> Placed(string name, float near, float far, params Func<SoundLayer>[] layers) =>
        () =>
        {
            var posted = Make(name, Ingame, layers);
            (posted.near, posted.far, posted.limit) = (near, far, 8);
            return posted;
        };

    /// <summary>Something that is heard the same wherever the player is.</summary>
    static Func<SoundEvent> Flat(string name, string group, params Func<SoundLayer>[] layers) =>
        () =>
        {
            var posted = Make(name, group, layers);
            posted.limit = 2;
            return posted;
        };

    static SoundEvent Make(string name, string group, Func<SoundLayer>[] layers) =>
        new()
        {
            name = name,
            group = group,
            layers = [.. layers.Select(make => make())],
        };

    /// <summary>The same thing, done several times.</summary>
    static Lazy<Sound[]> Takes(int count, Func<int, Wave> make) =>
        new(() => [.. Enumerable.Range(1, count).Select(take => make(take * 1000).Trimmed().ToSound())]);

    /// <summary>Plays one of several takes, each time a little differently.</summary>
    static Func<SoundLayer> Any(Lazy<Sound[]> takes, float volume = 1) =>
        () =>
            new()
            {
                sounds = takes.Value,
                volume = volume,
                volumeSpread = 0.15f,
                pitchSpread = 0.04f,
            };

    static Func<SoundLayer> Any(int takes, Func<int, Wave> make, float volume = 1) => Any(Takes(takes, make), volume);

    static Func<SoundLayer> Once(Func<Sound> make, float volume = 1) =>
        () => new() { sounds = [make()], volume = volume };

    static Func<SoundLayer> Once(Func<Wave> make, float volume = 1) => Once(() => make().Trimmed().ToSound(), volume);

    static Func<SoundLayer> Once(Func<Stereo> make, float volume = 1) => Once(() => make().Trimmed().ToSound(), volume);

    static Func<SoundLayer> Loop(Func<Sound> make, float volume = 1) =>
        () =>
            new()
            {
                sounds = [make()],
                volume = volume,
                loop = true,
            };

    static Func<SoundLayer> Loop(Func<Wave> make, float volume = 1) => Loop(() => make().ToLoop(), volume);

    static Func<SoundLayer> Loop(Func<Stereo> make, float volume = 1) => Loop(() => make().ToLoop(), volume);

    /// <summary>Something all around the player: a loop of which each ear hears a different part.</summary>
    static IEnumerable<Func<SoundLayer>> Around(Func<Wave> make, float volume)
    {
        var sound = new Lazy<Sound>(() => make().ToLoop());
        return [Ear(-1, 0), Ear(1, 0.4f)];

        Func<SoundLayer> Ear(float side, float from) =>
            () =>
            {
                var layer = Loop(() => sound.Value, 0.7f * volume)();
                (layer.side, layer.from) = (0.8f * side, from * sound.Value.Seconds);
                return layer;
            };
    }

    /// <summary>The echoes of several takes of the same thing.</summary>
    static Lazy<Sound[]> Answers(int count, Func<int, Wave> make) =>
        new(() => [.. Enumerable.Range(1, count).Select(take => Answer(make, take * 1000).Trimmed().ToSound())]);

    /// <summary>Comes from no direction: each ear hears a take of its own.</summary>
    static Stereo Answer(Func<int, Wave> make, int take) => new(make(take), make(take + 500));

    /// <param name="metres">The distance up to which this layer has its full volume, whatever the others do.</param>
    static Func<SoundLayer> Within(this Func<SoundLayer> make, float metres) =>
        () =>
        {
            var layer = make();
            layer.near = metres;
            return layer;
        };

    static Func<SoundLayer> After(this Func<SoundLayer> make, float seconds) =>
        () =>
        {
            var layer = make();
            layer.delay = seconds;
            return layer;
        };

    /// <summary>Heard only in surroundings of one kind.</summary>
    static Func<SoundLayer> In(string surroundings, Func<SoundLayer> make) =>
        () =>
        {
            var layer = make();
            (layer.switchName, layer.switchValue) = ("Env_Switch", surroundings);
            return layer;
        };

    /// <param name="seconds">How long the sound takes to fade when the game stops it.</param>
    static Func<SoundEvent> Stopping(this Func<SoundEvent> make, float seconds) =>
        make.With(posted => posted.fadeOut = seconds);

    /// <param name="preset">The preset that the mix uses while this sounds.</param>
    static Func<SoundEvent> Holding(this Func<SoundEvent> make, string preset) =>
        make.With(posted => posted.preset = preset);

    /// <param name="seconds">Several sounds within this time are heard as one.</param>
    static Func<SoundEvent> Apart(this Func<SoundEvent> make, float seconds) =>
        make.With(posted => posted.apart = seconds);

    static Func<SoundEvent> With(this Func<SoundEvent> make, Action<SoundEvent> change) =>
        () =>
        {
            var posted = make();
            change(posted);
            return posted;
        };
}
