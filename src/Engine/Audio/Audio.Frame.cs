/*
 * Keeps the sounds that play and works out once a frame how loud, high and filtered each group is.
 * Update goes in a fixed order: the ear, the presets, the groups that multiply in the presets'
 * volumes, and last the sounds. Begin adds a sound, or continues a loop that already plays, and
 * FindVoice shares out the mixer's limited voices by loudness. The collections and the mixer are
 * static and last until Engine.Ended calls Reset; without a mixer from Connect, Begin starts
 * nothing.
 */
namespace Vaskel;

// What sounds, frame by frame: passes volumes and positions to the mixer's voices.
public static partial class Audio
{
    const int MostVoices = 32;

    static readonly Dictionary<string, SoundEvent> events = [];
    static readonly HashSet<string> missing = []; // events that were posted but don't exist
    static readonly Dictionary<string, SoundGroup> groups = [];
    static readonly Dictionary<string, SoundPreset> presets = [];
    static readonly Dictionary<string, SoundSwitch> switches = [];
    static readonly Dictionary<string, float> parameters = [];
    static readonly List<PlayingSound> playing = [];
    static Mixer? mixer;

    static Audio() => Engine.Ended += Reset;

    /// <summary>Separate from the game's random source, so that sound can't change what happens in the game.</summary>
    internal static Random Chance { get; private set; } = new(1);

    /// <summary>True while the game is in the background: nothing is heard.</summary>
    internal static bool Muted { get; set; }

    internal static Vector3 EarPosition { get; private set; }

    internal static Quaternion EarRotation { get; private set; } = Quaternion.Identity;

    internal static void Connect(Mixer newMixer)
    {
        mixer = newMixer;
        ConnectBuses();
    }

    /// <summary>
    /// Takes the buses as they are now, so it has to run again after groups changes. Does nothing
    /// without a mixer.
    /// </summary>
    static void ConnectBuses() => mixer?.buses = [.. groups.Values.Select(group => group.bus)];

    static void Reset()
    {
        mixer = null;
        Muted = false;
        playing.Clear();
        events.Clear();
        missing.Clear();
        groups.Clear();
        presets.Clear();
        switches.Clear();
        parameters.Clear();
        Chance = new Random(1);
    }

    internal static void Update(float seconds)
    {
        var ear = AudioListener.Current?.Transform;
        (EarPosition, EarRotation) = ear == null ? (default, Quaternion.Identity) : (ear.Position, ear.Rotation);
        UpdatePresets(seconds);
        foreach (var group in groups.Values)
            UpdateGroup(group, seconds);
        // A sequence adds its next step while this runs; the new step is first updated in the next frame.
        var count = playing.Count;
        for (var i = 0; i < count; i++)
            playing[i].Update(seconds);
        // Removed only after the loop, because removal would shift the indices it goes by.
        playing.RemoveAll(static sound => sound.Over);
    }

    internal static void FindHome(SoundEvent posted) =>
        posted.home = groups.GetValueOrDefault(posted.group, SoundGroup.None);

    internal static PlayingSound? Begin(
        SoundEvent posted,
        int layer,
        SceneObject? on,
        Vector3? at = null,
        float fadeIn = 0,
        float from = 0
    )
    {
        if (mixer == null)
            return null;
        var wanted = posted.layers[layer];
        // Outside sequences, a loop that already plays on the same object is handed back instead
        // of doubled; the position, fade and start given here are then ignored.
        if (wanted.loop && !posted.sequence && FindLoop(wanted, on) is { } already)
        {
            already.Held = false;
            return already;
        }
        if (posted.limit > 0 && !wanted.loop)
            MakeRoom(wanted, posted.limit);
        var sound = new PlayingSound(posted, layer, on, at, fadeIn, from);
        playing.Add(sound);
        return sound;
    }

    internal static bool Chosen(SoundLayer layer) =>
        layer.switchName.Length == 0
        || (switches.TryGetValue(layer.switchName, out var choice) && choice.current == layer.switchValue);

    internal static float ParameterFor(SoundLayer layer) => parameters.GetValueOrDefault(layer.parameter);

    /// <summary>A free voice, or else one taken from a quieter sound. Null if all others are louder.</summary>
    internal static Voice? FindVoice(float loudness)
    {
        PlayingSound? quietest = null;
        var taken = 0;
        foreach (var sound in playing)
        {
            if (!sound.HasVoice)
                continue;
            taken++;
            if (quietest == null || sound.Presence < quietest.Presence)
                quietest = sound;
        }
        // At the limit, a sound gives way only to a louder one: at 0.4 against 0.4 it keeps its
        // voice and the new sound gets none.
        if (taken >= MostVoices)
        {
            if (quietest!.Presence >= loudness)
                return null;
            quietest.LoseVoice();
        }
        foreach (var voice in mixer!.Voices)
        {
            if (!voice.Sounding)
                return voice;
        }
        return null;
    }

    static void UpdatePresets(float seconds)
    {
        // Worked out afresh each frame, so a preset is let go as soon as the last sound that holds
        // it is stopping or gone.
        foreach (var preset in presets.Values)
            preset.held = false;
        foreach (var sound in playing)
        {
            if (sound.Event.heldPreset is { } preset && !sound.Stopping)
                preset.held = true;
        }
        foreach (var group in groups.Values)
            group.presetVolume = 1;
        foreach (var preset in presets.Values)
        {
            preset.left -= seconds;
            // A preset with lasts of 0 or less stays on until it is switched off; others end once
            // left reaches 0. A held preset counts as on regardless.
            preset.on &= preset.lasts <= 0 || preset.left > 0;
            preset.weight.To(preset.on || preset.held ? 1 : 0, preset.seconds);
            preset.weight.Advance(seconds);
            if (preset.weight.Value == 0)
                continue;
            foreach (var change in preset.volumes)
            {
                // At weight 0.5, a volume of 0.4 gives a factor of 0.7. Presets multiply, so their
                // order doesn't matter.
                if (groups.TryGetValue(change.group, out var group))
                    group.presetVolume *= Blend.Linear(1, change.volume, preset.weight.Value);
            }
        }
    }

    static void UpdateGroup(SoundGroup group, float seconds)
    {
        group.lowPass.Advance(seconds);
        group.highPass.Advance(seconds);
        group.volume = group.pitch = 1;
        group.silent = false;
        // Start values that a member's filter can only narrow: low-pass limits of 5000 and 800
        // give 800, high-pass limits of 100 and 300 give 300.
        var (low, high) = (SoundBus.Highest, 0f);
        foreach (var member in group.family)
        {
            group.volume *= member.gameVolume * member.presetVolume;
            group.pitch *= member.gamePitch;
            group.silent |= member.paused;
            low = MathF.Min(low, member.lowPass.Value);
            high = MathF.Max(high, member.highPass.Value);
        }
        group.bus.lowPass = low;
        group.bus.highPass = high;
    }

    /// <summary>A loop that already sounds there; posting it again lets it carry on.</summary>
    static PlayingSound? FindLoop(SoundLayer layer, SceneObject? on)
    {
        foreach (var sound in playing)
        {
            if (sound.Layer == layer && sound.On == on && !sound.Stopping)
                return sound;
        }
        return null;
    }

    static void MakeRoom(SoundLayer layer, int limit)
    {
        PlayingSound? oldest = null;
        var count = 0;
        foreach (var sound in playing)
        {
            if (sound.Layer != layer || sound.Stopping)
                continue;
            // New sounds are appended, so the first match is the oldest.
            oldest ??= sound;
            count++;
        }
        // Runs before the new sound is added: with a limit of 3 and 3 playing, the oldest is
        // stopped and the total stays 3. Sounds already stopping aren't counted.
        if (count >= limit)
            oldest!.Stop(0.3f);
    }

    static void FindFamily(SoundGroup group, List<SoundGroup> family)
    {
        // Ends circles, and keeps a group that is reached by two ways from counting twice in
        // UpdateGroup's products.
        if (family.Contains(group))
            return;
        family.Add(group);
        foreach (var name in group.within)
        {
            if (groups.TryGetValue(name, out var outer))
                FindFamily(outer, family);
        }
    }

    static SoundNode? FindNode(string name) =>
        groups.TryGetValue(name, out var group) ? group : events.GetValueOrDefault(name);

    static void SetPaused(string name, bool paused)
    {
        if (groups.TryGetValue(name, out var group))
            group.paused = paused;
    }

    static void SwitchPreset(string name, bool on)
    {
        // Switching on again starts the time anew. Switching off only changes the goal;
        // UpdatePresets then fades the weight.
        if (presets.TryGetValue(name, out var preset))
            (preset.on, preset.left) = (on, preset.lasts);
    }
}
