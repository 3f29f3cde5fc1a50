// A bullet's part in its shell.
public sealed partial class ProjectileCore
{
    static readonly List<ProjectileShell> shells = new(4);

    static ProjectileCore() =>
        Engine.Ended += static () =>
        {
            shells.Clear();
            meshHit.Clear();
        };

    /// <summary>A shell for one pull of the trigger. It is free again when its last blast is released.</summary>
    public static ProjectileShell CreateShell(WeaponStats? stats)
    {
        if (shells.Find(static shell => !shell.active) is not { } free)
            shells.Add(free = new ProjectileShell());
        free.Initialise(stats);
        return free;
    }

    /// <summary>Makes this the source of damage that no weapon deals.</summary>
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

    /// <summary>Those whom any blast of the shot has killed, with their hits; none without a shell.</summary>
    public List<KeyValuePair<AIBrain, HitInfo>>? GetBrainsKilled() => shell?.GetBrainsKilled();

    /// <summary>Counts a brain as hit and killed, so that nothing more happens to it in this shot.</summary>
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

    /// <summary>Counts this blast as ended. With the last one, the mission hears what the shot has done.</summary>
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
