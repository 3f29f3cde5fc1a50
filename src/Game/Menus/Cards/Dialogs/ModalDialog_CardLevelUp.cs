/*
 * Presents a promoted card first as it was and then as it is. Show packs the promoted card and its
 * figures into a payload; Populate sets the old rank and builds one row for each figure, still at
 * its old value. OnShowStart then plays the timeline, whose NumberChangeEvent brings in the new
 * rank and starts the rows counting. The rows must therefore exist before the timeline runs. A
 * dismissal hides the dialog without waiting for the count to end.
 */
using Ulvar;
using static MenuMode_Helpers;
using static PerkManager;

/// <summary>Celebrates a card's promotion: its rank changes, and its figures count to their new values.</summary>
public sealed class ModalDialog_CardLevelUp : CoveringDialog<ModalDialog_CardLevelUp.Payload>
{
    public XUIFullScreenCard? cardUI;
    public UIElement[] uiElementsDetailStats = [];

    /// <summary>
    /// Filled by Populate and read by the timeline's event; while it is empty the event has no rows
    /// to start.
    /// </summary>
    List<XUIRewardItem> detailsStats = [];

    /// <param name="card">As it is after the promotion.</param>
    /// <param name="onComplete">Runs when the dialog begins to close.</param>
    public static void Show(MetaCard? card, List<UpgradeStatItem>? statList, Action? onComplete) =>
        Show(
            new Payload
            {
                card = card,
                statList = statList,
                onComplete = onComplete,
            },
            MenuController.uiPrefabs?.prefabDialogCardLevelUp,
            FaderType.None
        );

    protected override void Populate()
    {
        SetOnHideDelegate(payloadData.onComplete);
        cardUI?.Populate(payloadData.card, XUIFullScreenCard.Usage.Loadout);
        // The payload holds the card after its promotion, so one is taken off: a card now at rank
        // 3 shows 2 until the event. This follows the card's own Populate so that the old rank is
        // what stays visible.
        ShowCardRank(-1);
        // Figures marked as rewards get no row, and a null list gives no rows.
        var stats = payloadData.statList?.FindAll(static stat => !stat.isReward) ?? [];
        foreach (var (index, row) in uiElementsDetailStats.Index())
            row.SetPresent(index < stats.Count);
        // Zip ends with the shorter side: with 3 rows and 5 figures, the last 2 figures aren't
        // shown.
        detailsStats = [.. uiElementsDetailStats.Zip(stats, static (row, stat) => new XUIRewardItem(row, stat))];
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        var timeline = Helper.FindInChildren<TimelineController>(SceneObject, "CardLevelUPTimeline");
        // Set before the range plays, so that an event near its start isn't missed.
        timeline?.EventCallback = MainTimelineEventCallback;
        timeline?.PlayRange("CardLevelUpRange");
        Audio.Post("Hud/Card_LevelUp");
    }

    protected override void OnClickDismiss() => HideI();

    protected override void OnHideComplete()
    {
        cardUI?.CleanUp();
        // The base must run too: it uncovers the background cameras and pops the camera usage that
        // OnShowStart pushed.
        base.OnHideComplete();
    }

    /// <summary>
    /// Adds to the rank in the card's definition: -1 gives the rank before the promotion, 0 the
    /// present one. A card that isn't equippable has no rank, and nothing changes.
    /// </summary>
    void ShowCardRank(int deltaRank)
    {
        if (payloadData.card.Definition() is EquippableBaseCardDefinition definition)
            cardUI?.ShowRank(definition.rank + deltaRank);
    }

    TimelineEventCallbackData.ReturnType MainTimelineEventCallback(TimelineEventCallbackData data)
    {
        if (data.Enables("NumberChangeEvent"))
        {
            ShowCardRank(0);
            detailsStats.ForEach(static row => row.StartAnimation());
        }
        return TimelineEventCallbackData.ReturnType.Continue;
    }

    public sealed class Payload : DialogBasePayload
    {
        public MetaCard? card;
        public List<UpgradeStatItem>? statList;
        public Action? onComplete;
    }

    /// <summary>A row with one figure, and the change that is still to come.</summary>
    sealed class XUIRewardItem
    {
        const float CountSeconds = 1;

        readonly UITextBlock? uiTextBlockStat;
        readonly UIElement uiThis;
        readonly UpgradeStatItem stat;

        public XUIRewardItem(UIElement row, UpgradeStatItem item)
        {
            (uiThis, stat) = (row, item);
            uiTextBlockStat = Helper.FindInChildren<UITextBlock>(row.SceneObject, "TextBlock: Stat");
            Helper.FindInChildren<UITextBlock>(row.SceneObject, "TextBlock: Name")?.Text = item.name;
            var icon = Helper.FindInChildren<UIImage>(row.SceneObject, "Image: Icon");
            icon.ShowSprite(item.spriteName);
            icon.SetColour(item.spriteColour);
            // Shows the old value with the whole change beside it until the count begins.
            ShowValue(0);
        }

        public void StartAnimation() => Tween.Value(uiThis.SceneObject, 0, 1, CountSeconds, ShowValue);

        void ShowValue(float progress)
        {
            // For an integer going from 10 by 5, halfway gives 12.5, shown as 12 with +3 beside
            // it. At the end it is 15, the change is 0 and its part is left out.
            var value = Rounded(stat.value + stat.deltaValue * progress);
            var change = Rounded(stat.value + stat.deltaValue) - value; // so that the two always add up
            var text = PerkCardDefinition.FormatValue(value, stat.displayType);
            if (change != 0)
                text += $" <C:G>{(change > 0 ? "+" : "")}{PerkCardDefinition.FormatValue(change, stat.displayType)}";
            uiTextBlockStat?.Text = UIPalette.Expand(text);
        }

        /// <summary>To what the row shows of a number.</summary>
        float Rounded(float value) =>
            stat.displayType is UpgradeStatItem.DisplayType.Integer or UpgradeStatItem.DisplayType.Percent_0DP
                ? MathF.Floor(value)
                : MathF.Round(value, 1);
    }
}
