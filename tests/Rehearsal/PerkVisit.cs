/*
 * Plays a whole duel against a rival whose every shot is dictated, and prints a line for each
 * sight, with the picture's file name if a folder is given. Each round takes the same path: he
 * aims past either side, misses, misses again while the player looks through the scope, and at
 * last kills, which ends the round. The local functions share the game, the rival and the
 * photographer. A picture is only queued when asked for and gets written in a later frame, so each
 * request is followed by a wait.
 */
using Vaskel.Tests;

/// <summary>Meets a scripted player in a duel, where both wear perks, and photographs what those and his shots look like.</summary>
static class PerkVisit
{
    public static void Make(string match, string? folder)
    {
        var photographer = folder == null ? null : new Photographer(Path.Combine(folder, $"{match}-perks"));
        using var game = WholeGame.InMainMenu(guided: false, engine => photographer?.Equip(engine));
        game.WearInDuels("perkCompass_3_1", "perkTracer_3_1", "perkLaserGlow_3_1");
        var rival = game.MeetRival(match, "perkDecoy_1_1");
        game.StartDuel(match);
        while (!WholeGame.Duel.MatchComplete)
        {
            var opponent = WholeGame.DuelOpponent!;
            game.TurnTo(WholeGame.HeadOf(opponent));
            game.Wait(1);
            Tell("the opponent and his decoy");
            Aim(0.8f, "he aims past the player's right");
            Aim(-1.5f, "he aims past his left");
            Miss();
            game.RaiseScope();
            Tell("through the scope");
            Miss();
            game.Wait(8);
            Tell("the decoy is gone");
            rival.Aim = null;
            rival.Shoot(MetaPvPShotType.Kill);
            game.WaitUntil(() => !WholeGame.Duel.MatchPlayModeActive);
            // After the last round no new one begins, so the end of the match has to end this wait
            // too.
            game.WaitUntil(() => WholeGame.Duel.MatchPlayModeActive || WholeGame.Duel.MatchComplete);
        }
        game.WaitUntil(() => WholeGame.Duel.MatchMissionEnded, 90);

        void Aim(float aside, string what)
        {
            rival.Aim = new Vector3(aside, 0, 0);
            game.Wait(1);
            Tell(what);
        }

        void Miss()
        {
            rival.Shoot(MetaPvPShotType.Miss);
            // The tracer must be there before the first of the three pictures, which then follow
            // it frame by frame.
            game.WaitUntil(() => Find.Active<PVPTracer>() != null, 5);
            for (var i = 0; i < 3; i++)
            {
                game.Wait(WholeGame.Frame);
                Tell("a near miss", atOnce: true);
            }
            game.Wait(0.4f);
            Tell("where it came from");
        }

        void Tell(string what, bool atOnce = false)
        {
            Console.WriteLine($"{what} {photographer?.TakeNext(atOnce)}");
            // A picture at once is of the next frame, so one frame is enough; others wait for the
            // photographer's three frames to settle.
            game.Wait(atOnce ? WholeGame.Frame : 0.2f);
        }
    }
}
