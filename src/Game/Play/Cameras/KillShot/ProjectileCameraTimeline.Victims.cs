// Whom the camera looks at after the impact, and for how long. Times are in real seconds, however slow the world is.
public sealed partial class ProjectileCameraTimeline
{
    const float normalKillTargetFocusTime = 2;
    const float explosionKillTargetFocusTime = 0.6f;
    const float explosiveHitKillTargetFocusTime = 1.5f;
    const float killTargetSettleTime = 1;
    const float Headroom = 0.15f; // metres above a victim's chest
    const float StandingChest = 1.3f; // metres above his feet
    const float Lags = 0.45f; // share of his fall that the view leaves out: he ends low, with land above him
    const float Depth = 12; // metres below the camera's course at which it lets go of whoever falls out of a helicopter
    const float nextKilledTargetBlendRate = 0.1f; // share of the way in each sixtieth of a second

    static readonly int waterLayers = Layers.Mask("Water");

    readonly List<float> allBrainsKilledTimer = []; // seconds after the impact at which each victim's turn begins
    List<AIBrain>? allBrainsKilled;
    AIBrain? targetBrain;
    bool isExplosion;
    float postImpactEventTimer;
    float postImpactEventTimerMax;

    /// <summary>How much of its way the camera's aim makes in this frame.</summary>
    static float EasedShare => Ulvar.Math.Interp(0, 1, nextKilledTargetBlendRate, Time.UnscaledDelta * 60);

    void PlanVisits(List<AIBrain> victims)
    {
        allBrainsKilled = victims;
        allBrainsKilledTimer.Clear();
        isExplosion =
            victims is [var first, ..]
            && (first.IsDestructible() || first.FindAIAction<AIAction_Driver>() is { deathKillsVehicle: true });
        var total = 0f;
        for (var i = 0; i < Math.Max(victims.Count, 1); i++)
        {
            allBrainsKilledTimer.Add(total);
            total +=
                !isExplosion ? normalKillTargetFocusTime
                : i == 0 ? explosionKillTargetFocusTime
                : explosiveHitKillTargetFocusTime;
        }
        (postImpactEventTimer, postImpactEventTimerMax) = (0, total + killTargetSettleTime);
    }

    void VisitVictims()
    {
        postImpactEventTimer += Time.UnscaledDelta;
        if (allBrainsKilled is not { Count: > 0 })
            return;
        var turn = 0;
        while (turn + 1 < allBrainsKilled.Count && postImpactEventTimer >= allBrainsKilledTimer[turn + 1])
            turn++;
        targetBrain = allBrainsKilled[turn];
        canCameraOrbit &= turn == 0;
        if (!targetBrain.Alive() || !targetBrain.ownerChar.Alive())
            return;
        var chest =
            targetBrain.ownerChar.GetAnimBone(CharController.AnimBoneID.Spine) ?? targetBrain.ownerChar.Transform;
        if (trackingPosition.Y - chest.Position.Y > Depth || IsUnderWater(chest.Position))
            return;
        var fallen = Math.Clamp(targetBrain.Transform.Position.Y + StandingChest - chest.Position.Y, 0, StandingChest);
        trackingImpactPosition = Blend.Linear(
            trackingImpactPosition,
            chest.Position + Vector3.UnitY * (Headroom + Lags * fallen),
            EasedShare
        );
    }

    bool IsUnderWater(Vector3 place)
    {
        var below = place - trackingPosition;
        return Physics.RayCast(trackingPosition, below, out _, below.Length(), waterLayers);
    }
}
