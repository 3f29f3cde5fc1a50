/*
 * Keeps the victim of an attack in two fields, targetChar and targetTransform, which the derived
 * attacks share. PostWeaponAdd and SetNewTarget turn the names into a plain list without
 * wildcards, and UpdateTarget then draws on it. UpdateTarget keeps a victim while he stays valid,
 * then tries the list, then the player, and at last a point straight ahead. Derived classes narrow
 * the choice through TargetInRange and react to a scripted change in Retargetted.
 */
using static AnimationConstants;

/// <summary>The base of all attacks: picks a named victim, or else the player, and a point to aim at.</summary>
public abstract class AIAction_Attack : AIAction
{
    const float FarAhead = 100; // metres

    public string targetName = ""; // the name of a spawn; with a star, all spawns whose names contain the rest
    public List<string> targetList = [];
    public bool orderTargets; // picks the first by name instead of a random one
    public bool playerFallback = true;
    public float range = -1; // metres; 0 or less for no limit
    public float missAim; // metres

    protected CharController? targetChar;
    protected Transform? targetTransform;

    /// <summary>
    /// Scratch list of ChooseNamedTarget, kept to avoid a new list for each choice; it means
    /// nothing between calls.
    /// </summary>
    readonly List<AIBrain> activeList = [];

    public CharController? GetTargetChar() => targetChar;

    /// <summary>
    /// If the aimed-at part is gone but the character is alive, his own transform serves instead.
    /// </summary>
    public Transform? GetTargetTrans() =>
        targetTransform.Alive() ? targetTransform
        : targetChar.Alive() ? targetChar.Transform
        : null;

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Target: {GetTargetTrans()?.Name ?? "NULL"} of {targetChar?.Name ?? "NULL"}
            Target list: {string.Join(", ", targetList)}
            Range: {range}
            Ammo: {Brain.Weapon?.GetCurrentClipAmmo()}
            """;

    public override void PostWeaponAdd()
    {
        // An empty targetName may get into the list here; ProcessTargetWildcards removes it again.
        targetList.AddUnique(targetName);
        ProcessTargetWildcards();
        UpdateTarget();
    }

    public void SetNewTarget(string newTargetName)
    {
        // The old victim has to go first, or UpdateTarget would keep him while he is valid.
        // Retargetted comes last, since an override may read the new targetChar.
        ClearTargets();
        targetList.Add(targetName = newTargetName);
        ProcessTargetWildcards();
        UpdateTarget();
        Retargetted();
    }

    public void ClearTargets()
    {
        targetList.Clear();
        (targetChar, targetTransform) = (null, null);
    }

    /// <summary>
    /// Unlike ClearTargets, this keeps the names, so the same victim may be picked again.
    /// </summary>
    public void ForceRetarget()
    {
        (targetChar, targetTransform) = (null, null);
        UpdateTarget();
    }

    public virtual bool TargetInRange(Vector3 vPos) => true;

    /// <summary>Drops an invalid victim, picks one if there is none, and returns the point to aim at.</summary>
    public virtual Vector3 UpdateTarget()
    {
        // Dead, stopped or out-of-range victims are dropped before anything else, the player
        // included.
        if (targetChar != null && !IsStillTarget(targetChar))
            (targetChar, targetTransform) = (null, null);
        // A live transform blocks a new choice, so a random pick holds from frame to frame. This
        // also holds for the player: once he is the target, names are not tried again until he
        // becomes invalid or the fields are cleared.
        if (!targetTransform.Alive() && ChooseNamedTarget() is { } named)
            (targetChar, targetTransform) = (named.ownerChar, named.GetTargetPosition(AIBrain.AnyTargetPosition));
        if (targetTransform.Alive())
            return Missing(targetTransform.Position);
        // The point ahead leaves the target fields alone, so callers still see that there is no
        // victim.
        return playerFallback && Brain.IsEnemy()
            ? TargetPlayer()
            : Brain.Transform.Position + Brain.Transform.Forward * FarAhead;
    }

    /// <summary>Blends the animator between calm and alarmed. False if it is almost calm.</summary>
    protected bool UpdateAlertBlend()
    {
        if (Anim is not { } animator)
            return false;
        var (blend, goal) = (animator.GetFloat(animVAR_AlertedBlend), animator.GetFloat(animVAR_Alerted));
        // The last factor is 1 at 60 frames a second and grows with longer frames, which ties the
        // blend to time instead of frame count.
        blend = Ulvar.Math.Interp(blend, goal, 0.1f, Time.Delta * 60);
        animator.SetFloat(animVAR_AlertedBlend, blend);
        return blend > 0.05f;
    }

    /// <summary>Called when a script has named another victim.</summary>
    protected virtual void Retargetted() { }

    bool IsStillTarget(CharController victim) =>
        victim.Running && !victim.IsDead() && TargetInRange(victim.Transform.Position);

    /// <summary>
    /// The direction is drawn anew on each call, so the aim point jumps about instead of missing
    /// steadily to one side.
    /// </summary>
    Vector3 Missing(Vector3 point) => missAim == 0 ? point : point + Bearing.AnyDirection() * missAim;

    Vector3 TargetPlayer()
    {
        // Later calls find the head alive and return early from UpdateTarget, so the camera's
        // position serves mainly in the call that picks him.
        if (PlayerController.GetActivePlayer() is { } player)
            (targetChar, targetTransform) = (
                player,
                player.GetAnimBone(CharController.AnimBoneID.Head) ?? player.Transform
            );
        return CameraManager.Instance.GetCamera(CameraManager.cameraMainGameWeapon)?.Transform.Position
            ?? Missing(ScenarioManager.Instance?.PlayerCameraPos() ?? Vector3.Zero);
    }

    AIBrain? ChooseNamedTarget()
    {
        activeList.Clear();
        foreach (var name in targetList)
        {
            // Names without a spawn, or whose spawn has no active, living brain in range, are
            // passed over but stay in the list for later choices.
            var brain = SMk_Spawn.Named(name)?.GetBrain();
            if (
                brain is { SceneObject.ActiveInHierarchy: true }
                && !brain.IsDead()
                && TargetInRange(brain.Transform.Position)
            )
                activeList.Add(brain);
        }
        // The candidates keep the order of targetList, which is sorted when orderTargets is set,
        // so the first one is also the first by name.
        return activeList.Count == 0 ? null
            : orderTargets ? activeList[0]
            : activeList.GetRandom();
    }

    void ProcessTargetWildcards()
    {
        // Wildcards are resolved once, against the spawns known now: "guard*" might become
        // "guard1" and "guard2", and the pattern itself is lost. The list is replaced, so a
        // reference taken earlier goes stale.
        targetList = [.. targetList.SelectMany(Meant).Where(name => name != "").Distinct()];
        if (orderTargets)
            targetList.Sort(StringComparer.InvariantCulture);

        static IEnumerable<string> Meant(string name) =>
            name.Contains('*')
                ? ScenarioManager.Instance?.GetSpawnNamesContaining(name.Replace("*", "")) ?? []
                : [name];
    }
}
