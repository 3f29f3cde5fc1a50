// What changes while an offer is shown: the current reward, the time left, and whether the offer is still valid.
public partial class OfferController
{
    int rewardIndex;
    int rewardsInTurn; // 0 if they don't take turns
    float? cycleTimeout;
    int cardsVersion = -1;
    UITextBlock? uiTextBlockEndTime;
    bool runsOut;
    long secondsShown;

    /// <summary>Null if the player has them all.</summary>
    protected string? CurrentReward =>
        data?.Rewards() is [_, ..] rewards ? rewards[rewardIndex % rewards.Length] : null;

    /// <summary>A new reward would make a list stutter while it scrolls, and is wasted off the screen.</summary>
    bool IsViewBusy =>
        SceneObject.GetAbove<UIScrollViewer>() is { Moving: true }
        || viewport?.ViewCameras?.Exists(static camera => camera is { Viewport: { XMin: <= 1, XMax: >= 0 } }) == false;

    /// <summary>Seconds until the next reward has its turn.</summary>
    public void SetCycleTimeout(float timeout) => cycleTimeout = timeout;

    void BeginCountdown(ItemData offer)
    {
        (runsOut, secondsShown, cardsVersion) = (offer.AvailabilityHours() > 0, -1, -1);
        timePanel.SetPresent(
            offer.hasEndTime && runsOut && !(type == ControllerType.Offer && offer.HideOfferTimeout())
        );
        uiTextBlockEndTime = Find<UITextBlock>(timePanel, "TextBlock: Time");
        CountDown(offer);
    }

    void CountDown(ItemData offer)
    {
        if (!offer.hasEndTime)
            return;
        var left = offer.endTime - ProfileManager.Instance.GetServerTime();
        if (left >= TimeSpan.Zero && (long)left.TotalSeconds != secondsShown)
        {
            secondsShown = (long)left.TotalSeconds;
            uiTextBlockEndTime?.Text = MenuMode_Helpers.FormatTimeShort(left);
        }
        else if (left < TimeSpan.Zero && runsOut)
        {
            runsOut = false;
            buttonOffer?.RemoveEventHandlers();
            ShowUnavailable();
        }
    }

    void FollowCards(ItemData offer)
    {
        if (cardsVersion == ProfileManager.CardsVersion)
            return;
        cardsVersion = ProfileManager.CardsVersion;
        rewardsInTurn = type != ControllerType.Button && offer.CycleMethod() == 1 ? offer.Rewards().Length : 0;
        if (offer.type == ItemData.Type.Offer)
            DynamicOfferManager.Instance.ExpireInvalidOffers();
    }

    void CycleRewards()
    {
        if (rewardsInTurn < 2 || (cycleTimeout = (cycleTimeout ?? timerCycle) - UIManager.GetDeltaTime()) > 0)
            return;
        (rewardIndex, cycleTimeout) = ((rewardIndex + 1) % rewardsInTurn, timerCycle);
        if (!IsViewBusy)
            DisplayReward();
    }

    void LeaveIfWithdrawn(ItemData offer)
    {
        if (offer.type == ItemData.Type.Offer && DynamicOfferManager.Instance.Of(offer.metaType).Offer == null)
            GetUIRoot()?.Parent?.DestroyChild(GetUIRoot());
    }
}
