using MenuModes = MenuController.MenuModes;

// The mission that the player is preparing for: what it asks, and the way straight into it.
public partial class MenuMode_Armory
{
    static GameSessionController Sessions => GameSessionController.Instance;

    string? NextUpgradablePart => Demands.WeakParts(weapon).FirstOrDefault(type => type != weaponPartType);

    bool CanStartMission =>
        openedFrom == MenuModes.missionSelect
        && SelectedMission() != null
        && Demands.AreMetBy(weapon)
        && Tutorial.IsComplete("equipGear");

    /// <summary>Whether a weapon is good enough for the mission that is being started.</summary>
    /// <returns>The sum of 1 if it meets the requirements, and 2 if it meets the recommendations.</returns>
    public static int TestMissionRequirements(string weaponID)
    {
        var mission = Controller.GamePlayGameSession()?.MissionInstance;
        return (Meets(mission?.MinimumWeaponSpec) ? 1 : 0) + (Meets(mission?.RecommendedWeaponSpec) ? 2 : 0);

        bool Meets(MissionWeaponSpec? spec) => spec != null && WeaponManager.Instance.TestWeaponSpec(weaponID, spec);
    }

    static WeaponDemands DemandsOf(MenuModes openedFrom)
    {
        if (openedFrom is MenuModes.mainMenu or MenuModes.pvp1v1Lobby)
            return new WeaponDemands(new MissionWeaponSpec(MetaConstsManager.metaConsts.pvpEntryWeaponSpecs), null);
        var mission = Controller.GamePlayGameSession()?.MissionInstance ?? SelectedMission();
        return new WeaponDemands(mission?.MinimumWeaponSpec, mission?.RecommendedWeaponSpec);
    }

    static MissionInstance? SelectedMission() =>
        (selectedRegionID, selectedSetID, selectedMissionID)
            is ({ Length: > 0 } region, { Length: > 0 } set, { Length: > 0 } stage)
            ? new MissionInstance(region, set, stage)
            : null;

    /// <summary>Shows a player who has beaten the first boss and runs out of cash where to earn some.</summary>
    static void SuggestArenaIfShortOf(string? cost)
    {
        if (
            Tutorial.GetActiveTutorial() == null
            && Tutorial.IsComplete("playBoss1")
            && !Tutorial.IsComplete("arenaIntro")
            && Tutorial.GetData("arenaIntro") is { } introduction
            && CardDefinitionManager.MissingCommoditiesMap([cost ?? ""]).ContainsKey(Commodities.Cash)
        )
            Tutorial.StartTutorial(introduction);
    }

    void ShowPartOptions(WeaponPartCardDefinition part)
    {
        if (Demands.WeakParts(weapon).Contains(part.wpart) && !IsAwaited(part))
            SuggestArenaIfShortOf(WeaponManager.GetPartLevelUpCost(part, WeaponManager.Instance.GetPartLevel(part)));
        elements.partOptions.Populate(weapon, part, Demands);

        var button = elements.partOptions.buttonNextUpgrade;
        button.GetUI().SetPresent(NextUpgradablePart != null || CanStartMission);
        button.SetManagedText(NextUpgradablePart != null ? "TX_WeaponPart_NextUpgrade" : "TX_MISSIONINTRO_Button_Next");
    }

    void OnClickNextUpgrade()
    {
        if (NextUpgradablePart is { } next)
            SelectWeaponPart(next);
        else if (SelectedMission() is { } mission)
            ModalDialog_MissingEnergy.CheckForEnoughEnergy(mission, _ => StartMission(mission));
    }

    /// <summary>Registers the mission, which the mission screen then begins to load.</summary>
    void StartMission(MissionInstance mission)
    {
        Editor.EquipWeapon(weapon.friendlyID); // the weapon that was made fit for the mission
        startsMission = true;
        if (!MenuMode_MissionSelect.RegisterAndTellIntro(GameSession.ToPlay(mission)))
            MenuController.TransitionToPreviousMode();
    }

    /// <summary>Starts a new session, which dresses and arms the next screen's figure.</summary>
    void PrepareSessionFor(MenuModes nextMode)
    {
        if (nextMode == MenuModes.mainMenu || (nextMode == MenuModes.missionSelect && !startsMission))
        {
            Controller.RegisterGamePlaySession(null);
            Sessions.SetNextSession(Controller.CreateUISession("Mission UI"));
        }
        if (nextMode == MenuModes.pvp1v1Lobby && PVPManager.Instance.SelectedMatch1v1() is { } match)
            Sessions.SetNextSession(GameSession.ToPlay(match).Preview(), GameSession.includePlayerAssets);
    }
}
