namespace Ulvar;

/// <summary>What an element has to keep clear of on one kind of device.</summary>
sealed class SerializationType_AdjustmentInformation : RecordForm<UIDeviceBorder.AdjustmentInformation>
{
    public SerializationType_AdjustmentInformation()
    {
        Key("deviceID", needs => needs.deviceID);
        Key("notch", needs => needs.notch);
        Key("homeBar", needs => needs.homeBar);
        Key("cornerLeft", needs => needs.cornerLeft);
        Key("cornerRight", needs => needs.cornerRight);
        Key("cornerTop", needs => needs.cornerTop);
        Key("cornerBottom", needs => needs.cornerBottom);
        Key("cornerPercentage", needs => needs.cornerPercentage);
    }
}
