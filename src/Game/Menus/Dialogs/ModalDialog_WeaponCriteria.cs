/// <summary>Stops the player before a mission that asks for more than his weapon has, and offers the way to get it.</summary>
public sealed class ModalDialog_WeaponCriteria : ModalDialog<ModalDialog_WeaponCriteria.Payload>
{
    const string Key = "TX_WEAPONCRITERIA_";
    const float SettledScale = 0.9f;

    static readonly Colour colourSparksRequired = MenuMode_Helpers.FromBytes(255, 49, 44);
    static readonly Colour colourSparksSuggested = MenuMode_Helpers.FromBytes(152, 98, 50);
    static ModalDialog_WeaponCriteria? activeInstance;

    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockPrompt1;
    public UITextBlock? uiTextBlockPrompt2;
    public UIImage? uiImageWeapon;
    public UIElement? buttonUpgradeParent;
    public UIElement? buttonProceedParent;
    public UIElement? buttonCancelParent;
    public UIBorder[] uiBorderColoured = [];
    public UIImage[] uiImageColoured = [];

    [MayBeEmpty]
    public UIImage? uiImageBackdrop,
        uiImageSparks;

    XUIButtonHelper? buttonUpgrade;
    XUIButtonHelper? buttonProceed;
    XUIButtonHelper? buttonCancel;

    public enum Mode
    {
        Arena,
        Campaign,
        PvP,
    }

    /// <param name="isRequired">If false, the value is only recommended.</param>
    /// <param name="blockCloseOnUpgrade">Whether it stays, without clicks, until <see cref="ForceRemove"/>.</param>
    /// <param name="isEquip">Whether the player owns a weapon that would do.</param>
    public static void Show(
        Mode mode,
        bool isRequired,
        string weaponType,
        WeaponManager.WeaponStatID statID,
        float value,
        Action? actionUpgrade,
        Action? actionProceed,
        Action? actionCancel,
        bool blockCloseOnUpgrade = false,
        bool blockCloseOnProceed = false,
        bool checkForEnergyOnProceed = false,
        bool isEquip = false
    ) =>
        Show(
            new Payload
            {
                mode = mode,
                isRequired = isRequired,
                isEquip = isEquip,
                weaponType = weaponType,
                statID = statID,
                statValue = value,
                upgradeAction = actionUpgrade,
                proceedAction = actionProceed,
                cancelAction = actionCancel,
                blockCloseOnUpgrade = blockCloseOnUpgrade,
                blockCloseOnProceed = blockCloseOnProceed,
                checkForEnergyOnProceed = checkForEnergyOnProceed,
                ignoreBackgroundClick = true,
            },
            MenuController.uiPrefabs?.prefabDialogWeaponCriteriaFullscreen,
            FaderType.Dark
        );

    public static ModalDialog_WeaponCriteria? GetInstance() => activeInstance.Alive() ? activeInstance : null;

    public static bool IsActive() => GetInstance() != null;

    public static void ForceRemove() => GetInstance()?.ForceRemoveI();

    /// <summary>For the tutorial, whose message waits until the dialog has settled.</summary>
    public static UIElement? GetUpgradeButton(ref MenuOverlay_Tutorial.FocusOrientation side)
    {
        if (
            GetInstance() is { ClosingDelayIsOver: true } dialog
            && dialog.buttonUpgrade?.GetUI() is { Scale.Y: > SettledScale } button
        )
            return button;
        side = MenuOverlay_Tutorial.FocusOrientation.HideMessage;
        return null;
    }

    /// <summary>The sentence that says which weapon needs how much of what; a value of 0 needs nothing.</summary>
    internal static string Requirement(
        string need,
        string weaponType,
        WeaponManager.WeaponStatID statID,
        float value
    ) =>
        UIPalette.Expand(
            TextManager
                .Msg($"{Key}PromptMain_{(value > 0 ? need : "AnyOfType")}")
                .Replace("<TYPE>", TextManager.Msg($"TX_WeaponType_{weaponType}"))
                .Replace("<STATVALUE>", WeaponManager.Instance.FormatStatValue(statID, value, true, true))
                .Replace("<STATNAME>", TextManager.Msg($"TX_WeaponStat_{statID}"))
        );

    protected override void Bind()
    {
        base.Bind();
        activeInstance = this;
        buttonUpgrade = BindButton(
            buttonUpgradeParent,
            () => Leave(payloadData.upgradeAction, payloadData.blockCloseOnUpgrade)
        );
        buttonProceed = BindButton(buttonProceedParent, Proceed);
        buttonCancel = BindButton(buttonCancelParent, OnAndroidBackButton);
    }

    protected override void Populate()
    {
        var required = payloadData.isRequired;
        ShowTexts(required ? "Required" : "Suggested");
        uiImageWeapon?.AtlasSprite = MenuMode_Helpers.GetWeaponPartSpriteXL(
            MenuMode_Helpers.GetStatIDAsPartType(payloadData.statID)
        );
        uiImageSparks?.VertexColour = required ? colourSparksRequired : colourSparksSuggested;
        foreach (var element in uiBorderColoured.Concat<UIElement>(uiImageColoured))
            element.SetColour(required ? UIPalette.cR : UIPalette.cY);
        buttonProceed?.GetUI().SetPresent(payloadData.proceedAction != null && !required);
        buttonUpgrade?.GetUI().SetPresent(payloadData.upgradeAction != null);
        buttonCancel?.GetUI().SetPresent(!TutorialManager.Instance.HasKey("hideUpgradeClose"));
        MenuController.PushCameraUsage_Overlay(SceneObject);
        XUIAudioHelper.Play(XUIAudioHelper.SFX.Weapon_UpgradeWarning);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        TutorialManager.Instance.ProcessTutorial("weaponCriteria");
    }

    protected override void OnAndroidBackButton() => CloseThen(payloadData.cancelAction);

    protected override void OnHideComplete()
    {
        MenuOverlay_Tutorial.HideMessage();
        uiImageBackdrop?.ImageMaterial = null;
        activeInstance = null;
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }

    void ShowTexts(string need)
    {
        var weapon = MenuMode_Armory.GetVisibleWeaponFromType(payloadData.weaponType, -1);
        var remedy =
            payloadData.isEquip ? "Equip"
            : ProfileManager.Instance.FindCard(weapon) == null ? "Purchase"
            : "";
        var title = TextManager.Msg($"{Key}Title_{remedy}{need}");
        MenuMode_Helpers.ExtractToken("#", ref title, out string? _);
        MenuMode_Helpers.ExtractToken("C:", ref title, out string? _);
        uiTextBlockTitle?.Text = UIPalette.Expand(title);
        uiTextBlockPrompt1?.Text = Requirement(need, payloadData.weaponType, payloadData.statID, payloadData.statValue);
        var place = remedy == "" && payloadData.mode != Mode.Campaign ? $"_{payloadData.mode}" : "";
        uiTextBlockPrompt2?.Text = UIPalette.Expand(TextManager.Msg($"{Key}PromptSub_{remedy}{need}{place}"));
        buttonUpgrade?.SetText(TextManager.Msg($"{Key}ButtonText_{(remedy == "" ? "Upgrade" : remedy)}"));
    }

    void Proceed()
    {
        var session = payloadData.checkForEnergyOnProceed ? MenuController.Current?.GamePlayGameSession() : null;
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(
            session,
            _ => Leave(payloadData.proceedAction, payloadData.blockCloseOnProceed)
        );
    }

    void Leave(Action? action, bool stays)
    {
        if (stays)
        {
            OnPreHide();
            action?.Invoke();
            return;
        }
        SetOnHideDelegate(action);
        HideI();
    }

    public sealed class Payload : DialogBasePayload
    {
        public Mode mode = Mode.Campaign;
        public bool isRequired;
        public bool isEquip;
        public string weaponType = "";
        public WeaponManager.WeaponStatID statID = WeaponManager.WeaponStatID.None;
        public float statValue;
        public Action? upgradeAction;
        public Action? proceedAction;
        public Action? cancelAction;
        public bool blockCloseOnUpgrade;
        public bool blockCloseOnProceed;
        public bool checkForEnergyOnProceed;
    }
}
