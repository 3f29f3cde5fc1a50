/// <summary>Gets information from the operating system.</summary>
public static class UlvarNativePlugin
{
    public enum MemStat
    {
        Allocated = 0,
        Reserved = 1,
    }

    /// <summary>Seconds since the machine was switched on.</summary>
    public static long GetUptime() => (long)SystemFacts.Uptime.TotalSeconds;

    /// <summary>The part of the picture that the device doesn't cover: on a desktop, all of it.</summary>
    public static Rect GetSafeArea() => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>How many bytes of memory the game uses or has reserved.</summary>
    public static long MemStats(MemStat stat) =>
        stat == MemStat.Allocated ? SystemFacts.MemoryAllocated : SystemFacts.MemoryReserved;
}
