/// <summary>What the blasts of one pull of the trigger have in common: whom they have hit, and whom they have killed.</summary>
public sealed class ProjectileShell
{
    static int nextAvailableID;

    public bool active; // otherwise free for the next shot
    public bool killshot; // the bullet camera follows one of its blasts
    public bool killshotComplete; // that blast has ended
    public int id; // rises from shot to shot
    public int blastCount; // that have ended
    public int blastHits; // brains hit
    public int blastCountMax;
    public bool blastDamageLimit;
    public int blastDamageCount; // blasts that hurt one brain fully

    readonly List<KeyValuePair<AIBrain, HitInfo>> brainsKilled = [];
    readonly Dictionary<AIBrain, float> brainHealth = [];
    readonly Dictionary<AIBrain, int> brainsHitCount = [];

    /// <param name="stats">None for damage that no weapon deals.</param>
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

    /// <summary>Counts a blast that hits the brain, and tells how many had before.</summary>
    public int IncBrainHitCount(AIBrain aiBrain)
    {
        var before = brainsHitCount.GetValueOrDefault(aiBrain);
        brainsHitCount[aiBrain] = before + 1;
        return before;
    }

    /// <summary>The health that the brain would have if this test shot were real.</summary>
    public float GetBrainHealth(AIBrain aiBrain) => brainHealth.GetValueOrDefault(aiBrain, aiBrain.health);

    public void SetBrainHealth(AIBrain aiBrain, float health) => brainHealth[aiBrain] = health;

    /// <summary>Those who aren't enemies come first: a dead hostage fails the mission before a dead target wins it.</summary>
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
