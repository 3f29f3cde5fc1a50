/// <summary>Runs matches between two players.</summary>
// UNFINISHED: no tables are loaded and there is no matchmaking, so there is never a match, and none to resume.
public sealed class PVPManager : MonoSingletonAuto<PVPManager>
{
    /// <summary>The lowest stake of a duel, in energy.</summary>
    public const int costStaminaMin = 1;

    public int EnumerateData() => 0;

    public void LoadData() { }

    public PVPMatchDefinition? ScheduledMatch1v1() => null;

    public PVPMatchDefinition? SelectedMatch1v1() => null;

    public void SelectMatch1v1(string friendlyID) { }

    /// <summary>The match that is being played.</summary>
    public PVPMatch? SessionMatch() => null;

    /// <summary>Whether the server has a match that the player left unfinished.</summary>
    public bool SessionOpen(bool coldBoot) => false;

    public RequestHandle ResumeOpenSession(bool coldBoot) =>
        throw new InvalidOperationException("There is no open match to resume");

    /// <returns>Whether a match has given the scenario its players.</returns>
    public bool OnScenarioDataLoaded(ScenarioInstance scenario)
    {
        SessionMatch()?.OnScenarioDataLoaded(scenario);
        return SessionMatch() != null;
    }

    /// <summary>Lets a match change what the player's bullet has hit.</summary>
    public RCHit ConditionRaycastHit(RCHit hit) => SessionMatch() is { } match ? match.ConditionRaycastHit(hit) : hit;

    /// <summary>Whether the player owns a rifle that is good enough for duels.</summary>
    public bool TestEntrySpecs(out MissionWeaponSpec requiredStats)
    {
        var required = requiredStats = new(MetaConstsManager.metaConsts.pvpEntryWeaponSpecs) { Region = -1 };
        return ProfileManager
            .Instance.GetCards("weapon")
            .Select(static card => CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(card.FID))
            .Any(weapon =>
                weapon is { weaponType: MissionManager.rifleMissionType }
                && WeaponManager.Instance.TestWeaponSpec(weapon.friendlyID, required)
            );
    }

    public static bool GetIsChestCard(MetaCard? card) =>
        card?.FID?.Split('_') is ["miscChest" or "miscChestPre", _, ..];

    /// <summary>Reads them from the card's id, which may leave out the rank.</summary>
    public static bool GetChestRankAndLevel(MetaCard? card, out int rank, out int level)
    {
        (rank, level) = (0, 0);
        return GetIsChestCard(card)
            && card!.FID!.Split('_') switch
            {
                [_, var first, var second] => int.TryParse(first, out rank) && int.TryParse(second, out level),
                [_, var only] => int.TryParse(only, out level),
                _ => false,
            };
    }
}
