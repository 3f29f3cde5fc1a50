/// <summary>A small menu level with whatever opened it. The chosen action runs once the menu is gone.</summary>
public sealed class ModalDialog_PopupMenu : OverlayDialog<ModalDialog_PopupMenu.Payload>
{
    public UIElement? uiCanvasItem; // the menu on its canvas
    public XUIButtonHelper[] buttonOptions = [];
    public UITextBlock? uiTextBlockFooter;

    bool placed;

    /// <summary>Opens nothing if there are no options, and leaves out those beyond the menu's buttons.</summary>
    /// <param name="targetPosition">In the space above the UI roots, as <see cref="UIUtility.CalculateRenderRect2"/> has it.</param>
    /// <param name="optionList">Ready texts, not keys.</param>
    public static void Show(
        Vector2 targetPosition,
        string title,
        IReadOnlyList<(string Text, Action Action)> optionList,
        string footer = ""
    )
    {
        if (optionList.Count == 0)
            return;
        var payload = new Payload
        {
            targetPosition = targetPosition,
            title = title,
            optionList = optionList,
            footer = footer,
        };
        Show(payload, MenuController.uiPrefabs?.prefabDialogPopupMenu, FaderType.Dark);
    }

    protected override XUIButtonHelper?[] Buttons() => [.. base.Buttons(), .. buttonOptions];

    protected override void Populate()
    {
        uiTextBlockHeaderTitle?.Text = payloadData.title;
        uiTextBlockFooter.ShowText(payloadData.footer);
        foreach (var (index, button) in buttonOptions.Index())
        {
            var isUsed = index < payloadData.optionList.Count;
            button.GetUI().SetPresent(isUsed);
            if (!isUsed)
                continue;
            var (text, action) = payloadData.optionList[index];
            button.SetText(text);
            button.SetEventHandler(_ => CloseThen(action));
        }
        uiRoot.MoveToLayer(MenuLayers.Overlay);
        Bubble.Park(uiCanvasItem);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (placed || uiCanvasItem?.Parent is not { FinalRect: { Width: > 0, Height: > 0 } room })
            return;
        var point = payloadData.targetPosition / new Vector2(room.Width, room.Height);
        placed = Bubble.TryPlace(uiCanvasItem, null, ModalDialog_ToolTip.Layout.LeftItem, focus: null, point);
    }

    public sealed class Payload : DialogBasePayload
    {
        public Vector2 targetPosition;
        public string title = "";
        public IReadOnlyList<(string Text, Action Action)> optionList = [];
        public string footer = "";
    }
}
