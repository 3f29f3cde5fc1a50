// Requests from the controls. They are kept until the screen's next update, and the brain's actions carry them out.
public sealed partial class PlayerController
{
    public struct PlayerUIActions
    {
        /// <summary>
        /// Set by fire, reload and weapon requests from the controls, even refused ones, but not by
        /// ForceSetWeapon.
        /// </summary>
        public bool firePressed,
            fireHeld,
            reloadPressed,
            anyAction;
    }

    PlayerUIActions uiActions;
    bool weaponSwitchEnabled = true;
    /// <summary>
    /// An index that lies outside uiActions, so a pending switch survives OnUpdateUI.
    /// </summary>
    int requestedWeapon;

    bool ReloadFollows => CanTriggerAIActionWeapon<AIAction_AttackerWeaponReload>(true, true);

    /// <summary>Forgets them, except for a reload that has yet to begin: after each shot, the arms are busy.</summary>
    public void OnUpdateUI() =>
        uiActions = new PlayerUIActions { reloadPressed = uiActions.reloadPressed && ReloadFollows };

    /// <summary>Returns whether a shot follows.</summary>
    public bool SetWeaponFireRequested(bool pressed, bool held)
    {
        (uiActions.firePressed, uiActions.fireHeld, uiActions.anyAction) = (pressed, held, true);
        // A new press of fire cancels a waiting reload, while a held button leaves it alone.
        uiActions.reloadPressed &= !pressed;
        if (pressed && WeaponClipAmmo() == 0)
            Audio.Post("Wpn/Foley/Empty");
        return CanTriggerAIActionWeapon<AIAction_AttackerWeaponFire>(pressed, held);
    }

    public void GetWeaponFireRequested(out bool pressed, out bool held) =>
        (pressed, held) = (uiActions.firePressed, uiActions.fireHeld);

    /// <summary>Returns whether a reload follows.</summary>
    public bool SetWeaponReloadRequested()
    {
        uiActions.reloadPressed = uiActions.anyAction = true;
        // False doesn't withdraw the request at once, but the next OnUpdateUI drops it if the
        // reload still can't trigger.
        return ReloadFollows;
    }

    public bool GetWeaponReloadRequested() => uiActions.reloadPressed;

    /// <summary>
    /// A pending switch keeps this true after the flags are cleared, until the requested and
    /// selected weapons agree.
    /// </summary>
    public bool RequestedAnyUIAction() => uiActions.anyAction || requestedWeapon != GetSelectedWeapon();

    /// <summary>
    /// False without a brain or without the action in it.
    /// </summary>
    public bool CanTriggerAIActionWeapon<T>(bool buttonPressed, bool buttonHeld)
        where T : AIAction_AttackerWeapon =>
        GetAIBrain()?.FindAIAction<T>()?.CanTrigger(buttonPressed, buttonHeld) ?? false;

    public int GetRequestedWeapon() => requestedWeapon;

    public bool GetWeaponSwitchEnabled() => weaponSwitchEnabled;

    public override void SetWeaponSwitchEnabled(bool enabled) => weaponSwitchEnabled = enabled;

    /// <param name="baseID">Null or empty for the next weapon.</param>
    public void RequestWeaponUI(string? baseID)
    {
        if (string.IsNullOrEmpty(baseID))
            RequestWeaponCycleUI();
        else
            Request(GetWeaponBaseIDToIndex(baseID));
    }

    public void RequestWeaponCycleUI()
    {
        // Set here as well because the loop makes no request when there are fewer than two
        // weapons.
        uiActions.anyAction = true;
        var count = GetWeaponCount();
        // Counts from the requested weapon, not the one in hand, so quick presses move on. With
        // three weapons and 1 requested, it tries 2 and then 0, passing over refused ones.
        for (var step = 1; step < count; step++)
        {
            if (Request((requestedWeapon + step) % count))
                return;
        }
    }

    /// <param name="immediate">Whether to skip putting away one weapon and drawing the other.</param>
    public void ForceSetWeapon(string baseID, bool immediate)
    {
        var index = GetWeaponBaseIDToIndex(baseID);
        if (index < 0)
            return;
        if (immediate)
            WeaponSwitch(index, canShow: true, forced: false, AIAction_AttackerWeapon.animID_Upperbody_Aim);
        // Skips the checks in Request, so a script can pick a hidden weapon or switch while
        // switching is disabled. After an immediate switch this also keeps the old request from
        // counting as a pending one.
        requestedWeapon = index;
    }

    public void SwitchToRequestedWeapon()
    {
        WeaponSwitch(requestedWeapon, canShow: true, forced: false, newWeaponAnim: 0);
        // Reads back the weapon in hand, so a switch that didn't happen is dropped and not tried
        // again.
        requestedWeapon = GetSelectedWeapon();
    }

    bool Request(int index)
    {
        uiActions.anyAction = true;
        // A weapon without stats still passes, since only stats marked hidden rule it out.
        var offered =
            weaponSwitchEnabled
            && GetWeaponByIndex(index) is { } weapon
            && weapon.GetWeaponStats() is not { hidden: true };
        // A refusal leaves the earlier request standing.
        if (offered)
            requestedWeapon = index;
        return offered;
    }

    void ResetRequests() => (uiActions, weaponSwitchEnabled, requestedWeapon) = (default, true, 0);
}
