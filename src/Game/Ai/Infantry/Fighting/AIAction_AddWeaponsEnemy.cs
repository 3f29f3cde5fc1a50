/// <summary>Gives an enemy the weapon that his behaviour or card names, and the matching controller.</summary>
public sealed class AIAction_AddWeaponsEnemy : AIAction_AddWeapons
{
    const string ViewerPreset = "enemy_ui_viewer";
    const string Rifle = "rifle";

    public override string ActionTokenName() => "addweapon_enemy";

    public override void LateInit()
    {
        // A result other than null decides two things: which weapon he gets, and that it is
        // composed as a fitted weapon instead of an enemy one.
        var players = PlayersWeapon();
        var weaponID = players ?? ChooseWeapon();
        if (weaponID is not ("" or "UNARMED"))
        {
            var (weapons, name) = (WeaponManager.Instance, "enemyMetaWeapon : " + weaponID);
            var model =
                players != null
                    ? weapons.ComposeFittedWeapon(name, weaponID)
                    : weapons.ComposeEnemyWeapon(name, weaponID);
            AddWeapon(model?.SceneObject, WeaponStats.FromCraftedWeapon(weaponID), layer: 0, allowScopeOVerlay: false);
        }
        // Stays outside the condition, because an unarmed enemy needs his controller too.
        Brain.SetAnimController(Brain.animSetString);
    }

    string ChooseWeapon()
    {
        // His own ID wins whenever it isn't empty. Otherwise the first entry of the spawner's list
        // counts, but only if it starts with "weapon"; a missing or empty list leaves him with the
        // empty ID, and so without a weapon.
        var own = Brain.OverrideWeaponID();
        return
            own == ""
            && Brain.MarkUpSpawner()?.GetEnemyWeaponList() is [var first, ..]
            && first.StartsWith("weapon", StringComparison.Ordinal)
            ? first
            : own;
    }

    /// <summary>
    /// In a menu, the player's figure carries his weapon of the type that the mission requires. Null for everybody else.
    /// </summary>
    string? PlayersWeapon()
    {
        // This flag settles the matter before the spawner or the menu preset is looked at.
        if (Brain.HasPlayersWeapon)
            return Brain.OverrideWeaponID();
        if (Brain.MarkUpSpawner() is not { } spawn)
            return null;
        var isInViewer = spawn.aiPreset == ViewerPreset || spawn.aiOverride.Contains(ViewerPreset);
        var standsForPlayer = spawn is SMk_Player || (spawn.isPlayer && Brain.OverrideWeaponID() == "");
        var mission = GameSessionController.Instance?.ActiveOrLoadingSession?.ReferenceMissionInstance;
        // Having no mission at all is fine here; only one known to be PVP rules the player's
        // weapon out.
        if (!isInViewer || !standsForPlayer || mission?.IsPVP == true)
            return null;
        // The rifle steps in twice: when no mission names a weapon type, and when the named type
        // has no entry in the table.
        var bases = WeaponManager.GetCraftingEditor().weaponTypeToBaseID;
        return bases.GetValueOrDefault(mission?.MinimumWeaponSpec?.WeaponType ?? Rifle)
            ?? bases.GetValueOrDefault(Rifle);
    }
}
