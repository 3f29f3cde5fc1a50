/// <summary>A small tile that shows a weapon's picture, name and regions.</summary>
public sealed class XUIWeaponWallItem : XUIWidget
{
    public UIImage? uiImageWeapon;
    public UIImage? uiImageWeaponShadow;
    public UITextBlock? uiTextBlockWeaponName;
    public UITextBlock? uiTextBlockRegion;
    public UIBorder? uiBorderRegion; // behind the region's text; yellow if the weapon costs more than cash
    public XUIButtonHelper? xuiButtonFull; // the whole tile

    readonly XUIImageLoader imageLoader = new();
    WeaponCardDefinition? weaponDefinition;

    public WeaponCardDefinition? GetWeaponDefinition() => weaponDefinition;

    public void SetWeaponDefinition(WeaponCardDefinition weapon)
    {
        CleanUp();
        weaponDefinition = weapon;
        uiTextBlockWeaponName?.Text = TextManager.Msg("TX_WeaponName_" + weapon.friendlyID);
        uiTextBlockRegion?.Text = weapon.ResolvedRegionText();
        var isPremium = weapon.GetIsPremiumWeapon();
        uiTextBlockRegion?.FontColour = isPremium ? UIPalette.cBk : UIPalette.cW;
        uiBorderRegion?.AtlasSprite = isPremium ? "Block_Yellow" : "Block_Grey";
        if (weapon.cardIcon.Length > 0)
            imageLoader.LoadFromPath(weapon.cardIcon, onLoaded: null, addMatExtension: true);
    }

    /// <summary>Releases the picture.</summary>
    public void CleanUp() => imageLoader.CleanUp();

    protected override void OnWake()
    {
        base.OnWake();
        imageLoader.Bind([uiImageWeapon, uiImageWeaponShadow], handleImageVisibility: true);
    }

    protected override void OnDestroyed() => CleanUp();
}
