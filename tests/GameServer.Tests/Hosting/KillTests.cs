namespace Vaskel.GameServer.Tests;

/// <summary>The server as a program of its own, killed again and again while players play and spend.</summary>
public sealed class KillTests : IDisposable
{
    const int Players = 8;
    const int PowerUps = 1_000_000;

    readonly SmallServer folder = new();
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
            var playing = Array.ConvertAll(players, player => Task.Run(player.Play));
            for (var killed = 0; ; killed++)
            {
                while (
                    !Array.Exists(playing, static task => task.IsCompleted)
                    && players.Any(player => player.CheckedInLife < life)
                )
                    await Task.Delay(5);
                if (killed == kills || Array.Exists(playing, static task => task.IsCompleted))
                    break;
                await Task.Delay(Random.Shared.Next(100));
                server.Dispose();
                server = await Start();
            }
            isOver = true;
            await Task.WhenAll(playing);
            Assert.True(lost >= kills, "The kills have hit no requests");
        }
        finally
        {
            isOver = true;
            server.Dispose();
        }
    }

    async Task<ServerProcess> Start()
    {
        var server = await ServerProcess.Start(folder.Options);
        address = server.Address;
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
        return founder.Profile.CartelUID!;
    }

    async Task<Player> NewPlayer()
    {
        var client = new RawClient(() => address);
        await client.CreateProfile();
        await client.Ask("DebugAddReward", [$"commoditySlowMo:{PowerUps - client.Amount("commoditySlowMo")}"]);
        return new Player(this, client);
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
                await Insist(() => client.Ask("JoinCartel", u: [test.cartel]));
                await Insist(() => client.Start("Drill"));
                await Insist(() => client.Ask("Consume", i: [1], u: [powerUp]));
                await Insist(() => client.End("""{ "w": false }"""));
                rounds++;
                if (test.life > CheckedInLife)
                    await CheckBooks();
                await Insist(() => client.Ask("LeaveCartel"));
            }
        }

        async Task CheckBooks()
        {
            var life = test.life;
            await Insist(() => client.Ask("Profile"));
            var stage = client.Missions["Drill"].StageData!["1"];
            Assert.Equal(
                (rounds * Consolation, PowerUps - rounds),
                (client.Amount("commodityCash"), client.Amount("commoditySlowMo"))
            );
            Assert.Equal((rounds, rounds, 0), (stage.s, stage.l, stage.q));
            Assert.Equal(test.cartel, client.Profile.CartelUID!);
            await Insist(async () =>
            {
                var answer = await client.Ask("CartelMembers", u: [test.cartel]);
                Assert.Equal(2, answer.Text.Split(client.PublicId).Length);
                return answer;
            });
            CheckedInLife = life;
        }

        async Task Insist(Func<Task<RawClient.Answer>> request)
        {
            while (true)
            {
                var life = test.life;
                try
                {
                    Assert.Null((await request()).Error);
                    return;
                }
                catch (HttpRequestException) when (!test.isOver)
                {
                    Interlocked.Increment(ref test.lost);
                    while (test.life == life && !test.isOver)
                        await Task.Delay(5);
                }
            }
        }
    }
}
