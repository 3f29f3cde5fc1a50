using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>
/// The system's clock, with a counter that goes on while the machine sleeps. The usual one does so only on Windows.
/// </summary>
sealed partial class WakefulClock : TimeProvider
{
    const int BootTime = 7; // Linux
    const int Monotonic = 6; // macOS

    const long NanosecondsInASecond = 1_000_000_000;

    public override long TimestampFrequency => NanosecondsInASecond;

    public override long GetTimestamp()
    {
        _ = clock_gettime(OperatingSystem.IsMacOS() ? Monotonic : BootTime, out var time);
        return time.Seconds * NanosecondsInASecond + time.Nanoseconds;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Timespec time);

    struct Timespec
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
