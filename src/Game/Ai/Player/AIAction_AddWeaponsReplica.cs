/// <summary>Gives the player's weapons to his replica, which is only seen from outside.</summary>
public sealed class AIAction_AddWeaponsReplica : AIAction_AddWeaponsPlayer
{
    public override string ActionTokenName() => "addweapon_replica";

    public override void LateInit() => CreatePlayerWeapons(scope: false, anims: false, Layers.Find("CharHitZone"));
}
