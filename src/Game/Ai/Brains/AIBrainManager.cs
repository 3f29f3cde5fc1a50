/// <summary>Knows every brain, creates new ones, and can suspend them all.</summary>
public sealed partial class AIBrainManager : MonoSingletonAuto<AIBrainManager>
{
    const float OverwhelmingDamage = 1_000_000;
    const float BomberThreatDistance = 25; // metres from its goal

    /// <summary>Every started brain, pooled ones included. A death may add some: loop over a copy to kill.</summary>
    public readonly List<AIBrainBase> brainList = [];

    public readonly Dictionary<string, List<AIBrainBase>> brainFilterMap = [];

    bool globalBrainUpdateSuspended;

    /// <summary>Gives an object a brain, or resets the brain that it has.</summary>
    public AIBrain CreateBrain(SMk_Spawn? spawnPoint, SceneObject targetGo, string? definitionAIString)
    {
        targetGo.Get<AIBrain>()?.DestroyBrainBits();
        var brain = targetGo.GetOrAdd<AIBrain>();
        brain.OnCreateBrain(spawnPoint, definitionAIString);
        brain.StartUpBrain();
        brain.PostWeaponAdd();
        return brain;
    }

    public void AddBrain(AIBrainBase brain)
    {
        if (!brainList.AddUnique(brain))
            return;
        brainFilterMap.TryAdd(brain.BrainFilter, []);
        brainFilterMap[brain.BrainFilter].Add(brain);
    }

    public void RemoveBrain(AIBrainBase brain)
    {
        brainList.Remove(brain);
        brainFilterMap.GetValueOrDefault(brain.BrainFilter)?.Remove(brain);
    }

    public void SuspendGlobalBrainUpdate(bool state) => globalBrainUpdateSuspended = state;

    public bool GlobalBrainUpdateSuspended() => globalBrainUpdateSuspended;

    /// <summary>Everybody who is alive in the level, checked again when each one's turn comes.</summary>
    public IEnumerable<AIBrain> LivingBrains() => brainList.OfType<AIBrain>().Where(IsLiving).ToList().Where(IsLiving);

    public void KillAllEnemies()
    {
        foreach (var brain in LivingBrains())
        {
            if (!brain.IsEnemy() || brain.MarkUpSpawner()?.classID == "friendly")
                continue;
            var hit = new HitInfo
            {
                damage = OverwhelmingDamage,
                hitPoint = brain.Transform.Position,
                receivingCollider = brain.ownerChar?.GetHead()?.Get<Collider>(),
            };
            brain.HitBrain(hit);
            brain.UpdateCriteriaHit(hit);
        }
    }

    /// <summary>Removes everybody who is attacking a character, and bombers who are close to their goal.</summary>
    public void KillAllEnemiesTargetingChar(CharController targetingChar)
    {
        foreach (var brain in LivingBrains())
        {
            if (brain.ownerChar != null && (Attacks(brain, targetingChar) || IsAboutToExplode(brain)))
                brain.InstantDestroy();
        }
    }

    static bool IsLiving(AIBrain brain) => brain.Alive() && brain.SceneObject.ActiveInHierarchy && !brain.IsDead();

    static bool Attacks(AIBrain brain, CharController victim) =>
        brain.FindAIActionTypeAndBase<AIAction_Attack>() is { actionWeight: > 0 } attack
        && attack.GetTargetChar() == victim;

    static bool IsAboutToExplode(AIBrain brain) =>
        brain.FindAIActionTypeAndBase<AIAction_SuicideBomber>() is { actionWeight: > 0 } bomber
        && bomber.DistanceToTargetPosition() < BomberThreatDistance;
}
