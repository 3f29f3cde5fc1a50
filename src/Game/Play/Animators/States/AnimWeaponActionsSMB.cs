/*
 * Turns the state's enter, update and exit into weapon actions, each chosen by its own field and
 * all carried out by HandleWeaponAction. Reloading goes to the brain, while firing is allowed or
 * forbidden through an animator parameter. A second parameter marks crouching clips; it is set on
 * entering a state and cleared only on leaving the whole group.
 */
using static AnimationConstants;

/// <summary>Reloads a character's weapon, or allows or forbids firing, as the state begins, plays or ends.</summary>
public sealed class AnimWeaponActionsSMB : AnimationStateMachineBehaviour
{
    public enum AnimWeaponActionType
    {
        NONE = -1,
        RELOAD,

        /// <summary>Allows firing when the state begins or plays, and forbids it when the state ends.</summary>
        OKTOFIRE,
        HOLDFIRE,
        ALLOWFIRE,
    }

    public AnimWeaponActionType actionTypeOnEnter = AnimWeaponActionType.NONE;
    public AnimWeaponActionType actionTypeOnExit = AnimWeaponActionType.NONE;
    /// <summary>
    /// Repeated at every update, so RELOAD here would call ReloadWeapon each time.
    /// </summary>
    public AnimWeaponActionType actionTypeOnUpdate = AnimWeaponActionType.NONE;
    public bool isCrouchAnim;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state)
    {
        animator.SetBool(animVAR_IsCrouchAnim, isCrouchAnim);
        HandleWeaponAction(animator, actionTypeOnEnter, entering: true);
    }

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state) =>
        HandleWeaponAction(animator, actionTypeOnUpdate, entering: true);

    protected override void OnExit(Animator animator, in AnimatorStateRecord state) =>
        HandleWeaponAction(animator, actionTypeOnExit, entering: false);

    protected override void OnExitGroup(Animator animator) => animator.SetBool(animVAR_IsCrouchAnim, false);

    /// <summary>
    /// Updates count as entering. The flag matters only to OKTOFIRE, which writes true with it and
    /// false without; ALLOWFIRE writes true and HOLDFIRE false in either case.
    /// </summary>
    static void HandleWeaponAction(Animator animator, AnimWeaponActionType action, bool entering)
    {
        // Without a brain nothing is written, not even the firing parameter, which then keeps its
        // value.
        if (action == AnimWeaponActionType.NONE || BrainOf(animator) is not { } brain)
            return;
        if (action == AnimWeaponActionType.RELOAD)
            brain.ReloadWeapon();
        else
            animator.SetBool(
                animVAR_OKToFire,
                action == AnimWeaponActionType.ALLOWFIRE || (action == AnimWeaponActionType.OKTOFIRE && entering)
            );
    }
}
