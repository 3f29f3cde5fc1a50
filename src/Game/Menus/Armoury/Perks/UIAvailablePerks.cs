/*
 * Fills the strip with perk cards and groups those that don't fit the mission type being edited.
 * Populate stores that type first, because ForeignGroupOf reads it, then passes the player's cards
 * and the filtered definitions to the inherited overload. HintOf turns a group name into a display
 * flag.
 */
using DisplayFlags = ModalDialog_FullScreenCard.DisplayFlags;

/// <summary>All perks; those for another kind of play are in groups of their own.</summary>
sealed class UIAvailablePerks(LoadoutEditor editor)
    : AvailableCards(
        editor,
        "Perk",
        MetaConstsManager.metaConsts.perkCardGroupSortFields,
        Owned,
        Locked,
        Arena,
        Campaign,
        PvP
    )
{
    const string Arena = "Arena";
    const string Campaign = "Campaign";
    const string PvP = "PvP";

    string missionType = "";

    protected override bool CanTryOn => false;

    public void Populate(string editedMissionType)
    {
        missionType = editedMissionType;
        Populate(
            ProfileManager.Instance.PerkCards(),
            (CardDefinitionManager.Instance.CardDefinitions<PerkCardDefinition>() ?? []).Where(static perk =>
                perk.baseID == "" && !MetaConstsManager.metaConsts.perkHiddenCards.Contains(perk.friendlyID)
            )
        );
    }

    /// <summary>
    /// Null means that the perk fits the edited type. Order settles ties: a foreign family that
    /// lists both arena and PvP goes to Arena. Campaign takes the rest, even a family without
    /// types.
    /// </summary>
    protected override string? ForeignGroupOf(EquippableBaseCardDefinition family) =>
        family.missionTypes.Contains(missionType) ? null
        : family.missionTypes.Contains(MissionManager.arenaMissionType) ? Arena
        : family.missionTypes.Contains(MissionManager.pvpMissionType) ? PvP
        : Campaign;

    protected override DisplayFlags HintOf(string groupName) =>
        groupName switch
        {
            Arena => DisplayFlags.ShowHintArena,
            Campaign => DisplayFlags.ShowHintCampaign,
            PvP => DisplayFlags.ShowHintPvP,
            _ => DisplayFlags.None,
        };
}
