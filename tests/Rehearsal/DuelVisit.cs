using Vaskel.Tests;

/// <summary>Fights one duel against the practice bot, or another player on a shared server, and photographs it.</summary>
static class DuelVisit
{
    /// <param name="match">The match's id.</param>
    /// <param name="wins">Otherwise the player only looks at his opponent, until that shoots.</param>
    /// <param name="every">Seconds between further pictures.</param>
    public static void Make(string match, bool wins, string? folder, float every)
    {
        var photographer = folder == null ? null : new Photographer(Path.Combine(folder, match));
        using var game = WholeGame.InMainMenu(guided: false, engine => photographer?.Equip(engine));
        photographer?.Every = every;
        game.StartDuel(match);
        if (WholeGame.SharedServer != null && !wins)
            game.WaitUntil(() => WholeGame.Duel.MatchComplete, 600);
        while (!WholeGame.Duel.MatchComplete)
        {
            var opponent = WholeGame.DuelOpponent!;
            Tell($"round {WholeGame.Duel.MatchRound} against {opponent.Name}");
            game.TurnTo(WholeGame.HeadOf(opponent));
            game.Wait(1);
            Tell("turned to him");
            game.Wait(0.3f);
            game.RaiseScope();
            game.AimAt(() => WholeGame.HeadOf(opponent));
            Tell("through the scope");
            game.Wait(wins ? 0.5f : 10);
            Tell("later");
            if (wins)
            {
                game.Wait(0.2f);
                game.AimAt(() => WholeGame.HeadOf(opponent));
                game.Fire();
                Tell("fired");
            }
            game.WaitUntil(() => !WholeGame.Duel.MatchPlayModeActive, 120);
            game.Wait(0.5f);
            Tell("the round is over");
            game.WaitUntil(() => WholeGame.Duel.MatchPlayModeActive || WholeGame.Duel.MatchComplete);
        }
        game.WaitUntil(() => WholeGame.Duel.MatchMissionEnded, 90);
        Console.WriteLine($"Won: {WholeGame.Duel.MatchWinner?.IsMe()}, drawn: {WholeGame.Duel.MatchDrawn}");

        void Tell(string what) => Console.WriteLine($"{what} {photographer?.TakeNext()}");
    }
}
