/*
 * Tests the equipped weapon of the required type against the recommended spec and, if it falls
 * short, shows one dialog with a way to improve. Passes is the entry: it tries OfferOwnWeapon
 * first, and OfferNewWeapon only if that had nothing to offer. The recommended spec says which
 * weapons are good, while the required one says whether the player may go on regardless. The
 * choices in the dialogs lead to Equip, to OpenArmory or straight to onContinue. When there is
 * nothing to offer, Passes returns true, whatever the required spec says.
 */
using Stat = WeaponManager.WeaponStatID;

/// <summary>Compares the player's weapon with what is asked of it, and offers the easiest way to a good one.</summary>
sealed class WeaponCheck(
    MissionWeaponSpec recommended,
    MissionWeaponSpec required,
    Action? onContinue,
    Action? onArmoury
)
{
    static WeaponManager Weapons => WeaponManager.Instance;

    string Type => required.WeaponType;

    /// <param name="hintStat">What the dialog should talk about, if the weapon lacks it.</param>
    /// <returns>False when a dialog has taken over.</returns>
    public bool Passes(Stat hintStat)
    {
        var equipped = WeaponManager.GetCraftingEditor().weaponTypeEquippedToBaseID.GetValueOrDefault(Type);
        // With no weapon of the type equipped, or none of the recommended stats lacking, there is
        // nothing to suggest.
        if (string.IsNullOrEmpty(equipped) || Lacks(equipped) is not [var first, ..] lacks)
            return true;
        // The hint is used only if that stat really falls short. Otherwise the dialog talks about
        // the first lacking stat in enum order, as Lacks sorts them.
        var stat = lacks.Contains(hintStat) ? hintStat : first;
        var mayGoOn = Weapons.TestWeaponSpec(equipped, required);
        return !OfferOwnWeapon(equipped, stat, mayGoOn) && !OfferNewWeapon(stat, mayGoOn);
    }

    /// <summary>
    /// Tries the least effort first: equip another weapon that is already good, upgrade the
    /// equipped one, equip one that is merely sufficient, upgrade another. The first that applies
    /// is offered.
    /// </summary>
    bool OfferOwnWeapon(string equipped, Stat stat, bool mayGoOn)
    {
        var isTaught = TutorialManager.Instance.HasKey("upgradeWeapon");
        // With the "upgradeWeapon" key present the other weapons are left out, so upgrading the
        // equipped one is all that can be offered here.
        var others = isTaught ? [] : Owned().FindAll(weapon => weapon != equipped);
        if (others.Find(WillDo) is { } ready)
            return Offer(isEquip: true, () => Equip(ready));
        if (CouldDo(equipped))
        {
            if (isTaught)
            {
                MenuOverlay_Tutorial.HideMessage();
                MenuOverlay_Tutorial.ResetPopupTimer();
            }
            return Offer(isEquip: false, () => OpenArmory(equipped, stat));
        }
        // Meeting only the required spec helps just when the equipped weapon fails it; a player
        // who may go on anyway would gain nothing from the swap.
        if (!mayGoOn && others.Find(weapon => Weapons.TestWeaponSpec(weapon, required)) is { } sufficient)
            return Offer(isEquip: true, () => Equip(sufficient));
        if (others.Find(CouldDo) is { } promising)
            return Offer(isEquip: false, () => OpenArmory(promising, Lacks(promising).FirstOrDefault(stat)));
        return false;

        // Returns true in each case, so that callers can pass its result on as "a dialog was
        // shown". Without the required spec there is no proceed action, and the dialog is marked
        // as required.
        bool Offer(bool isEquip, Action upgrade)
        {
            ModalDialog_WeaponCriteria.Show(
                ModalDialog_WeaponCriteria.Mode.Campaign,
                isRequired: !mayGoOn,
                Type,
                stat,
                Wanted(stat, mayGoOn),
                upgrade,
                actionProceed: mayGoOn ? onContinue : null,
                actionCancel: null,
                checkForEnergyOnProceed: true,
                isEquip: isEquip
            );
            return true;
        }
    }

    bool OfferNewWeapon(Stat stat, bool mayGoOn)
    {
        var (forCash, premium) = (ToBuy(isPremium: false), ToBuy(isPremium: true));
        // One find is enough for the dialog; the other ID may then be empty.
        if (forCash == "" && premium == "")
            return false;
        MenuOverlay_Tutorial.ResetPopupTimer();
        ModalDialog_NewWeaponRequired.Show(
            Type,
            stat,
            Wanted(stat, mayGoOn),
            splitRatioLeft: 2,
            splitRatioRight: 3,
            forCash,
            () => OpenArmory(forCash, Stat.None),
            premium,
            () => OpenArmory(premium, Stat.None),
            cancelAction: null
        );
        return true;
    }

    /// <summary>How much the dialogs ask for: what the map says.</summary>
    float Wanted(Stat stat, bool mayGoOn) =>
        !mayGoOn && required.GetStat(stat) is > 0 and var least ? least : recommended.GetStat(stat);

    /// <summary>The first weapon that will do as sold, or else once upgraded; empty if there is none.</summary>
    string ToBuy(bool isPremium)
    {
        var region = required.Region;
        // Both ends of a weapon's region range count: with minRegion 2 and maxRegion 4 it is on
        // sale for regions 2, 3 and 4. A required region of -1 turns this filter off.
        var onSale = (CardDefinitionManager.Instance.CardDefinitions<WeaponCardDefinition>() ?? [])
            .Where(weapon => IsOfType(weapon) && weapon.GetIsPremiumWeapon() == isPremium)
            .Where(weapon => region == -1 || (weapon.minRegion <= region && region <= weapon.maxRegion))
            .Select(static weapon => weapon.friendlyID)
            .ToList();
        return onSale.Find(WillDo) ?? onSale.Find(CouldDo) ?? "";
    }

    List<string> Owned() =>
        [
            .. ProfileManager
                .Instance.WeaponCards()
                .Select(static card => WeaponManager.WeaponDefinition(card.FID))
                .Where(IsOfType)
                .Select(static weapon => weapon!.friendlyID),
        ];

    bool IsOfType(WeaponCardDefinition? weapon) => weapon is { hideInMenu: false } && weapon.weaponType == Type;

    bool WillDo(string weapon) => Weapons.TestWeaponSpec(weapon, recommended);

    bool CouldDo(string weapon) => Weapons.TestMaxWeaponSpec(weapon, recommended, []);

    /// <summary>
    /// The test's own result is ignored, as only the list it fills matters here. It is empty for a
    /// weapon that lacks nothing.
    /// </summary>
    List<Stat> Lacks(string weapon)
    {
        List<Stat> lacks = [];
        Weapons.TestWeaponSpec(weapon, recommended, lacks);
        lacks.Sort();
        return lacks;
    }

    /// <summary>If the player was on his way, he goes on with the weapon. Otherwise he first has a look at it.</summary>
    void Equip(string weapon)
    {
        if (onContinue == null)
        {
            OpenArmory(weapon, Stat.None);
            return;
        }
        // The wait dialog is dismissed before onContinue runs, so it does not cover what comes
        // next.
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        MenuMode_Armory.EquipNewWeapon(
            weapon,
            () =>
            {
                UIHelper.DismissServerWaitDialog();
                onContinue();
            }
        );
    }

    void OpenArmory(string weapon, Stat stat)
    {
        // These static fields carry the choice over to the armoury, so they are set before
        // onArmoury runs and the mode changes.
        MenuMode_Armory.focusOnWeapon = weapon;
        MenuMode_Armory.focusOnStat = stat;
        MenuMode_Armory.focusOnType = Type;
        onArmoury?.Invoke();
        MenuController.TransitionToMode(MenuController.MenuModes.armory);
    }
}
