using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using SDL;

namespace Vaskel;

public enum Platform
{
    Windows,
    MacOS,
    Linux,
}

/// <summary>What the game can find out about the machine, and about itself as an installed program.</summary>
public static class SystemFacts
{
    const string IdKey = "SystemFacts.UniqueId";

    static int collections;
    static bool memoryIsShort;

    /// <summary>Raised when the machine runs short of memory: release whatever can be loaded again.</summary>
    public static event Action? MemoryRunsShort;

    public static Platform Platform { get; } =
        OperatingSystem.IsWindows() ? Platform.Windows
        : OperatingSystem.IsMacOS() ? Platform.MacOS
        : Platform.Linux;

    public static string OperatingSystemText => RuntimeInformation.OSDescription;

    /// <summary>The system's main version.</summary>
    public static int PlatformLevel => Environment.OSVersion.Version.Major;

    public static string DeviceModel => $"{Platform} {RuntimeInformation.OSArchitecture}";

    public static string DeviceName => Environment.MachineName;

    /// <summary>Made at the first start and kept in the preferences: it identifies the installation only.</summary>
    public static string UniqueId
    {
        get
        {
            if (!Preferences.Has(IdKey))
            {
                Preferences.SetText(IdKey, Guid.NewGuid().ToString("N"));
                Preferences.Save();
            }
            return Preferences.GetText(IdKey);
        }
    }

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>The highest clock rate; 0 if the system doesn't report it.</summary>
    public static int ProcessorMegahertz { get; } = ProcessorClock.Read();

    /// <summary>As reported by the graphics device; "none" without one.</summary>
    public static string GraphicsVersion { get; internal set; } = "none";

    /// <summary>Bytes of physical memory that the program uses.</summary>
    public static long MemoryAllocated => Environment.WorkingSet;

    /// <summary>Bytes that the program has requested from the system.</summary>
    public static long MemoryReserved
    {
        get
        {
            using var process = Process.GetCurrentProcess();
            return process.PrivateMemorySize64;
        }
    }

    /// <summary>The system's volume, from 0 to 1, as <see cref="SystemVolume"/> last read it.</summary>
    public static float MediaVolume { get; internal set; } = 1;

    /// <summary>Two letters, such as "en".</summary>
    public static string Language => PreferredLocale().Language;

    /// <summary>Two letters, such as "GB"; empty if the player has named only a language.</summary>
    public static string Country => PreferredLocale().Country;

    public static string ApplicationVersion => Program.GetName().Version?.ToString(3) ?? "0";

    public static string PackageId => "vaskel";

    public static DateTime InstalledAt => Directory.GetCreationTimeUtc(AppContext.BaseDirectory);

    public static DateTime UpdatedAt => Directory.GetLastWriteTimeUtc(AppContext.BaseDirectory);

    /// <summary>
    /// Whether the network is a phone carrier's, or another on which downloads may cost money: the last answer of
    /// <see cref="MeteredNetwork"/>.
    /// </summary>
    public static bool IsOnCarrierNetwork { get; set; }

    /// <summary>How long the machine has been on.</summary>
    public static TimeSpan Uptime => TimeSpan.FromMilliseconds(Environment.TickCount64);

    public static bool IsDevelopmentBuild =>
        Program.GetCustomAttribute<DebuggableAttribute>() is { IsJITOptimizerDisabled: true };

    /// <summary>Checks the memory again after each garbage collection.</summary>
    internal static void WatchMemory()
    {
        if (collections == GC.CollectionCount(0))
            return;
        collections = GC.CollectionCount(0);
        var (memory, wasShort) = (GC.GetGCMemoryInfo(), memoryIsShort);
        memoryIsShort = memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        if (!memoryIsShort || wasShort)
            return;
        try
        {
            MemoryRunsShort?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    static Assembly Program => Assembly.GetEntryAssembly() ?? typeof(SystemFacts).Assembly;

    static unsafe (string Language, string Country) PreferredLocale()
    {
        int count;
        var locales = SDL3.SDL_GetPreferredLocales(&count);
        if (locales == null || count == 0)
            return ("en", "");
        var language = Marshal.PtrToStringUTF8((nint)locales[0]->language);
        var country = Marshal.PtrToStringUTF8((nint)locales[0]->country);
        SDL3.SDL_free(locales);
        return (language ?? "en", country ?? "");
    }
}
