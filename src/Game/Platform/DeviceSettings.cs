/// <summary>What the device can do, in a few levels that the game fits itself to.</summary>
public sealed class DeviceSettings : MonoSingletonAuto<DeviceSettings>
{
    /// <summary>Bytes that were in use before the game began.</summary>
    public static long baseMemoryAllocation;

    public static int DeviceCapsMemLevel { get; private set; }

    public static bool UseSmallMemoryModel => DeviceCapsMemLevel == 0;

    public static int DeviceCapsPerfLevel { get; private set; }
}
