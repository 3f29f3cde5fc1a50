/*
 * Turns the end of a mission into an outcome: whether it counts as won, which screen follows and
 * which offer goes with it. OnMissionComplete lets Judge decide only if the caller named no
 * screen, then hands the outcome to the session. Judge tries a story first, then arena, PVP, and
 * an ordinary win or loss. Along the way it keeps the count of consecutive deaths in
 * DynamicOfferManager, which wins reset and some losses raise.
 */
using Ulvar;
using static DynamicOfferManager;
using MenuModes = MenuController.MenuModes;

// Chooses the screen that follows a mission.
public sealed partial class GameSessionController
{
    /// <summary>The types of offers that may follow a defeat, by weapon type.</summary>
    static readonly Dictionary<string, (string Mission, string Boss, string Arena)> offersAfterLoss = new()
    {
        [MissionManager.rifleMissionType] = (offerTypeDieRifle, offerTypeDieRifleBoss, offerTypeDieRifleArena),
        [MissionManager.shotgunMissionType] = (offerTypeDieShotgun, offerTypeDieShotgunBoss, offerTypeDieShotgunArena),
        [MissionManager.pistolMissionType] = (offerTypeDieHandgun, offerTypeDieHandgunBoss, offerTypeDieHandgunArena),
        [MissionManager.automaticMissionType] = (
            offerTypeDieAutomatic,
            offerTypeDieAutomaticBoss,
            offerTypeDieAutomaticArena
        ),
    };

    /// <summary>Ends the mission of the active session.</summary>
    /// <param name="nextMode">If <see cref="MenuModes.noMode"/>, the screen depends on the outcome.</param>
    public void OnMissionComplete(bool win, MenuModes nextMode)
    {
        if (ActiveSession is not { } session)
        {
            Log.Error("[SESSION] A mission is to end while no session is active; nothing happens");
            return;
        }
        // Stands if the caller chose a screen: the win is taken as passed, with no offer and no
        // change to the losing streak.
        var outcome = new Outcome(win, nextMode);
        // The session refuses to end twice, so a second call mustn't change the story or the results.
        if (session.MissionInstance is { MissionEndRequested: false } mission)
        {
            MenuController.Current?.RawLogicMode<MenuMode_MissionComplete>()?.SetCompletedMissionSession(session);
            if (nextMode == MenuModes.noMode)
                outcome = Judge(mission, win);
            MissionManager.Instance.missionCompleteStarted = true;
        }
        session.EndMission(outcome.Win, outcome.NextMode, outcome.OfferType);
    }

    /// <summary>The type of offer after an arena match; null after a win, which also ends the losing streak.</summary>
    public static string? OfferAfterArena(MissionInstance? mission)
    {
        // A missing mission is treated like a win here, so it resets the streak as well.
        if (mission is not { MissionSuccess: false })
        {
            DynamicOfferManager.Instance.ResetConsecutiveDeaths();
            return null;
        }
        // A weapon type outside the table gives no offer and leaves the streak as it is.
        if (!offersAfterLoss.TryGetValue(mission.RecommendedWeaponSpec?.WeaponType ?? "", out var kinds))
            return null;
        var offerType = OrAmmunition(kinds.Arena);
        DynamicOfferManager.Instance.IncrementConsecutiveDeaths(offerType);
        return offerType;
    }

    static Outcome Judge(MissionInstance mission, bool win)
    {
        var story = win ? mission.GetStoryWin() : mission.GetStoryFail();
        // Comes before the arena and PVP checks, so a mission with a story to tell skips the
        // scorecard and the lobby.
        if (!string.IsNullOrEmpty(story) && !mission.CachedObjectiveState(0))
            return TellStory(mission, story, win);
        if (mission.IsArena)
            return CloseArena(mission);
        if (mission.IsPVP)
            return new Outcome(win, MenuModes.pvp1v1Lobby);
        if (win)
        {
            DynamicOfferManager.Instance.ResetConsecutiveDeaths();
            return new Outcome(true, MenuModes.missionComplete);
        }
        var offerType = OfferAfterLoss(mission);
        // Counted under the offer finally chosen, which may be the ammunition one.
        DynamicOfferManager.Instance.IncrementConsecutiveDeaths(offerType);
        // No screen is named after a plain loss; the offer type goes to the session instead.
        return new Outcome(false, MenuModes.noMode, offerType);
    }

    static Outcome TellStory(MissionInstance mission, string story, bool win)
    {
        MenuMode_StoryBoard.SetStory(
            story,
            win ? MenuMode_StoryBoard.StoryType.Win : MenuMode_StoryBoard.StoryType.Fail
        );
        // After a defeat only a boss mission brings an offer, handed to the storyboard rather than
        // returned in the outcome. The streak isn't raised on this path.
        if (win)
            DynamicOfferManager.Instance.ResetConsecutiveDeaths();
        else if (mission.MissionType == MissionManager.bossMissionType)
            MenuMode_StoryBoard.SetPostStoryOffer(OfferAfterLoss(mission));
        return new Outcome(win, MenuModes.storyBoard);
    }

    /// <summary>Only first place wins, however the match ended.</summary>
    static Outcome CloseArena(MissionInstance mission)
    {
        var hud = GameHUDManager.Instance;
        if (hud.GetShowMissionTimer() > 0)
            hud.SetShowMissionTimer(-1);
        // Must run before the placing is read below. A player at index 1 loses even if the caller
        // reported a win.
        mission.UpdateMissionScorecard();
        if (hud.CanShowFinalScorecardHUD())
            hud.ShowScorecardHUD(true);
        return new Outcome(mission.GetPlayerScorecardIndex() == 0, MenuModes.arenaMission);
    }

    static string OfferAfterLoss(MissionInstance mission)
    {
        // The boss type isn't a key of the table, so the weapon type comes from the mission's
        // minimum weapon. Boss offers are never swapped for ammunition.
        if (mission.MissionType == MissionManager.bossMissionType)
            return offersAfterLoss.TryGetValue(mission.MinimumWeaponSpec?.WeaponType ?? "", out var kinds)
                ? kinds.Boss
                : offerTypeDieBoss;
        // Other missions are looked up by their own type, which for weapon missions is the weapon
        // type. A type without an entry gets the story offer.
        return offersAfterLoss.TryGetValue(mission.MissionType, out var usual)
            ? OrAmmunition(usual.Mission)
            : offerTypeDieStory;
    }

    /// <summary>
    /// Draws anew on each call, so a caller must keep the result to show and count the same offer.
    /// </summary>
    static string OrAmmunition(string offerType) => Rand.RandomInt(2) == 1 ? offerTypeDieAmmo : offerType;

    readonly record struct Outcome(bool Win, MenuModes NextMode, string? OfferType = null);
}
