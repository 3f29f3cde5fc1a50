/*
 * Presents an offer on the story board and brings the player back afterwards. ShowOffer stores the
 * offer and its close action in static fields, because the screen opens only after the transition.
 * PrepareOffer then loads the character and the layout, Purchase and CloseOffer answer the
 * buttons, and EndOffer removes the layout. OfferOrShowResults comes from the other side: after a
 * lost mission it may request an offer and show it before the results.
 */
using System.Collections;
using Ulvar;
using MenuModes = MenuController.MenuModes;

// An offer as a story: a character presents it, and the last page has the price.
public sealed partial class MenuMode_StoryBoard
{
    const string UsualPresenter = "Girl";

    static OfferController.ItemData? storyOffer;
    static Action<MenuModes>? storyOfferCloseAction;
    static string postStoryOffer = "";

    SceneObject? offerLayout;
    OfferController? offerController;

    /// <param name="onClose">Gets the previous screen, and decides where to go; null to go back there.</param>
    public static void ShowOffer(OfferController.ItemData offer, Action<MenuModes>? onClose)
    {
        SetStory(offer.OfferText() ?? "", StoryType.Offer);
        storyOffer = offer;
        storyOfferCloseAction = onClose ?? (static cameFrom => MenuController.TransitionToMode(cameFrom));
        MenuController.TransitionToMode(MenuModes.storyBoard);
    }

    /// <summary>Makes an offer of that type, if there is one, follow the next story of a lost mission.</summary>
    public static void SetPostStoryOffer(string offerType) => postStoryOffer = offerType;

    static void ShowResults() => MenuController.TransitionToMode(MenuModes.missionComplete);

    /// <summary>Tells the story even if the offer's layout is missing.</summary>
    IEnumerator PrepareOffer(OfferController.ItemData offer)
    {
        var consts = MetaConstsManager.metaConsts;
        // The usual presenter, or an offer that names none, gets the skin from the onboarding
        // settings.
        var skin = offer.OfferCharacterSkin() is { Length: > 0 } own and not UsualPresenter
            ? own
            : consts.onboardingCharSkin;
        yield return stage.LoadSpeaker(skin, offer.OfferCharacterWeapon() ?? "", consts.onboardingCharAnim);
        // Without a loader offerController stays null, so a click on purchase does nothing.
        if (elements.uiGridOffer.SceneObject.GetBelow<SceneDeserializer>(includeInactive: true) is not { } loader)
            yield break;
        var isSettled = false;
        (loader.LayoutID, loader.OverrideSkin) = (offer.OfferLayout(), offer.OfferSkin());
        // Both outcomes set isSettled, Fill on success and the second handler on failure;
        // otherwise the loop below would wait for ever.
        loader
            .Deserialize(new XSceneDeserializer())
            .Then(layout => OfferController.Prepare(offerLayout = layout, offer))
            .Done(layout => Fill(layout.GetBelow<OfferController>(includeInactive: true)), _ => isSettled = true);
        while (!isSettled)
            yield return null;

        void Fill(OfferController? controller)
        {
            (offerController, isSettled) = (controller, true);
            // The buttons and the timer belong to this screen and not to the loaded layout, so the
            // controller is given them before it fills them in and adds its handlers.
            controller?.InstallButtonProxies(elements.buttonPurchase, elements.buttonCancel, elements.uiGridEndTime);
            controller?.Populate(offer, onPurchase: null, forcedPopup: false);
            controller?.AddButtonHandlers();
            // Filling in the offer can change the size of the layout, so it is measured again.
            loader.Get<UIElement>()?.InvalidateMeasure();
            EventManager.BroadcastEvent("OnShowOffer");
            offerLayout?.GetBelow<GraphController>()?.Update();
        }
    }

    void Purchase(UIControl control) => offerController?.OnClickPurchase(control, Continue);

    /// <summary>
    /// The action is cleared before it runs: it may itself call ShowOffer, whose new action would
    /// be lost if the clearing came last. A second click finds null and does nothing.
    /// </summary>
    void CloseOffer()
    {
        (var close, storyOfferCloseAction) = (storyOfferCloseAction, null);
        close?.Invoke(cameFrom);
    }

    void EndOffer()
    {
        // Comes first, while the controller still exists; it goes away with the layout.
        offerController?.DestroyChestModel();
        MenuMode_Helpers.DestroyUIObject(offerLayout, removeFromParentUI: true);
        (offerLayout, offerController) = (null, null);
    }

    /// <summary>
    /// The requested type is taken and cleared whatever the story was, so it cannot turn up after a
    /// later one.
    /// </summary>
    void OfferOrShowResults()
    {
        (var offerType, postStoryOffer) = (postStoryOffer, "");
        if (storyType == StoryType.Fail && offerType != "")
            errands.Start(DynamicOfferManager.Instance.RequestOffer(offerType, Answered));
        else
            ShowResults();

        // A failed request, or an offer that is not made for the story board, goes straight to the
        // results. Otherwise they follow when the offer is closed.
        static void Answered(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result)
        {
            if (result == DynamicOfferManager.PresentOfferResultType.Successful && offer?.IsStoryBoardOffer() == true)
                ShowOffer(offer, static _ => ShowResults());
            else
                ShowResults();
        }
    }
}
