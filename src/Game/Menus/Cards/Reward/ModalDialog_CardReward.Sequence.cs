/*
 * Steps through the groups of cards, driven by timeline events, clicks and the frame update.
 * PopulateForGroup fills the queue and PlayGroup starts the timeline, whose first-card event makes
 * RevealCard take a card and start loading its model. ShowCard brings it up once loading has
 * ended. A click then leads through MoveOn to the next card, the chest's history or the next
 * group, and after the last group the dialog hides. Between cards TakeCardAway resets what is
 * shown.
 */
using Ulvar;

// From chest to chest and from card to card, by the timeline's events and the player's clicks.
public sealed partial class ModalDialog_CardReward
{
    const string CrateSound = "Hud/Card_Reward_Crate";
    const string CrateMusic = "Music/Crate";
    const float StartDelay = 0.2f;

    // Seconds after which a click is taken, even if the timeline hasn't allowed it.
    const float LongPatience = 2;
    const float ShortPatience = 0.5f;

    readonly Queue<CardItem> rewardWorkingCardList = []; // still in the chest
    int rewardCardGroupIndex;
    /// <summary>
    /// Set from RevealCard until TakeCardAway; meanwhile a further first-card event takes nothing
    /// from the queue.
    /// </summary>
    CardItem? cardShown;
    /// <summary>
    /// Set by ShowCard when the model is there, so a click can't skip a card that is still loading.
    /// </summary>
    bool cardIsUp;
    float startDelay;
    /// <summary>
    /// In unscaled time. The timeline's event sets it to 0, which lets the next click through.
    /// </summary>
    float dismissableFrom;
    bool inCratePhase; // a click cuts the way to the next card short
    bool waitLoad; // for the card's model

    CardItemGroup Group => payloadData.cardGroups[rewardCardGroupIndex];

    /// <summary>Does what a click on the picture does.</summary>
    public void ForceNextCard() => ClickPicture();

    protected override void OnClickDismiss()
    {
        // Tested first, so that cutting the way short needn't wait for dismissableFrom. With the
        // flag cleared, the next click has to pass the checks below.
        if (inCratePhase)
        {
            inCratePhase = false;
            Audio.Stop(CrateSound);
            mainTimelineController?.PlayRange("Range: FlashWhite");
        }
        else if (Time.UnscaledNow <= dismissableFrom)
        {
            return;
        }
        else if (HistoryIsUp)
        {
            SetupNextCardGroup();
        }
        else if (cardIsUp)
        {
            XUIAudioHelper.Play(XUIAudioHelper.SFX.Select);
            MoveOn();
        }
    }

    static void PlayRaritySFX(CardRarity rarity)
    {
        if (rarity != CardRarity.Unknown)
            Audio.Post($"Music/Sting_Card_{rarity}");
    }

    void PopulateForGroup(int groupIndex)
    {
        // Comes first, because Group and the choice of card back below depend on it.
        rewardCardGroupIndex = groupIndex;
        // The queue is empty by now: MoveOn leaves a group only when its last card is out.
        Group.cardList.ForEach(rewardWorkingCardList.Enqueue);
        TakeCardAway(LongPatience);
        HideHistory();
        buttonBrag?.GetUI().SetShown(payloadData.delBragText != null);
        uiElementChestCardCount.SetShown(Group.HasChest);
        uiTextBlockChestCardCount?.Text = MenuMode_Helpers.FormatNumber(rewardWorkingCardList.Count);
        goRewardChest?.Active = Group.HasChest;
        // Without a chest the first card's back lies there from the start; with one it waits for
        // the timeline's BackOn.
        ShowCardBack(Group.HasChest ? null : rewardWorkingCardList.Peek().rarity);
    }

    void PlayGroup()
    {
        inCratePhase = Group.HasChest;
        mainTimelineController?.PlayRange(Group.HasChest ? "Range: Intro" : "Range: CardOut", forceUpdate: true);
        if (!Group.HasChest)
            return;
        Audio.Post(CrateSound);
        // Music that still plays from the previous chest runs on instead of starting again.
        if (!Audio.IsActive(CrateMusic))
            Audio.Post(CrateMusic);
    }

    void SetupNextCardGroup()
    {
        if (rewardCardGroupIndex + 1 == payloadData.cardGroups.Count)
        {
            HideI();
            return;
        }
        PopulateForGroup(rewardCardGroupIndex + 1);
        PlayGroup();
    }

    void MoveOn()
    {
        if (rewardWorkingCardList.Count > 0)
            SetupNextCard();
        else if (Group.HasChest)
            ShowHistory();
        else
            SetupNextCardGroup();
    }

    void SetupNextCard()
    {
        // Has to clear cardShown before the range plays, since the events for the back and the
        // next card are ignored while it is set.
        TakeCardAway(LongPatience);
        inCratePhase = true;
        mainTimelineController?.PlayRange("Range: CardOut", forceUpdate: true);
    }

    void TakeCardAway(float patience)
    {
        (cardShown, cardIsUp, bragEnabled) = (null, false, false);
        dismissableFrom = Time.UnscaledNow + patience;
        rewardCard?.SetActive(false);
        rewardCard?.CleanUp();
        timelineRarityCommon?.SceneObject.Active = false;
        HideCardDetails();
    }

    /// <param name="rarity">Null to show no back.</param>
    void ShowCardBack(CardRarity? rarity)
    {
        var (used, unused) = Group.HasChest ? (goCardBackChest, goCardBackCentre) : (goCardBackCentre, goCardBackChest);
        unused?.Active = false;
        used?.Active = rarity != null;
        // Child 0 stands for Common and child 2 for Common + 2. A null rarity matches none, which
        // turns them all off.
        foreach (var (index, back) in used?.Transform.Children.Index() ?? [])
            back.SceneObject.Active = CardRarity.Common + index == rarity;
    }

    TimelineEventCallbackData.ReturnType MainTimelineEventCallback(TimelineEventCallbackData data)
    {
        if (data.Starts("Event: First Card"))
        {
            RevealCard();
        }
        else if (data.Enables("Event: Enable Card Dismiss") && cardShown != null)
        {
            dismissableFrom = 0;
            bragEnabled = payloadData.delBragText != null && CartelHelpers.GetIsPlayerCartelValid();
        }
        else if (data.Enables("BackOn") && cardShown == null && rewardWorkingCardList.TryPeek(out var next))
        {
            ShowCardBack(next.rarity);
        }
        return TimelineEventCallbackData.ReturnType.Continue;
    }

    void RevealCard()
    {
        if (cardShown != null || !rewardWorkingCardList.TryDequeue(out cardShown))
            return;
        (inCratePhase, waitLoad) = (false, true);
        dismissableFrom = Time.UnscaledNow + ShortPatience;
        // Counts what is left without this card: with 3 in the chest, the first reveal shows 2.
        uiTextBlockChestCardCount?.Text = MenuMode_Helpers.FormatNumber(rewardWorkingCardList.Count);
        ShowCardBack(null);
        // Starts loading the model. The card stays inactive until OnFrame sees that no assets are
        // loading and calls ShowCard.
        rewardCard?.Populate(cardShown.card, XUIFullScreenCard.Usage.Reward);
        ShowCardDetails(cardShown);
        Audio.Post("Hud/Card_Reward");
        PlayRaritySFX(cardShown.rarity);
    }

    void ShowCard()
    {
        (waitLoad, cardIsUp) = (false, true);
        rewardCard?.SetActive(true);
        if (cardShown is not { showRarityAnim: true } || timelineRarityCommon == null)
            return;
        // Tinted before it is switched on, hence the search among inactive objects.
        foreach (var light in timelineRarityCommon.SceneObject.GetAllBelow<UIImage>(includeInactive: true))
            light.TintColour = MenuMode_Helpers.GetRarityColour(cardShown.rarity);
        timelineRarityCommon.SceneObject.Active = true;
    }
}
