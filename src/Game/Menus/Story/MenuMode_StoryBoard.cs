/*
 * Shows a story one page at a time over a speaker and a background, then takes the step that the
 * story type calls for. SetStory has to run before the visit, because Begin reads the static
 * fields it fills, splits the text into pages and starts Prepare, whose end lets the transition in
 * begin. Continue turns the pages and, on the last one, hands over to Conclude, which chooses by
 * storyType. StoryStage decides when the speaker appears and calls ShowButtons back at that
 * moment.
 */
using System.Collections;
using MenuModes = MenuController.MenuModes;

/// <summary>Where people talk to the player between missions, page by page. The kind of story decides what follows it.</summary>
public sealed partial class MenuMode_StoryBoard : MenuMode<UIElementCollection_StoryBoard>
{
    public const string modeScene = "MenuScene_StoryBoard";

    const float TextFadeSeconds = 0.5f;

    static string storyMsg = "";
    static StoryType storyType;
    static string storyBossImage = "";

    readonly Errands errands = new();
    StoryStage stage = null!;
    StoryPage[] pages = [];
    int lineNum;
    MenuModes cameFrom;
    bool isPrepared;
    bool isTurning; // one page has gone, and the next is not there yet

    /// <summary>
    /// The static fields outlive a visit, so they go back to their defaults when the engine ends; a
    /// later start in the same process would otherwise find the old story.
    /// </summary>
    static MenuMode_StoryBoard() =>
        Engine.Ended += static () =>
        {
            SetStory("", StoryType.Intro);
            (storyOffer, storyOfferCloseAction, postStoryOffer) = (null, null, "");
            doneBossOrders.Clear();
        };

    public enum StoryType
    {
        Intro,
        Win,
        Fail,
        EnterName,
        Offer,
        NewOrders,
        Unlock,
        SelectHead,
        RateGame,
        RateGameGood,
        RateGameBad,
        Blood,
    }

    static MenuMode_StoryBoard? Shown => MenuController.CurrentScreen<MenuMode_StoryBoard>();

    static bool IsQuestion =>
        storyType is StoryType.RateGame or StoryType.RateGameGood or StoryType.RateGameBad or StoryType.Blood;

    /// <summary>
    /// TurnTo moves lineNum before the old text has faded, so during a turn this already speaks of
    /// the coming page. With three pages it is true at lineNum 2.
    /// </summary>
    bool IsLastPage => lineNum == pages.Length - 1;

    /// <summary>Sets what the next visit tells.</summary>
    /// <param name="msg">The key of all its pages, or the pages themselves.</param>
    /// <param name="bossImage">A material's path; only orders show it.</param>
    public static void SetStory(string msg, StoryType stype, string bossImage = "") =>
        (storyMsg, storyType, storyBossImage) = (msg, stype, bossImage);

    public static UIElement? GetContinueButton() => Shown?.elements.buttonContinue.GetUI();

    public override ScreenTraits Traits => ScreenTraits.Menu | ScreenTraits.TakesPurchases;

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        stage = new StoryStage(elements, ShowButtons);
        headGrid = new HeadGrid(elements.uiScrollViewerCardSelect, elements.uiStackPanelCardSelect);
        elements.buttonContinue.OnClick(Continue);
        elements.buttonCancel.OnClick(Cancel);
        elements.buttonPurchase.SetClickHandler(Purchase);
        elements.buttonPurchase.InstallEventHandlers();
        elements.xuiButtonInputText.InstallEventHandlers();
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        cameFrom = prevMode;
        (pages, lineNum) = (StoryPage.AllOf(TextManager.Msg(storyMsg)), 0);
        isPrepared = false;
        base.Begin(controller, prevMode);
        MenuOverlay_TopStrip.HideBackButton();
        controller.PushBackButtonDelegate(OnBackKey);
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Location);
        elements.uiGridEndTime.SetPresent(false);
        // Resets what Open and Appear set, so it has to come before Prepare, which opens the
        // stage, and before PopulatePage, whose ShowButtons reads HasAppeared.
        stage.Begin();
        errands.Start(Prepare());
        PopulatePage();
        MenuController.ForceUIRootUpdate(modeScene);
        if (storyType is StoryType.Win or StoryType.Fail)
            LeaveMissionSounds();
    }

    public override void Update(MenuController controller)
    {
        // The head grid is updated even during a transition. Everything below waits until the
        // transitions are over, so a key pressed meanwhile can't turn a page.
        if (storyType == StoryType.SelectHead)
            headGrid.Update();
        if (TransitionInActive || TransitionOutActive)
            return;
        TutorialManager.Instance.ProcessTutorial("story");
        if (nameField is { IsValid: false })
            nameField.Edit(); // there is nothing else to do here, so the keys stay with it
        if (nameField is { IsEntered: true } || MenuKeys.Confirms(elements.buttonContinue))
            Continue();
    }

    public override void ProcessExit_Async(Action del) => StartCoroutine(stage.ReleaseSpeaker(del));

    public override void End(MenuController controller, MenuModes nextMode)
    {
        // Goes first, since an unfinished Prepare must not open a stage that has already ended.
        errands.Drop();
        // Stops a running fade, whose completion would otherwise populate a page after the visit.
        Tween.CancelAll(elements.uiTextBlockStory.SceneObject);
        stage.End();
        EndOffer();
        EndOnboarding();
        controller.PopBackButtonDelegate(OnBackKey);
        MenuController.HideBackgroundImage();
        ModalDialog_WeaponCriteria.ForceRemove();
        base.End(controller, nextMode);
    }

    public override void Shutdown(MenuController controller) => headGrid?.Shutdown();

    protected override string[] DoEnumerateScenes() => [modeScene];

    protected override bool CanBeginTransitionIn() => isPrepared;

    static void LeaveMissionSounds()
    {
        MissionMix.Stop();
        Audio.Post("Amb/Frontend");
    }

    /// <summary>Leaves for the globe; going back from there leads neither here nor to the globe again.</summary>
    static void LeaveForMissions() => LeaveFor(MenuModes.missionSelect);

    static void LeaveFor(MenuModes screen)
    {
        // The body runs before the check, so one previous mode goes even if the globe is not in
        // the history. After that it repeats until no missionSelect is left there.
        do
        {
            MenuController.RemovePreviousMode();
        } while (MenuController.GetHasPreviousMode(MenuModes.missionSelect));
        MenuController.TransitionToMode(screen);
    }

    /// <summary>Loads the speaker and his background, while the screen is still covered.</summary>
    IEnumerator Prepare()
    {
        var consts = MetaConstsManager.metaConsts;
        // An offer whose storyOffer is null falls through to the onboarding character. Orders and
        // unlocks take the first page that names a skin, wherever it stands, and load nobody if
        // none does.
        if (storyType == StoryType.Offer && storyOffer != null)
            yield return PrepareOffer(storyOffer);
        else if (storyType is not (StoryType.NewOrders or StoryType.Unlock))
            yield return stage.LoadSpeaker(consts.onboardingCharSkin, WeaponManager.Unarmed, consts.onboardingCharAnim);
        else if (Array.Find(pages, static page => page.Skin != "") is { } page)
            yield return stage.LoadSpeaker(
                page.Skin,
                page.Weapon == "" ? WeaponManager.Unarmed : page.Weapon,
                page.Anim == "" ? consts.onboardingCharAnim : page.Anim
            );
        var region = MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType);
        if (!Controller.RegionUIAssetsLoaded(region))
            yield return Controller.LoadRegionUIAssets(region);
        // Waits for the region's assets too, as this lets the screen be uncovered. Only then does
        // Open allow the speaker to appear.
        isPrepared = true;
        stage.Open();
    }

    /// <summary>Goes on with another story, without leaving the screen.</summary>
    void Tell(string key, StoryType type)
    {
        SetStory(key, type);
        pages = StoryPage.AllOf(TextManager.Msg(key));
        TurnTo(0);
    }

    void TurnTo(int line)
    {
        lineNum = line;
        // The old text fades out in 0.5 / 4 = 0.125 seconds; PopulatePage then writes the new page
        // and clears isTurning.
        FadeText(to: 0, TextFadeSeconds / 4).OnComplete(PopulatePage);
        isTurning = true;
    }

    Tween FadeText(float to, float seconds)
    {
        var text = elements.uiTextBlockStory;
        // Two fades on one text would both write its alpha, so the older one is stopped. The new
        // one starts from the opposite end, 1 when fading to 0, whatever the alpha was.
        Tween.CancelAll(text.SceneObject);
        return Tween.Value(text.SceneObject, 1 - to, to, seconds, text.SetAlpha).Ease(TweenEase.CubicOut);
    }

    void PopulatePage()
    {
        var page = pages[lineNum];
        isTurning = false;
        FadeText(to: 1, TextFadeSeconds);
        elements.uiTextBlockCharacterName.Text = page.Name == "" ? "" : TextManager.Msg(page.Name);
        elements.uiTextBlockCharacterInfo.Text = page.Rank == "" ? "" : TextManager.Msg(page.Rank);
        elements.uiTextBlockStory.Text = UIPalette.Expand(page.Text);
        elements.uiGridOffer.SetShown(storyType == StoryType.Offer);
        // An empty speaker stands for the one that Prepare loaded. Offers, orders and unlocks pass
        // it whatever the page's SPAWN directive says; other stories pass it when the page has
        // none.
        stage.Show(
            speaker: storyType is StoryType.Offer or StoryType.NewOrders or StoryType.Unlock ? "" : page.Spawn,
            faction: storyType switch
            {
                StoryType.Offer => storyOffer?.FactionID() ?? "",
                StoryType.NewOrders => OrdersFaction,
                _ => page.Enemy,
            },
            bossImage: storyType == StoryType.NewOrders ? storyBossImage : ""
        );
        ShowOnboarding();
        ShowButtons();
        elements.buttonContinue.GetUIButton()?.Renew(); // nobody has read the page yet
    }

    void ShowButtons()
    {
        // The first arm that fits wins, so an offer or a name entry that is not on its last page
        // falls through to the plain OK. A question with the storyMsg "K" takes its captions from
        // "K_Yes" and "K_No". A null caption removes the button.
        var (yes, no) = storyType switch
        {
            StoryType.Offer when IsLastPage => (null, storyOffer?.declineText ?? "TX_MISSIONINTRO_Button_NotYet"),
            StoryType.NewOrders when !stage.HasAppeared => (null, null),
            StoryType.NewOrders => ("TX_MISSIONINTRO_Button_LetsGo", "TX_MISSIONINTRO_Button_NotYet"),
            StoryType.EnterName when IsLastPage => ("TX_MISSIONINTRO_Button_Done", null),
            StoryType.SelectHead => ("TX_STORY_SelectHead_Button", null),
            _ when IsQuestion => ($"{storyMsg}_Yes", $"{storyMsg}_No"),
            _ => ((string?)"TX_MISSIONINTRO_Button_OK", (string?)null),
        };
        Offer(elements.buttonContinue, yes);
        Offer(elements.buttonCancel, no);
        // Without its layout the offer has no price, and can't be bought.
        elements
            .buttonPurchase.GetUI()
            .SetPresent(storyType == StoryType.Offer && IsLastPage && offerController != null);
        if (nameField != null)
            elements.buttonContinue.GetUI().SetShown(nameField.IsValid);

        static void Offer(XUIButtonHelper button, string? caption)
        {
            button.GetUI().SetPresent(caption != null);
            if (caption != null)
                button.SetManagedText(caption);
        }
    }

    /// <summary>Goes on only where there is nothing but text, and never agrees to anything.</summary>
    void OnBackKey()
    {
        if (storyType == StoryType.Offer && IsLastPage)
            storyOffer?.dismissed = true;
        // A visible cancel button takes the back key, so a question is answered with no. Without
        // one, the key does nothing on the last page of a name entry or of orders, and elsewhere
        // it works like the continue button.
        if (elements.buttonCancel.GetVisibility() == UIElement.VisibilityType.Visible)
            Cancel();
        else if (storyType == StoryType.SelectHead)
            AskNameAgain();
        else if (!IsLastPage || storyType is not (StoryType.EnterName or StoryType.NewOrders))
            Continue();
    }

    void Continue()
    {
        // During a turn lineNum already names the coming page, so a second press would skip it
        // unread or, if it is the last, conclude the story.
        if (isTurning)
            return;
        if (IsLastPage)
            Conclude();
        else
            TurnTo(lineNum + 1);
    }

    void Conclude()
    {
        switch (storyType)
        {
            case StoryType.Intro:
                LeaveForMissions();
                break;
            case StoryType.Win or StoryType.Fail:
                OfferOrShowResults();
                break;
            case StoryType.Offer:
                CloseOffer();
                break;
            case StoryType.NewOrders or StoryType.Unlock:
                FollowOrders();
                break;
            case StoryType.EnterName:
                Rename();
                break;
            case StoryType.SelectHead:
                errands.Start(InstallHead());
                break;
            default:
                // Only the four question types get here, and going on means yes to them. A new
                // story type without a case of its own would land here too and end up in Rate.
                Answer(yes: true);
                break;
        }
    }

    void Cancel()
    {
        offerController?.OnClickCancel(elements.buttonCancel.GetUIButton());
        // Orders are turned down from any page by going back. A question is not answered during a
        // turn, because Tell changes storyType at once and the no would go to a question that is
        // not on show yet; such a press falls to Continue, which ignores it.
        if (storyType == StoryType.NewOrders)
            MenuController.TransitionToPreviousMode();
        else if (IsQuestion && !isTurning)
            Answer(yes: false);
        else
            Continue();
    }

    void Answer(bool yes)
    {
        if (storyType == StoryType.Blood)
            ChooseBlood(yes);
        else
            Rate(yes);
    }
}
