/// <summary>A bubble above a reward on the bar of stars: what it is, and what it takes or that it can be collected.</summary>
public sealed class ModalDialog_StarBarPopup : ModalDialog<ModalDialog_StarBarPopup.Payload>
{
    public UIElement? uiCanvasItem; // the bubble
    public XUIButtonHelper? buttonAction;
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockPrompt;
    public UIImage? uiImageReward; // a chest
    public UIElement? uiElementTabBelow;

    XUIMiniCard? miniCardUI;
    bool placed;

    /// <param name="isPointedAt">Whether the pointer is at the reward itself, where a click collects it too.</param>
    /// <param name="onClick">Collects the reward, when the bubble is gone.</param>
    public static void Show(
        UIElement? uiFocus,
        StarBarManager.RegionRewardInfo rewardInfo,
        bool canCollect,
        Func<bool> isPointedAt,
        Action? onClick
    ) =>
        Show(
            new Payload
            {
                uiFocus = uiFocus,
                rewardInfo = rewardInfo,
                canCollect = canCollect,
                isPointedAt = isPointedAt,
                onClick = onClick,
            },
            MenuController.uiPrefabs?.prefabDialogStarBarPopup,
            FaderType.Standard
        );

    protected override void Bind()
    {
        base.Bind();
        miniCardUI = SceneObject.GetBelow<XUIMiniCard>(includeInactive: true);
        buttonAction?.SetEventHandler(_ => Collect());
    }

    protected override void Populate()
    {
        uiTextBlockTitle?.Text = TextManager.Msg("TX_DIALOG_StarBarPopup_OneTimeReward");
        uiTextBlockPrompt?.Text = payloadData.canCollect
            ? TextManager.Msg("TX_DIALOG_StarBarPopup_Collect")
            : MenuMode_Helpers.WithValue("TX_DIALOG_StarBarPopup_Criteria", payloadData.rewardInfo.stars);
        ShowReward(payloadData.rewardInfo.rewards.FirstOrDefault() ?? "");
        Bubble.Park(uiCanvasItem);
        uiRoot.MoveToLayer(MenuLayers.Overlay);
        MenuController.PushCameraUsage_Overlay(SceneObject);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        const ModalDialog_ToolTip.Layout above = ModalDialog_ToolTip.Layout.AboveItem;
        if (!placed)
            placed = Bubble.TryPlace(uiCanvasItem, uiElementTabBelow, above, payloadData.uiFocus, Vector2.Zero);
    }

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnClickBeside()
    {
        if (payloadData is { canCollect: true, isPointedAt: { } isPointedAt } && isPointedAt())
            Collect();
        else
            HideI();
    }

    protected override void OnHideComplete()
    {
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }

    void ShowReward(string reward)
    {
        var isChest = GachaManager.Instance.Get(reward) != null;
        uiImageReward.SetPresent(isChest);
        miniCardUI?.Get<UIElement>().SetPresent(!isChest);
        if (isChest || miniCardUI is not { } card)
            return;
        card.Populate(new FriendlyIDData(reward));
        card.HideGlow();
        card.HideIconRank();
        card.HideNew();
        card.HideFooter();
        if (payloadData.canCollect)
            card.EnableClick(_ => Collect(), playSFX: true, showAsSelected: true);
        else
            card.EnablePreviewOnClick(ModalDialog_FullScreenCard.DisplayFlags.None);
    }

    void Collect()
    {
        if (payloadData is { canCollect: true, onClick: { } collect })
            CloseThen(collect);
    }

    public sealed class Payload : DialogBasePayload
    {
        public UIElement? uiFocus;
        public StarBarManager.RegionRewardInfo rewardInfo = new();
        public bool canCollect;
        public Func<bool>? isPointedAt;
        public Action? onClick;
    }
}
