// How a bullet uses its shell.
public sealed partial class ProjectileCore
{
    static readonly List<ProjectileShell> shells = new(4);

    static ProjectileCore() =>
        Engine.Ended += static () =>
        {
            shells.Clear();
            meshHit.Clear();
        };

    /// <summary>A shell for one pull of the trigger. It is reused once its last blast has been released.</summary>
    public static ProjectileShell CreateShell(WeaponStats? stats)
    {
        if (shells.Find(static shell => !shell.active) is not { } free)
            shells.Add(free = new ProjectileShell());
        free.Initialise(stats);
        return free;
    }

    /// <summary>Prepares it to cause damage that doesn't come from a weapon.</summary>
    public void InitForNormalDamage() => InitWithoutWeapon(HitInfo.DamageType.Normal);

    public void InitForSplashDamage() => InitWithoutWeapon(HitInfo.DamageType.Splash);

    public void AddBrainHit(AIBrain aiBrain)
    {
        if (HasBrainHit(aiBrain))
            return;
        brainsHit.Add(aiBrain.InstanceId);
        shell?.blastHits += 1;
    }

    public bool HasBrainHit(AIBrain aiBrain) => brainsHit.Contains(aiBrain.InstanceId);

    public void AddBrainKilled(AIBrain aiBrain, HitInfo hitInfo)
    {
        if (aiBrain.Alive() && aiBrain.SceneObject.Active)
            shell?.AddBrainKilled(aiBrain, hitInfo);
    }

    public bool HasBrainKilled(AIBrain aiBrain) => shell?.HasBrainKilled(aiBrain) == true;

    /// <summary>Everybody killed by any blast of the shot, with the hits that did it; null without a shell.</summary>
    public List<KeyValuePair<AIBrain, HitInfo>>? GetBrainsKilled() => shell?.GetBrainsKilled();

    /// <summary>Counts a brain as hit and killed, so that this shot doesn't affect it again.</summary>
    public void AddIgnoreBrain(HitInfo hit, AIBrain aiBrain)
    {
        AddBrainHit(aiBrain);
        AddBrainKilled(aiBrain, hit);
    }

    public void ResetIgnoreBrains()
    {
        brainsHit.Clear();
        shell?.ClearBrainsKilled();
    }

    /// <summary>Counts this blast as ended. The last one reports the shot's results to the mission.</summary>
    public void UpdateShellOnRelease()
    {
        if (shell is not { active: true } ending || ++ending.blastCount < ending.blastCountMax)
            return;
        if (IsHitTestTypeNormal())
        {
            if (IsOwnerPlayer() && ending.GetNumEnemyBrainsKilled() > 1)
                MissionManager.LastStartedMission.RecordMultiKill();
            UpdateCriteria();
            if (ending.killshot)
                CameraManager.Instance.OnProjectileShellDestroyed();
            ending.killshot = false;
        }
        ending.active = false;
    }

    public void UpdateCriteria()
    {
        var kills = GetBrainsKilled();
        for (var i = 0; i < kills?.Count; i++)
        {
            if (kills[i].Key.Alive())
                kills[i].Key.UpdateCriteriaHit(kills[i].Value);
        }
    }

    void InitWithoutWeapon(HitInfo.DamageType type)
    {
        (ownerWeapon, damageType, hitTestType) = (null, type, HitInfo.HitTestType.Normal);
        shell = CreateShell(null);
    }
}
