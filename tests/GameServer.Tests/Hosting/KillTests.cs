/*
 * Runs the server as a separate process, lets players and duels send it requests in parallel, and
 * kills and restarts it meanwhile. Survive directs this: it kills the server only after each
 * player and duel has compared its own books with the server's in the current life. Requests go
 * through Insist, which sends them again after a restart if no answer came. The tasks share
 * address, life and isOver, which Survive and Start write and the players and duels read.
 */
namespace Vaskel.GameServer.Tests;

/// <summary>The server as a program of its own, killed again and again while players play and spend.</summary>
public sealed class KillTests : IDisposable
{
    const int Players = 8;
    const int PowerUps = 1_000_000;

    readonly SmallServer folder = new()
    {
        Options = { Limits = { SecondsAlone = int.MaxValue, CartelsJoinedADay = int.MaxValue } },
    };
    volatile string address = "";
    string cartel = ""; // that all players join and leave
    volatile int life; // counts the server's starts
    volatile bool isOver;
    int lost; // requests that got no answer, and were sent again

    public void Dispose() => folder.Dispose();

    [Fact]
    public Task Nothing_is_lost_or_done_twice_in_a_few_kills() => Survive(kills: 3);

    [Fact(Explicit = true)]
    public Task Nothing_is_lost_or_done_twice_in_two_hundred_kills() => Survive(kills: 200);

    async Task Survive(int kills)
    {
        var server = await Start();
        try
        {
            cartel = await FoundCartel();
            var players = await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => NewPlayer()));
            var duels = await Task.WhenAll(NewDuel(map: 0, mode: 0), NewDuel(map: 8, mode: 2));
            Task[] playing =
            [
                .. players.Select(player => Task.Run(player.Play)),
                .. duels.Select(duel => Task.Run(duel.Fight)),
            ];
            for (var killed = 0; ; killed++)
            {
                // Without this wait, a kill could follow so soon that the state after a start is
                // never compared. A task that completes before isOver is set has failed, so the
                // wait ends then as well.
                while (
                    !Array.Exists(playing, static task => task.IsCompleted)
                    && (
                        players.Any(player => player.CheckedInLife < life)
                        || duels.Any(duel => duel.CheckedInLife < life)
                    )
                )
                    await Task.Delay(5);
                // This is tested after the wait, so the last start is checked too: 3 kills make 4
                // rounds of checks.
                if (killed == kills || Array.Exists(playing, static task => task.IsCompleted))
                    break;
                // The random pause lets the kills hit different steps of the play.
                await Task.Delay(Random.Shared.Next(100));
                server.Dispose();
                server = await Start();
            }
            isOver = true;
            // A failed comparison in one of the tasks is thrown here, ahead of the count of lost
            // requests.
            await Task.WhenAll(playing);
            Assert.True(lost >= kills, "The kills have hit no requests");
        }
        finally
        {
            // If a start fails, this ends the loops of players who would otherwise wait for a next
            // life that doesn't come.
            isOver = true;
            server.Dispose();
        }
    }

    async Task<ServerProcess> Start()
    {
        var server = await ServerProcess.Start(folder.Options);
        address = server.Address;
        // Life rises only after the address is set, because Insist takes the change as its sign to
        // send again and needs the new address by then.
        life++;
        return server;
    }

    async Task<string> FoundCartel()
    {
        var founder = new RawClient(() => address);
        await founder.CreateProfile();
        await founder.Ask("DebugAddReward", ["commodityCash:100"]);
        var name = MetaUTF8String.Encode("Herons");
        Assert.Null((await founder.Ask("CreateCartel3", [name, name], [0, 0, 0, 0])).Error);
        // The founder sends no request to leave, so the cartel keeps a member while all the
        // players are out of it.
        return founder.Profile.CartelUID!;
    }

    async Task<Player> NewPlayer()
    {
        var client = new RawClient(() => address);
        await client.CreateProfile();
        // Tops up to exactly PowerUps, whatever a new profile starts with: one that has 3 gets
        // 999,997.
        await client.Ask("DebugAddReward", [$"commoditySlowMo:{PowerUps - client.Amount("commoditySlowMo")}"]);
        return new Player(this, client);
    }

    async Task<Duel> NewDuel(int map, int mode)
    {
        var opponents = new[] { new RawClient(() => address), new RawClient(() => address) };
        foreach (var client in opponents)
        {
            await client.CreateProfile();
            await client.Ask("DebugAddReward", ["commodityPvPEnergy:1000000", "commodityTrophy:1000000"]);
        }
        return new Duel(this, map, mode, new Duellist(opponents[0]), new Duellist(opponents[1]));
    }

    async Task Insist(Func<Task<RawClient.Answer>> request)
    {
        while (true)
        {
            // Life is read before the request. If the server is already back when the failure is
            // noticed, the wait below ends at once; read later, it would wait for another start,
            // while Survive waits for this player's check.
            var before = life;
            try
            {
                // An answer with an error fails the test; only a missing answer leads to another
                // try. The server may have carried out the lost request already, and the books
                // then show whether it was counted twice.
                Assert.Null((await request()).Error);
                return;
            }
            catch (HttpRequestException) when (!isOver)
            {
                Interlocked.Increment(ref lost);
                while (life == before && !isOver)
                    await Task.Delay(5);
            }
        }
    }

    /// <summary>Two who fight again and again, always with the same outcome, and keep books of what that pays.</summary>
    sealed class Duel(KillTests test, int map, int mode, Duellist winner, Duellist loser)
    {
        const int Loss = 25;
        const int Repeats = 10; // of what happens once in a duel, so that kills hit it

        static readonly TimeSpan introduction = TimeSpan.FromSeconds(4);

        /// <summary>
        /// Both amounts are read when the duel is constructed, so the rewards in NewDuel have to be
        /// granted before that.
        /// </summary>
        readonly long energy = winner.Client.Amount("commodityPvPEnergy");
        readonly long trophies = loser.Client.Amount("commodityTrophy");
        /// <summary>
        /// Counts the duels both have entered, as settled counts those both have ended. During the
        /// third duel they are 3 and 2: the winner has spent 3 energy and won 2 times, and the
        /// loser is down 50 trophies.
        /// </summary>
        int paid;
        int settled;

        public int CheckedInLife { get; private set; }

        (long Energy, long Won, long Lost) Books =>
            (
                winner.Client.Amount("commodityPvPEnergy"),
                winner.Client.Amount("commodityWinPvP"),
                trophies - loser.Client.Amount("commodityTrophy")
            );

        public async Task Fight()
        {
            while (!test.isOver)
            {
                await Do(() => winner.Find(map, mode));
                // Repeats until the loser's match lists both profiles, and only then is it
                // started.
                do
                {
                    await Do(winner.Watch);
                    await Do(() => loser.Find(map, mode));
                } while (loser.Match.Profiles.Count < 2 && !test.isOver);
                await Do(winner.StartMatch);
                await Do(() => winner.Enter());
                await Do(() => loser.Enter());
                paid++;
                while (winner.Match.State == MetaPvPState.Playing && !test.isOver)
                    await WinRound();
                // Both report the end ten times, but settled rises only after the first, so the
                // comparison below fails if a repeat pays again.
                for (var ended = 0; ended < Repeats && !test.isOver; ended++)
                {
                    await Do(() => winner.End());
                    await Do(() => loser.End());
                    settled += ended == 0 ? 1 : 0;
                }
                // Once isOver is set, Do sends nothing while the counts still go up, so the books
                // can't be compared any more.
                if (!test.isOver)
                    Assert.Equal((energy - paid, settled, settled * Loss), Books);
            }
        }

        async Task WinRound()
        {
            var round = winner.Match.Round;
            await Do(() => winner.Push());
            // The deciding shot waits until four seconds after the match's StartTime. The loser's
            // pushes until then are further requests that a kill can hit.
            while (winner.Match.StartTime!.Time + introduction > WallClock.UtcNow && !test.isOver)
                await Do(() => loser.Push());
            winner.Shoot(MetaPvPShotType.Kill);
            await Do(() => winner.Push());
            await Do(loser.NextRound);
            await Do(winner.NextRound);
            // Each round is one death of the loser, so after the round numbered 0 both values are
            // 1.
            if (!test.isOver)
                Assert.Equal((round + 1, round + 1), (winner.Match.Round, winner.Opponent.Deaths));
        }

        async Task Do(Func<Task<RawClient.Answer>> request)
        {
            if (test.isOver)
                return;
            await test.Insist(request);
            if (test.life > CheckedInLife)
                await CheckBooks();
        }

        async Task CheckBooks()
        {
            // Taken before the requests: if the server is killed during the check, CheckedInLife
            // stays behind and the check is made again in the next life.
            var life = test.life;
            await test.Insist(() => winner.Client.Ask("Profile"));
            await test.Insist(() => loser.Client.Ask("Profile"));
            var books = Books; // what is being done may have been counted already
            // The counts rise only after both have been answered, so the server may be one step
            // ahead. With paid at 2 the energy may be down by 2 or 3; with settled at 2 the loss
            // may be 50 to 75.
            Assert.InRange(books.Energy, energy - paid - 1, energy - paid);
            Assert.InRange(books.Won, settled, settled + 1);
            Assert.InRange(books.Lost, settled * Loss, (settled + 1) * Loss);
            CheckedInLife = life;
        }
    }

    /// <summary>Keeps books of his own, from the answers that he has got.</summary>
    sealed class Player(KillTests test, RawClient client)
    {
        const int Consolation = 10;

        int rounds;

        public int CheckedInLife { get; private set; }

        public async Task Play()
        {
            string powerUp = client.Card("commoditySlowMo").IID!;
            while (!test.isOver)
            {
                await test.Insist(() => client.Ask("JoinCartel", u: [test.cartel]));
                await test.Insist(() => client.Start("Drill"));
                await test.Insist(() => client.Ask("Consume", i: [1], u: [powerUp]));
                await test.Insist(() => client.End("""{ "w": false }"""));
                rounds++;
                // The check belongs between the end of the round and leaving the cartel: nothing
                // is half done here, so amounts can be compared exactly, and the player is still a
                // member.
                if (test.life > CheckedInLife)
                    await CheckBooks();
                await test.Insist(() => client.Ask("LeaveCartel"));
            }
        }

        async Task CheckBooks()
        {
            var life = test.life;
            await test.Insist(() => client.Ask("Profile"));
            var stage = client.Missions["Drill"].StageData!["1"];
            // After 3 rounds that is 30 cash and 999,997 power-ups.
            Assert.Equal(
                (rounds * Consolation, PowerUps - rounds),
                (client.Amount("commodityCash"), client.Amount("commoditySlowMo"))
            );
            Assert.Equal((rounds, rounds, 0), (stage.s, stage.l, stage.q));
            Assert.Equal(test.cartel, client.Profile.CartelUID!);
            await test.Insist(async () =>
            {
                var answer = await client.Ask("CartelMembers", u: [test.cartel]);
                // An id that occurs once splits the text in two. A player who had joined twice
                // would make three pieces, a missing one would leave one.
                Assert.Equal(2, answer.Text.Split(client.PublicId).Length);
                return answer;
            });
            CheckedInLife = life;
        }
    }
}
