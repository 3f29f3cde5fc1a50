/// <summary>
/// Gathers the references to the armoury's tabs, buttons, views and panels, with no behaviour of
/// its own. Nothing here assigns the fields marked null!, so they must be filled from outside
/// before use. MenuMode_ElementCollection_Armory closes the generic base over this collection.
/// </summary>
public sealed class UIElementCollection_Armory : UIElementCollection
{
    public UIElement uiElementArmoryButtons = null!;
    public WeaponTab[] weaponTabs = [];
    public XUIButtonHelper uiRadioButtonGear = null!;
    public XUIButtonHelper uiRadioButtonPerks = null!;
    public XUIButtonHelper uiRadioButtonContinue = null!;

    public WeaponWall weaponWall = null!;
    public GunRoomView gunRoom = null!;
    public XUIMissionWeaponMode_DetailsV4 uiWeaponDetails = null!;
    public PartOptions partOptions = null!;
    public UpgradeSequence upgradeSequence = null!;
    public UIElement uiElementFullScreenUI = null!;

    public XUILoadoutMode_Global globalUI = null!;

    public sealed class WeaponTab
    {
        public string weaponType = "";
        public XUIButtonHelper button = null!;
    }
}

public sealed class MenuMode_ElementCollection_Armory : MenuMode_ElementCollection<UIElementCollection_Armory>;
