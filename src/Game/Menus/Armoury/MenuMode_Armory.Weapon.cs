// The weapon on display in the gun room: building its model, looking at it, buying and equipping it.
public partial class MenuMode_Armory
{
    /// <summary>
    /// Null until ShowWeapon first sets it; IsOnDisplay tests ShowsWeapon before reading it.
    /// </summary>
    WeaponCardDefinition weapon = null!;
    string? weaponPartType; // of the selected part
    /// <summary>
    /// True from BuildModel until its callback. Meanwhile wall clicks are ignored, and the
    /// transition in, tutorial steps, delivery checks and leaving wait.
    /// </summary>
    bool weaponLoading;
    bool isFullScreen;
    bool equipAfterPurchase;
    bool lessonIsOver; // on upgrades: only the way back is left, until the player picks a part himself

    /// <param name="partType">The part to go straight to; null for the whole weapon.</param>
    public void OnClickWeaponPanel(WeaponCardDefinition clicked, string? partType)
    {
        // One flag serves every build, so with a second build under way the first callback would
        // clear it too early.
        if (weaponLoading)
            return;
        (backLeavesScreen, partCameFromWall) = (false, partType != null);
        ShowWeapon(clicked, partType);
    }

    public void OnClickPartMarker(string partType)
    {
        // WasDragged outlasts the touch, so a drag that began on a marker and turned the model
        // doesn't also open the part on release.
        if (gestures.WasDragged)
            return;
        partCameFromWall = false;
        SelectWeaponPart(partType);
    }

    public void Equip(WeaponCardDefinition chosen)
    {
        Editor.EquipWeapon(chosen.friendlyID);
        SaveEquippedCards(MissionType, onComplete: null);
        UpdateWeaponStats();
    }

    static bool Owns(WeaponCardDefinition weapon) => ProfileManager.Instance.HasCard(weapon.friendlyID);

    void Purchase(WeaponCardDefinition wanted, UIElement button) =>
        Spending.Send(
            "RequestPurchaseItem",
            reply => ProfileManager.Instance.RequestPurchaseItem(wanted.purchaseID, reply),
            () => OnPurchased(wanted, button)
        );

    void OnPurchased(WeaponCardDefinition bought, UIElement button)
    {
        AnalyticsDataManager.Instance.LogCurrencySpent(
            "purchaseWeapon",
            AnalyticsDataManager.GetPurchaseDeltas(),
            quantity: 1,
            AnalyticsDataManager.BuildUIContextInformation(button),
            weaponId: bought.friendlyID
        );
        // Has to come before SaveEquippedCards, so that the saved loadout already holds the new
        // weapon.
        if (equipAfterPurchase)
            Editor.EquipWeapon(bought.friendlyID);
        // Covers the save; Present takes it down once the save has called back.
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        SaveEquippedCards(MissionType, Present);

        void Present()
        {
            UIHelper.DismissServerWaitDialog();
            var card = ProfileManager.Instance.FindCard(bought.friendlyID)!;
            ModalDialog_NewItem.Show(card, showEquipButton: !equipAfterPurchase, onVisible: null, OnPresented);
        }

        void OnPresented()
        {
            UpdateWeaponStats();
            MenuOverlay_Tutorial.Dismiss();
            Tutorial.CheckStartTutorial();
        }
    }

    /// <summary>Whatever was on the screen stays until the model is built.</summary>
    void ShowWeapon(WeaponCardDefinition shown, string? partType)
    {
        weapon = shown;
        Editor.DestroyWeaponObjects();
        Editor.editingWeaponType = shown.weaponType;
        Editor.SelectWeapon(shown.friendlyID);
        BuildModel(() =>
        {
            // The player may have begun to leave while the model loaded; then the mode and the
            // view stay as they are.
            if (!TransitionOutActive)
                SelectWeaponPart(partType, jump: true);
        });
    }

    void BuildModel(Action then)
    {
        // Set before the coroutine starts: if the callback came during StartCoroutine, a flag set
        // afterwards would stay true and block leaving.
        weaponLoading = true;
        StartCoroutine(
            WeaponManager.Instance.LoadAndCreateCrewWeaponsAsync(
                [weapon.friendlyID],
                () =>
                {
                    weaponLoading = false;
                    then();
                }
            )
        );
    }

    /// <param name="partType">Null for the whole weapon, which is also shown if the player hasn't got the part.</param>
    void SelectWeaponPart(string? partType, bool jump = false)
    {
        // A part type survives only if the weapon is owned and has such a part, so PartOf finds
        // one whenever this sets Modes.SelectedPart. ShowWeaponPanels relies on that.
        weaponPartType = Owns(weapon) && PartOf(partType) != null ? partType : null;
        lessonIsOver = false;
        elements.partOptions.ForgetShortfall();
        SetMode(weaponPartType == null ? Modes.Weapon : Modes.SelectedPart);
        elements.gunRoom.LookAt(weaponPartType, jump);
    }

    WeaponPartCardDefinition? PartOf(string? partType) =>
        WeaponManager.Instance.GetPartDefFromType(weapon.friendlyID, partType ?? "");

    void UpdateWeaponStats()
    {
        elements.weaponWall.Refresh();
        ShowWeaponPanels();
    }

    void ShowWeaponPanels()
    {
        // The two panels exclude each other, since they need different modes; full screen, a
        // playing sequence or a finished lesson can leave both hidden.
        var showsSheet = mode == Modes.Weapon && !isFullScreen;
        var showsPart = mode == Modes.SelectedPart && !elements.upgradeSequence.IsPlaying && !lessonIsOver;
        elements.uiWeaponDetails.SetActive(showsSheet);
        elements.partOptions.Show(showsPart);
        if (showsSheet)
            elements.uiWeaponDetails.Populate(weapon);
        else
            elements.uiWeaponDetails.HideMarkers();
        if (showsPart)
            ShowPartOptions(PartOf(weaponPartType)!);
        if (ShowsWeapon)
            NoteDeliveries();
    }

    void UpdateWeapon()
    {
        // Runs before the loading check, so the view still follows the player's drags while a
        // model is being built.
        gestures.Update(listens: !elements.upgradeSequence.IsPlaying);
        elements.gunRoom.Move(gestures, restsLevel: !isFullScreen && Owns(weapon));
        if (weaponLoading)
            return;
        // A click is ignored while the tutorial points at something, so it can't toggle full
        // screen or drop the selected part.
        if (gestures.Clicked && MenuOverlay_Tutorial.TrackingElement() == null)
            OnClickBesideControls();
        WatchDeliveries();
        if (!TransitionInActive)
            ResumePurchase();
    }

    void OnClickBesideControls()
    {
        // From a selected part, a click goes back to the whole weapon; from the whole weapon, it
        // switches full screen on or off.
        if (mode != Modes.SelectedPart)
            SetFullScreen(!isFullScreen);
        else
            SelectWeaponPart(null);
    }

    /// <summary>Shows the weapon alone, without any text.</summary>
    void SetFullScreen(bool on)
    {
        if (on == isFullScreen)
            return;
        isFullScreen = on;
        elements.uiElementFullScreenUI.SetShown(on);
        ShowWeaponPanels();
        // Only leaving full screen turns the view back to the whole weapon; entering it keeps the
        // view the player had.
        if (!on)
            elements.gunRoom.LookAt(null, jump: false);
    }
}
