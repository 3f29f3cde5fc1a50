// The moments that can bring an offer, named as in the server's table.
public sealed partial class DynamicOfferManager
{
    public const string offerTypeBoot = "Boot";
    public const string offerTypeLoadout = "Loadout"; // on the way from the armoury to the missions
    public const string offerTypeLootDrop = "LootDrop";
    public const string offerTypeStarterWeaponPack = "StarterWeaponPack"; // then the number of weapons, and a variant

    public const string offerTypeLowCash = "LowCash";
    public const string offerTypeLowHard = "LowHard";
    public const string offerTypeLowSlowMo = "LowSlowMo";
    public const string offerTypeLowAP = "LowAP";
    public const string offerTypeLowEnergy = "LowEnergy";
    public const string offerTypeLowPvPEnergy = "LowPvPEnergy";

    public const string offerTypeDieAmmo = "DieAmmo";
    public const string offerTypeDieRifle = "DieRifle";
    public const string offerTypeDieShotgun = "DieShotgun";
    public const string offerTypeDieHandgun = "DieHandgun";
    public const string offerTypeDieAutomatic = "DieAutomatic";
    public const string offerTypeDieStory = "DieStory"; // in a mission that requires none of these weapons
    public const string offerTypeDiePvp = "DiePvP";

    public const string offerTypeDieRifleBoss = "DieRifleBoss";
    public const string offerTypeDieShotgunBoss = "DieShotgunBoss";
    public const string offerTypeDieHandgunBoss = "DieHandgunBoss";
    public const string offerTypeDieAutomaticBoss = "DieAutomaticBoss";
    public const string offerTypeDieBoss = "DieBoss";

    public const string offerTypeDieRifleArena = "DieRifleArena";
    public const string offerTypeDieShotgunArena = "DieShotgunArena";
    public const string offerTypeDieHandgunArena = "DieHandgunArena";
    public const string offerTypeDieAutomaticArena = "DieAutomaticArena";
}
