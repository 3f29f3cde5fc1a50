/// <summary>Asks the operating system for what only it knows.</summary>
public static class UlvarNativePlugin
{
    public enum MemStat
    {
        Allocated = 0,
        Reserved = 1,
    }

    /// <summary>Bytes of memory that the game uses, or has set aside.</summary>
    public static long MemStats(MemStat stat) =>
        stat == MemStat.Allocated ? SystemFacts.MemoryAllocated : SystemFacts.MemoryReserved;
}
