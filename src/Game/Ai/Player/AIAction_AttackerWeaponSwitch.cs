/// <summary>Puts one weapon away, and draws the one that the player has requested.</summary>
public sealed class AIAction_AttackerWeaponSwitch : AIAction_AttackerWeaponHandling
{
    const int Weight = ActionWeights.FIRE + 2;

    /// <summary>
    /// The request that this switch is carrying out. Follow compares it with the player's current
    /// request in order to notice that he has changed his mind.
    /// </summary>
    int weaponRequested;
    /// <summary>
    /// Set once Draw has handed the new weapon over. It keeps IsUnderWay true after both animator
    /// flags are cleared, and stops Draw from switching again while its state lasts.
    /// </summary>
    bool swapped;

    public override string ActionTokenName() => "attackerweaponswitch";

    /// <summary>
    /// A switch in progress is tested first, so that neither a hindrance nor a request that now
    /// equals the selected weapon cuts it short halfway.
    /// </summary>
    public override int EvaluateWeight() =>
        inProgress ? Evaluation(Weight, "In Progress")
        : Hindrance() is { } reason ? Refuse(reason)
        : Player!.GetRequestedWeapon() != Player.GetSelectedWeapon() ? Evaluation(Weight, "In Progress")
        : Refuse("Not requested");

    public override void DeactivateAction()
    {
        SetMotion(holster: false, draw: false);
        base.DeactivateAction();
    }

    protected override void Begin(Animator animator, WeaponController weapon)
    {
        SetMotion(holster: true, draw: false);
        (weaponRequested, swapped) = (Player!.GetRequestedWeapon(), false);
        Audio.Post("Wpn/Foley/Gen_Switch_Weapon", weapon.SceneObject);
    }

    protected override bool IsUnderWay(Animator animator) =>
        swapped || animator.GetBool(animVAR_Holster) || animator.GetBool(animVAR_Draw);

    protected override void Follow(PlayerController player, Animator animator, WeaponController weapon)
    {
        if (player.GetRequestedWeapon() != weaponRequested)
            ChangeMind(player);
        // The state of the arms drives the sequence: the holster state asks for the draw, the draw
        // state swaps the weapon, and the first other state after the swap ends the action.
        if (Arms.FullPathHash == animID_Upperbody_Holster)
            SetMotion(holster: false, draw: true);
        else if (Arms.FullPathHash == animID_Upperbody_Draw)
            Draw(player);
        else if (swapped)
            inProgress = false;
    }

    /// <summary>The player has requested another weapon, so the one requested before is now put away.</summary>
    void ChangeMind(PlayerController player)
    {
        // This must come before weaponRequested is overwritten, as it still needs the old request.
        // Clearing swapped then lets Draw run again for the new one.
        player.WeaponSwitch(weaponRequested, canShow: true, forced: true, animID_Upperbody_Holster);
        (weaponRequested, swapped) = (player.GetRequestedWeapon(), false);
    }

    void Draw(PlayerController player)
    {
        SetMotion(holster: false, draw: false);
        if (swapped)
            return;
        swapped = true;
        ReplicaManager.Instance.ReplicateWeaponSwitch(Brain.ReplicaKey(), weaponRequested);
        player.SwitchToRequestedWeapon();
    }

    void SetMotion(bool holster, bool draw)
    {
        Anim?.SetBool(animVAR_Holster, holster);
        Anim?.SetBool(animVAR_Draw, draw);
    }
}
