/*
 * Keeps a list of named presets in memory and mirrors it to a JSON file. OnCreate loads the file,
 * or builds starting presets if that leaves the list empty; adding, updating or deleting one then
 * rewrites the whole file. Snapshot reads the numbers out of a WeaponStats and ActivatePreset
 * writes them into another, both limited to restrictedStats. Presets are addressed by their
 * position in the list, so an index held elsewhere may be out of date after a deletion.
 */
using System.Text.Json;

/// <summary>A developer's named snapshots of a weapon's numbers, stored in a file on this machine.</summary>
public sealed class WeaponPresets : MonoSingletonAuto<WeaponPresets>
{
    /// <summary>
    /// These strings have to match the names in WeaponStats; the compiler won't notice if one is
    /// renamed. Statistics not listed are neither stored nor changed.
    /// </summary>
    static readonly string[] restrictedStats =
    [
        "firingMode",
        "rateOfFire",
        "hasScopeOverlay",
        "opticalZoomMin",
        "opticalZoomMax",
        "clipCapacity",
        "shotRange",
        "shotDamage",
        "shotAccuracy",
        "shotRecoil",
        "maxThermalTime",
        "hasAimDrift",
        "hasRecoil",
        "blastCount",
        "blastAngle",
    ];

    List<SettingsPreset> presets = [];

    public static string FullPath() => Folders.Persistent + "/WeaponPresets.json";

    public static IReadOnlyList<string> GetRestrictedStatsList() => restrictedStats;

    public override void OnCreate()
    {
        Load();
        // Also reached when the file is unreadable or holds an empty list. These presets aren't
        // written to the file until something calls Save.
        if (presets.Count == 0)
            presets =
            [
                new() { Name = "None", Locked = true },
                Ideal("IdealRifle", WeaponStats.FiringMode.Semi, rate: 2, scope: true, zoom: 30, clip: 10),
                Ideal("IdealAuto", WeaponStats.FiringMode.Auto, rate: 10, scope: false, zoom: 10, clip: 50),
            ];
    }

    public void Load()
    {
        if (!File.Exists(FullPath()))
            return;
        try
        {
            // Assigned after parsing has succeeded, so malformed JSON leaves the old list whole. A
            // file that says null gives an empty list.
            presets =
                UlvarJson.ToObject<List<SettingsPreset>>(File.ReadAllText(FullPath()), UlvarJson.JsonLib.MapperJson)
                ?? [];
        }
        catch (JsonException error)
        {
            Log.Error($"[WEAPON] {FullPath()} can't be read, so the presets stay as they are: {error.Message}");
        }
    }

    public void Save() => File.WriteAllText(FullPath(), UlvarJson.ToJson(presets, UlvarJson.JsonLib.MapperJson));

    public int GetNumPresets() => presets.Count;

    /// <summary>
    /// The index must be within the list, or this throws.
    /// </summary>
    public SettingsPreset GetPreset(int index) => presets[index];

    public string GetPresetName(int index) => presets[index].Name;

    public string[] GetPresetNames() => [.. presets.Select(static preset => preset.Name)];

    /// <summary>-1 if the name is unknown. Case doesn't matter.</summary>
    public int GetPresetIndexByName(string name) =>
        presets.FindIndex(preset => preset.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// A free name comes back unchanged. An empty or taken one is replaced, not extended: if
    /// "Preset1" exists, "" becomes "Preset2".
    /// </summary>
    public string GetPresetNameUnique(string name)
    {
        for (var number = 1; name.Length == 0 || GetPresetIndexByName(name) >= 0; number++)
            name = $"Preset{number}";
        return name;
    }

    /// <summary>Returns the new preset's index.</summary>
    public int AddPreset(string name, WeaponStats ws)
    {
        // The name isn't checked here. Of two equal names, a lookup finds the first, so get a free
        // one from GetPresetNameUnique beforehand.
        presets.Add(Snapshot(name, ws));
        Save();
        return presets.Count - 1;
    }

    public void UpdatePreset(int index, string name, WeaponStats ws)
    {
        // A locked preset is left alone without a message.
        if (presets[index].Locked)
            return;
        presets[index] = Snapshot(name, ws);
        Save();
    }

    /// <summary>Returns the index to select next, or -1 if the given one isn't in the list.</summary>
    public int DeletePreset(int index)
    {
        if (index < 0 || index >= presets.Count)
            return -1;
        if (presets[index].Locked)
            return index;
        presets.RemoveAt(index);
        Save();
        // The following preset moves into the gap. Of four presets, deleting index 1 returns 1 and
        // deleting index 3 returns 2; deleting the sole one returns -1.
        return Math.Min(index, presets.Count - 1);
    }

    public void ActivatePreset(int index, WeaponStats ws) => presets[index].WriteSettingsToObject(ws, restrictedStats);

    public void ActivatePresetByName(string name, WeaponStats ws)
    {
        // An unknown name leaves the statistics as they were.
        if (GetPresetIndexByName(name) is >= 0 and var index)
            ActivatePreset(index, ws);
    }

    static SettingsPreset Snapshot(string name, WeaponStats stats)
    {
        var preset = new SettingsPreset { Name = name };
        preset.ReadSettingsFromObject(stats, restrictedStats);
        return preset;
    }

    /// <summary>
    /// Statistics not set here are recorded too, with the defaults of a new WeaponStats, so
    /// activating the preset overwrites them as well.
    /// </summary>
    static SettingsPreset Ideal(
        string name,
        WeaponStats.FiringMode mode,
        float rate,
        bool scope,
        float zoom,
        int clip
    ) =>
        Snapshot(
            name,
            new WeaponStats
            {
                firingMode = mode,
                rateOfFire = rate,
                hasScopeOverlay = scope,
                opticalZoomMax = zoom,
                clipCapacity = clip,
                shotDamage = 1000,
                maxThermalTime = 10,
                hasAimDrift = false,
                hasRecoil = false,
            }
        );
}
