/// <summary>The gear that fits one slot.</summary>
sealed class UIAvailableGear(LoadoutEditor editor)
    : AvailableCards(editor, "Gear", MetaConstsManager.metaConsts.gearCardGroupSortFields, Owned, Locked)
{
    protected override bool CanTryOn => true;
    /// <summary>
    /// Asked anew on each read, so the tutorial can block clicks and allow them again without
    /// rebuilding the list.
    /// </summary>
    protected override bool TakesClicks => !TutorialManager.Instance.HasKey("disableGearClick");

    public void Populate(string missionType, string gearSlot)
    {
        var families = (CardDefinitionManager.Instance.CardDefinitions<GearCardDefinition>() ?? [])
            .Where(gear => gear.baseID == "" && gear.gearSlot == gearSlot && gear.missionTypes.Contains(missionType))
            .Where(static gear => !MetaConstsManager.metaConsts.gearHiddenCards.Contains(gear.friendlyID))
            .ToList<EquippableBaseCardDefinition?>();
        // Owned cards are matched through their base card, so a card of higher rank is listed with
        // its family, while owned gear that is hidden or meant for another mission type drops out
        // too.
        Populate(
            ProfileManager.Instance.GearCards().Where(card => families.Contains(CardFamily.BaseOf(card))),
            families!
        );
    }
}
