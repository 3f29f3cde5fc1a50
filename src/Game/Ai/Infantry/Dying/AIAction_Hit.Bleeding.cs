// With the right buff, the player's shots keep hurting their victims.
public partial class AIAction_Hit
{
    const float TickSeconds = 0.25f;
    const int Ticks = 20;

    HitInfo? timedHitInfo; // a single tick of damage; null unless he is bleeding
    (Transform Limb, Vector3 Place) wound; // moves with him
    float timedDamageTimer;
    float timedDamageRemaining;

    void BeginBleeding(HitInfo hit)
    {
        if (!hit.AttackerIsPlayer() || !hit.IsDamageTypeNormal())
            return;
        var percent = BuffManager.Instance.ModifyStat(0, BuffManager.EnemyTimedDamageHash, hitInfo: hit);
        if (percent <= 0)
            return;
        timedDamageRemaining = percent * Brain.MaxHealth() / 100;
        var limb = hit.receivingCollider?.Transform ?? Brain.Transform;
        wound = (limb, limb.PointToLocal(hit.hitPoint));
        var tick = timedDamageRemaining / Ticks;
        // Drops the bullet: by the time he dies, its shell may belong to another shot.
        if (timedHitInfo == null || tick > timedHitInfo.damage)
            timedHitInfo = new(hit)
            {
                damage = tick,
                damageType = HitInfo.DamageType.BleedOut,
                attackingProjCore = null,
            };
    }

    void Bleed()
    {
        if (timedHitInfo is not { } tick || (timedDamageTimer += Time.Delta) < TickSeconds)
            return;
        if ((timedDamageRemaining -= tick.damage) <= 0)
        {
            (timedHitInfo, timedDamageTimer, timedDamageRemaining) = (null, 0, 0);
            return;
        }
        timedDamageTimer -= TickSeconds;
        var (brain, core) = (Brain, new ProjectileCore());
        core.InitForNormalDamage();
        var hit = new HitInfo(tick) { attackingProjCore = core, hitPoint = wound.Limb.PointToWorld(wound.Place) };
        brain.HitBrain(hit);
        if (brain.IsDead())
            core.AddBrainKilled(brain, hit); // counted together with anybody who dies as a result
        core.Release();
    }
}
