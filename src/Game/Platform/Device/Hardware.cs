/*
 * Describes one device, real or imitated, by its entry in a list of known devices and a speed
 * level from 0 to 9. The constructor fixes both, and the instance properties derive the kind of
 * device and its features from them. DeviceSettings holds the current instance, takes its default
 * speed from it, and uses the static table of levels to compare the machine with a named device.
 */
using static Hardware.iDevice;

/// <summary>The device on which the game runs, compared with well-known ones.</summary>
public sealed class Hardware
{
    public const int FastestLevel = 9;

    /// <param name="forcedDevice">A device to imitate; <see cref="iDevice.None"/> for the real machine.</param>
    public Hardware(iDevice forcedDevice)
    {
        iosDevice = forcedDevice;
        DevCapsPerfLevel = DeviceCapsPerfLevel(forcedDevice);
    }

    public enum BuildTargets
    {
        None = 0,
        StandaloneWindows = 1,
        StandaloneOSX = 2,
        Android = 3,
        iPhone = 4,
        WSA = 5,
    }

    public enum DeviceType
    {
        None = 0,
        Phone = 1,
        Pad = 2,
    }

    /// <summary>
    /// The order matters, because iosDeviceType and iosIsHapticDevice test ranges of these values.
    /// A new pad belongs between iPad1 and iPadMini4, or else it would count as a phone.
    /// </summary>
    public enum iDevice
    {
        None = 0,
        iPhone3GS = 1,
        iPhone4 = 2,
        iPhone4S = 3,
        iPhone5 = 4,
        iPhone5C = 5,
        iPhone5S = 6,
        iPhone6 = 7,
        iPhone6Plus = 8,
        iPhoneSE1 = 9,
        iPhone6S = 10,
        iPhone6SPlus = 11,
        iPhone7 = 12,
        iPhone7Plus = 13,
        iPhone8 = 14,
        iPhone8Plus = 15,
        iPhoneX = 16,
        iPad1 = 17,
        iPad2 = 18,
        iPad3 = 19,
        iPad4 = 20,
        iPad5 = 21,
        iPadAir1 = 22,
        iPadAir2 = 23,
        iPadPro1 = 24,
        iPadPro2 = 25,
        iPadPro10Inch1 = 26,
        iPadPro10Inch2 = 27,
        iPadMini1 = 28,
        iPadMini2 = 29,
        iPadMini3 = 30,
        iPadMini4 = 31,
        iPodTouch3 = 32,
        iPodTouch4 = 33,
        iPodTouch5 = 34,
        iPodTouch6 = 35,
    }

    /// <summary>Linux has no target of its own.</summary>
    public static BuildTargets BuildTarget =>
        SystemFacts.Platform == Platform.MacOS ? BuildTargets.StandaloneOSX : BuildTargets.StandaloneWindows;

    public static string deviceModel => $"{SystemFacts.DeviceModel}/{SystemFacts.Platform}/{SystemFacts.PlatformLevel}";

    public iDevice iosDevice { get; }

    public int DevCapsPerfLevel { get; }

    /// <summary>
    /// Phone is the remaining case, so the iPods fall under it too.
    /// </summary>
    public DeviceType iosDeviceType =>
        iosDevice switch
        {
            None => DeviceType.None,
            >= iPad1 and <= iPadMini4 => DeviceType.Pad,
            _ => DeviceType.Phone,
        };

    /// <summary>
    /// None must be excluded by name, because its speed level of 9 would pass the test. The limit
    /// is level 7: an iPhone5S with 8 qualifies, an iPad4 with 6 doesn't.
    /// </summary>
    public bool iosIsMetalDevice => iosDevice != None && DevCapsPerfLevel >= DeviceCapsPerfLevel(iPadMini2);

    public bool iosIsHapticDevice => iosDevice is >= iPhone7 and <= iDevice.iPhoneX;

    /// <summary>A device's speed, from 0 to 9. A desktop isn't in the list, and counts as one of the fastest.</summary>
    public static int DeviceCapsPerfLevel(iDevice dev) =>
        dev switch
        {
            iPhone3GS or iPodTouch3 or iPhone4 or iPodTouch4 or iPad1 => 0,
            iPad2 => 1,
            iPhone4S => 2,
            iPadMini1 or iPodTouch5 => 3,
            iPad3 => 4,
            iPhone5 or iPhone5C => 5,
            iPad4 => 6,
            iPadMini2 or iPadMini3 => 7,
            iPhone5S or iPadAir1 => 8,
            _ => FastestLevel,
        };
}
