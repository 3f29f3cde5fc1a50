/// <summary>What the blasts from one pull of the trigger share: whom they have hit and killed.</summary>
public sealed class ProjectileShell
{
    static int nextAvailableID;

    public bool active; // if false, free for the next shot
    public bool killshot; // the bullet camera follows one of its blasts
    public bool killshotComplete; // that blast has ended
    public int id; // increases with each shot
    public int blastCount; // blasts that have ended
    public int blastHits; // brains that were hit
    public int blastCountMax;
    public bool blastDamageLimit;
    public int blastDamageCount; // blasts that do full damage to one brain

    readonly List<KeyValuePair<AIBrain, HitInfo>> brainsKilled = [];
    readonly Dictionary<AIBrain, float> brainHealth = [];
    readonly Dictionary<AIBrain, int> brainsHitCount = [];

    /// <param name="stats">Null for damage that doesn't come from a weapon.</param>
    public void Initialise(WeaponStats? stats)
    {
        active = true;
        killshot = killshotComplete = false;
        id = nextAvailableID++;
        blastCount = blastHits = 0;
        blastCountMax = stats?.blastCount ?? 0;
        blastDamageCount = stats?.blastDamageCount ?? 0;
        blastDamageLimit = blastCountMax != blastDamageCount;
        brainsKilled.Clear();
        brainHealth.Clear();
        brainsHitCount.Clear();
    }

    /// <summary>Counts a blast that hits the brain, and returns how many had hit it before.</summary>
    public int IncBrainHitCount(AIBrain aiBrain)
    {
        var before = brainsHitCount.GetValueOrDefault(aiBrain);
        brainsHitCount[aiBrain] = before + 1;
        return before;
    }

    /// <summary>The health that the brain would have if this test shot were real.</summary>
    public float GetBrainHealth(AIBrain aiBrain) => brainHealth.GetValueOrDefault(aiBrain, aiBrain.health);

    public void SetBrainHealth(AIBrain aiBrain, float health) => brainHealth[aiBrain] = health;

    /// <summary>Puts enemies last: a dead hostage must fail the mission before a dead target wins it.</summary>
    public void AddBrainKilled(AIBrain aiBrain, HitInfo hitInfo)
    {
        if (!HasBrainKilled(aiBrain))
            brainsKilled.Insert(aiBrain.IsEnemy() ? brainsKilled.Count : 0, new(aiBrain, hitInfo));
    }

    public bool HasBrainKilled(AIBrain aiBrain)
    {
        foreach (var (killed, _) in brainsKilled)
        {
            if (killed == aiBrain)
                return true;
        }
        return false;
    }

    public List<KeyValuePair<AIBrain, HitInfo>> GetBrainsKilled() => brainsKilled;

    public void ClearBrainsKilled() => brainsKilled.Clear();

    public int GetNumEnemyBrainsKilled() => brainsKilled.Count(static kill => kill.Key.Alive() && kill.Key.IsEnemy());
}
