/*
 * Plays a duel up to a chosen moment, has one side end it, and checks the payment, the way back to
 * the menus and what is left on the screen. EnterDuel puts a rival in place and searches until the
 * match in the lobby has started; GoOnUntil then carries the duel on to the wanted moment. Where a
 * round is to end just then, the test fires that shot itself after GoOnUntil has returned.
 */
using static Vaskel.Tests.Meta.DuelEndTests.Leaver;
using static Vaskel.Tests.Meta.DuelEndTests.Moment;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Meta;

/// <summary>A duel can end at any moment, and from either side. Whatever belongs to it has to end with it.</summary>
public class DuelEndTests
{
    /// <summary>
    /// The order counts: GoOnUntil compares with &gt;=, so a later moment includes the waits of the
    /// earlier ones. A new moment has to stand where it happens in a duel.
    /// </summary>
    public enum Moment
    {
        Countdown,
        Load,
        FirstIntroduction,
        FirstRound,
        /// <summary>
        /// GoOnUntil stops where it does for FirstRound. The difference is the shot that the test
        /// adds as somebody leaves.
        /// </summary>
        EndOfFirstRound,
        AfterFirstRound,
        SecondIntroduction,
        EndOfLastRound,
    }

    public enum Leaver
    {
        Player,
        Opponent,
        OpponentWithoutAWord,
    }

    static PVPMatch Duel => WholeGame.Duel;

    [Theory]
    [InlineData(Countdown, Opponent)]
    [InlineData(Load, Opponent)]
    [InlineData(FirstIntroduction, Player)]
    [InlineData(FirstIntroduction, Opponent)]
    [InlineData(FirstRound, Player)]
    [InlineData(FirstRound, Opponent)]
    [InlineData(EndOfFirstRound, Player)]
    [InlineData(EndOfFirstRound, Opponent)]
    [InlineData(AfterFirstRound, Player)]
    [InlineData(AfterFirstRound, Opponent)]
    [InlineData(SecondIntroduction, Player)]
    [InlineData(SecondIntroduction, Opponent)]
    [InlineData(EndOfLastRound, Player)]
    [InlineData(EndOfLastRound, Opponent)]
    [InlineData(EndOfLastRound, OpponentWithoutAWord)]
    public void Whenever_somebody_leaves_a_duel_it_is_paid_once_and_nothing_of_it_stays(Moment moment, Leaver leaver)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = EnterDuel(game);
        GoOnUntil(game, moment);

        var endsRound = moment is EndOfFirstRound or EndOfLastRound;
        if (leaver == Player)
        {
            game.Press(Key.Escape);
            game.Press("Give up");
            if (endsRound)
                WholeGame.HitInDuel(); // while the dialog closes
            game.WaitUntil(static () => WholeGame.CurrentScreen != MenuModes.inGame, seconds: 1);
        }
        else
        {
            if (endsRound)
                DuelTests.ShootRival(game);
            game.LoseRival();
            // OpponentWithoutAWord skips this, so the game has to find out from the lost
            // connection alone.
            if (leaver == Opponent)
                WholeGame.Do(rival.Leave());
            game.WaitFor(MenuModes.pvp1v1Lobby);
            game.WaitForText("Victory");
            game.Press("Continue", "Back");
        }
        game.WaitFor(MenuModes.mainMenu);

        var profile = ProfileManager.Instance;
        // Giving up loses, unless the hit during the closing dialog wins the last round first.
        // Player at EndOfFirstRound gives 0: no streak, one duel lost, no trophies. Player at
        // EndOfLastRound gives 1: a streak of 1, none lost, 20 trophies.
        var wins = leaver == Player && moment != EndOfLastRound ? 0 : 1;
        Assert.Equal((wins, 1 - wins), (profile.PvPWinStreak, profile.Commodity(Commodities.DuelsLost)));
        Assert.Equal(20 * wins, profile.Trophies);
        // A campaign mission follows at once, because remains of the duel would show there.
        game.Press("Campaign");
        game.StartMission(CampaignMission.All[0]);
        game.WaitForControl();
        Assert.False(WholeGame.Shows("nameless marksman"));
    }

    [Fact]
    public void Nobody_is_asked_to_give_up_a_duel_that_is_decided()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        EnterDuel(game);
        GoOnUntil(game, EndOfLastRound);
        DuelTests.ShootRival(game);

        game.Press(Key.Escape);
        game.Wait(1);

        Assert.False(WholeGame.Shows("Give up"));
        game.WaitForText("Victory");
    }

    [Fact]
    public void Who_is_hit_while_he_is_asked_whether_he_gives_up_sees_that_he_has_lost()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        rival.Shoot(MetaPvPShotType.Kill);
        // Waiting for play in round 2 makes the next hit on the player the one that decides the
        // duel.
        game.WaitUntil(static () => Duel is { MatchRound: 2, MatchPlayModeActive: true });
        game.Press(Key.Escape);
        game.WaitForText("Give up the match?");

        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitForText("You were hit");
        game.Wait(0.5f);

        Assert.False(WholeGame.Shows("Give up the match?"));
    }

    static Duellist EnterDuel(WholeGame game)
    {
        game.Press("Duel", "To the duel");
        game.WaitForText("Find an opponent");
        // The rival is there for the selected match before the player searches, so the search can
        // find him instead of waiting.
        var rival = game.MeetRival(PVPManager.Instance.SelectedMatch1v1()!.friendlyID);
        game.Press("Find an opponent");
        game.WaitUntil(static () => PVPManager.Instance.SessionMatch()?.LobbyMatchStarted == true);
        return rival;
    }

    static void GoOnUntil(WholeGame game, Moment moment)
    {
        if (moment >= Load)
            game.WaitUntil(static () => GameSessionController.Instance.LoadingSession?.MissionInstance != null);
        if (moment >= FirstIntroduction)
            game.WaitFor(MenuModes.inGame);
        if (moment >= FirstRound)
            game.WaitUntil(static () => Duel.MatchPlayModeActive);
        // From here on the first round has been won, so one more hit on the rival ends the duel.
        if (moment >= AfterFirstRound)
            DuelTests.ShootRival(game);
        if (moment >= SecondIntroduction)
            game.WaitUntil(static () => Duel.UIMatchRound == 2);
        // The wait for round 2 has to come first, or play mode left over from the first round
        // could satisfy this one.
        if (moment >= EndOfLastRound)
            game.WaitUntil(static () => Duel.MatchPlayModeActive);
    }
}
