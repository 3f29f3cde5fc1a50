/// <summary>Lets the player choose what the game may remind him of while he is away.</summary>
public sealed class ModalDialog_Notifications : OverlayDialog<ModalDialogPrefabBase.DialogBasePayload>
{
    public UITextBlock? uiTextBlockReach; // when reminders come, if they do
    public UIStackPanel? uiStackPanelList;
    public XUIButtonHelper? buttonCancel;
    public XUIButtonHelper? buttonUpdate;

    readonly List<XUIOptionPanelToggle> itemList = [];
    /// <summary>
    /// What the profile holds, against what Update would save. In both, a set alert bit means that
    /// the reminder is switched off.
    /// </summary>
    PushNotifType stored;
    PushNotifType chosen;

    static PushNotifType ProfileFlags => (PushNotifType)ProfileManager.Instance.GetProfile().PushNotifs;

    /// <summary>
    /// Without a notification manager the permission counts as not given.
    /// </summary>
    static PushNotifType DevicePermission =>
        UlvarNotificationManager.Instance?.HasUserPermission() == true ? PushNotifType.DevicePermission : 0;

    public static void Show() =>
        Show(new DialogBasePayload(), MenuController.uiPrefabs?.prefabDialogNotifications, FaderType.Dark);

    protected override XUIButtonHelper?[] Buttons() =>
        [.. base.Buttons(), .. itemList.Select(static item => item.buttonToggle)];

    protected override void Populate()
    {
        var consts = MetaConstsManager.metaConsts;
        uiTextBlockReach?.Text = TextManager.Msg(
            UlvarNotificationManager.Instance?.Notifier switch
            {
                { OutlivesProgram: true } => "TX_NOTIFDIALOG_Reach_Always",
                { ReachesPlayer: true } => "TX_NOTIFDIALOG_Reach_Yes",
                _ => "TX_NOTIFDIALOG_Reach_No",
            }
        );
        stored = ProfileFlags;
        // Zero is taken as nothing saved yet, so the choice then starts from the default flags
        // with the game's permission added.
        chosen =
            DevicePermission
            | (stored != 0 ? stored : (PushNotifType)consts.defaultNotifFlags | PushNotifType.GamePermission);
        // The list gives the order of the toggles, and its numbers are bit positions: 3 stands for
        // the mask 8. A reminder that is not enabled or has no text gets no toggle.
        foreach (var bit in consts.serverNotifsUIOrder)
        {
            if (
                (consts.serverNotifsEnabled & 1 << bit) != 0
                && consts.serverNotifsText.ElementAtOrDefault(bit) is [_, ..] key
            )
                AddToggle(key, 1 << bit);
        }
        buttonCancel?.SetEventHandler(_ => HideI());
        buttonUpdate?.SetEventHandler(_ => OnClickUpdate());
        buttonUpdate?.DisableButton();
        uiRoot.MoveToLayer(MenuLayers.Overlay);
    }

    void AddToggle(string key, int mask)
    {
        if (MenuController.uiPrefabs?.prefabOptionPanelToggle?.Copy().Get<XUIOptionPanelToggle>() is not { } toggle)
            return;
        // OnToggleNotification reads the mask back from here to know which bit the toggle stands
        // for.
        toggle.UserData_Int = mask;
        toggle.Populate(TextManager.Msg(key), ((int)stored & mask) == 0, _ => OnToggleNotification());
        uiStackPanelList?.AddChild(toggle.GetUI());
        itemList.Add(toggle);
    }

    void OnToggleNotification()
    {
        // The alert bits are built anew from all toggles, while bits outside the mask stay. If
        // toggles with the masks 1, 2 and 4 are shown and only the second is off, the alert bits
        // become 2.
        chosen &= ~PushNotifType.AlertsMask;
        foreach (var off in itemList.Where(static item => !item.GetActiveState()))
            chosen |= (PushNotifType)off.UserData_Int;
        buttonUpdate?.EnableButton(chosen != stored);
    }

    void OnClickUpdate()
    {
        // The permissions are read again because the profile may have changed while the dialog was
        // open. Adding them to both sides keeps them from counting as a change by themselves,
        // whereas a device permission missing from the stored flags does count and gets saved.
        var permissions = ProfileFlags & PushNotifType.PermissionMask;
        (stored, chosen) = (stored | permissions, chosen | permissions | DevicePermission);
        if (chosen == stored || UlvarNotificationManager.Instance is not { } manager)
        {
            HideI();
            return;
        }
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        manager.SaveServerProfileNotifFlags(
            chosen,
            error =>
            {
                // After an error the dialog stays open with its toggles as they are, so the player
                // can try again.
                UIHelper.DismissServerWaitDialog();
                if (!error)
                    HideI();
            }
        );
    }
}
