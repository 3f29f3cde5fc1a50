/// <summary>Gives an enemy the weapon that his behaviour or card names, and the matching controller.</summary>
public sealed class AIAction_AddWeaponsEnemy : AIAction_AddWeapons
{
    const string ViewerPreset = "enemy_ui_viewer";
    const string Rifle = "rifle";

    public override string ActionTokenName() => "addweapon_enemy";

    public override void LateInit()
    {
        var weaponID = ChooseWeapon();
        if (weaponID is not ("" or "UNARMED"))
        {
            var model = WeaponManager.Instance.ComposeEnemyWeapon("enemyMetaWeapon : " + weaponID, weaponID);
            AddWeapon(model?.SceneObject, WeaponStats.FromCraftedWeapon(weaponID), layer: 0, allowScopeOVerlay: false);
        }
        Brain.SetAnimController(Brain.animSetString);
    }

    string ChooseWeapon()
    {
        var own = Brain.OverrideWeaponID();
        if (Brain.MarkUpSpawner() is not { } spawn)
            return own;
        var mission = GameSessionController.Instance?.ActiveOrLoadingSession?.ReferenceMissionInstance;
        var isInViewer = spawn.aiPreset == ViewerPreset || spawn.aiOverride.Contains(ViewerPreset);
        var standsForPlayer = spawn is SMk_Player || (own == "" && spawn.isPlayer);
        if (isInViewer && standsForPlayer && mission?.IsPVP != true)
            own = WeaponFor(mission);
        return
            own == ""
            && spawn.GetEnemyWeaponList() is [var first, ..]
            && first.StartsWith("weapon", StringComparison.Ordinal)
            ? first
            : own;
    }

    // In a menu, the player's figure carries the weapon type that the mission requires.
    static string WeaponFor(MissionInstance? mission)
    {
        var bases = WeaponManager.GetCraftingEditor().weaponTypeToBaseID;
        return bases.GetValueOrDefault(mission?.MinimumWeaponSpec?.WeaponType ?? Rifle)
            ?? bases.GetValueOrDefault(Rifle)
            ?? "";
    }
}
