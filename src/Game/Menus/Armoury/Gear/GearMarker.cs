/// <summary>A dot on the player's figure, with a line that leads sideways to what he wears there.</summary>
[RunOrder(60)] // when the camera has moved
public sealed class GearMarker : FloatHUDBase
{
    const float Beyond = -100; // a marker may follow the figure out of the picture
    const float ShortestLine = 12;

    public string gearSlot = "";
    public bool isLeftAligned;
    public float margin; // from the label to the side of the picture
    public XUIButtonHelper buttonRectAction = null!;
    public XUIButtonHelper buttonCircAction = null!;
    public UIElement uiGridStretch = null!; // the line
    public UITextBlock uiTextBlockHeader = null!;
    public UITextBlock uiTextBlockFooter = null!;
    public UIBorder uiBorderRarity = null!;

    /// <param name="onClick">Gets the slot.</param>
    public void SetEventHandler(Action<string> onClick)
    {
        buttonRectAction.OnClick(() => onClick(gearSlot));
        buttonCircAction.OnClick(() => onClick(gearSlot));
    }

    /// <summary>Shows it at a place on the figure; none hides it.</summary>
    public void Attach(Transform? place, Camera gameCamera)
    {
        (attachTransform, GameCamera) = (place, gameCamera);
        Border = new Sides(isLeftAligned ? margin : Beyond, isLeftAligned ? Beyond : margin, Beyond, Beyond);
        uiRoot!.CameraUI = MenuController.MainUICamera();
        SceneObject.Active = place != null;
        if (place == null)
            buttonRectAction.GetNotifyIcon()?.RemoveCardTracking();
    }

    /// <param name="worn">None for a slot that is bare.</param>
    public void Populate(MetaCard? worn, string missionType)
    {
        var rarity = worn?.Rarity() ?? CardRarity.Common;
        uiTextBlockHeader.Text = CardFamily.BaseOf(worn) is GearCardDefinition gear
            ? GearCardDefinition.GetName(gear)
            : TextManager.Msg($"TX_LOADOUT_GearSlot_{gearSlot}");
        uiTextBlockFooter.Text = CardFamily.DefinitionOf(worn) is { rank: > 0 and var rank }
            ? MenuMode_Helpers.WithValue("TX_LOADOUT_GearMarker_Rank", rank)
            : TextManager.Msg("TX_LOADOUT_GearMarker_Equip");
        uiBorderRarity.SetPresent(worn != null);
        uiBorderRarity.VertexColour = MenuMode_Helpers.GetRarityColour(rarity);
        buttonRectAction.GetNotifyIcon()?.TrackCards(missionType, ProfileManager.GearCardType, gearSlot, null, null);
    }

    /// <summary>The dot stays.</summary>
    public void ShowLabel(bool show)
    {
        buttonRectAction.GetUI().SetShown(show);
        uiGridStretch.SetShown(show);
    }

    protected override void UpdateUI()
    {
        var label = buttonRectAction.GetUI()!;
        var room = isLeftAligned ? DistanceToBorder.Left : DistanceToBorder.Right;
        var length = MathF.Round(MathF.Max(ShortestLine, room - label.Width));
        uiGridStretch.Width = length;
        uiGridStretch.Offset = uiGridStretch.Offset with { X = isLeftAligned ? -length : 0 };
        label.Offset = label.Offset with { X = isLeftAligned ? -length - label.Width : length };
    }
}
