// All cards of a chest side by side, dealt one after another.
public sealed partial class ModalDialog_CardReward
{
    const float HistoryCardRevealDelay = 0.2f;
    const float HistoryCardHeight = 120;
    const int HistoryCardSeparator = 12;
    const int HistoryCardsInARow = 4;

    public UIElement? uiElementCardRewardHistory;
    public UIStackPanel[] uiStackPanelCardRewardHistory = []; // cards that these rows have no room for are left out

    /// <summary>
    /// Cards that are in their rows but still hidden, in the order of dealing.
    /// </summary>
    readonly Queue<XUIMiniCard> historyWorkingCardList = [];
    float historyDisplayTimer;

    bool HistoryIsUp => uiElementCardRewardHistory?.IsShown() == true;

    void ShowHistory()
    {
        TakeCardAway(ShortPatience);
        uiTextBlockAdditionalText?.Text = "";
        buttonBrag?.GetUI().SetShown(false);
        uiElementChestCardCount.SetShown(false);
        // Ten cards make chunks of 4, 4 and 2; Zip stops at the shorter side, so with two rows
        // eight are shown.
        foreach (var (row, items) in uiStackPanelCardRewardHistory.Zip(Group.cardList.Chunk(HistoryCardsInARow)))
            Array.ForEach(items, item => AddToHistory(row, item));
        uiElementCardRewardHistory.SetShown(true);
        XUIAudioHelper.Play(XUIAudioHelper.SFX.CardReward_YouGot);
        mainTimelineController?.PlayRange("Review");
        // At 0 the first card appears at the next UpdateHistory, without a delay.
        historyDisplayTimer = 0;
    }

    void AddToHistory(UIStackPanel row, CardItem item)
    {
        if (XUIMiniCard.Create(autoLoadImage: true) is not { } card)
            return;
        card.SetSizeFromHeight(HistoryCardHeight);
        card.Populate(new FriendlyIDData(item.card.FID) { cardCount = item.amount });
        card.HideIconRank();
        card.HideNew();
        card.HideFooter();
        // A click on a card of the history leads on to the next group.
        card.EnableClick(_ => SetupNextCardGroup(), playSFX: false, showAsSelected: false);
        var element = card.GetUIElement();
        // Takes its place in the row unseen until UpdateHistory reaches it in the queue.
        element.SetShown(false);
        // Six on each of two sides, so that neighbours are 12 apart.
        element.SetMargin(HistoryCardSeparator / 2, HistoryCardSeparator / 2, top: HistoryCardSeparator);
        Helper.SetLayer(card.SceneObject, MenuLayers.Confirmation, recursive: true);
        row.AddChild(element);
        historyWorkingCardList.Enqueue(card);
    }

    void UpdateHistory()
    {
        // Deals one card at most per call, 0.2 seconds apart. With an empty queue the timer just
        // runs on below zero.
        if ((historyDisplayTimer -= Time.UnscaledDelta) > 0 || !historyWorkingCardList.TryDequeue(out var card))
            return;
        card.GetUIElement().SetShown(true);
        card.PlayTimeline_Reveal();
        XUIAudioHelper.Play(XUIAudioHelper.SFX.CardReward_YouGotCard);
        historyDisplayTimer = HistoryCardRevealDelay;
    }

    void HideHistory()
    {
        uiElementCardRewardHistory.SetShown(false);
        // The queue holds the same cards as the rows, so it is emptied too; otherwise
        // UpdateHistory would go on to show destroyed ones.
        historyWorkingCardList.Clear();
        foreach (var row in uiStackPanelCardRewardHistory)
            row.DestroyChildElements();
    }
}
