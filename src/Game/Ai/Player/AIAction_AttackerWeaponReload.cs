/// <summary>Reloads when the clip is empty or the player asks for it, in exactly the weapon's reload time.</summary>
public sealed class AIAction_AttackerWeaponReload : AIAction_AttackerWeaponHandling
{
    const float Loaded = 0.99f; // share of the animation after which the rounds are in

    /// <summary>
    /// CanTrigger treats this reason as acceptable, so no other refusal may use the same text. It
    /// has to be a const to appear in that pattern.
    /// </summary>
    const string ArmsAreBusy = "Unknown";

    bool reloadTactical; // with a round still in the weapon

    public override string ActionTokenName() => "attackerweaponreload";

    public override int EvaluateWeight()
    {
        // Returning here also keeps reloadTactical as it was chosen at the start; it decides which
        // parameter IsUnderWay reads.
        if (inProgress)
            return Evaluation(ActionWeights.RELOAD, "In Progress");
        if (Refusal(Player?.GetWeaponReloadRequested() ?? false) is { } reason)
            return Refuse(reason);
        // This fills the clip during the evaluation itself, so the action has nothing left to do
        // and refuses.
        if (CheckInstantReload())
            return Refuse("Instant Reload");
        reloadTactical = Weapon is { } weapon && weapon.GetCurrentClipAmmo() != 0 && weapon.HasTacticalReload();
        return Evaluation(ActionWeights.RELOAD, "Reload Request");
    }

    /// <summary>Whether a reload follows, at once or as soon as the arms are free.</summary>
    public override bool CanTrigger(bool buttonPressed, bool buttonHeld) =>
        !inProgress && Weapon is { } weapon && !IsFull(weapon) && Refusal(requested: true) is null or ArmsAreBusy;

    public override void BrainActiveLateUpdate()
    {
        if (IsUpperbodyAnimReloading(Arms.FullPathHash))
            Weapon?.SynchroniseWeaponAnims(Anim, Arms);
    }

    public override void DeactivateAction()
    {
        EndMotion();
        // Comes after the clip has been filled, if it was, so that the base picks the resting
        // position from the new count.
        base.DeactivateAction();
        Player?.UpdateHUDReloadProgress(0);
        if (Player != null && !PlayerController.IsProjectileCameraActive())
            MissionManager.LastStartedMission.numReloads += 1;
    }

    protected override void Begin(Animator animator, WeaponController weapon)
    {
        // Speed is the clip's length divided by the wanted time: a 5 s clip with a reload time of
        // 2.5 s plays at 2.
        var speed = reloadTactical
            ? ClipLength(animator, "Reload_TAC", otherwise: 3.333f) / weapon.GetReloadTacTime()
            : ClipLength(animator, "Reload", otherwise: 5) / weapon.GetReloadTime();
        animator.SetFloat(animVAR_ReloadSpeed, speed);
        animator.SetBool(reloadTactical ? animVAR_ReloadTactical : animVAR_Reload, true);
        weapon.SetWeaponAnims(reloadTactical ? weaponAnimIDsReloadTac : weaponAnimIDsReload);
    }

    protected override bool IsUnderWay(Animator animator) =>
        animator.GetBool(reloadTactical ? animVAR_ReloadTactical : animVAR_Reload);

    protected override void Follow(PlayerController player, Animator animator, WeaponController weapon)
    {
        // Until the change is complete, Arms is still the old state. The time of a looping state
        // can be well above 1 and would pass for a finished reload.
        if (!IsUpperbodyAnimReloading(Arms.FullPathHash))
            return;
        player.UpdateHUDReloadProgress(Arms.NormalisedTime);
        if (Arms.NormalisedTime < Loaded)
            return;
        // The rounds go in before EndMotion clears inProgress, or the next evaluation could find
        // the clip still empty.
        FillClip();
        EndMotion();
    }

    /// <summary>
    /// Null means that a reload can start now. An empty clip needs no request. Busy arms are
    /// reported before a full clip, which is why CanTrigger checks IsFull on its own.
    /// </summary>
    string? Refusal(bool requested) =>
        Hindrance(isReload: true)
        ?? (
            Weapon is not { } weapon ? "No Weapon"
            : !ArmsAreFree ? ArmsAreBusy
            : IsFull(weapon) ? "Clip Full"
            : !requested && weapon.GetCurrentClipAmmo() != 0 ? "Not requested"
            : null
        );

    /// <summary>Whether a buff spares him the reload.</summary>
    bool CheckInstantReload()
    {
        // The base value is 0, so a result above it can only come from a buff.
        var instant = BuffManager.Instance.ModifyStat(0, BuffManager.InstantReloadHash) > 0;
        if (instant)
            FillClip();
        return instant;
    }

    void FillClip()
    {
        Weapon?.Reload();
        Player?.UpdateHUDClipInfo();
    }

    static bool IsFull(WeaponController weapon) => weapon.GetCurrentClipAmmo() == weapon.GetClipCapacity();

    void EndMotion()
    {
        // Both are cleared, whichever was set, so that no reload request is left behind.
        Anim?.SetBool(animVAR_ReloadTactical, false);
        Anim?.SetBool(animVAR_Reload, false);
        inProgress = false;
    }

    /// <summary>
    /// The last clip with the ending wins, and case matters. "Reload" doesn't pick up a name ending
    /// in "Reload_TAC". Without a controller or a match, the given length is used.
    /// </summary>
    static float ClipLength(Animator animator, string ending, float otherwise) =>
        animator.Controller?.Clips.LastOrDefault(clip => clip.Name.EndsWith(ending, StringComparison.Ordinal))?.Length
        ?? otherwise;
}
