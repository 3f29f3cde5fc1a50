using Vaskel.Tests;

/// <summary>Fights one duel against the practice bot, or another player on a shared server, and photographs it.</summary>
static class DuelVisit
{
    /// <param name="match">Its id, or "lobby" for the one on offer, through the lobby's screen.</param>
    /// <param name="wins">Otherwise the player only looks at his opponent, until that shoots.</param>
    /// <param name="every">Seconds between further pictures.</param>
    /// <param name="sounds">A folder for what is heard of it.</param>
    public static void Make(string match, bool wins, string? folder, float every, string? sounds)
    {
        var photographer = folder == null ? null : new Photographer(Path.Combine(folder, match));
        var recorder = sounds == null ? null : new SoundRecorder(Path.Combine(sounds, match));
        using var game = WholeGame.InMainMenu(
            guided: false,
            engine =>
            {
                photographer?.Equip(engine);
                recorder?.Equip(engine);
            }
        );
        photographer?.Every = every;
        if (match == "lobby")
            GoThroughLobby();
        else
            game.StartDuel(match);
        if (WholeGame.SharedServer != null && !wins)
            game.WaitUntil(() => WholeGame.Duel.MatchComplete, 600);
        recorder?.Begin();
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
        Console.WriteLine(recorder?.Tell());
        if (match == "lobby")
        {
            game.WaitFor(MenuController.MenuModes.pvp1v1Lobby);
            game.Wait(3);
            Tell(string.Join(" | ", WholeGame.Texts()));
            game.Wait(0.3f);
        }
        Console.WriteLine($"Won: {WholeGame.Duel.MatchWinner?.IsMe()}, drawn: {WholeGame.Duel.MatchDrawn}");

        void GoThroughLobby()
        {
            game.Press(TextManager.Msg("TX_MAINMENU_Panel_PvP_Title"));
            game.WaitFor(MenuController.MenuModes.pvp1v1Lobby);
            for (var press = 0; press < 2; press++) // from the shelf to the stakes, and into the search
            {
                game.Wait(2);
                Tell(string.Join(" | ", WholeGame.Texts()));
                game.Wait(0.3f);
                game.ClickOn(MenuMode_PvP_1v1_Lobby.GetContinueButton()!);
            }
            game.WaitUntil(() => PVPManager.Instance.SessionMatch()?.MatchPlayModeActive == true, 120);
        }

        void Tell(string what) => Console.WriteLine($"{what} {photographer?.TakeNext()}");
    }
}
