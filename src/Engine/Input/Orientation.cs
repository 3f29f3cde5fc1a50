namespace Vaskel;

/// <summary>How the picture stands on the device.</summary>
public enum ScreenOrientation
{
    Undetermined,
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    Automatic,
}

/// <summary>How the player holds the device.</summary>
public enum DeviceOrientation
{
    Unknown,
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    FaceUp,
    FaceDown,
}
