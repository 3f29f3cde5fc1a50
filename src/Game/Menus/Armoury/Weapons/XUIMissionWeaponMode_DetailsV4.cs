/*
 * Puts markers on the parts of an owned weapon's model, or lists sales figures for one not yet
 * owned. WeaponSheet.Populate chooses between ShowOwned, which fills the markers and attaches them
 * to the model, and ShowOnSale, which detaches them and rebuilds the list. Both call ShowTrimmings
 * for the accent colour and the text on benefits. Whether the list is collapsed is kept in the
 * player's preferences, so it is the same for each weapon.
 */
using Stat = WeaponManager.WeaponStatID;

/// <summary>What surrounds the weapon in the gun room: markers on its parts, or the reasons to buy it.</summary>
public sealed class XUIMissionWeaponMode_DetailsV4 : WeaponSheet
{
    const string CollapsedKey = "WepSICollapsed";
    const float CollapsedHeight = 40;

    /// <summary>
    /// The order of the lines in the sales list; a statistic missing here is not listed, even if a
    /// part provides it.
    /// </summary>
    static readonly Stat[] salesOrder =
    [
        Stat.Damage,
        Stat.Accuracy,
        Stat.Mag,
        Stat.Range,
        Stat.Recoil,
        Stat.Thermal,
        Stat.Zoom,
        Stat.Torch,
    ];

    public UITextBlock uiTextBlockStatBenefits = null!;
    public UIBorder uiBorderAccent = null!; // has the colour of the worst marker
    public StateColours accentColours = new();
    public WeaponPartMarker[] statMarkers = [];
    public Camera gunRoomCamera = null!;

    public UIStackPanel uiStackPanelSalesInfoStats = null!;
    public UIElement uiGridSalesInfoScroll = null!;
    public XUIButtonHelper uiButtonSalesInfo = null!;
    public UIElement uiBorderSalesInfoExpand = null!;
    public UIElement uiBorderSalesInfoCollapse = null!;

    protected override SceneObject? Model => WeaponManager.Instance.GetCrewWeaponRoot();

    static bool SalesInfoCollapsed
    {
        // The list is collapsed until the player has opened it once.
        get => PlayerPrefsHelper.ReadBool(CollapsedKey, fallback: true);
        set => PlayerPrefsHelper.WriteBool(CollapsedKey, value);
    }

    public override void SetOwner(MenuMode_Armory owner)
    {
        base.SetOwner(owner);
        uiButtonSalesInfo.OnClick(ToggleSalesInfo);
        foreach (var marker in statMarkers)
            marker.SetEventHandler(owner.OnClickPartMarker);
    }

    public void HideMarkers()
    {
        foreach (var marker in statMarkers)
            marker.Attach(null, gunRoomCamera);
    }

    /// <summary>
    /// Does nothing if no marker shows the part's statistic.
    /// </summary>
    public void StartFlash(WeaponPartCardDefinition part) =>
        Array.Find(statMarkers, marker => marker.stat.statID == part.GetStatID())?.stat.StartFlash();

    public UIElement? GetPartButton(WeaponPartCardDefinition partDef) =>
        Array.Find(statMarkers, marker => marker.stat.statID == partDef.GetStatID())?.stat.buttonRectAction.GetUI();

    protected override void ShowOwned(HitInfo shot)
    {
        var model = WeaponManager.GetCraftingEditor().EditingWeapon();
        foreach (var marker in statMarkers)
        {
            var hasPart = marker.stat.Populate(Weapon, Owner.Demands, shot);
            // Null detaches the marker, which happens when the weapon lacks the part or there is
            // no model to point at.
            marker.Attach(hasPart ? model?.GetPivotTransform(marker.stat.PartType) : null, gunRoomCamera);
        }
        // Read after the loop has populated the markers. Max relies on worse states having higher
        // values, and throws if there are no markers.
        ShowTrimmings(statMarkers.Max(static marker => marker.stat.State));
    }

    protected override void ShowOnSale()
    {
        HideMarkers();
        ShowTrimmings(WeaponPartMarker.State.None);
        uiStackPanelSalesInfoStats.DestroyChildElements();
        // A statistic gets a line when at least one base part provides it, so a weapon with no
        // part for Zoom has no such line.
        foreach (var stat in salesOrder.Where(stat => Weapon.BaseParts().Any(part => part.Provides(stat))))
            AddLine().PopulateStat(Weapon, stat);
        foreach (var (name, value) in WeaponFacts.ForSale(Weapon))
            AddLine().PopulateStat(name, value);
        UpdateSalesInfoExpander();

        XUISalesInfoStat AddLine() =>
            AddLine<XUISalesInfoStat>(
                uiStackPanelSalesInfoStats,
                MenuController.uiPrefabs!.prefabWeaponWallSalesInfoItem
            );
    }

    void ShowTrimmings(WeaponPartMarker.State worst)
    {
        uiBorderAccent.VertexColour = accentColours.Of(worst);
        var benefits = $"TX_WeaponUISpec_{Weapon.friendlyID}";
        // Not each weapon has such a text; without one the block is hidden.
        uiTextBlockStatBenefits.SetPresent(TextManager.GetHasMessage(benefits));
        uiTextBlockStatBenefits.Text = TextManager.Msg(benefits);
    }

    void ToggleSalesInfo()
    {
        SalesInfoCollapsed = !SalesInfoCollapsed;
        UpdateSalesInfoExpander();
    }

    void UpdateSalesInfoExpander()
    {
        var collapsed = SalesInfoCollapsed;
        uiBorderSalesInfoExpand.SetShown(collapsed);
        uiBorderSalesInfoCollapse.SetShown(!collapsed);
        // Infinity lifts the limit, so the open list takes the height it needs.
        uiGridSalesInfoScroll.MaxHeight = collapsed ? CollapsedHeight : float.PositiveInfinity;
    }
}
