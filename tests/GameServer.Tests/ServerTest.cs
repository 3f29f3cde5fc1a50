/*
 * Gives each test a server, a movable clock and a log listener, with helpers to make players and
 * judge answers. xUnit builds a new instance for each test and disposes it afterwards, so tests
 * share no state through these properties. A null Error means success; refusals and graceful
 * failures are told apart by their prefix.
 */
using System.Net;

namespace Vaskel.GameServer.Tests;

/// <summary>A test against a server of its own, over HTTP. Any error in the server's log fails it.</summary>
public abstract class ServerTest : IDisposable
{
    protected const string Refused = "Server refused:";
    protected const string Won = """{ "w": true, "o": [true, false, false] }""";

    private protected MovableClock Clock { get; } = new();

    private protected SmallServer Server { get; } = new();

    private protected HeardLog Errors { get; } = new(LogKind.Warning);

    protected static CancellationToken Cancelled => TestContext.Current.CancellationToken;

    /// <summary>
    /// The server goes first, so that what it logs while stopping is still heard. The check comes
    /// last, because a failing assertion would skip any clean-up after it.
    /// </summary>
    public void Dispose()
    {
        Server.Dispose();
        Clock.Dispose();
        Errors.Dispose();
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Passes a delegate and not an address, so a client can outlive a Stop and find the server
    /// that runs after it.
    /// </summary>
    private protected RawClient NewClient(IPAddress? home = null) => new(() => Server.Address, home);

    private protected Task<RawClient> NewPlayer(string account = "", params string[] gifts) =>
        NewPlayerAt(home: null, account, gifts);

    /// <param name="home">The last number of his address. Usually, everybody has the same.</param>
    private protected async Task<RawClient> NewPlayerAt(byte? home, string account = "", params string[] gifts)
    {
        // A byte keeps the number within the loopback range 127.0.0.x; null leaves the choice to
        // the client.
        var player = NewClient(home is { } number ? new IPAddress([127, 0, 0, number]) : null);
        Assert.Null((await player.CreateProfile(account)).Error);
        if (gifts.Length > 0)
            Assert.Null((await player.Ask("DebugAddReward", gifts)).Error);
        return player;
    }

    /// <summary>All that the server holds of the player.</summary>
    private protected static async Task<string> StateOf(RawClient player) =>
        string.Join('\n', (await player.Ask("Profile")).Records[1..^1].Select(static record => record.D));

    /// <summary>
    /// Takes a task that is already running. The second await only reads its stored result and
    /// sends nothing again.
    /// </summary>
    private protected static async Task<RawClient.Answer> Granted(Task<RawClient.Answer> request)
    {
        Assert.Null((await request).Error);
        return await request;
    }

    /// <summary>
    /// An accepted request has a null Error and fails here too.
    /// </summary>
    private protected static async Task IsRefused(Task<RawClient.Answer> request) =>
        Assert.StartsWith(Refused, (await request).Error);

    private protected static async Task IsDeclined(Task<RawClient.Answer> request) =>
        Assert.StartsWith("GracefulFail:", (await request).Error);

    private protected static async Task Play(RawClient player, string mission, string stage = "1", string report = Won)
    {
        Assert.Null((await player.Start(mission, stage)).Error);
        Assert.Null((await player.End(report)).Error);
    }
}
