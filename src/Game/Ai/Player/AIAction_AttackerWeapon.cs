/// <summary>
/// The base of the actions that run the weapon and the body of the player's marksman. They are one group, so one of them
/// has the weapon at a time; firing is what is left when no other wants it.
/// </summary>
public abstract partial class AIAction_AttackerWeapon : AIAction
{
    public override int GetActionGroup() => 1;

    /// <summary>Whether a press of its button would start it now.</summary>
    public virtual bool CanTrigger(bool buttonPressed, bool buttonHeld) => true;

    /// <summary>The state that a layer plays, or the one that it is going over to.</summary>
    public static AnimatorStateRecord GetAnimState(Animator? animator, int layer) =>
        animator == null ? default
        : animator.NextState(layer) is { FullPathHash: not 0 } next ? next
        : animator.CurrentState(layer);

    public static int GetAnimStateID(Animator? animator, int layer) => GetAnimState(animator, layer).FullPathHash;

    /// <summary>Puts the weapon's parts at rest; an empty one may look different.</summary>
    public static void SetIdleAnims(WeaponController? weapon) =>
        weapon?.SetWeaponAnims(weapon.GetCurrentClipAmmo() < 1 ? weaponAnimIDsIdleEmpty : weaponAnimIDsIdleNormal);

    /// <summary>None for a character whom the player doesn't steer; the actions do nothing then.</summary>
    protected PlayerController? Player => Character as PlayerController;

    protected WeaponController? Weapon => Character?.GetWeapon();

    /// <summary>What the arms play now; while they go over to another state, still the old one.</summary>
    protected AnimatorStateRecord Arms => Anim?.CurrentState(layerID_upperbody) ?? default;

    protected int ArmsHeadingFor => GetAnimStateID(Anim, layerID_upperbody);

    /// <summary>A shot has left, and the arms haven't begun to show it yet.</summary>
    protected bool FirePending => Anim?.GetBool(animTR_Fire) ?? false;

    protected bool ArmsAreFree => !FirePending && IsUpperbodyAnimInterruptible(ArmsHeadingFor);

    /// <summary>Why the player can't begin anything with his weapon; none when he can.</summary>
    protected string? Hindrance(bool isReload = false) =>
        Player is not { } player ? "No Player Controller"
        : !player.IsControlEnabled() ? "No Player Control"
        : !player.CanFullbodyAnimUseWeapon(isReload) ? "CanFullbodyAnimUseWeapon false"
        : null;

    protected int Refuse(string reason) => Evaluation(ActionWeights.INACTIVE, reason);
}
