/// <summary>A dot on the player's figure, with a line that leads sideways to what he wears or carries there.</summary>
[RunOrder(60)] // when the camera has moved
public sealed class GearMarker : FloatHUDBase
{
    const float Beyond = -100; // a marker may follow the figure out of the picture
    const float ShortestLine = 12;
    const float FadeSeconds = 0.2f;

    public string gearSlot = "";
    public bool isLeftAligned;
    public float margin; // from the label to the side of the picture
    public XUIButtonHelper buttonRectAction = null!;
    public XUIButtonHelper buttonCircAction = null!;
    public UIElement uiGridStretch = null!; // the line
    public UITextBlock uiTextBlockHeader = null!;
    public UITextBlock uiTextBlockFooter = null!;
    public UIBorder uiBorderRarity = null!;
    public UITextBlock uiTextBlockWeaponRarity = null!;
    public UIBorder uiBorderWeaponRarity = null!; // replaces the other border, since it shows more
    public UIOpacity labelOpacity = null!;

    float alpha = 1; // the label's current one

    public enum MarkerType
    {
        None,
        Gear,
        Perk,
        Weapon,
    }

    public MarkerType Type { get; private set; }

    /// <summary>The label's target opacity, which it approaches gently.</summary>
    public float LabelAlpha { get; set; } = 1;

    /// <param name="onClick">Gets the slot.</param>
    public void SetEventHandler(Action<string> onClick)
    {
        buttonRectAction.OnClick(() => onClick(gearSlot));
        buttonCircAction.OnClick(() => onClick(gearSlot));
    }

    /// <summary>Shows the marker at a place on the figure; null hides it.</summary>
    public void Attach(Transform? place, Camera gameCamera)
    {
        (attachTransform, GameCamera) = (place, gameCamera);
        Border = new Sides(isLeftAligned ? margin : Beyond, isLeftAligned ? Beyond : margin, Beyond, Beyond);
        uiRoot!.CameraUI = MenuController.MainUICamera();
        SceneObject.Active = place != null;
        if (place == null)
            buttonRectAction.GetNotifyIcon()?.RemoveCardTracking();
    }

    /// <param name="worn">Null for an empty slot.</param>
    public void Populate(MetaCard? worn, string missionType)
    {
        var rarity = worn?.Rarity() ?? CardRarity.Common;
        InitUI(
            MarkerType.Gear,
            CardFamily.BaseOf(worn) is GearCardDefinition gear
                ? GearCardDefinition.GetName(gear)
                : TextManager.Msg($"TX_LOADOUT_GearSlot_{gearSlot}"),
            CardFamily.DefinitionOf(worn) is { rank: > 0 and var rank }
                ? MenuMode_Helpers.WithValue("TX_LOADOUT_GearMarker_Rank", rank)
                : TextManager.Msg("TX_LOADOUT_GearMarker_Equip"),
            worn == null ? null : MenuMode_Helpers.GetRarityColour(rarity)
        );
        buttonRectAction.GetNotifyIcon()?.TrackCards(missionType, ProfileManager.GearCardType, gearSlot, null, null);
    }

    /// <param name="rarity">The rarity's colour; null for an empty slot.</param>
    /// <param name="weaponRarity">For a weapon, the regions that it is for, shown in place of the colour.</param>
    public void InitUI(MarkerType type, string header, string footer, Colour? rarity, string weaponRarity = "")
    {
        Type = type;
        (uiTextBlockHeader.Text, uiTextBlockFooter.Text) = (header, footer);
        uiTextBlockWeaponRarity.Text = weaponRarity;
        uiBorderWeaponRarity.SetPresent(weaponRarity.Length > 0);
        uiBorderRarity.SetPresent(weaponRarity.Length == 0 && rarity != null);
        uiBorderRarity.VertexColour = rarity ?? Colour.White;
    }

    /// <summary>Hides the label at once, or fades it in. The dot stays.</summary>
    public void ShowLabel(bool show)
    {
        alpha = show ? alpha : 0;
        buttonRectAction.GetUI().SetShown(show);
        uiGridStretch.SetShown(show);
    }

    public void ShowSelected(bool selected) => buttonRectAction.SelectButton(selected);

    protected override void UpdateUI()
    {
        Fade(Time.UnscaledDelta / FadeSeconds);
        var label = buttonRectAction.GetUI()!;
        var room = isLeftAligned ? DistanceToBorder.Left : DistanceToBorder.Right;
        var length = MathF.Round(MathF.Max(ShortestLine, room - label.Width));
        uiGridStretch.Width = length;
        uiGridStretch.Offset = uiGridStretch.Offset with { X = isLeftAligned ? -length : 0 };
        label.Offset = label.Offset with { X = isLeftAligned ? -length - label.Width : length };
    }

    void Fade(float most)
    {
        if (alpha == LabelAlpha)
            return;
        alpha += Math.Clamp(LabelAlpha - alpha, -most, most);
        labelOpacity.Opacity = alpha;
        buttonRectAction.GetNotifyIcon()?.SetAlphaMultiplier(alpha); // it fades by itself too
    }
}
