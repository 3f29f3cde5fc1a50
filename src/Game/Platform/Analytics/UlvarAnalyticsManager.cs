using System.Globalization;
using System.Runtime.InteropServices;

/// <summary>Facts about the application and the device for reports, and the reports' time formats.</summary>
public static class UlvarAnalyticsManager
{
    const int RareFrames = 3; // a rate that occurs in no more frames than this isn't typical

    static readonly int[] framesByRate = new int[100];
    static float fpsAverage;

    static UlvarAnalyticsManager() =>
        Engine.Ended += static () =>
        {
            Array.Clear(framesByRate);
            fpsAverage = 0;
        };

    public static string BundleVersion => SystemFacts.ApplicationVersion;

    public static string BundleIdentifier => SystemFacts.PackageId;

    /// <summary>Milliseconds since 1970.</summary>
    public static long FirstInstallTime => new DateTimeOffset(SystemFacts.InstalledAt).ToUnixTimeMilliseconds();

    /// <summary>Milliseconds since 1970.</summary>
    public static long LastUpdateTime => new DateTimeOffset(SystemFacts.UpdatedAt).ToUnixTimeMilliseconds();

    public static string GetOsType() => SystemFacts.Platform.ToString();

    public static string GetDeviceModel() => SystemFacts.DeviceModel;

    public static string GetSystemDevice() => SystemFacts.Platform.ToString();

    public static string GetSystemHardware() => RuntimeInformation.OSArchitecture.ToString();

    public static string GetCountry() => LanguageManager.Instance.SystemCountryCode;

    public static string GetSysLanguage() => LanguageManager.Instance.SystemLanguage;

    public static DateTime FromEpochTime(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);

    /// <summary>Midnight of the same day.</summary>
    public static DateTime SetTimeZero(DateTime time) => time.Date;

    public static string FixNull(string? text) => text ?? "";

    public static float TimeSpanAsSecs(TimeSpan span) => (float)Math.Round(span.TotalSeconds, 2);

    public static float TimeSpanAsMins(TimeSpan span) => (float)Math.Round(span.TotalMinutes, 2);

    public static string ToISO8601(DateTime time) =>
        time.ToString("yyyy-MM-dd'T'HH':'mm':'ss.fff'Z'", CultureInfo.InvariantCulture);

    /// <returns>The earliest possible time if the text isn't valid.</returns>
    public static DateTime FromISO8601(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)
            ? time
            : default;

    public static void UpdateAverageFPS()
    {
        if (1 / Time.UnscaledDelta is >= 0 and var rate && rate < framesByRate.Length)
            framesByRate[(int)rate]++;
    }

    /// <summary>The typical frame rate since the last call; if there were no frames, the previous result.</summary>
    public static float AverageFPS()
    {
        var usual = framesByRate
            .Index()
            .Where(rate => rate.Item > 0)
            .OrderByDescending(rate => rate.Item)
            .TakeWhile((rate, place) => place == 0 || rate.Item > RareFrames)
            .ToList();
        Array.Clear(framesByRate);
        if (usual.Count > 0)
            fpsAverage = MathF.Round(
                usual.Sum(rate => (float)rate.Item * rate.Index) / usual.Sum(rate => rate.Item) + 0.5f
            );
        return fpsAverage;
    }
}
