namespace Vaskel;

/// <summary>Something in which particles differ by chance. Y and Z directly follow their X.</summary>
enum ParticleTrait
{
    DriveX = 1,
    DriveY,
    DriveZ,
    SizeX,
    SizeY,
    SizeZ,
    TurnX,
    TurnY,
    TurnZ,
    Inheritance,
    LimitX,
    LimitY,
    LimitZ,
    GustX,
    GustY,
    GustZ,
    TurnsBack,
    Bounce,
    Dampen,
    LifetimeLoss,
    ColourByAge,
    ColourBySpeed,
    Tile,
    FirstTile,
    Row,
    FlipU,
    FlipV,
}
