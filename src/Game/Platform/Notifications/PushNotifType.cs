/// <summary>Types of notification, and permissions for them. In a profile, a type's bit means that it is off.</summary>
[Flags]
public enum PushNotifType
{
    ComebackAlerts = 1,
    CraftingAlerts = 2,
    EnergyAlerts = 4,
    RewardAlerts = 8,
    EventAlerts = 16,
    PMAlerts = 32,
    OfferAlerts = 64,
    AdHocAlerts = 128,
    AlertsMask = 0x7FFFF,
    IOS = 1 << 26,
    Android = 1 << 27,
    Amazon = 1 << 28,
    PlatformMask = IOS | Android | Amazon,
    GamePermission = 1 << 29,
    DevicePermission = 1 << 30,
    PermissionMask = GamePermission | DevicePermission,
}
