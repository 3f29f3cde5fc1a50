/// <summary>What the next rank of a perk or a piece of gear changes, and what the player gets for reaching it.</summary>
public sealed class XUIPanelGearPerkStatSlider : XUIWidget
{
    public XUIUpgradeStat[] detailsStats = [];
    public XUIUpgradeStat[] rewardStats = [];
    public UIElement uiElementHighlight = null!;

    /// <param name="withinReach">Whether the card can be promoted now.</param>
    public void Populate(MetaCard card, bool withinReach)
    {
        var items = (PerkManager.Instance.GatherUpgradeStats(card) ?? []).ToLookup(static item => item.isReward);
        var gear = CardFamily.BaseOf(card) as GearCardDefinition;
        var first = gear == null ? 0 : 1;
        if (gear != null)
            detailsStats[0].Show(gear.isArmour);
        foreach (var (i, line) in detailsStats.Skip(first).Index())
            line.Show(items[false].ElementAtOrDefault(i));
        foreach (var (i, line) in rewardStats.Index())
            line.Show(items[true].ElementAtOrDefault(i));
        uiElementHighlight.SetShown(withinReach);
    }
}
