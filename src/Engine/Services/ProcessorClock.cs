using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Vaskel;

/// <summary>Reads the processor's clock rate. Each system reports it in its own way, and some machines don't report it.</summary>
public static partial class ProcessorClock
{
    const string HighestClock = "/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq"; // kilohertz

    /// <summary>In megahertz; 0 if it is unknown.</summary>
    public static int Read()
    {
        try
        {
            return OperatingSystem.IsWindows() ? ReadRegistry()
                : OperatingSystem.IsMacOS() ? ReadControl()
                : File.Exists(HighestClock)
                    ? int.Parse(File.ReadAllText(HighestClock), CultureInfo.InvariantCulture) / 1000
                : ReadDescription(File.ReadLines("/proc/cpuinfo"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            return 0;
        }
    }

    /// <summary>Reads Linux's description of the processors, which has one value on each line.</summary>
    public static int ReadDescription(IEnumerable<string> lines) =>
        lines.FirstOrDefault(static line => line.StartsWith("cpu MHz", StringComparison.Ordinal)) is { } line
            ? (int)float.Parse(line[(line.IndexOf(':') + 1)..], CultureInfo.InvariantCulture)
            : 0;

    [System.Runtime.Versioning.SupportedOSPlatform("windows")]
    static int ReadRegistry() =>
        Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", 0) as int? ?? 0;

    static int ReadControl()
    {
        long hertz = 0;
        nint size = sizeof(long);
        return SystemControl("hw.cpufrequency_max", ref hertz, ref size, 0, 0) == 0 ? (int)(hertz / 1_000_000) : 0;
    }

    [LibraryImport("libSystem", EntryPoint = "sysctlbyname", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SystemControl(string name, ref long value, ref nint size, nint newValue, nint newSize);
}
