// Which tiles show, and what they say.
public sealed partial class MenuMode_MainMenu
{
    const string Texts = "TX_MAINMENU_Panel_";

    /// <summary>
    /// The match that the tile shows now. ShowArenaMatch stores it, and FollowChanges compares it
    /// with the schedule.
    /// </summary>
    ArenaMatchDefinition? arenaCurrentScheduledMatch;
    PVPMatchDefinition? pvpCurrentScheduledMatch;
    int pvpCardsVersion;

    static MetaConsts Consts => MetaConstsManager.metaConsts;

    /// <summary>A tutorial may have other plans, or block all clicks except on what it points at.</summary>
    static bool MayEnterArmoury =>
        Tutorial.GetActiveTutorial() == null
        || (
            Tutorial.HasKey("allowAllButtons") && !Tutorial.HasKey("hideArmory") && !Tutorial.HasKey("hideOtherWeapons")
        );

    XUIPanelTypeE[] Tiles => [elements.uiPanelCampaign, elements.uiPanelArena, elements.uiPanelPvP];

    /// <summary>Opens the campaign again once the tutorial has had the player open his first drop.</summary>
    public void RefreshAfterSupplyDrop() => PopulateCampaign(greyed: false);

    /// <summary>How many missions of the grid and the story have a star in a region, and how many there are.</summary>
    static (int Done, int Total) ProgressIn(string region)
    {
        // A mission counts as done with any one of its objectives. Three missions with none, one
        // and two objectives reached give (2, 3). Missing sets or missions count as empty lists,
        // so a region without any gives (0, 0).
        var missions = MissionManager.Instance;
        string[] kinds = [.. Consts.uiMissionGridVisibleTypes, MissionManager.storyMissionType];
        var counted = (
            from set in missions.MissionSetIDs(region) ?? []
            from stage in missions.MissionIDs(region, set) ?? []
            let mission = missions.MissionData(region, set, stage)
            where mission != null && kinds.Contains(mission.MissionType)
            select Enumerable.Range(0, MissionManager.objectivesPerMission).Any(mission.GetObjectiveState)
        ).ToList();
        return (counted.Count(static done => done), counted.Count);
    }

    /// <summary>
    /// Puts the prefix before the key, so "Arena_Title" looks up "TX_MAINMENU_Panel_Arena_Title",
    /// and expands the palette's marks after the translation.
    /// </summary>
    static string Words(string key) => UIPalette.Expand(TextManager.Msg(Texts + key));

    void ArrangeTiles()
    {
        // Three arrangements exclude each other: the campaign alone, the campaign with the supply
        // drop, or all tiles. If the tutorial has both keys, the campaign alone wins.
        var campaignOnly = Tutorial.HasKey("hideAllButCampaign");
        var supplyFirst = !campaignOnly && Tutorial.HasKey("hideAllButSupply");
        var all = !campaignOnly && !supplyFirst;
        // Among all tiles, the supply drop shows only once its tutorial is complete or is the
        // active one.
        var hasSupply =
            supplyFirst
            || (all && (Tutorial.IsComplete("supplyDrop") || Tutorial.GetActiveTutorialID() == "supplyDrop"));
        Place(elements.uiPanelArena.GetUI(), all);
        // With duels switched off the tile still stays while the player has chests, as it also
        // carries their count.
        Place(elements.uiPanelPvP.GetUI(), all && (Consts.pvpEnabled || PVPManager.HasChests));
        Place(elements.uiElementPanelLeaderboardsParent, all && Consts.leaderboardsIDs_List is [_, ..]);
        Place(elements.uiElementPanelLeagueParent, all);
        Place(elements.uiPanelSupplyDrop.GetUI(), hasSupply);
        elements.buttonArmoury.GetUI().SetPresent(all && MayEnterArmoury);
        // While the supply drop comes first, the campaign stays in view but greyed, until
        // RefreshAfterSupplyDrop fills it again in colour.
        PopulateCampaign(greyed: supplyFirst);
        if (hasSupply)
            elements.uiPanelSupplyDrop.Populate();
        PopulateArena();
        PopulatePvP();

        static void Place(UIElement? tile, bool shown)
        {
            tile.SetPresent(shown);
            tile?.SceneObject.Active = shown;
        }
    }

    /// <summary>
    /// Compares on each call and redraws only what differs. Each method called here stores the new
    /// value itself, so one change leads to one redraw.
    /// </summary>
    void FollowChanges()
    {
        if (pvpCardsVersion != ProfileManager.CardsVersion)
            CountPvPChests();
        if (PVPManager.Instance.ScheduledMatch1v1() != pvpCurrentScheduledMatch)
            ShowPvPMatch();
        if (ArenaManager.Instance.ScheduledMatch() != arenaCurrentScheduledMatch)
            ShowArenaMatch();
    }

    void PopulateCampaign(bool greyed)
    {
        var (tile, region) = (elements.uiPanelCampaign, Region);
        var index = MissionManager.Instance.RegionIDs().IndexOf(region);
        // Past the last playable region the tile keeps that region's zone and says that more is
        // coming. With a limit of 4, index 5 isn't playable and shows zone 4.
        var isPlayable = index <= Consts.uiMissionMaxPlayableRegion;
        tile.SetTitle(Words("Campaign_Title"));
        tile.SetFooter(TextManager.Msg($"TX_Mission_{region}"));
        tile.ShowZone(Math.Min(index, Consts.uiMissionMaxPlayableRegion));
        tile.LoadDynamicImage(MissionManager.Instance.GetCampaign(region)?.cardIconCampaign);
        tile.ColourImage(greyed);
        tile.PopulateEnergy(Commodities.Energy, greyed);
        // Progress and boss image are cleared first, because the two early returns below would
        // otherwise leave those of an earlier region on the tile.
        tile.HideProgressText();
        tile.HideOverlayImage();
        tile.ShowInfo(isPlayable ? "" : Words("Campaign_ComingSoon"));
        // Missions can only be counted once the region's data is loaded; until then the tile stays
        // without progress and target.
        if (!isPlayable || !MissionManager.Instance.RegionDataLoaded(region))
            return;
        var (done, total) = ProgressIn(region);
        tile.ShowProgressText($"{done}/{total}", greyed);
        // With no boss left to find, the tile keeps its progress and an empty info line.
        if (MissionCriteria.FindNextBoss(region, useRoundImage: true) is not { } boss)
            return;
        tile.ShowInfo(MenuMode_Helpers.WithValue($"{Texts}Campaign_Target", boss.Name));
        tile.ShowOverlayImage(boss.Image);
    }

    void PopulateArena()
    {
        elements.uiPanelArena.SetTitle(Words("Arena_Title"));
        elements.uiPanelArena.PopulateEnergy(Commodities.Energy, showAsGreyed: false);
        elements.uiPanelArena.HideScore(immediate: true);
        ShowArenaMatch();
    }

    void ShowArenaMatch()
    {
        // Stores the match while reading it, so FollowChanges sees no difference until the
        // schedule moves on. Without a match, the info line says so, and the footer and image get
        // null.
        var (tile, match) = (
            elements.uiPanelArena,
            arenaCurrentScheduledMatch = ArenaManager.Instance.ScheduledMatch()
        );
        tile.ShowInfo(match?.ResolvedMapTitle() ?? Words("NoMatch"));
        tile.SetFooter(match?.ResolvedMapRegion());
        tile.LoadDynamicImage(match?.iconPath);
        tile.ShowScores(match);
    }

    void PopulatePvP()
    {
        elements.uiPanelPvP.SetTitle(Words("PvP_Title"));
        elements.uiPanelPvP.PopulateEnergy(Commodities.DuelEnergy, showAsGreyed: false);
        elements.uiPanelPvP.HideScore(immediate: true);
        // These scores come from one fixed board and not from the match, so ShowPvPMatch leaves
        // them alone when the match changes.
        elements.uiPanelPvP.ShowScores(Consts.leaderboardsIDs_PvPHighscore);
        CountPvPChests();
        ShowPvPMatch();
    }

    void ShowPvPMatch()
    {
        var (tile, match) = (elements.uiPanelPvP, pvpCurrentScheduledMatch = PVPManager.Instance.ScheduledMatch1v1());
        tile.ShowInfo(match?.ResolvedModeName().Trim() ?? Words("NoMatch"));
        tile.SetFooter(match?.ResolvedMapTitle());
        tile.LoadDynamicImage(match?.iconPath);
    }

    void CountPvPChests()
    {
        // Stored with each count, so FollowChanges counts again only after the cards have changed.
        pvpCardsVersion = ProfileManager.CardsVersion;
        // GetChestRankAndLevel is false for cards that aren't chests, and of the chests only those
        // at level 1 count. Chests at levels 0, 1 and 1 give a badge of 2.
        var unlocked = ProfileManager
            .Instance.GetCards("misc")
            .Count(static card => PVPManager.GetChestRankAndLevel(card, out _, out var level) && level == 1);
        elements.uiPanelPvP.ShowNotifyWidget(unlocked, XUINotifyIcon.Badge.Red, showActualCount: true);
    }
}
