/*
 * Runs a prize from its draw to its removal. LateInit reads the weights and OnSpawned draws a kind
 * from them, so the first has to come before the second. The hit that kills the pickup is kept in
 * hitInfoLocal, which closes it to further hits and starts a timer in EvaluateWeight. The prize is
 * granted at once, and the brain is removed when the timer runs out, or straight away if there is
 * no ArenaPickup object to collect.
 */
using System.Globalization;

/// <summary>A prize in an arena. Its kind is drawn when it appears, and whoever shoots it gets it.</summary>
public sealed class AIAction_ArenaPickup : AIAction
{
    const char None = ' ';
    const float RemovalSeconds = 2;

    public string pickupWeights = "c#1,b#1,i#1,f#1,e#1,m#1,k#1"; // the kinds and their weights

    readonly OrderedDictionary<char, float> pickupWeight = [];
    ArenaPickup? arenaPickup;
    HitInfo? hitInfoLocal; // the hit that collected it; null until then
    float timeoutRemoval;
    bool isRemoved;

    public char pickupType { get; private set; } = None;

    public override string ActionTokenName() => "arenapickup";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            {string.Join(" ", pickupWeight.Select(kind => $"{kind.Key}={kind.Value}"))}
            SELECTED: {pickupType}
            """;

    public override void InitialiseAction() => Brain.SetHasHitAction(true);

    public override void LateInit()
    {
        InitPickupListAndWeights();
        arenaPickup = Brain.SceneObject.GetBelow<ArenaPickup>();
    }

    public override void PostCharacterSetup() => (hitInfoLocal, timeoutRemoval, isRemoved) = (null, 0, false);

    public override void OnSpawned()
    {
        pickupType = GetRandomPickup();
        arenaPickup?.SetPickupType(pickupType);
    }

    public override int EvaluateWeight()
    {
        if (hitInfoLocal == null)
            return ActionWeights.BACKGROUND;
        if ((timeoutRemoval += Time.Delta) > RemovalSeconds)
            RemovePickup();
        return ActionWeights.INACTIVE;
    }

    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        if (!hitInfo.IsHitTestTypeNormal() || hitInfoLocal != null)
            return false;
        Brain.SetDamage(hitInfo.damage);
        if (!Brain.IsDead())
            return true;
        // Set before Grant, so that a hit arriving while the prize is handed out is refused by the
        // test above.
        hitInfoLocal = hitInfo;
        hitInfo.attackingProjCore?.AddIgnoreBrain(hitInfo, Brain);
        Grant();
        if (arenaPickup.Alive())
            arenaPickup.Collected();
        else
            RemovePickup();
        return true;
    }

    void Grant()
    {
        switch (pickupType)
        {
            case 'b':
                Log.Info("PICKUP: SMART BOMB");
                DoSmartBomb();
                break;
            case 'c':
                MissionManager.LastStartedMission.numArenaCashPickups += 1;
                break;
            case 'i':
                Log.Info("PICKUP: 15s INVULNERABLE");
                var seconds = MetaConstsManager.metaConsts.arenaPickupInvulnerabilityTime;
                BuffManager.Instance.EquipBuff(
                    "buffReduceDamage",
                    [100],
                    null,
                    EquippedBuff.SourceType.arenaPickup,
                    seconds
                );
                break;
            case 'k':
                Log.Info("PICKUP: KILLING SPREE");
                MissionManager.Instance.IncKillingSpreeLevel();
                break;
        }
    }

    static void DoSmartBomb()
    {
        if (PlayerController.GetActivePlayer() is not { } player)
            return;
        foreach (
            var brain in AIBrainManager
                .Instance.LivingBrains()
                .Where(brain => !brain.IsDestructible() && brain.IsEnemy())
        )
            brain.HitBrainWithKillDamage(HitInfo.DamageType.Splash, player.GetAIBrain());
    }

    void RemovePickup()
    {
        // EvaluateWeight keeps calling this once the 2 seconds are over, and ActionProcessHit may
        // have done so before; the flag lets only the first call through.
        if (isRemoved)
            return;
        isRemoved = true;
        Brain.HandleRemoval();
        Brain.KillMe(hitInfoLocal);
    }

    // The server can change how likely each kind is, but it can't add kinds.
    void InitPickupListAndWeights()
    {
        pickupWeight.Clear();
        foreach (var (code, weight) in Entries(pickupWeights))
        {
            if (!pickupWeight.TryAdd(code, weight))
                Log.Warning($"[AI] The pickup \"{code}\" has two weights in \"{pickupWeights}\"; the first counts");
        }
        foreach (var (code, factor) in Entries(MetaConstsManager.metaConsts.arenaPickupsWeights))
        {
            // The factor multiplies the local weight: "i#2" here and "i#0.5" there make 1, and a
            // factor of 0 keeps the kind from being drawn.
            if (pickupWeight.ContainsKey(code))
                pickupWeight[code] *= factor;
        }
    }

    static IEnumerable<(char Code, float Weight)> Entries(string? table)
    {
        foreach (var entry in ScriptText.Pieces(table ?? ""))
        {
            // "c#1" and "c=1" both give ('c', 1). Only the first letter of a longer name counts,
            // and an entry with other than two pieces, an empty name or a weight that isn't a
            // number is left out silently.
            if (
                entry.Split('#', '=') is [[var code, ..], var text]
                && float.TryParse(text, CultureInfo.InvariantCulture, out var weight)
            )
                yield return (code, weight);
        }
    }

    char GetRandomPickup()
    {
        // Each kind takes a stretch of the sum as long as its weight. With the default weights of
        // 1 and a draw of 2.5, 'c' leaves 1.5, 'b' 0.5 and 'i' -0.5, so 'i' is drawn. An empty
        // table gives None.
        var drawn = GlobalRandom.Range(0, pickupWeight.Values.Sum());
        foreach (var (code, weight) in pickupWeight)
        {
            if ((drawn -= weight) < 0)
                return code;
        }
        return None;
    }
}
