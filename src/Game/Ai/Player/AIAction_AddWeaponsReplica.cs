/// <summary>Gives the player's weapons to a figure that mirrors him, and that is only ever seen from outside.</summary>
public sealed class AIAction_AddWeaponsReplica : AIAction_AddWeaponsPlayer
{
    public override string ActionTokenName() => "addweapon_replica";

    public override void LateInit() => CreatePlayerWeapons(scope: false, anims: false, Layers.Find("CharHitZone"));
}
