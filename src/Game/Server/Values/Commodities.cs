/// <summary>What the player owns or has done, as numbers. Game, server and tables use these texts as names.</summary>
public static class Commodities
{
    public const string Cash = "commodityCash";

    /// <summary>Bought with real money, or earned slowly.</summary>
    public const string Gold = "commodityHard";

    /// <summary>Not <see cref="Gold"/>, despite its text: a currency that the player sees as "Bullion".</summary>
    public const string Bullion = "commodityGold";

    public const string Energy = "commodityEnergy";
    public const string DuelEnergy = "commodityPvPEnergy";

    /// <summary>Refills when the arenas open again.</summary>
    public const string EventEnergy = "commodityEventEnergy";

    public const string Experience = "commodityXP";
    public const string Trophies = "commodityTrophy";

    /// <summary>Only those of the current season.</summary>
    public const string CartelPoints = "commodityClanPoints";

    /// <summary>All the points that the player has ever earned for a cartel.</summary>
    public const string CartelPointsGiven = "commodityCPGiven";

    public const string SlowMotion = "commoditySlowMo";
    public const string PiercingRounds = "commodityArmorPierce";
    public const string WeaponPoints = "commodityWpnPts";
    public const string GearPoints = "commodityGearPts";
    public const string PerkPoints = "commodityPerkPts";

    /// <summary>The last region that the player may play in, from 0.</summary>
    public const string OpenRegions = "commodityVaskelRgn";

    /// <summary>In the current region, with the rifle.</summary>
    public const string MissionsWon = "commodityVaskelLevel";

    public const string DuelsWon = "commodityWinPvP";
    public const string DuelsLost = "commodityLosePvP";
    public const string DuelsDrawn = "commodityDrawPvP";
    public const string DuelStreak = "commodityPvPStreak";
    public const string ArenaStreak = "commodityArenaStreak";
    public const string PurchasesMade = "commodityIAPsBought";
    public const string OpenedDrops = "commodityOpenDrops";
    public const string AdvertsSeen = "commodityViewAd";
}
