public partial class ProfileManager
{
    /// <summary>The premium currency.</summary>
    public long Hard => Commodity(Commodities.Gold);

    public long Cash => Commodity(Commodities.Cash);

    public long XP => Commodity(Commodities.Experience);

    /// <summary>Experience that hasn't been spent on levels yet.</summary>
    public long CachedXP => XP;

    /// <summary>Bullion, despite the name. Gold is <see cref="Hard"/>.</summary>
    public long CachedGold => Commodity(Commodities.Bullion);

    public long Gems => Commodity("commodityGem");

    public long HeroPoints => Commodity("commodityHero");

    public long Trophies => Commodity(Commodities.Trophies);

    public long GearPoints => Commodity(Commodities.GearPoints);

    public long PerkPoints => Commodity(Commodities.PerkPoints);

    public long WeaponPoints => Commodity(Commodities.WeaponPoints);

    public long PvPWinStreak => Commodity(Commodities.DuelStreak);

    public long ArenaWinStreak => Commodity(Commodities.ArenaStreak);

    /// <summary>Counts from 0.</summary>
    public long MaxUnlockedRegion => Commodity(Commodities.OpenRegions);

    public long PersonalLeague => Commodity("miscLeagueLevel");

    public float Energy => CommodityProduction(Commodities.Energy);

    public float PvPEnergy => CommodityProduction(Commodities.DuelEnergy);

    public float EventEnergy => CommodityProduction(Commodities.EventEnergy);

    /// <summary>0 if the player has no such card.</summary>
    public long Commodity(string? friendlyID) => FindCard(friendlyID)?.Value ?? 0;

    public long FindCardValue(string? friendlyID) => Commodity(friendlyID);

    /// <summary>The amount, including what the card has produced since the server last updated it.</summary>
    public float CommodityProduction(string? friendlyID) =>
        FindCard(friendlyID) is { } card ? card.Value + card.ProductionValue() : 0;
}
