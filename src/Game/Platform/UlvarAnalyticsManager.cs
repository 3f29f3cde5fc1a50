/// <summary>Facts about the application and the device, for those who report them.</summary>
public static class UlvarAnalyticsManager
{
    public static string BundleVersion => SystemFacts.ApplicationVersion;
}
