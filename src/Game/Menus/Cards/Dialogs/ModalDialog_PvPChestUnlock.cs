/*
 * Presents a duel chest in one of three modes: locked, being unlocked, or waiting while another
 * is. The ShowFor methods choose the mode; Populate then writes the contents and the footer, and
 * Populate_Async loads the chest's model before it reports completion. While the chest is being
 * unlocked, OnFrame counts down time and price and closes the dialog when no time is left. Both
 * buttons close it and run the caller's action. A static field holds the open dialog, so that
 * other code can ask for it.
 */
using System.Collections;
using static MenuMode_Helpers;
using static ModalDialog_CardReward;

/// <summary>Shows what a duel's chest holds, and offers to begin unlocking it or to open it at once for gold.</summary>
public sealed class ModalDialog_PvPChestUnlock : ModalDialog<ModalDialog_PvPChestUnlock.Payload>
{
    /// <summary>
    /// Set in Bind and cleared once the dialog is hidden. IsOpen and GetStartUnlockButton rely on
    /// it.
    /// </summary>
    static ModalDialog_PvPChestUnlock? instance;

    public UITextBlock? uiTextBlockZone;
    public UITextBlock? uiTextBlockName;
    public UIImage? uiImageCommodity;
    public UITextBlock? uiTextBlockCommodity;
    public UITextBlock? uiTextBlockCardsCount;
    public UIElement? uiElementCardRarities;
    public UIElement[] uiElementCardRaritySlots = [];
    public UITextBlock? uiTextBlockFooterLine1;
    public UIImage? uiImageFooterLine2;
    public UITextBlock? uiTextBlockFooterLine2;
    public XUIButtonHelper? buttonPositiveAction;
    public XUIPurchaseButton? buttonPurchaseAction;
    public ModelStage? stage;
    public Transform? tfChestModelAttachPoint;

    /// <summary>
    /// The name under which the model was asked for, kept so that the same one is released. Null if
    /// the card has no chest rank or no attach point was set.
    /// </summary>
    string? loadedChest;
    /// <summary>
    /// The whole seconds last written. No time left that is still above zero gives -1, so the first
    /// comparison can't match by chance.
    /// </summary>
    long secondsShown = -1;

    /// <summary>
    /// A static field would otherwise keep the dialog after the engine has ended.
    /// </summary>
    static ModalDialog_PvPChestUnlock() => Engine.Ended += static () => instance = null;

    /// <summary>
    /// The full time, not what is left of it; zero if the card's definition is of another kind.
    /// </summary>
    TimeSpan UnlockTime =>
        TimeSpan.FromSeconds((payloadData.card.Definition() as MiscCardDefinition)?.levelUpTime ?? 0);

    /// <param name="onAction">Begins the unlock; it runs when the dialog is gone.</param>
    public static void ShowForLocked(MetaCard chestCard, Action? onAction) =>
        Show(Payload.Mode.Locked, chestCard, onAction);

    /// <param name="onAction">Pays for the rest of the time.</param>
    public static void ShowForUnlocking(MetaCard chestCard, Action? onAction) =>
        Show(Payload.Mode.Unlocking, chestCard, onAction);

    /// <param name="onAction">Pays for all of the time.</param>
    public static void ShowForOtherUnlocking(MetaCard chestCard, Action? onAction) =>
        Show(Payload.Mode.OtherUnlocking, chestCard, onAction);

    public static bool IsOpen() => instance.Alive();

    /// <summary>
    /// Null when no dialog is open. In the modes other than Locked the button exists but is
    /// inactive.
    /// </summary>
    public static UIButton? GetStartUnlockButton() =>
        instance.Alive() ? instance.buttonPositiveAction?.GetUIButton() : null;

    protected override void Bind()
    {
        base.Bind();
        instance = this;
        buttonPositiveAction?.SetEventHandler(_ => StartUnlock());
        // Runs the caller's action as the other button does, but without the tutorial's clean-up
        // in StartUnlock.
        buttonPurchaseAction?.SetClickHandler(_ => CloseThen(payloadData.onAction));
    }

    protected override void Populate()
    {
        var card = payloadData.card;
        // Zones count from 0 inside and from 1 on screen, and are capped at the highest playable
        // region: with a cap of 4, zone 2 shows as 3 and zone 7 as 5.
        var zone = Math.Min((int)card.GenericI, MetaConstsManager.metaConsts.uiMissionMaxPlayableRegion);
        uiTextBlockZone?.Text = WithValue("TX_DIALOG_PvPChestUnlock_Zone", zone + 1);
        // Without a chest rank there is no name to look up, so the name is emptied and hidden.
        var isChest = PVPManager.GetChestRankAndLevel(card, out var rank, out _);
        uiTextBlockName?.Text = isChest ? TextManager.Msg($"TX_DIALOG_PvPChestUnlock_Name_{rank}") : "";
        uiTextBlockName.SetPresent(isChest);
        ShowContents(new ChestContents(card.Rewards ?? []));
        ShowFooter(payloadData.mode);
        MenuController.PushCameraUsage_Overlay(SceneObject);
    }

    protected override IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        if (
            PVPManager.GetChestRankAndLevel(payloadData.card, out var rank, out _)
            && tfChestModelAttachPoint?.SceneObject is { } place
        )
        {
            stage?.Open();
            // Stored before the wait, so that closing the dialog during the load still releases
            // the chest.
            loadedChest = ChestOf(rank).ToString();
            var loading = GameAssetManager.Instance.LoadAndInstantiateChest(loadedChest, place, place.Layer);
            yield return loading;
            loading.Param()?.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        }
        // Reached with or without a model, since whoever started this waits for the call.
        onComplete();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (payloadData.mode != Payload.Mode.Unlocking)
            return;
        // At zero the dialog just hides, without the caller's action, since nothing is left to pay
        // for.
        var left = payloadData.card.TimeTillUpgrade();
        if (left <= TimeSpan.Zero)
            HideI();
        else if ((long)left.TotalSeconds != secondsShown)
            ShowTimeLeft(left);
    }

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnHideComplete()
    {
        instance = null;
        if (loadedChest != null)
            GameAssetManager.Instance.ReleaseChest(loadedChest);
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }

    static void Show(Payload.Mode mode, MetaCard card, Action? onAction) =>
        Show(
            new Payload
            {
                mode = mode,
                card = card,
                onAction = onAction,
            },
            MenuController.uiPrefabs?.prefabDialogPvPChestUnlock,
            FaderType.Dark
        );

    /// <summary>
    /// Ranks of 3 and above share one chest, and 0 or less falls through to the last.
    /// </summary>
    public static ChestType ChestOf(int rank) =>
        rank switch
        {
            >= 3 => ChestType.GemChest,
            2 => ChestType.PVPLarge,
            1 => ChestType.Premium4,
            _ => ChestType.Premium4a,
        };

    static string CardCount(long count) => WithValue("TX_DIALOG_PvPChestUnlock_CardCount", count);

    void ShowContents(ChestContents contents)
    {
        uiImageCommodity.SetPresent(contents.Money != null);
        uiTextBlockCommodity?.Text = "";
        if (contents.Money is var (type, least, most))
        {
            // Equal bounds, such as 100 and 100, use the text for one amount. With 100 and 250 the
            // other text takes 100 as its value and 250 in place of its limit mark.
            var key =
                least == most ? "TX_DIALOG_PvPChestUnlock_CommoditySingle" : "TX_DIALOG_PvPChestUnlock_CommodityPlural";
            uiTextBlockCommodity?.Text = WithValue(key, least).Replace("<LIMIT>", FormatNumber(most));
            uiImageCommodity?.AtlasSprite = GetCommodityAtlasSprite(type, ensureGreyscale: false);
        }
        uiTextBlockCardsCount?.Text = CardCount(contents.Cards);
        uiElementCardRarities.SetPresent(contents.Rarities.Count > 0);
        // Slots without a rarity are hidden, so none keeps the prefab's sample content.
        foreach (var (index, slot) in uiElementCardRaritySlots.Index())
            slot.SetPresent(index < contents.Rarities.Count);
        // The rarities are sorted upwards, so reversing puts the rarest first. With 3 slots and 4
        // rarities, the one lowest in the order is left out.
        foreach (var (slot, (rarity, count)) in uiElementCardRaritySlots.Zip(contents.Rarities.Reverse()))
        {
            Helper.FindInChildren<UIImage>(slot.SceneObject, "Image").SetColour(GetRarityColour(rarity));
            SetTextBlockText(slot.SceneObject, "TextBlock: Count", CardCount(count));
            SetTextBlockText(slot.SceneObject, "TextBlock: Rarity", rarity.Name());
        }
    }

    /// <summary>
    /// Locked shows the full time and the start button; Unlocking shows the time left and its
    /// price. OtherUnlocking shows no time, only a prompt and the price of the full time.
    /// </summary>
    void ShowFooter(Payload.Mode mode)
    {
        var mustWait = mode == Payload.Mode.OtherUnlocking;
        uiTextBlockFooterLine1?.FontColour = mustWait ? UIPalette.cRL : UIPalette.cO;
        uiTextBlockFooterLine1?.Text = TextManager.Msg(
            mode switch
            {
                Payload.Mode.Locked => "TX_DIALOG_PvPChestUnlock_Unlock_TimePrompt",
                Payload.Mode.Unlocking => "TX_DIALOG_PvPChestUnlock_Unlocking_TimePrompt",
                _ => "TX_DIALOG_PvPChestUnlock_OtherUnlocking_Prompt",
            }
        );
        uiImageFooterLine2.SetPresent(!mustWait);
        // While unlocking, this full time is replaced by the time left further down.
        uiTextBlockFooterLine2?.Text = mustWait ? "" : FormatTimeShort(UnlockTime);
        buttonPositiveAction?.SetText(TextManager.Msg("TX_DIALOG_PvPChestUnlock_Unlock_ButtonText"));
        // The two conditions are opposites, so exactly one of the buttons is active.
        buttonPositiveAction?.SetActive(mode == Payload.Mode.Locked);
        buttonPurchaseAction?.SetActive(mode != Payload.Mode.Locked);
        if (mustWait)
            ShowPrice(UnlockTime, "TX_DIALOG_PvPChestUnlock_OtherUnlocking_ButtonText");
        else if (mode == Payload.Mode.Unlocking)
            ShowTimeLeft(payloadData.card.TimeTillUpgrade());
    }

    void ShowTimeLeft(TimeSpan left)
    {
        // Remembered here, so that OnFrame doesn't write the same second again after ShowFooter
        // has.
        secondsShown = (long)left.TotalSeconds;
        uiTextBlockFooterLine2?.Text = FormatTimeShort(left);
        ShowPrice(left, "TX_DIALOG_PvPChestUnlock_Unlocking_ButtonText");
    }

    /// <summary>
    /// Converts the time to an amount of gold and passes it as type and amount joined by a colon.
    /// The invariant format keeps the player's language from altering the number.
    /// </summary>
    void ShowPrice(TimeSpan time, string headingKey) =>
        buttonPurchaseAction?.PopulateForCommodity(
            FormattableString.Invariant($"{Commodities.Gold}:{MetaConstsManager.TimeToHard(time)}"),
            TextManager.Msg(headingKey),
            ""
        );

    void StartUnlock()
    {
        // If this tutorial step led here, its pointer and message are removed and the limit on
        // usable elements is lifted before the dialog closes, or they would outlast the button
        // they belong to.
        if (TutorialManager.Instance.GetActiveTutorialID() == "pvpPostMatch1")
        {
            MenuOverlay_Tutorial.ResetPopupTimer();
            MenuOverlay_Tutorial.HidePointer();
            MenuOverlay_Tutorial.HideMessage();
            UIRoot.SetAllowedElements(null);
        }
        CloseThen(payloadData.onAction);
    }

    public sealed class Payload : DialogBasePayload
    {
        public Mode mode;
        public MetaCard card = new();
        public Action? onAction;

        public enum Mode
        {
            /// <summary>
            /// Starts at 1, so a payload whose mode was never set matches none of these.
            /// </summary>
            Locked = 1,
            Unlocking,
            OtherUnlocking,
        }
    }
}
