/// <summary>The device that the game runs on, next to well-known ones that serve as a yardstick.</summary>
public static class Hardware
{
    public enum iDevice
    {
        None = 0,
        iPadMini2 = 29,
    }

    public static string deviceModel => $"{SystemFacts.DeviceModel}/{SystemFacts.Platform}/{SystemFacts.PlatformLevel}";
}
