/// <summary>What the player owns or has done, counted. Game, server and tables know each by its text.</summary>
public static class Commodities
{
    public const string Cash = "commodityCash";

    /// <summary>Bought with money, or earned slowly.</summary>
    public const string Gold = "commodityHard";

    /// <summary>Not <see cref="Gold"/>, whatever its text says: a currency of its own, which the player sees as "Bullion".</summary>
    public const string Bullion = "commodityGold";

    public const string Energy = "commodityEnergy";
    public const string DuelEnergy = "commodityPvPEnergy";

    /// <summary>Recovers as the arenas open again.</summary>
    public const string EventEnergy = "commodityEventEnergy";

    public const string Experience = "commodityXP";
    public const string Trophies = "commodityTrophy";

    /// <summary>Those of the present season.</summary>
    public const string CartelPoints = "commodityClanPoints";

    /// <summary>All that he has ever earned for a cartel.</summary>
    public const string CartelPointsGiven = "commodityCPGiven";

    public const string SlowMotion = "commoditySlowMo";
    public const string PiercingRounds = "commodityArmorPierce";
    public const string WeaponPoints = "commodityWpnPts";
    public const string GearPoints = "commodityGearPts";
    public const string PerkPoints = "commodityPerkPts";

    /// <summary>The last region that he may play in, from 0.</summary>
    public const string OpenRegions = "commodityVaskelRgn";

    /// <summary>Of the open region, with the rifle.</summary>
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
