/// <summary>A figure that looks and searches like the opponent, until it is hit or its time is up.</summary>
public sealed class AIAction_PVPDecoy : AIAction_PVPBot
{
    public override string ActionTokenName() => "player_pvpdecoy";

    public override void InitialiseAction()
    {
        base.InitialiseAction();
        Character?.SetSkinAndWeaponRenderState(skinShow: true, weaponShow: true, forced: true);
    }

    public override void PostCharacterSetup() { }

    public override void BrainAwakeUpdate()
    {
        if (ownerBrain?.IsDead() != false) // it may have just been removed in this frame
            return;
        UpdateTargeting();
        AimAsItLooks();
        if (Match?.MatchSyncExpired(PVPMatch.MakeBuffSyncKey(PVPMatch.matchTime_DecoyBuff, Brain.ReplicaKey())) == true)
            Brain.FindAIAction<AIAction_HitDecoy>()?.ActionProcessHit(new HitInfo());
    }
}
