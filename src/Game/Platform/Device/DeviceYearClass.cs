/// <summary>The year in which a device like this would have been among the best.</summary>
public static class DeviceYearClass
{
    /// <summary>
    /// It must stay below every real year, since Between relies on that to pick the known one of
    /// two.
    /// </summary>
    public const int CLASS_UNKNOWN = -1;

    /// <summary>
    /// Known memory decides first: above 2048 megabytes the result is 2015 whatever the processor.
    /// Cores and clock alone decide only if the memory is unknown.
    /// </summary>
    public static int categorizeByYear2016Method() =>
        Categorize(SystemFacts.MemoryMegabytes, SystemFacts.ProcessorCount, SystemFacts.ProcessorMegahertz);

    /// <summary>Use 0 for unknown values.</summary>
    public static int Categorize(int megabytes, int cores, int megahertz) =>
        megabytes switch
        {
            <= 0 => Between(CoresYear(cores), ClockYear(megahertz)),
            <= 768 => cores <= 1 ? 2009 : 2010,
            <= 1024 => megahertz < 1300 ? 2011 : 2012,
            <= 1536 => megahertz < 1800 ? 2012 : 2013,
            <= 2048 => 2013,
            _ => 2015,
        };

    /// <summary>
    /// Two known years are averaged and rounded down: 4 cores (2012) at 1200 megahertz (2011) give
    /// 2011. If one is unknown the other is returned, and if both are, CLASS_UNKNOWN.
    /// </summary>
    static int Between(int year, int other) =>
        year == CLASS_UNKNOWN || other == CLASS_UNKNOWN ? Math.Max(year, other) : (year + other) / 2;

    static int CoresYear(int cores) =>
        cores switch
        {
            < 1 => CLASS_UNKNOWN,
            1 => 2008,
            < 4 => 2011,
            _ => 2012,
        };

    static int ClockYear(int megahertz) =>
        megahertz switch
        {
            < 1 => CLASS_UNKNOWN,
            < 529 => 2008,
            < 621 => 2009,
            < 1021 => 2010,
            < 1221 => 2011,
            < 1521 => 2012,
            < 2021 => 2013,
            _ => 2014,
        };
}
