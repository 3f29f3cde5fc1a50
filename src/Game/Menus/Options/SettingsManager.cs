/// <summary>
/// Keeps the player's options on this device, separately for each profile. It doesn't report changes: whoever makes one
/// applies it.
/// </summary>
public sealed class SettingsManager : MonoSingletonAuto<SettingsManager>
{
    /// <summary>
    /// The three caches use the bare key, without the profile. Validate must therefore empty them
    /// when the owner changes, or one profile would read another's options.
    /// </summary>
    readonly Dictionary<string, int> intOptions = [];
    readonly Dictionary<string, float> floatOptions = [];
    readonly Dictionary<string, string> stringOptions = [];
    MetaID? owner; // whose options these are; null until the first login

    public bool EnableMusic
    {
        get => GetBool("option_playMusic", true);
        set => SetBool("option_playMusic", value);
    }

    public bool EnableSFX
    {
        get => GetBool("option_playSFX", true);
        set => SetBool("option_playSFX", value);
    }

    /// <summary>While blood is forced off, the player's own choice is kept for later.</summary>
    public bool ShowBlood
    {
        // Gives false while blood is forced off, and also until the constants are there, whatever
        // is stored.
        get => BloodIsAChoice && GetBool("option_showBlood", Defaults.pauseMenuSettings_enableBlood);
        set
        {
            // A write at such a time is dropped, which leaves the stored choice as it was.
            if (BloodIsAChoice)
                SetBool("option_showBlood", value);
        }
    }

    public bool EnablePressureTouchShoot
    {
        get => GetBool("option_usePressureTouchShoot", Defaults.pauseMenuSettings_enablePressureTouchShoot);
        set => SetBool("option_usePressureTouchShoot", value);
    }

    public bool EnablePinchToZoom
    {
        get => GetBool("option_allowPinchToZoom", Defaults.pauseMenuSettings_enablePinchToZoom);
        set => SetBool("option_allowPinchToZoom", value);
    }

    public bool EnableHapticFeedback
    {
        get => GetBool("option_allowHapticFeedback", Defaults.pauseMenuSettings_enableHapticFeedback);
        set => SetBool("option_allowHapticFeedback", value);
    }

    /// <summary>From 0 to 1: how fast the aim follows finger or mouse.</summary>
    public float TouchSensitivity
    {
        get => GetFloat("option_touchSensitivity", Defaults.pauseMenuSettings_touchSensitivity);
        set => SetFloat("option_touchSensitivity", value);
    }

    public float TouchPressureFireSensitivity
    {
        get => GetFloat("option_touchPressureFireSensitivity", Defaults.pauseMenuSettings_touchPressureFireSensitivity);
        set => SetFloat("option_touchPressureFireSensitivity", value);
    }

    /// <summary>
    /// Until the constants are there, one MetaConsts made on first use supplies the defaults. The
    /// real ones take over as soon as they are set, since they are looked at first.
    /// </summary>
    static MetaConsts Defaults => MetaConstsManager.metaConsts ?? (field ??= new MetaConsts());

    /// <summary>
    /// The null test is needed on its own: without constants GetIsBloodDisabled returns false,
    /// which would make blood a choice too early.
    /// </summary>
    static bool BloodIsAChoice => MetaConstsManager.metaConsts != null && !GetIsBloodDisabled();

    /// <summary>Whether the server forces blood off, for all or for this device's country.</summary>
    public static bool GetIsBloodDisabled()
    {
        if (MetaConstsManager.metaConsts is not { } consts)
            return false;
        if (consts.pauseMenuSettings_forceDisableBlood)
            return true;
        // Case doesn't matter: a list with "DE" matches a device that reports "de". An unknown or
        // empty country matches nothing.
        return consts.pauseMenuSettings_forceDisableBlood_perCountry is [_, ..] countries
            && LanguageManager.Instance.SystemCountryCode is { Length: > 0 } country
            && countries.Contains(country, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Booleans are kept as integers, and only 1 reads as true. Switching music off writes 0, and
    /// the next read gives 0 == 1, so false.
    /// </summary>
    public bool GetBool(string key, bool defValue) => GetInt(key, defValue ? 1 : 0) == 1;

    public void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public int GetInt(string key, int defValue) => Read(intOptions, key, defValue, Preferences.GetInt);

    public void SetInt(string key, int value) => Write(intOptions, key, value, Preferences.SetInt);

    public float GetFloat(string key, float defValue) => Read(floatOptions, key, defValue, Preferences.GetFloat);

    public void SetFloat(string key, float value) => Write(floatOptions, key, value, Preferences.SetFloat);

    public string GetString(string key, string defValue) => Read(stringOptions, key, defValue, Preferences.GetText);

    public void SetString(string key, string value) => Write(stringOptions, key, value, Preferences.SetText);

    /// <summary>
    /// Puts the owner before the key, as in "&lt;owner&gt;_option_showBlood". It doesn't check the
    /// owner itself; Read and Write call Validate first so that the prefix is up to date.
    /// </summary>
    public string GenerateStorageKey(string suffix) => $"{owner}_{suffix}";

    /// <returns>Whether there is a profile to keep options for.</returns>
    bool Validate()
    {
        // Runs on each read and write, so a change of profile is noticed at the next access
        // without a signal. While no valid profile is at hand, the last owner and the caches stay
        // in use.
        if (ProfileManager.ValidInstance() && ProfileManager.Instance.GetUID() is { Valid: true } uid && uid != owner)
        {
            owner = uid;
            intOptions.Clear();
            floatOptions.Clear();
            stringOptions.Clear();
        }
        return owner != null;
    }

    T Read<T>(Dictionary<string, T> cache, string key, T defValue, Func<string, T, T> load)
    {
        // The default isn't cached here, so the first read after login still goes to the stored
        // value.
        if (!Validate())
            return defValue;
        // Whatever load returns is cached. A different defValue for the same key then has no
        // effect until the owner changes.
        return cache.TryGetValue(key, out var value) ? value : cache[key] = load(GenerateStorageKey(key), defValue);
    }

    void Write<T>(Dictionary<string, T> cache, string key, T value, Action<string, T> store)
    {
        // Without a profile the value is dropped. An equal value is skipped only if the cache
        // knows it; a key not read or written yet is stored in any case.
        if (!Validate() || (cache.TryGetValue(key, out var known) && EqualityComparer<T>.Default.Equals(known, value)))
            return;
        cache[key] = value;
        store(GenerateStorageKey(key), value);
    }
}
