/*
 * Drives the game from screen to screen by polling. GoOn tests its goal about every 0.1 seconds,
 * lets Answer clear whatever has come up, then tries the caller's own action, and fails if nothing
 * moves on. Play reaches the globe, waits for energy, chooses the mission and follows advice until
 * there is none; then Shoot hands the fight to a Marksman. FollowsAdvice may buy, equip or
 * upgrade, or call Replay, which enters Play again to earn cash. Waits add up in one field, which
 * Shoot reports and clears.
 */
using static MenuController.MenuModes;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>
/// Goes through the campaign as a new player would who does what he is told: he presses what the tutorial points at, takes
/// his rewards, and buys what a mission recommends. He never opens the store and watches no advert.
/// </summary>
sealed class Campaigner(WholeGame game)
{
    const float LongestStandstill = 30; // seconds

    /// <summary>
    /// Looked up by a dialog's exact type; Close presses Escape for those that aren't here.
    /// </summary>
    static readonly Dictionary<Type, string> AnswersToDialogs = new()
    {
        [typeof(ModalDialog_LevelUp)] = "Open",
        [typeof(ModalDialog_Tutorial)] = "Continue",
    };

    TimeSpan waited;

    /// <summary>Hears a line for each mission that he has played.</summary>
    public Action<string>? Tells { get; init; }

    /// <summary>Runs whenever he has something new before him.</summary>
    public Action? Looks { get; init; }

    public TimeSpan LongestWait { get; private set; }

    /// <summary>Missions that he played again for lack of cash.</summary>
    public int Replays { get; private set; }

    static ProfileManager Profile => ProfileManager.Instance;

    static ModalDialogPrefabBase? Dialog => Find.AllActive<ModalDialogPrefabBase>().LastOrDefault();

    static bool IsPointedAt =>
        MenuOverlay_Tutorial.GetInstance()?.uiGridPointer?.GetIsVisibleInHierarchy() == true && IsAtRest;

    /// <summary>Up to the end of a tutorial. Apart from what is pointed at he only reads, and shoots.</summary>
    public void FollowTutorial(string last) => GoOn(() => TutorialManager.Instance.IsComplete(last), FollowPointer);

    /// <summary>Every mission that he has not won yet, each region's boss last.</summary>
    public void PlayTheRest()
    {
        foreach (var region in CampaignMission.All.GroupBy(static mission => mission.Region))
        {
            // The list is made anew after each mission, so one that was lost still has no stars
            // and is tried again.
            while (region.Where(static mission => RegionProgress.StarsOf(mission.Row) == 0).ToList() is [_, ..] left)
            {
                ReachGlobe();
                game.TurnGlobeTo(region.Key.regionID!);
                var progress = new RegionProgress(region.Key.regionID!);
                // False sorts before true, so a boss comes up only when no other open mission is
                // left; among the rest the lowest missionID wins. With nothing open MinBy gives
                // null, and the run fails.
                Play(
                    left.Where(mission =>
                            progress
                                .Playable(mission.Row.MissionType)
                                .Exists(row => row.missionID == mission.Row.missionID)
                        )
                        .MinBy(static mission => (mission.Row.MissionType == "boss", mission.Row.missionID))
                        ?? throw game.Failure($"{left[0].Name} never opens")
                );
            }
        }
        ReachGlobe();
    }

    public void Play(CampaignMission mission)
    {
        // Following advice leads away from the mission's screen, so he has to come back to the
        // globe and choose it again. Only when no advice is left does he start.
        do
        {
            ReachGlobe();
            WaitForEnergy();
            game.Choose(mission);
            Looks?.Invoke();
            game.Press(TakeTheJob);
            game.Wait(1);
        } while (FollowsAdvice());
        game.PressStart();
        Shoot();
    }

    void ReachGlobe()
    {
        var rested = 0f;
        // The test itself counts: each poll at rest on the globe without a dialog adds 0.1, and
        // anything else sets it back to 0. It takes about two quiet seconds, so that a dialog
        // which comes up late is still answered.
        GoOn(
            () => (rested = CurrentScreen == missionSelect && IsAtRest && Dialog == null ? rested + 0.1f : 0) > 2,
            () =>
            {
                if (CurrentScreen == mainMenu)
                    game.ClickOn(MenuMode_MainMenu.GetCampaignElement()!);
                else if (CurrentScreen == missionComplete && MenuMode_MissionComplete.GetContinueButton() is { } button)
                    game.ClickOn(button);
                // A click alone is not reported as progress; unless the screen changes, the
                // standstill goes on counting.
                return false;
            }
        );
    }

    /// <param name="onScreen">What he does while nothing asks for an answer; false if that was nothing.</param>
    void GoOn(Func<bool> isThere, Func<bool> onScreen)
    {
        var (screen, since) = (CurrentScreen, Time.PreciseUnscaledNow);
        for (var steps = 0; !isThere(); steps++)
        {
            // Answer goes first, so onScreen runs only when nothing needs an answer. Either one's
            // success, or a new screen, restarts the standstill clock.
            if (IsAtRest && (Answer() || onScreen()) || screen != CurrentScreen)
                (screen, since) = (CurrentScreen, Time.PreciseUnscaledNow);
            // The limit on steps catches a run that keeps doing something without reaching its
            // goal, which the clock alone would let go on for ever.
            if (Time.PreciseUnscaledNow - since > LongestStandstill || steps > 5000)
                throw game.Failure(
                    $"Nothing leads on; the tutorial is {TutorialManager.Instance.GetActiveTutorialID()}"
                );
            game.Wait(0.1f);
        }
    }

    /// <summary>Deals with whatever has come up by itself.</summary>
    bool Answer()
    {
        // The order matters: rewards go before dialogs, and the entering of a name before the
        // plain story, which shares its screen. ModalDialog_WeaponCriteria is left open because
        // FollowsAdvice takes its button from there.
        if (RewardsAreShown)
            game.TakeRewards();
        else if (Dialog is { } dialog and not ModalDialog_WeaponCriteria)
            Close(dialog);
        else if (CurrentScreen == storyBoard && TutorialManager.Instance.HasKey("enterName"))
            game.Enlist("Heron", Looks);
        else if (CurrentScreen == storyBoard)
            game.ReadStory(Looks);
        else if (CurrentScreen == inGame && !Marksman.IsOver)
            Shoot();
        else
            return false;
        return true;
    }

    void Close(ModalDialogPrefabBase dialog)
    {
        game.Wait(0.7f);
        // It may have gone by itself during the wait, and the key would then reach whatever lies
        // behind it.
        if (!dialog.Alive())
            return;
        Looks?.Invoke();
        if (AnswersToDialogs.TryGetValue(dialog.GetType(), out var button))
            game.Press(button);
        else
            game.Press(Key.Escape);
        game.Wait(0.5f);
    }

    bool FollowPointer()
    {
        if (!IsPointedAt)
            return false;
        // While the tutorial has the key "upgradeWeapon" he clicks where it points instead of
        // taking the shortcut through FollowsAdvice.
        if (!TutorialManager.Instance.HasKey("upgradeWeapon") && FollowsAdvice())
            return true;
        game.Wait(0.5f);
        // Looks again after the pause, since the pointer may have gone or a dialog come up, which
        // is left to Answer.
        if (!IsPointedAt || Dialog is not (null or ModalDialog_WeaponCriteria))
            return false;
        Looks?.Invoke();
        game.ClickOn(MenuOverlay_Tutorial.TrackingElement()!);
        game.Wait(0.5f);
        return true;
    }

    void Shoot()
    {
        game.WaitFor(inGame);
        var name = CampaignMission.NameOf(Mission.regionHash, Mission.missionData!);
        var outcome = new Marksman(game).Win();
        Tells?.Invoke(
            $"{name}: {outcome}; cash {Profile.Commodity("commodityCash")}, energy {Profile.Energy:0}, "
                + $"waited {waited.TotalSeconds:0} s, at minute {Time.PreciseUnscaledNow / 60:0}"
        );
        waited = default;
    }

    void WaitForEnergy()
    {
        var wait = TimeSpan.Zero;
        // Moves the clock instead of waiting, in steps of ten seconds, so the wait is rounded up:
        // energy that is 25 seconds away counts as 30.
        for (; Profile.Energy < 1; wait += TimeSpan.FromSeconds(10))
            game.MoveClock(TimeSpan.FromSeconds(10));
        Waited(wait);
    }

    void Waited(TimeSpan wait)
    {
        // One is a sum since the last fight, the other the longest single wait: 20 and then 30
        // seconds make 50 and 30.
        waited += wait;
        LongestWait = wait > LongestWait ? wait : LongestWait;
    }

    /// <summary>False if the mission has none to give.</summary>
    bool FollowsAdvice()
    {
        var side = MenuOverlay_Tutorial.FocusOrientation.None;
        if (
            (ModalDialog_WeaponCriteria.GetUpgradeButton(ref side) ?? ModalDialog_NewWeaponRequired.GetShowButton())
            is not { } button
        )
            return false;
        Looks?.Invoke();
        game.ClickOn(button);
        // The button may lead to the armoury, a story or an offer. This wait ends at whichever
        // comes first, and the GoOn after it answers the last two until a weapon is in focus.
        game.WaitUntil(() =>
            MenuMode_Armory.focusOnWeapon != null || CurrentScreen == storyBoard || Dialog is ModalDialog_DynamicOffer
        );
        GoOn(() => MenuMode_Armory.focusOnWeapon != null, static () => false);
        var (weapon, stat) = (MenuMode_Armory.focusOnWeapon!, MenuMode_Armory.focusOnStat);
        GoOn(() => CurrentScreen == armory && IsAtRest && Dialog == null, static () => false);
        // What he can't afford is not bought; he leaves the armoury and replays a mission. The
        // caller then gets true and looks at the advice afresh, with more cash.
        var canPay = PriceOf(weapon, stat) <= Profile.Commodity("commodityCash");
        if (canPay && !Profile.HasCard(weapon))
            game.BuyAndEquip(weapon);
        else if (stat == WeaponManager.WeaponStatID.None)
            game.Equip(weapon);
        else if (canPay)
            Waited(game.Upgrade(weapon, stat));
        GoOn(() => IsAtRest && Dialog == null, static () => false);
        game.LeaveArmoury();
        if (!canPay)
            Replay();
        return true;
    }

    void Replay()
    {
        Replays++;
        // The last mission in the tables' order that he has won; Last throws if there is none.
        // Play may come back here through FollowsAdvice, and each round counts as a replay.
        Play(CampaignMission.All.Last(static mission => RegionProgress.StarsOf(mission.Row) > 0));
    }

    static long PriceOf(string weapon, WeaponManager.WeaponStatID stat)
    {
        var weapons = WeaponManager.Instance;
        // A weapon he lacks costs its purchase price, one he owns the price of the part behind the
        // stat at its present level.
        var price =
            !Profile.HasCard(weapon)
                ? MetaPurchaseManager
                    .Instance.GetPurchaseItem(WeaponManager.WeaponDefinition(weapon)!.purchaseID)!
                    .costs[0]
            : weapons.GetPartDefForStat(weapon, stat, out _) is { } part ? part.PriceAt(weapons.GetPartLevel(part))
            : "";
        // Only cash counts: a price without any comes out as 0.
        return CardDefinitionManager.MergeCommoditiesMap([price]).GetValueOrDefault("commodityCash");
    }
}
