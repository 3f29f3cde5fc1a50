/// <summary>Works the bolt after each shot of a bolt-action rifle.</summary>
public sealed class AIAction_AttackerWeaponBolt : AIAction_AttackerWeaponHandling
{
    public override string ActionTokenName() => "attackerweaponbolt";

    public override int EvaluateWeight()
    {
        // Must come first: while the bolt is being worked the arms aren't free, so the tests below
        // would make the action give up its own motion.
        if (inProgress)
            return Evaluation(ActionWeights.RELOAD, "In Progress");
        if (Hindrance() is { } reason)
            return Refuse(reason);
        if (Weapon is not { } weapon)
            return Refuse("No Weapon");
        // After the last round, reloading also works the bolt.
        return
            weapon.IsBoltAction() && weapon.GetBoltActionRequired() && ArmsAreFree && weapon.GetCurrentClipAmmo() >= 1
            ? Evaluation(ActionWeights.RELOAD, "Bolt Action Reload Requested")
            : Refuse("Unknown");
    }

    public override void BrainActiveLateUpdate()
    {
        // During the change into this state, Arms still reports the old one, whose time says
        // nothing about the bolt.
        if (Arms.FullPathHash == animID_Upperbody_Bolt)
            Weapon?.SynchroniseWeaponAnims(Anim, Arms);
    }

    public override void DeactivateAction()
    {
        // Withdraws a request that the arms may not have taken up yet, so that they don't work the
        // bolt after the action has ended.
        Anim?.SetBool(animVAR_Bolt, false);
        base.DeactivateAction();
    }

    protected override void Begin(Animator animator, WeaponController weapon)
    {
        animator.SetBool(animVAR_Bolt, true);
        weapon.SetWeaponAnims(weaponAnimIDsBoltAction);
    }

    protected override bool IsUnderWay(Animator animator) => animator.GetBool(animVAR_Bolt);

    protected override void Follow(PlayerController player, Animator animator, WeaponController weapon)
    {
        if (Arms.FullPathHash != animID_Upperbody_Bolt || Arms.NormalisedTime < 1)
            return;
        // Cleared only once the animation has played out. A motion cut short leaves the bolt still
        // required, and EvaluateWeight asks for it again.
        weapon.SetBoltActionRequired(false);
        animator.SetBool(animVAR_Bolt, false);
        inProgress = false;
    }
}
