/*
 * Draws an icon, and for a stat also a number, in colours that tell a demand from a suggestion.
 * Show, ShowPartType and ShowWeaponType each pick a sprite and a colour and end in ShowIcon, which
 * paints the tile, hides the number and makes the tile visible. Show alone stores what it was
 * given, so after one of the other two the getters still return the values of the last Show.
 */
using static MenuMode_Helpers;
using Stat = WeaponManager.WeaponStatID;

/// <summary>A tile for one thing that a mission asks of a weapon: red if it is required, yellow if it is only suggested.</summary>
public sealed class XUIPanelWeapon : XUIWidget
{
    static readonly Colour colourSparksRequired = FromBytes(255, 49, 44);
    static readonly Colour colourSparksSuggested = FromBytes(152, 98, 50);

    public XUIButtonHelper button = null!;
    public UIImage uiImageFG = null!;
    public UIImage uiImageSparks = null!; // the glow behind it
    public UIElement uiElementLight = null!; // the light ground on which the dark red can be read
    public UITextBlock uiTextBlockValue = null!;

    string weaponType = "";
    Stat weaponStat = Stat.None;
    float weaponStatValue;
    int weaponRegion = -1;

    public string GetWeaponType() => weaponType;

    public Stat GetWeaponStat() => weaponStat;

    public float GetWeaponStatValue() => weaponStatValue;

    public int GetRegion() => weaponRegion;

    public void Show(string type, Stat stat, float value, int region, bool isRequired)
    {
        (weaponType, weaponStat, weaponStatValue, weaponRegion) = (type, stat, value, region);
        // Must come before the number is turned on, because ShowIcon hides it.
        ShowPartType(GetStatIDAsPartType(stat), isRequired);
        uiTextBlockValue.Text = WeaponManager.Instance.FormatStatValue(stat, value, applyScale: true, applyUnits: true);
        uiTextBlockValue.SetPresent(true);
    }

    public void ShowPartType(string partType, bool isRequired) =>
        ShowIcon(GetWeaponPartSprite(partType), isRequired ? UIPalette.cR : UIPalette.cY, isRequired);

    public void ShowWeaponType(string type, bool isRequired) =>
        ShowIcon(GetWeaponTypeSprite(type), UIPalette.cW, isRequired);

    public void Collapse() => GetUI().SetPresent(false);

    public void Hide() => GetUI().SetShown(false);

    /// <summary>
    /// Hands over the panel instead of the button, so one handler can serve many tiles and ask the
    /// clicked one for its values.
    /// </summary>
    public void SetEventHandler(Action<XUIPanelWeapon> onClick) => button.SetEventHandler(_ => onClick(this));

    public void InstallEventHandlers() => button.InstallEventHandlers();

    public void RemoveEventHandlers() => button.RemoveEventHandlers();

    void ShowIcon(string sprite, Colour colour, bool isRequired)
    {
        (uiImageFG.AtlasSprite, uiImageFG.VertexColour) = (sprite, colour);
        uiImageSparks.VertexColour = isRequired ? colourSparksRequired : colourSparksSuggested;
        // Follows the colour and not isRequired: a weapon type is drawn in white, so it gets no
        // light ground even when it is required.
        uiElementLight.SetShown(colour == UIPalette.cR);
        uiTextBlockValue.FontColour = colour;
        uiTextBlockValue.SetPresent(false);
        GetUI().SetShown(true);
    }
}
