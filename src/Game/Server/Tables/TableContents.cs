/// <summary>Data that several rules need from the served tables. Each table is read on first use.</summary>
sealed class TableContents(ServedTables served)
{
    public ServedTables Served => served;

    public MetaConsts Consts => field ??= served.Read<MetaConsts>(ProfileManager.CreateTweakFileName());

    public BootTweaks.BootTweak BootTweak => field ??= served.Read<BootTweaks.BootTweak>(DataFiles.BootTweak);

    public AllTheCards CardTable => field ??= served.Read<AllTheCards>(DataFiles.Cards);

    public IReadOnlyList<CardDefinition> AllCards =>
        field ??= [
            .. CardTable.weaponCardDefinitions,
            .. CardTable.wpartCardDefinitions,
            .. CardTable.miscCardDefinitions,
            .. CardTable.commodityCardDefinitions,
            .. CardTable.perkCardDefinitions,
            .. CardTable.gearCardDefinitions,
            .. CardTable.boostCardDefinitions,
            .. CardTable.heroCardDefinitions,
        ];

    public List<GachaManager.SSGachaInfo> Chests => field ??= served.Rows<GachaManager.SSGachaInfo>(DataFiles.Gacha);

    public List<PurchaseItem> Catalogue => field ??= served.Rows<PurchaseItem>(DataFiles.Purchases);

    public List<OfferRow> Offers => field ??= served.Rows<OfferRow>(DataFiles.Offers);

    public List<PVPMatchDefinition> Duels => field ??= served.Rows<PVPMatchDefinition>(DataFiles.Duels);

    public List<MetaCampaignData> Regions => field ??= served.Rows<MetaCampaignData>(MissionManager.CampaignFile);

    /// <summary>The missions of all regions, each with its region's row.</summary>
    public List<(MetaCampaignData Region, MetaMissionData Mission)> Missions =>
        field ??= [
            .. from region in Regions from mission in served.Missions(region, Consts).Rows select (region, mission),
        ];

    Dictionary<string, CardDefinition> CardsByName =>
        field ??= AllCards
            .GroupBy(static card => card.friendlyID)
            .ToDictionary(static same => same.Key, static same => same.First());

    public CardDefinition? Card(string name) => CardsByName.GetValueOrDefault(name);

    public bool HasMission(string? key, string? stage) =>
        Missions.Exists(entry => entry.Mission.UID == key && entry.Mission.missionID == stage);

    /// <summary>The scenario that a mission plays, as it is served; empty if it isn't.</summary>
    public byte[] ScenarioOf(MetaCampaignData region, MetaMissionData mission)
    {
        var file = $"{mission.MissionScenario}.json";
        try
        {
            return served.Files.TryGetValue(ScenarioFiles.BucketName(region.regionID, file), out var bucket)
                ? DataBucket.Member(bucket, ScenarioFiles.MemberName(region.regionID, file))
                : [];
        }
        catch (Exception error) when (error is ArgumentException or InvalidDataException)
        {
            return [];
        }
    }

    /// <summary>What is wrong with a price; null if nothing is. Empty text is valid and means free.</summary>
    public string? FaultOfPrice(string price) =>
        price.Length == 0 ? null
        : !CommodityText.TryParse(price, out var name, out var amount) || amount < 0
            ? $"the price \"{price}\" can't be read; one looks like {Commodities.Cash}:1000"
        : Card(name) is not CommodityCardDefinition ? $"the price \"{price}\" is in {name}, which is no commodity"
        : null;

    /// <summary>What is wrong with goods for sale or as a reward: a card, perhaps with a number, or a chest.</summary>
    public string? FaultOfGoods(string goods)
    {
        if (goods.Length == 0 || Chests.Exists(chest => chest.name == goods))
            return null;
        var parts = goods.Split(':');
        if (Card(parts[0]) is not { } card)
            return $"\"{goods}\" is neither a card nor a chest";
        return parts is [_] && card is not CommodityCardDefinition || CommodityText.TryParse(goods, out _, out _)
            ? null
            : $"\"{goods}\" has no amount that can be read";
    }

    /// <summary>A row of the table of offers.</summary>
    public sealed class OfferRow
    {
        public string id = "";
        public string[] kinds = [];
        public string cost = "";
        public string[] rewards = [];
        public string meta = "";
        public string criteria = "";
    }

    /// <summary>A post that every new player gets.</summary>
    public sealed class PostRow
    {
        public string name = "";
        public string[] rewards = [];
    }
}
