/// <summary>What each served table is read into. A region's missions are lists of <see cref="MetaMissionData"/>.</summary>
public static class TableTypes
{
    /// <summary>
    /// Lookups respect case, so "faction.json" doesn't find "Faction.JSON". The cards are one
    /// object, and every other table is a list of rows. TablesAreThere adds the keys to its known
    /// names, by which it recognises files whose names differ only in case; a table that is neither
    /// here nor in its other lists gets no such hint. Regions have no entries, as their file names
    /// depend on the regionID. An entry should name the type that the table is really read into, as
    /// with OfferRow in TableContents. If two keys were equal, the later entry would silently
    /// replace the earlier one.
    /// </summary>
    public static IReadOnlyDictionary<string, Type> All { get; } =
        new Dictionary<string, Type>
        {
            [DataFiles.Cards] = typeof(AllTheCards),
            [DataFiles.Buffs] = typeof(List<BuffDefinition>),
            [DataFiles.Purchases] = typeof(List<PurchaseItem>),
            [DataFiles.Offers] = typeof(List<TableContents.OfferRow>),
            [DataFiles.Gacha] = typeof(List<GachaManager.SSGachaInfo>),
            [DataFiles.WelcomePosts] = typeof(List<TableContents.PostRow>),
            [DataFiles.StarBar] = typeof(List<StarBarManager.RegionRewardInfo>),
            [DataFiles.Leagues] = typeof(List<LeagueManager.SSLeagueInfo>),
            [DataFiles.Leaderboards] = typeof(List<LeaderboardManager.SSLeaderboardInfo>),
            [DataFiles.LeaderboardEvents] = typeof(List<LeaderboardManager.SSEventInfo>),
            [DataFiles.SeasonRewards] = typeof(List<LeaderboardManager.SSRewardInfo>),
            [DataFiles.Duels] = typeof(List<PVPMatchDefinition>),
            [DataFiles.DuelSchedule] = typeof(List<MatchScheduleItem>),
            [DataFiles.Arenas] = typeof(List<ArenaMatchDefinition>),
            [DataFiles.ArenaSchedule] = typeof(List<MatchScheduleItem>),
            [DataFiles.ArenaOpponents] = typeof(List<ArenaMatchFakeOpponent>),
            [DataFiles.CardEvents] = typeof(List<CardEventItem>),
            [DataFiles.CardEventSchedule] = typeof(List<CardEventScheduleItem>),
            [MissionManager.CampaignFile] = typeof(List<MetaCampaignData>),
            [MissionManager.EnemyScoringFile] = typeof(List<EnemyScoringData>),
            [MissionManager.KillingSpreeFile] = typeof(List<KillingSpreeData>),
            [TutorialManager.FileName] = typeof(List<TutorialManager.TutorialData>),
            [LevelData.FileName] = typeof(List<LevelDefinitionData>),
            ["AIBehaviour.JSON"] = typeof(List<AIBehaviourData>),
            ["EnemyDefsNew.JSON"] = typeof(List<EnemyDefinition>),
            ["EnemyDecks.JSON"] = typeof(List<EnemyDeckSet>),
            ["Faction.JSON"] = typeof(List<FactionData>),
            ["VaskelWeaponTypeSettings.JSON"] = typeof(List<WeaponTypeSettings>),
            ["ProjectileDefs.JSON"] = typeof(List<ProjectileDef>),
            ["LanguageInfo.JSON"] = typeof(List<LanguageManager.LanguageInfo>),
            ["SystemLanguageMap.JSON"] = typeof(List<LanguageManager.SystemLanguageInfo>),
        };
}
