public partial class ProfileManager
{
    /// <summary>The premium currency.</summary>
    public long Hard => Commodity("commodityHard");

    public long Cash => Commodity("commodityCash");

    public long XP => Commodity("commodityXP");

    /// <summary>Experience that has not yet been spent on levels.</summary>
    public long CachedXP => XP;

    public long CachedGold => Commodity("commodityGold");

    public long Gems => Commodity("commodityGem");

    public long HeroPoints => Commodity("commodityHero");

    public long Trophies => Commodity("commodityTrophy");

    public long GearPoints => Commodity("commodityGearPts");

    public long PerkPoints => Commodity("commodityPerkPts");

    public long WeaponPoints => Commodity("commodityWpnPts");

    public long PvPWinStreak => Commodity("commodityPvPStreak");

    public long ArenaWinStreak => Commodity("commodityArenaStreak");

    /// <summary>Counted from 0.</summary>
    public long MaxUnlockedRegion => Commodity("commodityVaskelRgn");

    public long PersonalLeague => Commodity("miscLeagueLevel");

    public float Energy => CommodityProduction("commodityEnergy");

    public float PvPEnergy => CommodityProduction("commodityPvPEnergy");

    public float EventEnergy => CommodityProduction("commodityEventEnergy");

    /// <summary>0 without such a card.</summary>
    public long Commodity(string? friendlyID) => FindCard(friendlyID)?.Value ?? 0;

    public long FindCardValue(string? friendlyID) => Commodity(friendlyID);

    /// <summary>With what the card has made since the server last counted.</summary>
    public float CommodityProduction(string? friendlyID) =>
        FindCard(friendlyID) is { } card ? card.Value + card.ProductionValue() : 0;
}
