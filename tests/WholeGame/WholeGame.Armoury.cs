using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

// What a player does in the armoury. Each step begins on any of its views, and finds its own way from there.
sealed partial class WholeGame
{
    public static UIElementCollection_Armory Armoury =>
        MenuController.GetSceneRootNode(MenuMode_Armory.modeScene)!.Get<MenuMode_ElementCollection_Armory>()!.elements;

    /// <summary>Goes there as the button of the present screen would.</summary>
    public void OpenArmoury()
    {
        MenuController.TransitionToMode(MenuModes.armory);
        WaitFor(MenuModes.armory);
    }

    /// <summary>Back to where the player came from, with everything saved.</summary>
    public void LeaveArmoury()
    {
        while (CurrentScreen == MenuModes.armory && UIManager.ProcessControlEvents)
        {
            Press(Key.Escape);
            Wait(0.2f);
        }
        WaitUntil(() => CurrentScreen != MenuModes.armory && UIManager.ProcessControlEvents);
    }

    /// <summary>Until the whole weapon is on display. Opened on one weapon, the armoury leads to no other.</summary>
    public void ShowWeapon(string weaponID)
    {
        WaitUntilIdle();
        if (Armoury.partOptions.GetIsActive())
            ClickAt(new Vector2(Screen.Width / 4f, Screen.Height * 0.75f));
        if (Armoury.partOptions.GetIsActive())
            Press(Key.Escape); // the tutorial points at something
        if (Armoury.uiWeaponDetails.GetIsActive() && Armoury.uiWeaponDetails.Weapon.friendlyID == weaponID)
            return;
        if (Armoury.uiWeaponDetails.GetIsActive())
            Press(Key.Escape);
        ClickOn(ScrollTo(weaponID).uiTextBlockTitle);
        WaitUntil(Armoury.uiWeaponDetails.GetIsActive);
        Wait(0.1f);
    }

    /// <summary>Buys the weapon that is shown for its full price, whatever else the player is offered.</summary>
    public void BuyWeapon()
    {
        Press("Buy");
        WaitUntil(() => !WaitUIManager.Instance.GetIsWaiting());
        if (ModalDialog_DynamicOffer.IsOpen)
            Press("Decline");
    }

    public void BuyAndEquip(string weaponID)
    {
        ShowWeapon(weaponID);
        BuyWeapon();
        WaitUntil(() => ProfileManager.Instance.HasCard(weaponID));
        CloseDialogs();
        Equip(weaponID);
    }

    public void Equip(string weaponID)
    {
        ShowWeapon(weaponID);
        if (Armoury.uiWeaponDetails.buttonWeaponOptionsEquip.IsEnabled())
            Press("Equip");
    }

    public void ShowPart(string weaponID, WeaponManager.WeaponStatID stat)
    {
        WaitUntilIdle();
        if (
            Armoury.partOptions.GetIsActive()
            && WeaponManager.Instance.GetCrewWeaponBaseID() == weaponID
            && Armoury.partOptions.uiTextBlockName.Text == PartTypes.NameOf(stat)
        )
            return;
        ShowWeapon(weaponID);
        Press($"{stat}");
        WaitUntil(Armoury.partOptions.GetIsActive);
    }

    /// <summary>Orders the next level of the part behind a statistic for cash, and waits for it on the spot.</summary>
    /// <returns>How long the delivery took.</returns>
    public TimeSpan Upgrade(string weaponID, WeaponManager.WeaponStatID stat)
    {
        ShowPart(weaponID, stat);
        var (part, version) = (
            WeaponManager.Instance.GetPartDefForStat(weaponID, stat, out _)!,
            ProfileManager.CardsVersion
        );
        Pay("Order", () => ProfileManager.CardsVersion != version);
        var wait = WeaponManager.Instance.GetPartTimeToLevelUp(part);
        MoveClock(wait);
        WaitUntil(() => Armoury.upgradeSequence.IsPlaying);
        WaitUntilIdle();
        return wait;
    }

    /// <summary>Gives the player all parts of a weapon at one level, which the server doesn't hear of.</summary>
    public static void SetParts(WeaponCardDefinition card, int level)
    {
        var owned = ProfileManager.Instance.GetCards();
        owned.RemoveAll(old => WeaponManager.PartDefinition(old.FID)?.baseWeaponID == card.friendlyID);
        foreach (var part in card.BaseParts())
        {
            var reached = part.Chain().Last(link => link.level <= level);
            owned.Add(
                new MetaCard
                {
                    FID = reached.friendlyID,
                    IID = reached.friendlyID,
                    Value = reached.Next() == null ? 0 : level - reached.level,
                }
            );
        }
        ProfileManager.Instance.CardsDirty = true;
    }

    /// <summary>Opens the editor of a slot, and drags a card from its strip onto the figure.</summary>
    public void PutOn(string gearID)
    {
        var editor = Armoury.globalUI.gearUI;
        Press("Tab gear");
        WaitUntilIdle();
        Press($"Slot {CardDefinitionManager.Instance.CardDefinition<GearCardDefinition>(gearID)!.gearSlot}");
        Drag(CardInStrip(editor, gearID), editor.uiElementActiveDropTarget);
    }

    public void PutIntoSlot(string perkID, int slot)
    {
        var editor = Armoury.globalUI.perksUI;
        Press("Tab perks");
        Drag(CardInStrip(editor, perkID), editor.slots[slot].GetUI()!);
    }

    /// <summary>Pulls one element away, and lets go over another.</summary>
    public void Drag(UIElement from, UIElement to)
    {
        input.MovePointer(MiddleOf(from));
        Step();
        input.PressButton();
        Step();
        input.MovePointer(MiddleOf(to));
        Wait(0.2f);
        input.ReleaseButton();
        Wait(0.1f);
    }

    public UIElement CardInStrip(LoadoutEditor editor, string baseID)
    {
        WaitUntil(() => Widget() != null, SecondsToAppear, $"the strip shows {baseID}");
        Wait(0.3f);
        return Widget()!;

        UIElement? Widget() =>
            editor
                .uiStackPanelCards.SceneObject.GetAllBelow<XUIMiniCard>()
                .Find(card => CardFamily.IsSame(card.GetMetaCard()?.FID, baseID) && card.GetUIElement().IsShown())
                ?.GetUIElement();
    }

    XUIMissionWeaponMode_DetailsV3 ScrollTo(string weaponID)
    {
        Press($"Tab {WeaponManager.WeaponDefinition(weaponID)!.weaponType}");
        WaitUntil(() =>
            Armoury.weaponWall.PanelOf(weaponID) != null && !Tween.IsAnyRunning(Armoury.weaponWall.SceneObject)
        );
        var panel = Armoury.weaponWall.PanelOf(weaponID)!;
        input.MovePointer(MiddleOf(Armoury.weaponWall.uiScrollViewerPanels));
        WaitUntil(
            () =>
            {
                var isNear = MathF.Abs(panel.DistanceToCenter) < panel.GetUI()!.Width / 2;
                if (!isNear)
                    input.Scroll(MathF.Sign(panel.DistanceToCenter));
                Wait(0.6f);
                return isNear;
            },
            seconds: 1
        );
        return panel;
    }

    void Pay(string button, Func<bool> isPaid)
    {
        Press(button);
        WaitUntil(() => isPaid() && !WaitUIManager.Instance.GetIsWaiting(), SecondsToAppear, $"\"{button}\" is paid");
    }

    public void CloseDialogs()
    {
        WaitUntil(() => MenuController.Instance!.DialogIsOpen);
        WaitUntil(
            () =>
            {
                Wait(0.5f);
                if (ModalDialog_Tutorial.IsActive())
                    Press("Continue");
                else if (MenuController.Instance!.DialogIsOpen)
                    Press(Key.Escape);
                return !UIRoot.IsModalActive();
            },
            seconds: 1
        );
    }

    void WaitUntilIdle() =>
        WaitUntil(() =>
            UIManager.ProcessControlEvents
            && !WaitUIManager.Instance.GetIsWaiting()
            && !Armoury.upgradeSequence.IsPlaying
        );
}
