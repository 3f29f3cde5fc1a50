using System.Collections;
using Ulvar;

/// <summary>
/// Opens chests: each card comes out and is shown large, then all lie side by side. Those that are new to the player are
/// presented at the end.
/// </summary>
public sealed partial class ModalDialog_CardReward : CoveringDialog<ModalDialog_CardReward.Payload>
{
    public XUIFullScreenCard? rewardCard;
    public UIElement? uiElementChestCardCount;
    public UITextBlock? uiTextBlockChestCardCount;
    public UITextBlock? uiTextBlockAdditionalText;
    public TimelineController? mainTimelineController;
    public TimelineController? timelineRarityCommon; // the flourish of every rarity
    public ModelStage? stage;
    public SceneObject? goRewardChest; // on the stage; the model stands here
    public SceneObject? goCardBackChest; // with a child for each rarity, from the most common on
    public SceneObject? goCardBackCentre;

    bool holdsChest;

    /// <summary>Offers name a chest by these names, and its model is found by them.</summary>
    public enum ChestType
    {
        Standard,
        Premium4,
        Premium4a,
        PvP_1,
        SupplyDrop1,
        SupplyDrop2,
        LevelUpChest1,
        LevelUpChest2,
        BronzeChest,
        SilverChest,
        PVPLarge,
        GoldChest,
        NeonChest,
        GemChest,
        GiftWrappedChest,

        /// <summary>Stands for a chest that is still to come; there is nothing to open.</summary>
        Empty,

        /// <summary>No chest: the cards come out of the middle of the picture.</summary>
        None,
    }

    /// <param name="rewardCardTable">The rewards by chest; those under "0" come without one.</param>
    /// <param name="onComplete">Runs once, when new cards have been presented too.</param>
    /// <param name="delBragText">Gives the parts of what the player may tell his cartel about a card.</param>
    public static void Show(
        Dictionary<string, string[]>? rewardCardTable,
        ChestType chestType,
        Action? onVisible,
        Action? onComplete,
        Func<string, string[]?>? delBragText = null,
        string? additionalText = null
    )
    {
        CardItemGroup.Build(rewardCardTable, chestType, out var groups, out var newCards);
        if (groups.Count == 0)
        {
            ModalDialog_NewItem.Show(newCards, showEquipButton: true, onVisible, onComplete);
            return;
        }
        Show(
            new Payload
            {
                chestType = chestType,
                cardGroups = groups,
                newCards = newCards,
                onVisible = onVisible,
                onComplete = onComplete,
                delBragText = delBragText,
                additionalText = additionalText,
            },
            MenuController.uiPrefabs?.prefabDialogCardRewardNEW,
            FaderType.None
        );
    }

    protected override void Bind()
    {
        base.Bind();
        mainTimelineController?.EventCallback = MainTimelineEventCallback;
        buttonBrag?.SetEventHandler(_ => OnClickBrag());
        buttonBrag?.SetDisabledEventHandler(OnClickBragDisabled);
    }

    protected override void Populate()
    {
        uiTextBlockAdditionalText?.Text = payloadData.additionalText ?? "";
        stage?.Open();
    }

    protected override IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        if (goRewardChest != null && payloadData.cardGroups.Exists(static group => group.HasChest))
        {
            holdsChest = true;
            var kind = payloadData.chestType.ToString();
            var loading = GameAssetManager.Instance.LoadAndInstantiateChest(kind, goRewardChest, MenuLayers.Weapon);
            yield return loading;
            loading.Param()?.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            loading.Param()?.Transform.LocalScale = Vector3.One;
        }
        PopulateForGroup(0);
        payloadData.onVisible?.Invoke();
        onComplete();
    }

    protected override void OnShowComplete()
    {
        base.OnShowComplete();
        startDelay = StartDelay;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (startDelay > 0 && (startDelay -= Time.UnscaledDelta) <= 0)
            PlayGroup();
        if (waitLoad && !CardMaterialManager.Instance.AreAssetsLoading())
            ShowCard();
        UpdateLevelAnimation();
        UpdateBragButton();
        UpdateHistory();
    }

    protected override void OnPreHide()
    {
        base.OnPreHide();
        EventManager.BroadcastEvent("CardRewardSequencePreHide", null, null);
    }

    protected override void OnHideComplete()
    {
        Audio.Stop(CrateSound);
        Audio.Stop(CrateMusic);
        rewardCard?.CleanUp();
        if (holdsChest)
            GameAssetManager.Instance.ReleaseChest(payloadData.chestType.ToString());
        ModalDialog_NewItem.Show(payloadData.newCards, true, onVisible: base.OnHideComplete, payloadData.onComplete);
    }

    public sealed class Payload : DialogBasePayload
    {
        public ChestType chestType = ChestType.None;
        public List<CardItemGroup> cardGroups = [];
        public List<MetaCard> newCards = [];
        public Action? onVisible;
        public Action? onComplete;
        public Func<string, string[]?>? delBragText;
        public string? additionalText;
    }
}
