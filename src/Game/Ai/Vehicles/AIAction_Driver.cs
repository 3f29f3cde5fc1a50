/// <summary>Links a vehicle to its driver's life: when he dies, it stops or explodes with everybody aboard.</summary>
public sealed class AIAction_Driver : AIAction
{
    public bool deathKillsVehicle;
    public float deathDist = 5; // metres in which it stops from cruising speed; if negative, it keeps going

    AIBrain? Vehicle => Brain.MarkUpSpawner()?.parentGO is { } parent && parent.Alive() ? parent.Get<AIBrain>() : null;

    public override string ActionTokenName() => "driver";

    public override int EvaluateWeight() =>
        Brain.IsDead() ? EvaluationDead(ActionWeights.INACTIVE) : ActionWeights.BACKGROUND;

    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        if (Vehicle is not { } vehicle)
            return false;
        if (hitInfo.IsHitTestTypeNormal() && Brain.IsDead())
            KillVehicle(vehicle, hitInfo);
        else if (!hitInfo.IsHitTestTypeNormal() && hitInfo.kill && deathKillsVehicle && !vehicle.IsDead())
        {
            hitInfo.attackingProjCore?.AddBrainKilled(Brain, hitInfo); // or he would count as one who dies with the vehicle
            hitInfo.attackingProjCore?.DoManualKill(new HitInfo(hitInfo), vehicle);
        }
        return false;
    }

    void KillVehicle(AIBrain vehicle, HitInfo driversDeath)
    {
        if (deathKillsVehicle && !vehicle.IsDead())
        {
            // The vehicle counts as a victim of the same shot, as the test for the bullet camera predicted.
            var hit = new HitInfo(driversDeath) { damage = 1e13f };
            hit.ForceKill();
            hit.attackingProjCore?.AddIgnoreBrain(hit, vehicle);
            vehicle.SetHealth(0);
            vehicle.HitBrain(hit);
            vehicle.FindAIAction<AIAction_PathVehicle>()?.HandleDeath(hit);
        }
        if (deathDist >= 0)
            vehicle.SceneObject.GetBelow<SplineFollower>()?.BrakeWithin(deathDist);
    }
}
