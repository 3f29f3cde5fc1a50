/// <summary>Lists the players whom the player has muted, and lets him unmute them.</summary>
public sealed class ModalDialog_ChatMutes : OverlayDialog<ModalDialogPrefabBase.DialogBasePayload>
{
    public UIStackPanel? uiStackPanelList;
    public UIElement? uiElementEmpty; // says that nobody is muted
    public XUIButtonHelper? buttonCancel;
    public XUIButtonHelper? buttonUpdate;

    /// <summary>
    /// The toggles are the only record of what the player has changed; ChatMuteManager learns of it
    /// when he presses update.
    /// </summary>
    readonly Dictionary<MetaID, XUIOptionPanelToggle> rows = [];

    /// <summary>
    /// Evaluated anew at each enumeration, so a row switched off and on again no longer counts.
    /// </summary>
    IEnumerable<MetaID> RemovedIDs =>
        rows.Where(static row => !row.Value.GetActiveState()).Select(static row => row.Key);

    public static void Show() =>
        Show(new DialogBasePayload(), MenuController.uiPrefabs?.prefabDialogChatMutes, FaderType.Dark);

    /// <summary>
    /// The rows are made in Populate; before that this gives only the base's buttons.
    /// </summary>
    protected override XUIButtonHelper?[] Buttons() =>
        [.. base.Buttons(), .. rows.Values.Select(static row => row.buttonToggle)];

    protected override void Populate()
    {
        foreach (var (id, name) in ChatMuteManager.GetMutes())
        {
            if (MenuController.uiPrefabs?.prefabOptionPanelToggle?.Copy().Get<XUIOptionPanelToggle>() is not { } row)
                continue;
            // Switching one row off enables the update button, and switching it back on disables
            // it if no other row is off.
            row.Populate(UITextBlock.EscapeTags(name), state: true, _ => buttonUpdate?.EnableButton(RemovedIDs.Any()));
            uiStackPanelList?.AddChild(row.GetUI());
            rows[id] = row;
        }
        uiElementEmpty.SetPresent(rows.Count == 0);
        buttonCancel?.SetEventHandler(_ => HideI());
        buttonUpdate?.SetEventHandler(_ => ChatMuteManager.RemoveMutes(RemovedIDs, HideI));
        // Each row starts switched on, so there is nothing to remove yet.
        buttonUpdate?.DisableButton();
        uiRoot.MoveToLayer(MenuLayers.Overlay);
    }
}
