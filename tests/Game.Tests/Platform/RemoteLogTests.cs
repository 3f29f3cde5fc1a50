/*
 * Sends the game's log over UDP to a collector on the same machine and checks what arrives. The
 * constructor only prepares the settings; a test may change them until it calls Start, which hands
 * them to the logger. Lines from another thread are queued and leave as the engine steps, while
 * Received empties the socket, so that each call shows only what came since the last. The saves
 * last for the whole test and so carry over to a second engine.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using static DuzivUdizorEzo.RemoteFlags;

namespace Vaskel.Tests.Platform;

public sealed class RemoteLogTests : IDisposable
{
    readonly FreshSaves saves = new();
    /// <summary>
    /// Port 0 lets the system pick a free port, which the constructor reads back for the settings.
    /// </summary>
    readonly UdpClient collector = new(new IPEndPoint(IPAddress.Loopback, 0));
    readonly BootTweaks.BootTweak settings;
    /// <summary>
    /// Not readonly, because one test replaces it to play a second start; Dispose then closes the
    /// newer one.
    /// </summary>
    Engine engine = new();

    public RemoteLogTests() =>
        settings = new()
        {
            RlogIps = ["127.0.0.1"],
            RlogPorts = [((IPEndPoint)collector.Client.LocalEndPoint!).Port],
            RlogSvcMask = 1,
            RlogIds = ["*"],
            RlogFlags = (int)(ConsoleToRemote | LogQModeDumpOldest),
            RlogQSize = 3,
            RlogQDrain = 1,
        };

    public void Dispose()
    {
        engine.Dispose();
        collector.Dispose();
        saves.Dispose();
    }

    [Fact]
    public void A_long_line_from_another_thread_arrives_in_the_next_frame_in_numbered_pieces_that_make_it_whole()
    {
        // Each repeat has three characters of two, three and one bytes in UTF-8, 1200 characters
        // and 2400 bytes in all. A piece cut inside a character would decode wrongly and spoil the
        // comparison with the whole text.
        var text = string.Concat(Enumerable.Repeat("Ü語x", 400));
        Start();

        OnAnotherThread(() => Log.Warning(text));
        Assert.Empty(Received());
        engine.Step();

        var pieces = Received();
        Assert.All(
            pieces,
            piece =>
                Assert.Matches(@"^<132>1 \d{4}-\d\d-\d\dT[\d:]{8}Z vaskel\.\S+ \w+ - - - \e\[33;1m\|Wrn\|Con\|", piece)
        );
        Assert.All(pieces, piece => Assert.InRange(piece.Length, 1, 512));
        // Each body begins with its number, padded to six characters with the space after it; the
        // text starts behind that.
        Assert.Equal(["    1 ", "    2 ", "    3 ", "    4 "], pieces.Select(piece => Body(piece)[..6]));
        Assert.Equal(text, string.Concat(pieces.Select(piece => Body(piece)[6..])));
    }

    [Fact]
    public void A_full_queue_loses_its_oldest_lines_and_filters_pick_among_the_rest()
    {
        (settings.RlogInclude, settings.RlogExclude) = (["A"], ["B"]);
        Start();

        // The queue holds three lines, so the first two are pushed out although they would pass
        // the filters. Of the rest, one lacks A, one contains B, and only the last is sent.
        // Filtering before queueing would have let the first two through.
        OnAnotherThread(() =>
            Array.ForEach(["A lost", "A lost too", "without", "A with B", "A sent"], text => Log.Info(text))
        );
        // One line leaves the queue in a frame, so five frames are more than enough for the three
        // that are left.
        for (var i = 0; i < 5; i++)
            engine.Step();

        Assert.EndsWith("A sent", Assert.Single(Received()));
    }

    [Fact]
    public void Only_chosen_players_are_logged_and_the_next_start_remembers_who_he_is()
    {
        settings.RlogIds = ["CHOSEN"];
        Start();
        Log.Info("before the login");
        DuzivUdizorEzo.SaveId("CHOSEN", 50.5f);
        // Exactly one line means that the one logged before the id was known has not been sent.
        // Reading it here also clears the socket for the check after the second start.
        Assert.Contains("[IdSet] id0=CHOSEN", Assert.Single(Received()));

        engine.Dispose();
        engine = new Engine();
        Start();
        Log.Info("before the second login");

        Assert.Contains(" CHOSEN - - - ", Assert.Single(Received()));
    }

    [Fact]
    public void In_the_background_nothing_is_sent_and_nothing_echoes_back_and_forth()
    {
        Start();
        using var log = new HeardLog(LogKind.Information);

        engine.Pause(true);
        Log.Info("the engine's");
        DuzivUdizorEzo.Log("its own", "", LogKind.Information, "Test");
        engine.Pause(false);
        Log.Info("back");

        // Locally each line is heard once, in order, pause or not; a line echoed between the two
        // logs would show up twice.
        Assert.Equal(["the engine's", "its own", "back"], log);
        Assert.EndsWith("back", Assert.Single(Received()));
    }

    [Fact]
    public void An_error_goes_out_once_under_the_name_of_whoever_reports_it()
    {
        Start();

        DuzivUdizorEzo.Log(new InvalidOperationException("out of ink"), "Test");

        // Lines taken over from the console carry Con, as in the first test, so Test marks the
        // direct report, and Single rules out a second copy.
        Assert.Contains("|Test|", Assert.Single(Received()));
    }

    [Fact]
    public void The_first_page_that_answers_tells_the_collector_where_the_player_is_seen_from()
    {
        using var page = new LocalServer(static request =>
            request.Response.OutputStream.Write(request.Request.RawUrl == "/address" ? "203.0.113.7\n"u8 : ""u8)
        );
        // The first entry is no address at all and the second page answers with nothing, so both
        // must be passed over. The third answer ends in a line break, which the logged line must
        // not have.
        settings.RlogTestAdrs = ["no address", $"{page.Address}empty", $"{page.Address}address"];
        Start();

        for (var i = 0; i < 20; i++)
            engine.Step();

        Assert.Contains(
            Received(),
            static line => line.Contains("|Init2|") && line.EndsWith("RemoteLog e:203.0.113.7")
        );
    }

    /// <summary>
    /// At most four parts are split off, so a bar within the message itself stays in the last one.
    /// </summary>
    static string Body(string datagram) => datagram.Split('|', 4)[3];

    static void OnAnotherThread(Action work)
    {
        var thread = new Thread(() => work());
        thread.Start();
        // Waits for the thread to end, so that all its lines are logged before the test goes on.
        thread.Join();
    }

    void Start() => DuzivUdizorEzo.Init(settings, "test", isProduction: true);

    List<string> Received()
    {
        var datagrams = new List<string>();
        IPEndPoint? sender = null;
        // Gives up after 20 milliseconds without a datagram, so an empty list means silence for
        // that long.
        while (collector.Client.Poll(TimeSpan.FromMilliseconds(20), SelectMode.SelectRead))
            datagrams.Add(Encoding.UTF8.GetString(collector.Receive(ref sender)));
        return datagrams;
    }
}
