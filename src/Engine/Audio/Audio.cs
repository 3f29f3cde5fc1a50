namespace Vaskel;

/// <summary>
/// Makes heard what the game does. Events and groups are called by the names that the <see cref="SoundBank"/> gives
/// them. A name that it lacks changes nothing, and neither does anything without an <see cref="AudioOutput"/>.
/// </summary>
public static partial class Audio
{
    /// <summary>Takes a bank into use. What sounded from the one before stops.</summary>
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
    /// Makes an event heard, from an object that it then follows, or from nowhere in particular. Tells whether there is
    /// such an event.
    /// </summary>
    public static bool Post(string? name, SceneObject? on = null) => Post(name, on, at: null);

    /// <summary>Makes an event heard from a place where nothing is that it could follow.</summary>
    public static bool PostAt(string? name, Vector3 place) => Post(name, on: null, place);

    /// <summary>Whether there is such an event; for who can do without it.</summary>
    public static bool Has(string name) => events.ContainsKey(name);

    /// <summary>Whether an event would be heard from there; for who has work to do before he can post it.</summary>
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
            return false; // unheard, and must not silence one that is close by
        var now = Time.PreciseUnscaledNow;
        if (now - posted.heardAt < posted.apart)
            return false;
        posted.heardAt = now;
        return true;
    }

    /// <summary>Stops an event, on one object or wherever it sounds, or everything in a group.</summary>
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

    /// <summary>Holds a group where it is. What is posted to it meanwhile waits too.</summary>
    public static void Pause(string group) => SetPaused(group, true);

    public static void Resume(string group) => SetPaused(group, false);

    /// <summary>
    /// Holds the loops and sequences that sound now, and lets all else fade: a shot must not go off again later. What is
    /// posted afterwards is heard.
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

    /// <summary>How loud an event or group is from now on, from 0 to 1 of what the bank says.</summary>
    public static void SetVolume(string name, float volume)
    {
        if (FindNode(name) is { } node)
            node.gameVolume = Math.Max(0, volume);
    }

    /// <summary>How fast and high an event or group sounds from now on: 0.5 is half as fast and an octave lower.</summary>
    public static void SetPitch(string name, float pitch)
    {
        if (FindNode(name) is { } node)
            node.gamePitch = Math.Max(0, pitch);
    }

    /// <summary>Takes away what is higher than the cutoff, in hertz. 22000 takes nothing.</summary>
    public static void SetLowPass(string group, float cutoff, float seconds = 0.1f)
    {
        if (groups.TryGetValue(group, out var found))
            found.lowPass.To(cutoff, seconds);
    }

    /// <summary>Takes away what is lower than the cutoff, in hertz. 0 takes nothing.</summary>
    public static void SetHighPass(string group, float cutoff, float seconds = 0.1f)
    {
        if (groups.TryGetValue(group, out var found))
            found.highPass.To(cutoff, seconds);
    }

    public static void AddPreset(string name) => SwitchPreset(name, true);

    public static void RemovePreset(string name) => SwitchPreset(name, false);

    /// <summary>Ends a sequence where it is, so that the next post begins with its first step.</summary>
    public static void ResetSequence(string name, SceneObject? on = null) => Stop(name, on);

    /// <summary>Leaves a sequence's loop, the one that sounds or the one to come, for the step that follows it.</summary>
    public static void AdvanceSequence(string name, SceneObject? on = null)
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (!playing[i].Stopping && playing[i].Answers(name, on))
                playing[i].LeaveLoop();
        }
    }

    /// <summary>Sets a number that sounds may go by, for all of them.</summary>
    public static void SetParameter(string parameter, float value) => parameters[parameter] = value;

    /// <summary>Sets a number that sounds may go by, for an event that sounds on an object.</summary>
    public static void SetParameter(string name, SceneObject? on, string parameter, float value)
    {
        foreach (var sound in playing)
        {
            if (sound.Layer.parameter == parameter && sound.Answers(name, on))
                sound.Parameter = value;
        }
    }

    /// <summary>Makes a choice for everything that is posted from now on. Without such a value the old one stays.</summary>
    public static bool SetSwitch(string name, string value)
    {
        if (!switches.TryGetValue(name, out var choice) || !choice.values.Contains(value))
            return false;
        choice.current = value;
        return true;
    }
}
