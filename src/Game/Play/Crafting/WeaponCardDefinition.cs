/// <summary>A weapon of the card table. Its parts decide how far its numbers grow.</summary>
public sealed class WeaponCardDefinition : CardDefinition
{
    public string rarity = "";
    public string weaponType = ""; // "rifle", "automatic", "pistol" or "shotgun"
    public int offerPoints; // among weapons of a type, the menus suggest the one with the most
    public string[] initialParts = []; // the first definition of each of its parts
    public int minRegion;
    public int maxRegion;
    public int maxWinstreak;
    public int maxKillingSpree;
    public string fireMode = ""; // "bolt", "semi", "burst", "auto" or "melee"
    public float bulletSpeed; // metres a second
    public float bulletLifetime; // seconds
    public float reloadTime;
    public float reloadTacTime; // with a round still in the weapon
    public bool hasTacticalReload;
    public float rof; // shots a second
    public float opticalZoomMin;
    public int[] deliveryTimes = []; // seconds until a part's next level is delivered, by its present level
    public string[] buffs = []; // each a buff and its values, separated by colons
    public int[] burstShots = [];
    public float[] burstDelay = [];
    public int blastCount; // projectiles in one shot
    public int blastDamageCount; // projectiles that share one shot's damage
    public int blastSpreadMode;
    public float blastAngle; // degrees
    public float raycastRadius; // metres
    public int potentialMultiKills;
    public bool hideInMenu;
    public string projectileID = "";
    public string weaponTypeSettingsID = "";
    public int weaponPoints;
    public string wpnShotSound = "";
    public bool wpnShotLooping;
    public string animSetName = "";
    public string[] prefabs = []; // the body, and the bolt if it moves
    public string cardIcon = "";
    public string purchaseID = "";
    public string gachaID = "";
    public string[] specialties = []; // the statistics that the armoury highlights
    public string offer = "";

    public override void CardInstanceDelegate(MetaCard card, string initialiser) => card.FID = initialiser;

    /// <summary>Whether it costs anything other than cash.</summary>
    public bool GetIsPremiumWeapon() =>
        purchaseID.Length == 0
            ? !hideInMenu
            : MetaPurchaseManager.Instance.GetPurchaseItem(purchaseID)?.costs is not [var cost, ..]
                || !cost.StartsWith($"{Commodities.Cash}:", StringComparison.Ordinal);

    /// <summary>The regions that the weapon is made for, as text.</summary>
    public string ResolvedRegionText() =>
        TextManager
            .Msg(minRegion == maxRegion ? "TX_MISSION_Region_ShortSingle" : "TX_MISSION_Region_ShortRange")
            .Replace("<MIN>", $"{minRegion}")
            .Replace("<MAX>", $"{maxRegion}");

    public bool IsWeaponUpgradable() => BaseParts().Any(static part => part.levelUpID.Length > 0);

    /// <summary>The trophies for a duel won with this weapon.</summary>
    /// <param name="equipped">Whether to count the weapon buffs in force rather than this weapon's own.</param>
    public int GetPVPBonus(bool equipped)
    {
        var (buffs, trophies) = (BuffManager.Instance, MetaConstsManager.metaConsts.pvpBaseWinTrophies);
        return (int)
            MathF.Round(
                equipped
                    ? buffs.ModifyStat(trophies, BuffManager.PVPTrophyHash, EquippedBuff.SourceType.weapon)
                    : buffs.ModifyStat(trophies, BuffManager.PVPTrophyHash, OwnBuffs())
            );
    }

    /// <summary>The weapon's own buffs, whether in force or not.</summary>
    public List<EquippedBuff> OwnBuffs() => [.. CardBuffs.OfWeapon(this, BuffManager.Instance.GetBuff)];

    public int GetBaseWeaponPoints() => weaponPoints;

    public int GetMaxWeaponPoints() =>
        weaponPoints + BaseParts().Sum(static part => part.Top() is { levelUpID: "" } top ? top.weaponPoints : 0);

    public int GetCurrentWeaponPoints() => weaponPoints + BaseParts().Sum(WeaponManager.Instance.GetPartWeaponPoints);

    /// <summary>The first definition of each part.</summary>
    public IEnumerable<WeaponPartCardDefinition> BaseParts() =>
        initialParts.Select(WeaponManager.PartDefinition).OfType<WeaponPartCardDefinition>();
}
