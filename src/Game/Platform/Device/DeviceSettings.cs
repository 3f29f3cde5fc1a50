/*
 * Keeps static levels for the machine's memory, speed and graphics, which other code can query or
 * compare with a known device. At creation they come from the preferences, or else from desktop
 * defaults and the current Hardware, and the picture's quality is set from them.
 * ApplyTweakSheetProperties later works out new levels from the server's constants; queries see
 * these at once, but the quality waits for the next creation, which reads what was stored. The
 * static state goes back to its defaults when the engine ends. An instance is needed only for
 * creation and for the memory warnings.
 */
using System.Globalization;
using static Hardware.iDevice;

/// <summary>The device's capabilities, as a few levels to which the game adapts.</summary>
public sealed class DeviceSettings : MonoSingletonAuto<DeviceSettings>
{
    /// <summary>The picture has the same pixels as the window.</summary>
    public const float screenResolutionScalar = 1;

    const string deviceCapsMipsPreferenceKey = "DS_DeviveCapsMips";
    const string deviceCapsMemLevelPreferenceKey = "DS_DeviceCapsMemLevel";
    const string deviceCapsPerfLevelPreferenceKey = "DS_DeviceCapsPerfLevel";
    const string deviceCapsGfxLevelPreferenceKey = "DS_DeviceCapsGfxLevel";
    const int DesktopMemLevel = 2;
    const float Megabyte = 1 << 20;

    /// <summary>How many bytes were in use before the game began.</summary>
    public static long baseMemoryAllocation;

    /// <summary>
    /// Each entry is the highest speed level it covers, a bar, and the factor. The first entry that
    /// fits is taken, so they must be in ascending order: levels 0 to 4 give 1, and 5 to 9 give 3.
    /// </summary>
    static readonly string[] usualLODBiasLevels = ["4|1.0", "9|3.0"];

    static Hardware hardware = new(None);

    int didReceiveMemoryWarningCount;

    static DeviceSettings()
    {
        // Gives the levels usable values even before an instance is created.
        Reset();
        Engine.Ended += Reset;
    }

    public static int DeviceCapsMemLevel { get; private set; }

    /// <summary>From 0 to 9.</summary>
    public static int DeviceCapsPerfLevel { get; private set; }

    public static int DeviceCapsGfxLevel { get; private set; }

    public static int DeviceCapsYear { get; private set; }

    public static string DeviceCapsModel { get; private set; } = "";

    public static bool UseSmallMemoryModel => DeviceCapsMemLevel == 0;

    /// <summary>Whether to unload the menus while a level is loaded.</summary>
    public static bool UseNonResidentUI => UseSmallMemoryModel;

    public static Hardware GetHardware() => hardware;

    /// <summary>Pretends that the machine is a well-known device, to see how the game would run there.</summary>
    public static void PassFor(Hardware.iDevice device) => hardware = new Hardware(device);

    public static float AudioVolume() => SystemFacts.MediaVolume;

    /// <summary>
    /// The answer is also false while there is no valid instance, and PerfIsLessThan is then true
    /// for every device.
    /// </summary>
    public static bool PerfIsAtLeast(Hardware.iDevice dev) =>
        ValidInstance() && DeviceCapsPerfLevel >= Hardware.DeviceCapsPerfLevel(dev);

    public static bool PerfIsLessThan(Hardware.iDevice dev) => !PerfIsAtLeast(dev);

    public static bool IsOSSameOrNewerThan(string targetVersion) => CompareOSVersion(targetVersion) >= 0;

    public static bool IsOSOlderThan(string targetVersion) => CompareOSVersion(targetVersion) < 0;

    /// <returns>-1 if this system is older than the given version, 1 if newer, 0 if equal.</returns>
    public static int CompareOSVersion(string targetVersion) =>
        CompareVersions(SystemFacts.PlatformLevel.ToString(CultureInfo.InvariantCulture), targetVersion);

    /// <summary>Compares part by part. Missing or invalid parts count as 0.</summary>
    public static int CompareVersions(string version, string other)
    {
        var (parts, others) = (version.Split('.'), other.Split('.'));
        for (var i = 0; i < Math.Max(parts.Length, others.Length); i++)
        {
            // The first part that differs decides, and parts are compared as numbers: 10.10 is
            // newer than 10.9, while 10 and 10.0 are equal.
            if (NumberAt(parts, i).CompareTo(NumberAt(others, i)) is not 0 and var order)
                return order;
        }
        return 0;

        static int NumberAt(string[] parts, int place) =>
            int.TryParse(parts.ElementAtOrDefault(place), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    /// <summary>The factor by which objects keep their details farther away on this device.</summary>
    public static float GetGameLODBias()
    {
        foreach (var entry in MetaConstsManager.metaConsts?.deviceSettings_gameLODBiasLevels ?? usualLODBiasLevels)
        {
            // The cap at FastestLevel lets an entry for level 9 cover higher levels that the
            // server may assign. With the usual entries, level 7 passes over the first, since 4 is
            // less than 7, and gets 3 from the second. An entry without a bar or with an
            // unreadable level is skipped, but an unreadable factor ends the search with 1.
            if (
                entry.Split('|') is [var upTo, var bias, ..]
                && int.TryParse(upTo, CultureInfo.InvariantCulture, out var level)
                && level >= Math.Min(DeviceCapsPerfLevel, Hardware.FastestLevel)
            )
                return float.TryParse(bias, CultureInfo.InvariantCulture, out var factor) ? factor : 1;
        }
        return 1;
    }

    /// <summary>Sets the levels from the server's constants. The picture's quality changes at the next start.</summary>
    public static void ApplyTweakSheetProperties()
    {
        // Until the constants have been loaded, the present levels stay as they are.
        if (MetaConstsManager.metaConsts is not { } consts)
            return;
        SetDeviceCaps(consts);
        // Only OnCreate reads this threshold, which is why the dropped mip levels change at the
        // next start.
        Preferences.SetInt(deviceCapsMipsPreferenceKey, consts.devCapsMips);
        Preferences.Save();
        UIFontManager.RegisterFontFallbacks(consts.fontFallback);
    }

    public override void OnCreate()
    {
        DeviceCapsMemLevel = Preferences.GetInt(deviceCapsMemLevelPreferenceKey, DesktopMemLevel);
        // A stored level takes precedence over that of the hardware. An imitated device therefore
        // counts here only if PassFor was called earlier and no level is stored.
        DeviceCapsPerfLevel = Preferences.GetInt(deviceCapsPerfLevelPreferenceKey, hardware.DevCapsPerfLevel);
        DeviceCapsGfxLevel = Preferences.GetInt(deviceCapsGfxLevelPreferenceKey);
        // This must come after the levels are set, because SetQuality reads them.
        SetQuality(mipThreshold: Preferences.GetInt(deviceCapsMipsPreferenceKey));
    }

    protected override void OnEnabled() => SystemFacts.MemoryRunsShort += LowMemoryCallback;

    protected override void OnDisabled() => SystemFacts.MemoryRunsShort -= LowMemoryCallback;

    static void Reset()
    {
        hardware = new Hardware(None);
        (DeviceCapsMemLevel, DeviceCapsPerfLevel) = (DesktopMemLevel, hardware.DevCapsPerfLevel);
        (DeviceCapsGfxLevel, DeviceCapsYear, DeviceCapsModel) = (0, 0, "");
    }

    static void SetQuality(int mipThreshold)
    {
        // With the small memory model the memory level is 0 and says no more, so the hardware's
        // speed is compared with the threshold instead. A desktop at memory level 2 loses a mip
        // level from a threshold of 2 upwards; at memory level 0 its speed of 9 is what counts.
        var level = UseSmallMemoryModel ? hardware.DevCapsPerfLevel : DeviceCapsMemLevel;
        // By the table in Hardware, anisotropy needs speed level 2, four bones need level 5 and
        // two bones level 1.
        Quality.Settings = new QualitySettings(
            DroppedMipLevels: level <= mipThreshold ? 1 : 0,
            Anisotropy: PerfIsAtLeast(iPhone4S),
            BonesPerVertex: PerfIsAtLeast(iPhone5) ? 4
                : PerfIsAtLeast(iPad2) ? 2
                : 1
        );
    }

    static void SetDeviceCaps(MetaConsts consts)
    {
        // The constants hold a flat list in groups of three: year, memory level, speed level. In
        // 2013, 1, 6, 2015, 2, 9, a machine of class 2015 gets memory 2 and speed 9. If the year
        // is missing, or its group is cut short at the end of the list, the default levels apply.
        DeviceCapsYear = DeviceYearClass.categorizeByYear2016Method();
        (DeviceCapsMemLevel, DeviceCapsPerfLevel) = consts
            .devCapsData.Chunk(3)
            .FirstOrDefault(static row => row[0] == DeviceCapsYear)
            is [_, var memory, var speed]
            ? (memory, speed)
            : (consts.devCapsMemDefaultLevelMax, consts.devCapsPerfDefaultLevelMax);
        // Without a list of overrides, the levels apply to this run only: neither they nor the
        // model's name are recorded. An empty list is enough for both.
        if (consts.devCapsOverride == null)
            return;
        DeviceCapsModel = SystemFacts.DeviceModel;
        var overrides = consts.devCapsOverride.Select(static entry => entry.Split('|'));
        // An entry reads model, memory level, speed level, separated by bars, and the model must
        // match exactly. It replaces both levels, and one that isn't a number becomes 0.
        if (overrides.FirstOrDefault(static row => row.Length > 2 && row[0] == DeviceCapsModel) is { } own)
            (DeviceCapsMemLevel, DeviceCapsPerfLevel) = (Level(own[1]), Level(own[2]));
        Preferences.SetInt(deviceCapsMemLevelPreferenceKey, DeviceCapsMemLevel);
        Preferences.SetInt(deviceCapsPerfLevelPreferenceKey, DeviceCapsPerfLevel);

        static int Level(string text) => int.TryParse(text, out var level) ? level : 0;
    }

    void LowMemoryCallback()
    {
        // The counter is raised after it is read, so the first warning shows c:0. The sizes are in
        // megabytes.
        Log.Warning(
            $"MemoryWarning! c:{didReceiveMemoryWarningCount++},h:{GC.GetTotalMemory(false) / Megabyte:0.0},"
                + $"a:{SystemFacts.MemoryAllocated / Megabyte:0.0},r:{SystemFacts.MemoryReserved / Megabyte:0.0},"
                + $"b:{baseMemoryAllocation / Megabyte:0.0}"
        );
        AnalyticsDataManager.MemWarnsUpdate();
    }
}
