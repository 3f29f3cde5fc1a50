/*
 * Shows the player's level with its chest, asks the server for the level-up once the player has
 * chosen, and then opens the card reward dialog. The advert's callback, the button that ignores
 * the advert and the back button all lead to PerformLevelUp, which starts the coroutine that sends
 * the request and hides the dialog. Two fields carry the outcome across to OnHideComplete:
 * levelledUp tells whether there are rewards to receive, and rewardsWereAdBoosted which kind.
 */
using System.Collections;

/// <summary>Announces a new level, and leads on to its chest, which an advert doubles.</summary>
public sealed class ModalDialog_LevelUp : ModalDialog<ModalDialog_LevelUp.Payload>
{
    const AdManager.Zone AdZone = AdManager.Zone.DoublePlayerLevelUpRewards;

    /// <summary>
    /// Must stay in descending order: the search takes the first match, so a jump over several
    /// milestones reports the highest.
    /// </summary>
    static readonly int[] milestones = [30, 20, 10];

    public UITextBlock? uiTextBlockLevel;
    public XUIButtonHelper? buttonDefaultChestRewards;
    public XUIButtonHelper? buttonAdChestRewards;
    public UIElement? uiElementButtonParentWatchAd;
    public UIElement? uiElementButtonParentIgnoreAd;

    XUIButtonHelper? buttonWatchAd;
    XUIButtonHelper? buttonIgnoreAd;
    bool rewardsWereAdBoosted;
    /// <summary>
    /// Set only after the server request has got through. While it is false, OnHideComplete closes
    /// the dialog without receiving rewards.
    /// </summary>
    bool levelledUp;

    /// <param name="onComplete">Runs when the dialog begins to close.</param>
    public static void Show(Action? onComplete) =>
        Show(
            new Payload
            {
                onComplete = onComplete,
                ignoreBackgroundClick = true, // it would decline the advert
                delayBeforePossibleClosing = 1, // the player may still be leaving what came before
            },
            MenuController.uiPrefabs?.prefabDialogLevelUp,
            FaderType.Dark
        );

    public void PerformLevelUp(bool adBoosted)
    {
        // Both choices disappear before the request starts, so a second click can't send another.
        buttonWatchAd?.SetVisibility(UIElement.VisibilityType.Hidden);
        buttonIgnoreAd?.SetVisibility(UIElement.VisibilityType.Hidden);
        rewardsWereAdBoosted = adBoosted;
        UIHelper.ShowServerWaitDialog(0);
        // The coroutine runs on the menu controller, so its life isn't tied to this dialog's own
        // object.
        MenuController.Current?.StartCoroutine(PerformLevelUp_Async());
    }

    protected override void Bind()
    {
        base.Bind();
        // Clicking a chest only opens a tooltip with its contents; the level-up hangs on the two
        // buttons below.
        buttonDefaultChestRewards?.SetEventHandler(static chest => Preview(chest, static hero => hero.levelUpReward));
        buttonAdChestRewards?.SetEventHandler(static chest => Preview(chest, static hero => hero.RewardForAdvert));
        // The click itself doesn't level up: PerformLevelUp is handed to the advert manager as a
        // callback.
        buttonWatchAd = BindButton(
            uiElementButtonParentWatchAd,
            () => AdManager.Instance.Play(AdZone, () => PerformLevelUp(adBoosted: true), null)
        );
        buttonIgnoreAd = BindButton(uiElementButtonParentIgnoreAd, () => PerformLevelUp(adBoosted: false));
    }

    protected override void Populate()
    {
        SetOnHideDelegate(payloadData.onComplete);
        uiTextBlockLevel?.Text = MenuMode_Helpers.FormatNumber(HeroManager.GetHeroLevel());
        // With no advert to play, the watch button and the boosted chest are both withheld, which
        // leaves the plain chest and the button that ignores the advert.
        var hasAdvert = AdManager.Instance.GetHasItem(AdZone);
        buttonWatchAd?.GetUI().SetShown(hasAdvert);
        buttonAdChestRewards?.GetUI().SetPresent(hasAdvert);
        MenuController.PushCameraUsage_Confirmation(SceneObject);
        Helper.FindInChildren<Ulvar.TimelineController>(SceneObject, "Timeline Controller")?.Time = 0;
    }

    protected override void OnAndroidBackButton()
    {
        // Back means declining the advert. Until the delay set in Show is over the press does
        // nothing.
        if (ClosingDelayIsOver)
            PerformLevelUp(adBoosted: false);
    }

    protected override void OnHideComplete()
    {
        MenuController.PopCameraUsage_Confirmation(SceneObject);
        if (!levelledUp)
        {
            base.OnHideComplete();
            return;
        }
        var table = MenuMode_Helpers.ReceiveRewards(
            flattenToSingleChest: true,
            AnalyticsDataManager.BuildContextInformation(null, "player level up"),
            rewardsWereAdBoosted
        );
        // The base method is passed as onVisible instead of being called here, so this dialog
        // finishes its hiding only when the reward dialog is up. Each path through OnHideComplete
        // must reach it just once.
        ModalDialog_CardReward.Show(
            table,
            rewardsWereAdBoosted
                ? ModalDialog_CardReward.ChestType.LevelUpChest2
                : ModalDialog_CardReward.ChestType.SupplyDrop2,
            onVisible: base.OnHideComplete,
            onComplete: null,
            delBragText: static card => ["TX_CARTELMESSAGE_Brag_PlayerLevelUp", card]
        );
    }

    static void Preview(UIControl chest, Func<HeroCardDefinition, string[]> rewardsOf)
    {
        // Without a hero definition, or with no rewards to build texts from, no tooltip appears.
        if (
            HeroManager.GetHeroCardDefinition() is { } hero
            && ModalDialog_ToolTip.BuildForRewards(rewardsOf(hero), out var texts, out var sprites)
        )
            ModalDialog_ToolTip.Show(chest, texts, sprites, ModalDialog_ToolTip.Layout.AboveItem, useFader: true);
    }

    IEnumerator PerformLevelUp_Async()
    {
        // If there is no level-up to perform, the coroutine skips to the end, where the dialog
        // closes with levelledUp still false.
        if (HeroManager.GetLevelUpInfo(out var hero, out var level, out _, out var levels) && hero?.IID != null)
        {
            CardUIStateManager.Instance.PrepareForCardRewards();
            var request = ProfileManager.Instance.RequestLevelUp(hero.IID, levels, true);
            yield return request;
            if (request.AckResponse())
                yield break; // the game restarts
            levelledUp = true;
            // Looks for a milestone crossed by this step. From level 9 with 12 levels gained the
            // player reaches 21: 30 fails, 20 matches and 10 is not looked at. With no match
            // Array.Find returns 0, which the pattern rejects.
            if (
                Array.Find(milestones, milestone => level < milestone && level + levels >= milestone)
                is > 0
                    and var reached
            )
            {
                var report = AnalyticsDataManager.Instance.UpdateUACEvents([$"PlayerLevel{reached}"]);
                yield return report;
                // The result is not used, so the dialog closes whatever became of the report.
                report.AckResponse();
            }
        }
        UIHelper.DismissServerWaitDialog();
        HideI();
    }

    public sealed class Payload : DialogBasePayload
    {
        public Action? onComplete;
    }
}
