using static MetaPvPShotType;

namespace Vaskel.Tests.Meta;

/// <summary>One player has the game before him; the other sends what a second game would.</summary>
public class DuelTests
{
    static readonly TimeSpan SecondsBetweenSignsOfLife = TimeSpan.FromSeconds(5);

    DateTime lastSign;

    static PVPMatch Duel => WholeGame.Duel;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Both_players_see_the_same_three_rounds(bool opensLobby)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = Meet(game, opensLobby);

        ShootRival(game);
        WaitFor(game, rival, static () => !Duel.MatchPlayModeActive);
        Assert.True(Duel.RoundWinner(1)!.IsMe());
        OpenNextRound(game, rival, round: 2);

        rival.Shoot(Miss);
        game.Wait(0.1f);
        rival.Shoot(Kill);
        Do(() => rival.Push());
        WaitFor(game, rival, static () => !Duel.MatchPlayModeActive);
        Assert.Equal(Duel.OpponentProfile1v1!.ReplicaKey(), Duel.RoundWinner(2));
        OpenNextRound(game, rival, round: 3);
        Assert.True(Duel.FinalRound);

        WaitFor(game, rival, static () => !Duel.MatchPlayModeActive, 100);
        Assert.Null(Duel.RoundWinner(3));
        if (!opensLobby)
            Do(() => rival.NextRound());
        WaitFor(game, rival, static () => Duel.MatchMissionEnded);

        Assert.True(Duel.MatchComplete && Duel.MatchDrawn);
        Do(() => rival.Watch());
        Assert.Equal((MetaPvPState.Finished, 3), (rival.Match.State, rival.Match.Round));
        Assert.Equal((1, 1), (rival.Own.Deaths, rival.Opponent.Deaths));
        game.WaitUntil(static () => ProfileManager.Instance.Commodity("commodityDrawPvP") == 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_whose_opponent_vanishes_finishes_and_is_paid(bool opensLobby)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        Meet(game, opensLobby);

        game.WaitUntil(static () => Duel.HasDisconnected(Duel.OpponentProfile1v1));
        ShootRival(game);
        game.WaitUntil(static () => Duel.MatchRound == 2 && Duel.MatchPlayModeActive);
        ShootRival(game);
        game.WaitUntil(static () => Duel.MatchMissionEnded);

        Assert.True(Duel.MatchWinner!.IsMe());
        game.WaitUntil(static () => ProfileManager.Instance.Trophies == 20);
    }

    [Fact]
    public void A_player_whose_game_began_anew_goes_on_in_the_same_round()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.Tolerate("MultipleActiveLogIns");
        var rival = Meet(game, opensLobby: true);
        ShootRival(game);
        OpenNextRound(game, rival, round: 2);
        var places = PlacesOfBoth();
        ServerDataManager.LoadUID(out var id, out var secret);
        Do(() => new RawClient(static () => ServerDataManager.ServerUrl!) { ProfileId = id, Secret = secret }.LogIn());

        game.WaitUntil(static () => SystemAlert.Open != null);
        game.Answer("Restart");
        WaitFor(
            game,
            rival,
            static () => GameFlow.ShellCycleCount() == 1 && WholeGame.Duel is { MatchPlayModeActive: true }
        );

        Assert.Equal((2, true), (Duel.MatchRound, Duel.LobbyOwner));
        Assert.Equal(places, PlacesOfBoth());
        ShootRival(game);
        WaitFor(game, rival, static () => Duel.MatchMissionEnded);
        game.WaitUntil(static () => ProfileManager.Instance.Trophies == 20);

        static List<int?> PlacesOfBoth() =>
            Duel.pvpSearch.Profiles.ConvertAll(static profile => Duel.RegisteredSpawner(profile.ReplicaKey()));
    }

    Duellist Meet(WholeGame game, bool opensLobby)
    {
        game.Tolerate("User Authentication failed");
        game.Answer("Not now"); // to signing in, which the main menu proposes
        var rival = new Duellist(new RawClient(() => ServerDataManager.ServerUrl!));
        Assert.Null(Do(() => rival.Client.CreateProfile()).Error);
        if (!opensLobby)
            Do(() => rival.Find());
        game.SearchForDuel("lake");
        Assert.Equal(opensLobby, Duel.LobbyOwner);
        Do(() => opensLobby ? rival.Find() : rival.StartMatch());
        game.CloseDuelLobby();
        Do(() => rival.Enter());
        Do(() => rival.Push());
        game.EnterDuel();
        return rival;
    }

    static void ShootRival(WholeGame game)
    {
        game.TurnTo(WholeGame.HeadOf(WholeGame.DuelOpponent!));
        game.Wait(1);
        game.RaiseScope();
        game.AimAt(static () => WholeGame.HeadOf(WholeGame.DuelOpponent!));
        game.Fire();
        game.WaitUntil(static () => !Duel.MatchPlayModeActive, 10);
    }

    void OpenNextRound(WholeGame game, Duellist rival, int round)
    {
        if (!Duel.LobbyOwner)
            Do(() => rival.NextRound());
        WaitFor(game, rival, () => Duel.MatchRound == round && Duel.MatchPlayModeActive);
        Assert.Equal(round - 1, Duel.pvpSearch.Round);
    }

    void WaitFor(WholeGame game, Duellist rival, Func<bool> holds, float seconds = 60) =>
        game.WaitUntil(
            () =>
            {
                if (WallClock.UtcNow - lastSign > SecondsBetweenSignsOfLife)
                {
                    lastSign = WallClock.UtcNow;
                    Do(() => rival.Push());
                }
                return holds();
            },
            seconds
        );

    static RawClient.Answer Do(Func<Task<RawClient.Answer>> request) => request().GetAwaiter().GetResult();
}
