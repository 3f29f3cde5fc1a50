/// <summary>Everything that is sold, drawn or given as a reward exists. Otherwise players would get nothing.</summary>
sealed class GoodsExist : TableRule
{
    /// <summary>The chests that the server gives by itself. If one is missing, the next of its kind is given.</summary>
    static readonly string[] chestsOfTheServer = ["supplyDrop", "duelChest"];

    /// <summary>
    /// Brings every source of goods into one shape, a place to name in the finding and the goods
    /// themselves, so that one query can test them all. A new source needs only another entry in
    /// the lists. Members that may be null, such as the Rewards of a league, become empty lists
    /// there, because the query would throw on null.
    /// </summary>
    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var served = tables.Served;
        // Kept in a variable because the rows are used twice: for the goods they give, and to find
        // rows that give none.
        var stars = served.Rows<StarBarManager.RegionRewardInfo>(DataFiles.StarBar);
        var consts = tables.Consts;
        (string Place, IEnumerable<string> Goods)[] lists =
        [
            .. tables.Catalogue.Select(static item => ($"{DataFiles.Purchases}: {item.id}", item.items.AsEnumerable())),
            .. tables.Offers.Select(static offer => ($"{DataFiles.Offers}: {offer.id}", offer.rewards.AsEnumerable())),
            .. tables.AllCards.Select(static card =>
                (
                    $"{DataFiles.Cards}: {card.friendlyID}",
                    card.levelUpReward.Concat((card as HeroCardDefinition)?.levelUpReward2 ?? [])
                )
            ),
            .. stars.Select(static row => (PlaceOf(row), row.rewards.AsEnumerable())),
            .. served
                .Rows<LeagueManager.SSLeagueInfo>(DataFiles.Leagues)
                .Select(static row =>
                    ($"{DataFiles.Leagues}: from {row.demotion} trophies", (row.Rewards ?? []).AsEnumerable())
                ),
            .. served
                .Rows<LeaderboardManager.SSRewardInfo>(DataFiles.SeasonRewards)
                .Select(static row =>
                    (
                        $"{DataFiles.SeasonRewards}: {row.Name} {string.Join('-', row.Places ?? [])}",
                        (row.Rewards ?? []).AsEnumerable()
                    )
                ),
            .. served
                .Rows<TableContents.PostRow>(DataFiles.WelcomePosts)
                .Select(static post => ($"{DataFiles.WelcomePosts}: {post.name}", post.rewards.AsEnumerable())),
            .. tables.Missions.Select(static entry =>
                (MissionsCanBePlayed.PlaceOf(entry.Region, entry.Mission), RewardsOf(entry.Mission))
            ),
            .. new (string Name, string[] Goods)[]
            {
                (nameof(consts.profileStartingCards), consts.profileStartingCards),
                (nameof(consts.facebookLoginReward), consts.facebookLoginReward),
                (nameof(consts.facebookLikeReward), consts.facebookLikeReward),
                (nameof(consts.rewardForRedeem), consts.rewardForRedeem),
            }.Select(static list =>
                ($"{ProfileManager.CreateTweakFileName()}: {list.Name}", list.Goods.AsEnumerable())
            ),
        ];
        // The first query tests the goods in the lists. An empty list has nothing to test, so
        // offers and star rows without rewards need queries of their own. An offer that lacks both
        // cost and rewards gets one finding, which names the cost. The content of a chest must be
        // readable as an amount and also name a commodity; a chest without commodities passes. The
        // server's chests are sought by prefix, so "duelChest_2" is enough for "duelChest", and a
        // chest without a name matches nothing.
        return
        [
            .. from list in lists
            from goods in list.Goods
            let fault = tables.FaultOfGoods(goods)
            where fault != null
            select Grave($"{list.Place}: {fault}"),
            .. from offer in tables.Offers
            where offer is { cost: "" } or { rewards: [] }
            select Grave($"{DataFiles.Offers}: {offer.id} has no {(offer.cost == "" ? "cost" : "rewards")}"),
            .. from row in stars where row.rewards is [] select Grave($"{PlaceOf(row)} bring no rewards"),
            .. from chest in tables.Chests
            from content in chest.commodities ?? []
            where
                GachaManager.GachaItem.CommodityItem.Build(content) is not { } range
                || tables.Card(range.type) is not CommodityCardDefinition
            select Grave($"{DataFiles.Gacha}: {chest.name}: \"{content}\" is no amount of a commodity"),
            .. from kind in chestsOfTheServer
            where !tables.Chests.Exists(chest => chest.name?.StartsWith(kind, StringComparison.Ordinal) == true)
            select Grave($"{DataFiles.Gacha}: there is no {kind}, which players win"),
        ];
    }

    /// <summary>
    /// Used for wrong goods and for missing rewards, so that both findings name the row in the same
    /// words.
    /// </summary>
    static string PlaceOf(StarBarManager.RegionRewardInfo row) =>
        $"{DataFiles.StarBar}: {row.stars} stars in region {row.region}";

    /// <summary>
    /// Joins the nine lists of a mission into one, with null counting as empty. A list that isn't
    /// named here goes unchecked, so a new reward member has to be added.
    /// </summary>
    static IEnumerable<string> RewardsOf(MetaMissionData mission) =>
        new[]
        {
            mission.reward1,
            mission.reward1b,
            mission.reward1c,
            mission.reward2,
            mission.reward2b,
            mission.reward2c,
            mission.reward3,
            mission.reward3b,
            mission.reward3c,
        }.SelectMany(static rewards => rewards ?? []);
}
