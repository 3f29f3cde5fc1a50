/// <summary>The layers that the menus draw on; each UI camera shows one of them.</summary>
public static class MenuLayers
{
    public const int GunRoom = 4; // the weapon on display
    public const int Main = 8;
    public const int Weapon = 11;
    public const int Overlay = 12;
    public const int Background = 13;
    public const int Scenery = 14; // what lies behind figures and weapons: a room, the globe, stars
    public const int Transition = 15;
    public const int WeaponWall = 17;
    public const int Tutor = 19;
    public const int Confirmation = 21;
    public const int Shop = 22;
    public const int Character = 23;
    public const int ConfirmationOverlay = 24;
}
