namespace Vaskel;

/// <summary>
/// Plays the game's sounds. Events and groups are called by their names in the <see cref="SoundBank"/>. An unknown name
/// does nothing, and neither does anything without an <see cref="AudioOutput"/>.
/// </summary>
public static partial class Audio
{
    /// <summary>Switches to a bank. Sounds from the previous bank stop.</summary>
    public static void Load(SoundBank bank)
    {
        StopAll(0);
        missing.Clear();
        events.Clear();
        groups.Clear();
        presets.Clear();
        switches.Clear();
        foreach (var group in bank.groups)
            groups[group.name] = group;
        foreach (var preset in bank.presets)
            presets[preset.name] = preset;
        foreach (var choice in bank.switches)
        {
            switches[choice.name] = choice;
            choice.current = choice.values.FirstOrDefault("");
        }
        foreach (var group in bank.groups)
        {
            group.family.Clear();
            FindFamily(group, group.family);
        }
        foreach (var posted in bank.events)
        {
            events[posted.name] = posted;
            FindHome(posted);
            posted.heldPreset = presets.GetValueOrDefault(posted.preset);
            posted.heardAt = double.MinValue;
        }
        ConnectBuses();
    }

    /// <summary>
    /// Plays an event, either from an object that it then follows or from nowhere in particular. False if there is no
    /// such event.
    /// </summary>
    public static bool Post(string? name, SceneObject? on = null) => Post(name, on, at: null);

    /// <summary>Plays an event at a fixed place.</summary>
    public static bool PostAt(string? name, Vector3 place) => Post(name, on: null, place);

    /// <summary>Whether there is such an event, for callers that can do without it.</summary>
    public static bool Has(string name) => events.ContainsKey(name);

    /// <summary>Whether an event would be heard from there, for callers with work to do before posting it.</summary>
    public static bool Reaches(string name, Vector3 place) =>
        events.TryGetValue(name, out var posted) && IsInEarshot(posted, place);

    static bool IsInEarshot(SoundEvent posted, Vector3 place) =>
        posted.far <= 0 || Vector3.Distance(place, EarPosition) <= posted.far;

    static bool Post(string? name, SceneObject? on, Vector3? at)
    {
        if (string.IsNullOrEmpty(name))
            return false;
        if (!events.TryGetValue(name, out var posted))
        {
            if (events.Count > 0 && missing.Add(name))
                Log.Warning($"[SOUND] No event is called \"{name}\"; it stays silent", on);
            return false;
        }
        if (posted.apart > 0 && !TakesTurn(posted, on.Alive() ? on.Transform.Position : at))
            return true;
        var layers = posted.sequence ? Math.Min(1, posted.layers.Length) : posted.layers.Length;
        for (var layer = 0; layer < layers; layer++)
            Begin(posted, layer, on, at);
        return true;
    }

    static bool TakesTurn(SoundEvent posted, Vector3? place)
    {
        if (place is { } from && !IsInEarshot(posted, from))
            return false; // unheard, and must not cut off one that is close by
        var now = Time.PreciseUnscaledNow;
        if (now - posted.heardAt < posted.apart)
            return false;
        posted.heardAt = now;
        return true;
    }

    /// <summary>Stops an event or everything in a group, on one object or everywhere.</summary>
    public static void Stop(string name, SceneObject? on = null)
    {
        foreach (var sound in playing)
        {
            if (sound.Answers(name, on))
                sound.Stop(sound.Event.fadeOut);
        }
    }

    public static void StopAll(float fadeOut = 0.2f)
    {
        foreach (var sound in playing)
            sound.Stop(fadeOut);
    }

    /// <summary>Whether an event sounds, on one object or anywhere.</summary>
    public static bool IsActive(string name, SceneObject? on = null)
    {
        foreach (var sound in playing)
        {
            if (!sound.Stopping && sound.Answers(name, on))
                return true;
        }
        return false;
    }

    /// <summary>Pauses a group. Anything posted to it meanwhile waits too.</summary>
    public static void Pause(string group) => SetPaused(group, true);

    public static void Resume(string group) => SetPaused(group, false);

    /// <summary>
    /// Pauses the loops and sequences that sound now, and fades out everything else: a shot must not resume later.
    /// Anything posted afterwards is heard.
    /// </summary>
    public static void PauseAll(float fadeOut = 0.3f)
    {
        foreach (var sound in playing)
        {
            if (sound.Layer.loop || sound.Event.sequence)
                sound.Held = true;
            else
                sound.Stop(fadeOut);
        }
    }

    public static void ResumeAll()
    {
        foreach (var sound in playing)
            sound.Held = false;
    }

    /// <summary>Sets how loud an event or group is, from 0 to 1 of the bank's volume.</summary>
    public static void SetVolume(string name, float volume)
    {
        if (FindNode(name) is { } node)
            node.gameVolume = Math.Max(0, volume);
    }

    /// <summary>Sets how fast and high an event or group sounds: 0.5 is half as fast and an octave lower.</summary>
    public static void SetPitch(string name, float pitch)
    {
        if (FindNode(name) is { } node)
            node.gamePitch = Math.Max(0, pitch);
    }

    /// <summary>Removes what is higher than the cutoff, in hertz. 22000 removes nothing.</summary>
    public static void SetLowPass(string group, float cutoff, float seconds = 0.1f)
    {
        if (groups.TryGetValue(group, out var found))
            found.lowPass.To(cutoff, seconds);
    }

    /// <summary>Removes what is lower than the cutoff, in hertz. 0 removes nothing.</summary>
    public static void SetHighPass(string group, float cutoff, float seconds = 0.1f)
    {
        if (groups.TryGetValue(group, out var found))
            found.highPass.To(cutoff, seconds);
    }

    public static void AddPreset(string name) => SwitchPreset(name, true);

    public static void RemovePreset(string name) => SwitchPreset(name, false);

    /// <summary>Ends a sequence, so that the next post begins with its first step.</summary>
    public static void ResetSequence(string name, SceneObject? on = null) => Stop(name, on);

    /// <summary>Leaves a sequence's current or next loop for the step that follows it.</summary>
    public static void AdvanceSequence(string name, SceneObject? on = null)
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (!playing[i].Stopping && playing[i].Answers(name, on))
                playing[i].LeaveLoop();
        }
    }

    /// <summary>Sets a number that sounds' curves may depend on, for all sounds.</summary>
    public static void SetParameter(string parameter, float value) => parameters[parameter] = value;

    /// <summary>Sets a number that sounds' curves may depend on, for one event on one object.</summary>
    public static void SetParameter(string name, SceneObject? on, string parameter, float value)
    {
        foreach (var sound in playing)
        {
            if (sound.Layer.parameter == parameter && sound.Answers(name, on))
                sound.Parameter = value;
        }
    }

    /// <summary>Sets a switch for everything that is posted from now on. An unknown value changes nothing.</summary>
    public static bool SetSwitch(string name, string value)
    {
        if (!switches.TryGetValue(name, out var choice) || !choice.values.Contains(value))
            return false;
        choice.current = value;
        return true;
    }
}
