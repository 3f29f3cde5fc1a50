using System.Collections;
using OnOffer = System.Action<OfferController.ItemData?, DynamicOfferManager.PresentOfferResultType>;

// UNFINISHED: it has no rules and asks no server, so there never is an offer.
/// <summary>Decides when the player is made an offer, and shows it.</summary>
public sealed class DynamicOfferManager : MonoSingletonAuto<DynamicOfferManager>
{
    public enum PresentOfferResultType
    {
        Error = -1,
        Successful,
        InProgress,
        DeclinedDueToNotActiveYet,
        DeclinedDueToExistingActiveOffer,
    }

    public IEnumerator RequestOffer(string offerType, OnOffer onComplete)
    {
        onComplete(null, PresentOfferResultType.DeclinedDueToNotActiveYet);
        yield break;
    }

    public void RequestStarterOffer(OnOffer onComplete) =>
        onComplete(null, PresentOfferResultType.DeclinedDueToNotActiveYet);

    public void PresentOffer(OfferController.ItemData? offer, Action? onClose) => onClose?.Invoke();

    public void PresentStoryBoardOffer(OfferController.ItemData offer, Action? onClose) => onClose?.Invoke();

    public void PresentPopupOffer(OfferController.ItemData offer, Action? onClose) => onClose?.Invoke();

    public void IncrementConsecutiveDeaths(string offerType) { }

    public void ResetConsecutiveDeaths() { }
}
