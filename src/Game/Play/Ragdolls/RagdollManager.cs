/// <summary>Sets how the dead are thrown and fall, and limits their number. The oldest out of sight go first.</summary>
public sealed class RagdollManager : MonoSingleton<RagdollManager>, IGameSession
{
    public float maxDeepPenetration = 0.1f; // metres a second at which a limb that is stuck is pushed out
    public CollisionDetection collisionDetectionMode = CollisionDetection.Continuous;
    public ForceMode forceMode = ForceMode.Force;
    public float forceMagnitude = 5000; // the force of a bullet
    public float applyForceDurationMin = 0.5f; // seconds over which its push fades
    public float applyForceDurationMax = 0.75f;
    public float forcExplosiveInner = 50000; // at the centre of a blast
    public float forcExplosiveOuter = 40000; // at its edge
    public float forceExplosive_UpBoostInner = 5000;
    public float forceExplosive_UpBoostOuter = 1000;
    public float applyForceDuration_Explosive = 0.25f;
    public float exitForce = 500; // when thrown out of a helicopter
    public float applyForceDuration_Exit = 0.75f;
    public bool dbgForceXZ; // for debugging: bullets only push horizontally
    public PuppetSettings stateSettingsBullet = new();
    public PuppetSettings stateSettingsExplosion = new();
    public PuppetSettings stateSettingsMelee = new();
    public PuppetSettings stateSettingsForceExit = new();
    public PuppetSettings stateSettingsCrouchSlowMo = new();
    public int maxDeadBodies = 10;

    readonly List<AIBrain> deadQueue = []; // the oldest first

    public int currentDeadBodies => deadQueue.Count;

    public void RegisterDeath(AIBrain brain)
    {
        if (!brain.IsPlayer())
            deadQueue.AddUnique(brain);
    }

    public void RemoveBrainFromDeathQueue(AIBrain brain) => deadQueue.Remove(brain);

    public PuppetSettings SettingsFor(RagdollDeath2.RagdollDeathType death) =>
        death switch
        {
            RagdollDeath2.RagdollDeathType.Explosion => stateSettingsExplosion,
            RagdollDeath2.RagdollDeathType.Melee => stateSettingsMelee,
            RagdollDeath2.RagdollDeathType.Exit => stateSettingsForceExit,
            RagdollDeath2.RagdollDeathType.CrouchedSlowMo => stateSettingsCrouchSlowMo,
            _ => stateSettingsBullet,
        };

    public void OnSessionReleaseBegin(GameSession session) => deadQueue.Clear();

    protected override void OnLateFrame()
    {
        if (deadQueue.Count <= maxDeadBodies)
            return;
        var leaving = deadQueue.Find(static brain => !brain.Alive() || brain.LiesOutOfSight) ?? deadQueue[0];
        deadQueue.Remove(leaving);
        if (leaving.Alive())
            leaving.RemoveBrainAndRagdoll();
    }
}
