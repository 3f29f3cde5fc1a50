/// <summary>Arms a character with the weapons that the player takes into the mission.</summary>
public class AIAction_AddWeaponsPlayer : AIAction_AddWeapons
{
    const float DuelPower = 100000; // in a duel, every hit kills at any distance

    public override string ActionTokenName() => "addweapon_player";

    public override void LateInit() => CreatePlayerWeapons(scope: true, anims: true, PlayerController.WeaponLayer);

    /// <param name="scope">Whether to add their scope overlays.</param>
    /// <param name="anims">Whether to add their moving parts.</param>
    protected void CreatePlayerWeapons(bool scope, bool anims, int layer)
    {
        if (Brain.WeaponCarrier() is not { } carrier)
            return;
        var mission = GameSessionController.Instance.ActiveOrLoadingSession?.MissionInstance;
        carrier.DestroyWeapons();
        foreach (var (id, model) in Models())
        {
            var stats = WeaponStats.FromCraftedWeapon(id);
            if (mission?.IsPVP == true)
                stats.shotDamage = stats.damagePerBlast = stats.shotRange = DuelPower;
            if (AddWeapon(model, stats, layer, scope) && anims)
                model.Get<WeaponController>()?.SetupWeaponAnims();
        }
        if (string.IsNullOrEmpty(Brain.OverrideWeaponID()))
            SelectByType(carrier, mission?.MinimumWeaponSpec?.WeaponType);
        carrier.SetCanWeaponSwitch(Brain.CanWeaponSwitch());
        Brain.SetAnimController(Brain.animSetString);
    }

    /// <summary>The weapon given to the brain, if any, followed by the player's own.</summary>
    IEnumerable<(string ID, SceneObject Model)> Models()
    {
        if (Brain.OverrideWeaponID() is { Length: > 0 } given and not WeaponManager.Unarmed)
            yield return (given, WeaponManager.Instance.ComposeEnemyWeapon("playerOverrideWeapon", given).SceneObject);
        foreach (var id in WeaponManager.Instance.GetPlayerWeaponList())
        {
            if (WeaponManager.GetCraftingEditor().GetWeaponRoot(id) is not { } original)
                continue;
            var copy = original.Copy();
            original.Active = false;
            copy.Active = true;
            yield return (id, copy);
        }
    }

    static void SelectByType(IWeaponCarrier carrier, string? type)
    {
        var index = carrier
            .Weapons()
            ?.FindIndex(weapon =>
                string.Equals(weapon.GetWeaponStats()?.weaponTypeName, type, StringComparison.OrdinalIgnoreCase)
            );
        if (index >= 0)
            carrier.SetCurrentWeapon(index.Value);
    }
}
