/// <summary>The sounds of the menus, by their meaning.</summary>
public static class XUIAudioHelper
{
    /// <summary>
    /// Members are numbered by their order, so one inserted in the middle shifts the numbers of
    /// those after it, which matters wherever a number has been stored.
    /// </summary>
    public enum SFX
    {
        /// <summary>
        /// Has no event of its own, so playing it is silent.
        /// </summary>
        None,
        Select,
        Spend_HardCurrency,
        Spend_SoftCurrency,
        InsufficientFunds,
        MissionIntro_Loadout,
        Continue,
        Loadout_ThermalOn,
        Loadout_ThermalOff,
        Weapon_SelectStat,
        Weapon_Upgrade,
        Menu_Scroll,
        Menu_DropDown,
        Back,
        Weapon_Change,
        Weapon_Upgrade_Begin,
        Weapon_Upgrade_Complete,
        CardReward_YouGot,
        CardReward_YouGotCard,
        Weapon_UpgradeWarning,
        Loadout,
        Card_Info,
        Card_UpgradeButton,
        Weapon_Select,
        Crate_Open,
    }

    /// <summary>
    /// A member for which EventOf gives null makes no sound and raises no error, so a new member
    /// stays silent until it has a line there.
    /// </summary>
    public static void Play(SFX sfx)
    {
        if (EventOf(sfx) is { } sound)
            Audio.Post(sound);
    }

    /// <summary>
    /// The event names cannot be built from the members: Weapon_Change plays "Hud/ChangeWeapon",
    /// and both loadout members share "Hud/Loadout". The last line also matters for numbers outside
    /// the enum, because a switch expression throws when nothing matches.
    /// </summary>
    public static string? EventOf(SFX sfx) =>
        sfx switch
        {
            SFX.Select => "Hud/Select",
            SFX.Spend_HardCurrency => "Hud/SpendGold",
            SFX.Spend_SoftCurrency => "Hud/SpendCash",
            SFX.InsufficientFunds => "Hud/InsufficientFunds",
            SFX.MissionIntro_Loadout or SFX.Loadout => "Hud/Loadout",
            SFX.Continue => "Hud/Continue",
            SFX.Loadout_ThermalOn => "Hud/Loadout_ThermalOn",
            SFX.Loadout_ThermalOff => "Hud/Loadout_ThermalOff",
            SFX.Weapon_SelectStat => "Hud/WeaponStatSelect",
            SFX.Weapon_Upgrade => "Hud/UpgradeWeapon",
            SFX.Menu_Scroll => "Hud/MenuScroll",
            SFX.Menu_DropDown => "Hud/MenuDropdown",
            SFX.Back => "Hud/Back",
            SFX.Weapon_Change => "Hud/ChangeWeapon",
            SFX.Weapon_Upgrade_Begin => "Hud/WeaponUpgrade_Begin",
            SFX.Weapon_Upgrade_Complete => "Hud/WeaponUpgrade_Complete",
            SFX.CardReward_YouGot => "Hud/YouGot",
            SFX.CardReward_YouGotCard => "Hud/YouGot_DrawCard",
            SFX.Weapon_UpgradeWarning => "Hud/UpgradeWarning",
            SFX.Card_Info => "Hud/Info",
            SFX.Card_UpgradeButton => "Hud/Card_UpgradeButton",
            SFX.Weapon_Select => "Hud/WeaponSelect",
            SFX.Crate_Open => "Hud/CrateOpen",
            _ => null,
        };
}
