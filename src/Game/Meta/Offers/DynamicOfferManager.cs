using System.Collections;
using System.Globalization;
using OnOffer = System.Action<OfferController.ItemData?, DynamicOfferManager.PresentOfferResultType>;

/// <summary>
/// Decides whether a moment of the game may bring an offer, gets one from the server and has it shown. Everything is
/// stored under the offer's kind, which names that moment.
/// </summary>
public sealed partial class DynamicOfferManager : MonoSingletonAuto<DynamicOfferManager>, IGameFlow
{
    const int UsualRepeatLimit = 5;
    const int BeyondAnyRepeatLimit = 1000;

    int consecutiveDeaths;

    public enum PresentOfferResultType
    {
        Error = -1,
        Successful,
        InProgress,
        DeclinedDueToNotActiveYet,
        DeclinedDueToExistingActiveOffer,
    }

    public bool LowCommodityCash => Profile.Cash < Consts.dynamicOfferLowCash;
    public bool LowCommodityHard => Profile.Hard < Consts.dynamicOfferLowHard;
    public bool LowCommoditySlowMo => Profile.Commodity(Commodities.SlowMotion) <= 0;
    public bool LowCommodityAP => Profile.Commodity(Commodities.PiercingRounds) <= 0;
    public bool LowCommodityEnergy => Profile.Energy < 1;
    public bool LowCommodityPvPEnergy => Profile.PvPEnergy < 1;
    public bool LowCommodityEventEnergy => Profile.EventEnergy < 1;

    static ProfileManager Profile => ProfileManager.Instance;
    static MetaConsts Consts => MetaConstsManager.metaConsts;
    static DateTime Now => Profile.GetServerTime();

    static bool KnowsThePowerUps =>
        TutorialManager.Instance.IsComplete("slowMo") && TutorialManager.Instance.IsComplete("armour");

    /// <summary>A last offer in the future was made while the clock was wrong, and doesn't count.</summary>
    bool IsCoolingDown =>
        lastOfferTime <= Now && (Now - lastOfferTime).TotalMinutes < Consts.dynamicOfferCooldownMinutes;

    /// <summary>The routine ends at once; the answer may come later, and never if the request fails.</summary>
    public IEnumerator RequestOffer(string? offerType, OnOffer? onComplete)
    {
        if (offerType == null)
            onComplete?.Invoke(null, PresentOfferResultType.Error);
        else if (!KnowsThePowerUps || IsCoolingDown)
            Decline(onComplete);
        else
            Find(offerType, askedFor: false, onComplete);
        yield break;
    }

    /// <summary>For a player who is looking for a weapon, and so doesn't wait for the cooldown.</summary>
    /// <param name="askedFor">Whether it comes every time, and not only on every nth occasion if he can pay it.</param>
    public void RequestStarterOffer(OnOffer? onComplete, bool askedFor = true)
    {
        string variant = Consts.exp05Data;
        var weapons = Profile.FindCard("weaponPremiumRifleR1") != null ? 3 : 4;
        if (variant == "off")
            Decline(onComplete);
        else
            Find($"{offerTypeStarterWeaponPack}{weapons}{variant}", askedFor, askedFor ? onComplete : OnlyIfPayable());

        OnOffer OnlyIfPayable()
        {
            var lastBefore = lastOfferTime;
            return (offer, result) =>
            {
                if (offer == null || XUIPurchaseButton.CanPay(offer.cost))
                {
                    onComplete?.Invoke(offer, result);
                    return;
                }
                // He doesn't see it: others needn't wait for that, and it comes as soon as he can pay.
                (lastOfferTime, Of(offer.metaType).Occasions) = (lastBefore, BeyondAnyRepeatLimit);
                SaveOfferData();
                Decline(onComplete);
            };
        }
    }

    /// <summary>Whether an offer of the kind can be bought now.</summary>
    public bool IsAvailable(string offerType, out DateTime until)
    {
        until = Now;
        if (Active(offerType) is not { } offer || Of(offerType).RestsUntil is not { } expiry)
            return false;
        until = Later(expiry, (long)offer.AvailabilityHours() - offer.ExpiryHours());
        return Now < until;
    }

    /// <summary>Enough deaths in a row end the cooldown, and bring back the offer of that kind.</summary>
    public void IncrementConsecutiveDeaths(string? offerType)
    {
        if (++consecutiveDeaths < Consts.dynamicOfferConsecutiveDeathsCooldownReset)
            return;
        lastOfferTime = default;
        if (offerType == null)
            return;
        if (Of(offerType).Occasions != null)
            Of(offerType).Occasions = BeyondAnyRepeatLimit;
        ResetConsecutiveDeaths();
    }

    public void ResetConsecutiveDeaths() => consecutiveDeaths = 0;

    public void PresentOffer(OfferController.ItemData? offer, Action? onClose)
    {
        if (offer?.IsStoryBoardOffer() == true)
            PresentStoryBoardOffer(offer, onClose);
        else
            PresentPopupOffer(offer, onClose);
    }

    public void PresentStoryBoardOffer(OfferController.ItemData? offer, Action? onClose)
    {
        if (offer?.IsStoryBoardOffer() == true)
            MenuMode_StoryBoard.ShowOffer(offer, onClose == null ? null : _ => onClose());
        else
            onClose?.Invoke();
    }

    /// <summary>Not over another offer or a new level that is being announced.</summary>
    public void PresentPopupOffer(OfferController.ItemData? offer, Action? onClose)
    {
        if (
            offer?.IsStoryBoardOffer() == false
            && !ModalDialog_DynamicOffer.IsOpen
            && MenuOverlay_TopStrip.GetActiveBackgroundCheck() == MenuOverlay_TopStrip.BackgroundCheck.None
        )
            ModalDialog_DynamicOffer.Show(onClose, offer, forcedPopup: true);
        else
            onClose?.Invoke();
    }

    static void Decline(OnOffer? onComplete) =>
        onComplete?.Invoke(null, PresentOfferResultType.DeclinedDueToNotActiveYet);

    static DateTime Later(DateTime time, long hours) =>
        new((long)Int128.Clamp(time.Ticks + ((Int128)hours * TimeSpan.TicksPerHour), 0, DateTime.MaxValue.Ticks));

    /// <summary>An active offer is shown again on every nth occasion.</summary>
    static int RepeatLimit(string offerType)
    {
        foreach (var entry in Consts.dynamicOfferRepeatCounts)
        {
            if (entry.Split(':', StringSplitOptions.RemoveEmptyEntries) is [var kind, var count] && kind == offerType)
                return int.TryParse(count, CultureInfo.InvariantCulture, out var limit) ? limit : 0;
        }
        return UsualRepeatLimit;
    }

    OfferController.ItemData? Active(string offerType) =>
        kinds.GetValueOrDefault(offerType)?.Offer is { ID.Length: > 0 } offer ? new(offerType, offer) : null;

    void Find(string offerType, bool askedFor, OnOffer? onComplete)
    {
        ExpireInvalidOffers();
        var kind = Of(offerType);
        if (Now < kind.RestsUntil)
        {
            Repeat(offerType, askedFor, onComplete);
            return;
        }
        kind.Forget();
        UIHelper.ShowServerWaitDialog(-1);
        Profile.RequestOffer(offerType, [.. kind.Presented], reply => Receive(offerType, reply, onComplete));
    }

    void Repeat(string offerType, bool askedFor, OnOffer? onComplete)
    {
        if (!IsAvailable(offerType, out var until) || Active(offerType) is not { } offer)
        {
            Decline(onComplete);
        }
        else if (Of(offerType).Occasions is { } count && (askedFor || count >= RepeatLimit(offerType)))
        {
            HandOver(offer, until, onComplete);
        }
        else
        {
            Of(offerType).Occasions = (Of(offerType).Occasions ?? 0) + 1;
            SaveOfferData();
            onComplete?.Invoke(null, PresentOfferResultType.DeclinedDueToExistingActiveOffer);
        }
    }

    void Receive(string offerType, RequestHandle reply, OnOffer? onComplete)
    {
        UIHelper.DismissServerWaitDialog();
        if (reply.AckResponse())
            return;
        if (reply.ResponseFail || Profile.Offer is not { ID.Length: > 0 } record)
        {
            Of(offerType).Presented.Clear();
            Of(offerType).Forget();
            SaveOfferData();
            Decline(onComplete);
            return;
        }
        var offer = Keep(offerType, record);
        HandOver(offer, Later(Now, offer.AvailabilityHours()), onComplete);
    }

    void HandOver(OfferController.ItemData offer, DateTime until, OnOffer? onComplete)
    {
        (offer.hasEndTime, offer.endTime) = (true, until);
        Of(offer.metaType).Occasions = 1;
        lastOfferTime = Now;
        SaveOfferData();
        onComplete?.Invoke(offer, PresentOfferResultType.Successful);
    }
}
