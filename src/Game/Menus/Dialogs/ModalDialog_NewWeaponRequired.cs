/// <summary>Says that a mission needs a kind of weapon that the player doesn't own, and shows two that would do.</summary>
public sealed class ModalDialog_NewWeaponRequired : ModalDialog<ModalDialog_NewWeaponRequired.Payload>
{
    /// <summary>
    /// Choose asks for a starter offer only in this region, and only if the mission calls for the
    /// shotgun type.
    /// </summary>
    const string StarterOfferRegion = "RegionSHP";

    /// <summary>
    /// Set in Bind and cleared in OnHideComplete, so the static methods can reach the open dialog.
    /// Read it through GetInstance, which also checks that the object is alive.
    /// </summary>
    static ModalDialog_NewWeaponRequired? activeInstance;

    public UITextBlock? uiTextBlockPrompt;
    public UIGrid? uiGridWeaponPanelLayout; // left panel, gap, right panel
    public UIElement? uiElementWeaponPanelLeft;
    public UIElement? uiElementWeaponPanelRight;
    public UIElement? buttonCancelParent;
    public UIGrid? uiGridContent; // the prompt is its first row
    public UIGrid? uiGridDialog;

    XUIPanelNewWeaponRequired? weaponPanelLeft;
    XUIPanelNewWeaponRequired? weaponPanelRight;
    /// <summary>
    /// True from the request for an offer until Leave. Meanwhile Choose ignores clicks, so a second
    /// one can't start another request.
    /// </summary>
    bool requestingOffer;

    /// <param name="splitRatioLeft">The left panel's width in relation to the right one's.</param>
    public static void Show(
        string weaponType,
        WeaponManager.WeaponStatID statID,
        float statValue,
        float splitRatioLeft,
        float splitRatioRight,
        string weaponLeftID,
        Action? weaponLeftAction,
        string weaponRightID,
        Action? weaponRightAction,
        Action? cancelAction
    ) =>
        Show(
            new Payload
            {
                weaponType = weaponType,
                statID = statID,
                statValue = statValue,
                left = new Candidate(weaponLeftID, splitRatioLeft, weaponLeftAction),
                right = new Candidate(weaponRightID, splitRatioRight, weaponRightAction),
                cancelAction = cancelAction,
                ignoreBackgroundClick = true,
            },
            MenuController.uiPrefabs?.prefabDialogNewWeaponRequired,
            FaderType.Dark
        );

    public static ModalDialog_NewWeaponRequired? GetInstance() => activeInstance.Alive() ? activeInstance : null;

    public static bool IsActive() => GetInstance() != null;

    public static void ForceRemove() => GetInstance()?.ForceRemoveI();

    /// <summary>
    /// Gives the left panel's button only, or null if no dialog is open.
    /// </summary>
    public static UIElement? GetShowButton() => GetInstance()?.weaponPanelLeft?.ViewButton?.GetUI();

    protected override void Bind()
    {
        base.Bind();
        activeInstance = this;
        weaponPanelLeft = uiElementWeaponPanelLeft?.SceneObject.GetBelow<XUIPanelNewWeaponRequired>(true);
        weaponPanelRight = uiElementWeaponPanelRight?.SceneObject.GetBelow<XUIPanelNewWeaponRequired>(true);
        // The cancel button shares the back button's handler, so both close the dialog and pass on
        // cancelAction.
        BindButton(buttonCancelParent, OnAndroidBackButton);
    }

    /// <summary>
    /// The panels are found in Bind; before that, their entries here are null.
    /// </summary>
    protected override XUIButtonHelper?[] Buttons() =>
        [.. base.Buttons(), weaponPanelLeft?.ViewButton, weaponPanelRight?.ViewButton];

    protected override void Populate()
    {
        if (TutorialManager.Instance.HasKey("buyWeapon"))
            MakeRoomForTutorial();
        uiTextBlockPrompt?.Text = ModalDialog_WeaponCriteria.Requirement(
            "Required",
            payloadData.weaponType,
            payloadData.statID,
            payloadData.statValue
        );
        // Columns 0 and 2 hold the panels; column 1 is the gap and keeps its own width.
        Fill(weaponPanelLeft, column: 0, payloadData.left);
        Fill(weaponPanelRight, column: 2, payloadData.right);
        // Two camera usages are pushed here, and OnHideComplete pops them in reverse order.
        MenuController.PushCameraUsage_Overlay(SceneObject);
        MenuController.PushCameraUsage_Confirmation(SceneObject);
        XUIAudioHelper.Play(XUIAudioHelper.SFX.Weapon_UpgradeWarning);
    }

    protected override void OnAndroidBackButton() => CloseThen(payloadData.cancelAction);

    protected override void OnHideComplete()
    {
        MenuOverlay_Tutorial.HideMessage();
        activeInstance = null;
        weaponPanelLeft?.CleanUp();
        weaponPanelRight?.CleanUp();
        MenuController.PopCameraUsage_Confirmation(SceneObject);
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }

    /// <summary>
    /// Takes the prompt out and closes its row, then sets the dialog's height and shifts it by a
    /// negative top margin. Populate still writes the prompt's text afterwards, which has no
    /// visible effect.
    /// </summary>
    void MakeRoomForTutorial()
    {
        uiGridDialog?.Height = 450;
        uiGridDialog.SetMargin(top: -160);
        uiGridContent.SetRowHeight(0, new UIGridLength(0));
        uiTextBlockPrompt.SetPresent(false);
    }

    void Fill(XUIPanelNewWeaponRequired? panel, int column, Candidate weapon)
    {
        // The width is set before the early return, so a side without a weapon keeps its share of
        // the grid.
        uiGridWeaponPanelLayout.SetColumnWidth(column, ElementSetters.Stars(weapon.Width));
        if (panel == null || string.IsNullOrEmpty(weapon.ID))
            return;
        // Scales each panel against the wider one. With widths 2 and 1 the left panel gets 1 and
        // the right one 0.5.
        var widest = MathF.Max(payloadData.left.Width, payloadData.right.Width);
        panel.Populate(weapon.ID, weapon.Width / widest, _ => Choose(weapon.Action));
    }

    /// <summary>
    /// Handles a click on either weapon. Outside the starter offer's case it leaves for the weapon
    /// at once; otherwise it requests the offer first, and Present decides when the weapon's action
    /// runs.
    /// </summary>
    void Choose(Action? view)
    {
        if (requestingOffer)
            return;
        if (
            MenuMode_MissionSelect.MissionSelection.RegionID != StarterOfferRegion
            || payloadData.weaponType != MissionManager.shotgunMissionType
        )
        {
            Leave(view);
            return;
        }
        // Set before the request, because a callback that came back at once would reset it in
        // Leave, and setting it afterwards would then block the panels for good.
        requestingOffer = true;
        DynamicOfferManager.Instance.RequestStarterOffer((offer, result) => Present(offer, result, view));
    }

    void Present(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result, Action? view)
    {
        // Without an offer to present, the player goes on to the chosen weapon as if none had been
        // requested.
        if (offer == null || result != DynamicOfferManager.PresentOfferResultType.Successful)
        {
            Leave(view);
        }
        else if (offer.IsStoryBoardOffer())
        {
            // The dialog closes without the weapon's action, since that has to wait until the
            // storyboard's callback knows whether the offer was bought.
            Leave(null);
            DynamicOfferManager.Instance.PresentStoryBoardOffer(offer, () => ReturnFromStoryBoard(offer, view));
        }
        else
        {
            // Here the dialog stays open until the popup's callback, and requestingOffer stays
            // true, so its panels don't respond in the meantime.
            DynamicOfferManager.Instance.PresentPopupOffer(offer, () => Leave(view));
        }
    }

    /// <summary>
    /// Static because the dialog has already been told to close by now; it works only with the
    /// offer and the action it is given. After a purchase the weapon's action is dropped.
    /// </summary>
    static void ReturnFromStoryBoard(OfferController.ItemData offer, Action? view)
    {
        if (offer.purchased)
        {
            MenuController.TransitionToPreviousMode();
            return;
        }
        MenuController.RemovePreviousMode();
        view?.Invoke();
    }

    /// <summary>
    /// Common way out once a weapon has been chosen. Cancelling goes straight to CloseThen instead.
    /// </summary>
    void Leave(Action? then)
    {
        requestingOffer = false;
        MenuOverlay_Tutorial.ResetPopupTimer();
        CloseThen(then);
    }

    /// <summary>One of the two weapons, with the width of its panel and the way to it.</summary>
    public readonly record struct Candidate(string ID, float Width, Action? Action);

    public sealed class Payload : DialogBasePayload
    {
        public string weaponType = "";
        public WeaponManager.WeaponStatID statID = WeaponManager.WeaponStatID.None;
        public float statValue;
        /// <summary>
        /// Left at its default, a candidate has a null ID, and Fill then leaves the panel
        /// unpopulated.
        /// </summary>
        public Candidate left;
        public Candidate right;
        public Action? cancelAction;
    }
}
