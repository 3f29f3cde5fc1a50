using Offer = OfferController.ItemData;
using OfferResult = DynamicOfferManager.PresentOfferResultType;

// The starter offer, which a player sees before he pays a weapon's full price. If it is told as a story, the player
// leaves this screen.
public partial class MenuMode_Armory
{
    static bool autoPurchase; // buys the weapon that the armoury opens on next

    bool displayingOffer;

    /// <summary>
    /// Buys the weapon if there is no offer that the player could pay, or if he would rather have the weapon alone. The back key
    /// leaves everything as it was.
    /// </summary>
    public void RequestStarterOffer(WeaponCardDefinition wanted, UIElement button)
    {
        if (displayingOffer)
            return;
        if (Tutorial.GetActiveTutorial() != null)
        {
            Purchase(wanted, button);
            return;
        }
        displayingOffer = true;
        DynamicOfferManager.Instance.RequestStarterOffer(
            (offer, result) =>
            {
                offer?.declineText = WeaponAlone(wanted);
                if (offer == null || result != OfferResult.Successful)
                    Purchase(wanted, button);
                else if (offer.IsStoryBoardOffer())
                    PresentStory(offer, wanted);
                else
                    PresentPopup(offer, wanted, button);
                displayingOffer = false;
            },
            askedFor: false
        );
    }

    static string WeaponAlone(WeaponCardDefinition wanted)
    {
        var cost = MetaPurchaseManager.Instance.GetPurchaseItem(wanted.purchaseID)?.costs.FirstOrDefault();
        XUIPurchaseButton.SplitCommodity(cost, out _, out var price);
        return MenuMode_Helpers
            .WithValue("TX_ARMOURY_WeaponAlone", price)
            .Replace("<NAME>", WeaponManager.Instance.GetResolvedWeaponNameText(wanted.friendlyID));
    }

    void PresentPopup(Offer offer, WeaponCardDefinition wanted, UIElement button) =>
        DynamicOfferManager.Instance.PresentPopupOffer(
            offer,
            () =>
            {
                EquipIfWanted(wanted);
                if (offer.dismissed)
                    return;
                if (!offer.purchased)
                    Purchase(wanted, button);
                else if (backLeavesScreen)
                    MenuController.TransitionToPreviousMode();
                else
                    UpdateWeaponStats();
            }
        );

    void PresentStory(Offer offer, WeaponCardDefinition wanted)
    {
        var (region, set, mission, leavesWhenBought) = (
            selectedRegionID,
            selectedSetID,
            selectedMissionID,
            backLeavesScreen
        );
        DynamicOfferManager.Instance.PresentStoryBoardOffer(
            offer,
            () =>
            {
                EquipIfWanted(wanted);
                if (offer.purchased && leavesWhenBought)
                    MenuController.RemovePreviousMode();
                else
                    (selectedRegionID, selectedSetID, selectedMissionID) = (region, set, mission);
                if (!offer.purchased)
                    (focusOnWeapon, focusOnType, autoPurchase) = (
                        wanted.friendlyID,
                        wanted.weaponType,
                        !offer.dismissed
                    );
                MenuController.TransitionToPreviousMode();
            }
        );
    }

    /// <summary>The player may have got the weapon with the offer, and only have come here for it.</summary>
    void EquipIfWanted(WeaponCardDefinition wanted)
    {
        if (!equipAfterPurchase || !Owns(wanted))
            return;
        Editor.EquipWeapon(wanted.friendlyID);
        SaveEquippedCards(MissionType, onComplete: null);
    }

    void ResumePurchase()
    {
        if (!autoPurchase)
            return;
        autoPurchase = false;
        if (!Owns(weapon))
            Purchase(weapon, elements.uiWeaponDetails.buttonWeaponOptionsPurchase.GetUI()!);
    }
}
