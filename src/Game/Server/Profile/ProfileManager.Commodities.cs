public partial class ProfileManager
{
    /// <summary>The premium currency.</summary>
    public long Hard => Commodity(Commodities.Gold);

    public long Cash => Commodity(Commodities.Cash);

    public long XP => Commodity(Commodities.Experience);

    /// <summary>Experience that has not yet been spent on levels.</summary>
    public long CachedXP => XP;

    /// <summary>Bullion, in spite of the name. Gold is <see cref="Hard"/>.</summary>
    public long CachedGold => Commodity(Commodities.Bullion);

    public long Gems => Commodity("commodityGem");

    public long HeroPoints => Commodity("commodityHero");

    public long Trophies => Commodity(Commodities.Trophies);

    public long GearPoints => Commodity(Commodities.GearPoints);

    public long PerkPoints => Commodity(Commodities.PerkPoints);

    public long WeaponPoints => Commodity(Commodities.WeaponPoints);

    public long PvPWinStreak => Commodity(Commodities.DuelStreak);

    public long ArenaWinStreak => Commodity(Commodities.ArenaStreak);

    /// <summary>Counted from 0.</summary>
    public long MaxUnlockedRegion => Commodity(Commodities.OpenRegions);

    public long PersonalLeague => Commodity("miscLeagueLevel");

    public float Energy => CommodityProduction(Commodities.Energy);

    public float PvPEnergy => CommodityProduction(Commodities.DuelEnergy);

    public float EventEnergy => CommodityProduction(Commodities.EventEnergy);

    /// <summary>0 without such a card.</summary>
    public long Commodity(string? friendlyID) => FindCard(friendlyID)?.Value ?? 0;

    public long FindCardValue(string? friendlyID) => Commodity(friendlyID);

    /// <summary>With what the card has made since the server last counted.</summary>
    public float CommodityProduction(string? friendlyID) =>
        FindCard(friendlyID) is { } card ? card.Value + card.ProductionValue() : 0;
}
