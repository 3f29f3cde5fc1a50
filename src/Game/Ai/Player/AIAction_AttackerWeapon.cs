/// <summary>
/// The base of the actions that control the weapon and body of the player's marksman. They share a group, so that only
/// one has the weapon at a time; firing is possible when no other action wants it.
/// </summary>
public abstract partial class AIAction_AttackerWeapon : AIAction
{
    public override int GetActionGroup() => 1;

    /// <summary>Whether pressing its button would start the action now.</summary>
    public virtual bool CanTrigger(bool buttonPressed, bool buttonHeld) => true;

    /// <summary>The state that a layer is changing to, or else the one that it plays.</summary>
    public static AnimatorStateRecord GetAnimState(Animator? animator, int layer) =>
        animator == null ? default
        : animator.NextState(layer) is { FullPathHash: not 0 } next ? next
        : animator.CurrentState(layer);

    public static int GetAnimStateID(Animator? animator, int layer) => GetAnimState(animator, layer).FullPathHash;

    /// <summary>Puts the weapon's parts in their resting position, which may differ when it is empty.</summary>
    public static void SetIdleAnims(WeaponController? weapon) =>
        weapon?.SetWeaponAnims(weapon.GetCurrentClipAmmo() < 1 ? weaponAnimIDsIdleEmpty : weaponAnimIDsIdleNormal);

    /// <summary>Null if the player doesn't control the character. The actions then do nothing.</summary>
    protected PlayerController? Player => Character as PlayerController;

    protected WeaponController? Weapon => Character?.GetWeapon();

    /// <summary>The state that the arms are playing. During a change, this is still the old one.</summary>
    protected AnimatorStateRecord Arms => Anim?.CurrentState(layerID_upperbody) ?? default;

    protected int ArmsHeadingFor => GetAnimStateID(Anim, layerID_upperbody);

    /// <summary>Whether a shot has been fired that the arms haven't started to show.</summary>
    protected bool FirePending => Anim?.GetBool(animTR_Fire) ?? false;

    protected bool ArmsAreFree => !FirePending && IsUpperbodyAnimInterruptible(ArmsHeadingFor);

    /// <summary>Why the player can't use his weapon; null if he can.</summary>
    protected string? Hindrance(bool isReload = false) =>
        Player is not { } player ? "No Player Controller"
        : !player.IsControlEnabled() ? "No Player Control"
        : !player.CanFullbodyAnimUseWeapon(isReload) ? "CanFullbodyAnimUseWeapon false"
        : null;

    protected int Refuse(string reason) => Evaluation(ActionWeights.INACTIVE, reason);
}
