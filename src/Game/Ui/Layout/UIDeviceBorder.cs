using static Vaskel.DeviceOrientation;

/// <summary>
/// Keeps its content clear of a device's notch, rounded corners and home bar, whichever way the device is held. On a
/// device without them the margin stays as authored.
/// </summary>
public sealed class UIDeviceBorder : UIDecorator
{
    public List<AdjustmentInformation> adjustmentInformation = []; // one for each kind of device that needs room

    static readonly LayoutInformation[] layoutInformation =
    [
        new("iPhoneX", cornerRadius: 132, notchHeight: 100, NotchLocation.Top, homeBarHeight: 36),
    ];

    DeviceOrientation deviceOrientation; // the orientation that the margin fits
    DeviceOrientation lastValidDeviceOrientation;
    Hardware.iDevice iDevice;

    /// <summary>Where the notch is when the device is held upright.</summary>
    public enum NotchLocation
    {
        Top,
        Bottom,
    }

    static bool IsWide => Screen.Width > Screen.Height;

    public void UpdateMargin()
    {
        if (
            adjustmentInformation.Find(entry => entry.deviceID == iDevice.ToString()) is not { } needs
            || Array.Find(layoutInformation, entry => entry.deviceID == needs.deviceID) is not { } shape
        )
            return;
        var corner = (int)(needs.cornerPercentage * shape.cornerRadius / 100);
        Margin = new RectOffset(
            Side(needs.cornerLeft, Notch(LandscapeLeft, LandscapeRight)),
            Side(needs.cornerRight, Notch(LandscapeRight, LandscapeLeft)),
            Side(needs.cornerTop, Notch(Portrait, PortraitUpsideDown)),
            Side(
                needs.cornerBottom,
                Math.Max(Notch(PortraitUpsideDown, Portrait), needs.homeBar ? shape.homeBarHeight : 0)
            )
        );

        // Room for the notch, which is on this side in one orientation, or in the other if the notch is at the device's
        // lower end.
        int Notch(DeviceOrientation atTop, DeviceOrientation atBottom) =>
            needs.notch && deviceOrientation == (shape.notchLocation == NotchLocation.Top ? atTop : atBottom)
                ? shape.notchHeight
                : 0;

        int Side(bool isRounded, int inset) =>
            (int)(Math.Max(isRounded ? corner : 0, inset) / UIManager.DefinitionScalar);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        lastValidDeviceOrientation = IsWide ? LandscapeLeft : Portrait;
        deviceOrientation = FaceDown; // no margin fits this orientation, so the next frame computes a new one
    }

    protected override void OnFrame()
    {
        var held = Screen.DeviceOrientation;
        var fitsPicture = IsWide ? held is LandscapeLeft or LandscapeRight : held is Portrait or PortraitUpsideDown;
        if (!fitsPicture)
            held = lastValidDeviceOrientation;
        var device = DeviceSettings.GetHardware().iosDevice;
        if (held == deviceOrientation && device == iDevice)
            return;
        deviceOrientation = lastValidDeviceOrientation = held;
        iDevice = device;
        UpdateMargin();
    }

    /// <summary>The geometry of a device's screen, in pixels.</summary>
    public sealed record LayoutInformation(
        string deviceID,
        int cornerRadius,
        int notchHeight,
        NotchLocation notchLocation,
        int homeBarHeight
    );

    /// <summary>How much room the content needs to leave on one kind of device.</summary>
    public sealed class AdjustmentInformation
    {
        public string? deviceID; // a name of Hardware.iDevice
        public bool notch;
        public bool homeBar;
        public bool cornerLeft;
        public bool cornerRight;
        public bool cornerTop;
        public bool cornerBottom;
        public float cornerPercentage = 100; // of the corners' radius
    }
}
