namespace Vaskel.Tests.Meta;

public class DuelCourseTests
{
    [Fact]
    public void A_duel_goes_on_from_round_to_round_as_the_other_player_hits()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.Tolerate("User Authentication failed");
        game.Answer("Not now"); // to signing in, which the main menu proposes
        var rival = game.MeetRival();
        game.StartDuel("lake");
        Assert.Equal(rival.Client.PublicId, WholeGame.Duel.OpponentProfile1v1!.PID!.ID);

        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(() => WholeGame.Duel is { MatchRound: 2, MatchPlayModeActive: true });
        Assert.Equal(1, WholeGame.Duel.MyProfile!.Deaths);

        rival.Shoot(MetaPvPShotType.Miss); // both arrive at once, and the second counts
        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(() => WholeGame.Duel.MatchMissionEnded, 90);

        Assert.False(WholeGame.Duel.MatchWinner!.IsMe());
        game.WaitUntil(() => ProfileManager.Instance.FindCard("commodityLosePvP")?.Value == 1);
    }
}
