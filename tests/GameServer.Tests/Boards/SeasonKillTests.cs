/*
 * Starts the server again and again as a separate process over one data folder and kills it while
 * 25 players ask for their messages. The season is ended in the database while no server runs, so
 * the paying falls to the processes that are killed. A last start that is left alone must show one
 * message for each player.
 */
using static MetaMessageResponseID;

namespace Vaskel.GameServer.Tests;

/// <summary>The server as a program of its own, killed while it ends a season.</summary>
public sealed class SeasonKillTests : IDisposable
{
    const int Players = 25;

    readonly SmallServer folder = new();
    /// <summary>
    /// The clients read this through a lambda, so each Start leads them to the new process.
    /// </summary>
    string address = "";

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(3)]
    [InlineData(100, Explicit = true)]
    public async Task Everybody_is_paid_once(int kills)
    {
        // Places up to 1000 take in all 25 players, so each is due one reward.
        folder.Write(
            "files/LBRewards.JSON",
            """[{ "Name": "Best", "Places": [1, 1000], "Rewards": ["commodityHard:1"] }]"""
        );
        List<RawClient> players = [];
        using (await Start())
        {
            for (var i = 0; i < Players; i++)
            {
                players.Add(new RawClient(() => address));
                await players[i].CreateProfile();
                await players[i].Ask("DebugAddReward", ["commodityTrophy:10"]);
            }
        }
        EndTheSeason();

        for (var kill = 0; kill < kills; kill++)
        {
            var server = await Start();
            var asking = players.ConvertAll(Ask);
            await Task.Delay(Random.Shared.Next(40), TestContext.Current.CancellationToken);
            server.Dispose();
            // Awaited after the kill, so that no old request runs into the next server.
            await Task.WhenAll(asking);
        }

        using (await Start())
        {
            foreach (var player in players)
                Assert.Single((await player.Ask("PostBox")).Only(ResponseMessages).Payload<MetaMessage[]>());
        }
    }

    static async Task Ask(RawClient player)
    {
        try
        {
            await player.Ask("PostBoxNumQ");
        }
        catch (HttpRequestException) { } // the server has gone
    }

    async Task<ServerProcess> Start()
    {
        var server = await ServerProcess.Start(folder.Options);
        address = server.Address;
        return server;
    }

    /// <summary>The program keeps to the real clock, so it is the season that moves.</summary>
    void EndTheSeason()
    {
        using var sql = new Statements(Database.PathIn(folder.Options.DataFolder));
        // 40 days are longer than any month, so a monthly season is over too.
        sql.Run("UPDATE seasons SET start = start - 40 * 86400; DELETE FROM jobs");
    }
}
