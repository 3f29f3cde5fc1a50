/*
 * Checks how the game's requests fare when the server's replies are good, lost, altered or late.
 * The constructor boots a ConnectedGame; a test then bends the traffic through ReplaceOnce or
 * through Tamper, which stays in force until it is set again, and waits on a request handle or on
 * an alert. What counts is the state left behind: the handle's error type, the profile, the
 * requests in Sent and the logged Errors. Certificates.Known and WebRequest.Line are static, so
 * the tests that set them put them back in a finally block.
 */
using System.Text;
using static ServerDataManager;
using static Vaskel.Tests.Server.ConnectedGame;

namespace Vaskel.Tests.Server;

public sealed class ExchangeTests : IDisposable
{
    readonly ConnectedGame game = new();

    public ExchangeTests() => game.Boot();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Requests_of_every_kind_in_any_order_keep_the_numbers_in_step()
    {
        Func<RequestHandle>[] kinds =
        [
            () => Player.DebugRequestAddReward("commodityCash:1"),
            () => Player.RequestSetClientData([new string('x', 300)]),
            () => Player.RequestGlobalPost(),
            () => Player.RequestOffer("any", []),
            () => Download("Campaign.JSON"),
        ];
        var order = new Random(3).GetItems([0, 1, 2, 3, 4], 80);

        // ToList sends the 80 requests here, before the first is awaited, so that they pile up in
        // the queue; it also keeps the Select below from sending them again.
        var handles = order.Select(kind => kinds[kind]()).ToList();
        handles.ForEach(handle => game.Await(handle));

        Assert.Equal(
            order.Select(static kind => kind == 3 ? "graceful" : "success"),
            handles.Select(static handle => $"{handle.ResponseState}")
        );
        // Kind 0 adds 1 to the cash, so a reward that is lost or paid twice shows up as a wrong
        // sum.
        Assert.Equal(order.Count(static kind => kind == 0), Player.Cash);
        Assert.Superset(new HashSet<string> { "POST SetClientData", "GET GlobalPostBoxQ" }, game.Sent.ToHashSet());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("cut short")]
    [InlineData("altered")]
    [InlineData("not ours")]
    [InlineData("huge")]
    [InlineData("no list")]
    public void When_a_reply_is_no_good_the_game_asks_again_and_the_request_is_paid_once(string fault)
    {
        // Just one StartMission answer is replaced. The first four faults drop or spoil the bytes,
        // while "huge" and "no list" carry a proper seal and have to be refused for what is
        // inside: the last one seals the bare number 7 where a list of messages belongs.
        game.ReplaceOnce(
            "StartMission",
            answer =>
                fault switch
                {
                    "lost" => null,
                    "cut short" => answer[..^1],
                    "altered" => [(byte)~answer[0], .. answer[1..]],
                    "not ours" => "<html>Please sign in</html>"u8.ToArray(),
                    "huge" => SealedButHuge(),
                    _ => Protocol.Installed.SealReply("7"u8),
                }
        );

        Assert.False(game.Await(Player.RequestStartMission("Rifle", "1", "", 0)).ResponseError);

        // The profile is fetched afresh, so that Energy is the server's figure, which would be off
        // if both attempts had been charged. The null below means that the repeat went by without
        // an alert.
        Assert.False(game.Await(Player.RequestProfile()).ResponseError);
        Assert.Equal((6, null), (Player.Energy, SystemAlert.Open));
        Assert.Equal(2, game.Sent.Count(static request => request.EndsWith("StartMission")));
    }

    [Fact]
    public void Who_is_asked_about_a_dead_line_needs_no_answer_once_it_is_back()
    {
        game.Tamper = static (_, _) => null;
        var cards = Player.RequestGetCards();
        var asked = game.AwaitAlert();
        Assert.InRange(game.Sent.Count(static request => request == "GET GetCards"), 1, 25);
        game.Step(300);
        Assert.Same(asked, SystemAlert.Open);

        // Nobody presses a button: once answers come through, the waiting request has to finish
        // and take its alert down by itself.
        game.Tamper = static (_, answer) => answer;
        game.Step(300);

        Assert.Equal((true, false, null), (cards.ResponseComplete, cards.ResponseError, SystemAlert.Open));
    }

    /// <summary>Whether the line is dead for a while after the server has made the profile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_profile_is_made_again_only_if_the_player_says_so(bool lineDies)
    {
        File.Delete(IdentityFile);
        var isMade = false;
        // The |= latches isMade at the CreateProfile request, whose answer is itself lost. From
        // then on every answer is lost if lineDies; otherwise the probe at /TC2/ still gets
        // through, so the server looks alive while the outcome stays unknown.
        game.Tamper = (path, answer) =>
            (isMade |= path == "/CreateProfile/") && (lineDies || path != "/TC2/") ? null : answer;
        var boot = game.BeginBoot();

        var asked = game.AwaitAlert();
        game.Step(300);
        game.Tamper = static (_, answer) => answer;
        game.Step(300);
        // Unlike the alert about a dead line, this one must outlast the line's return: the server
        // has already made a profile, and a silent repeat would ask for a second one.
        Assert.Same(asked, SystemAlert.Open);
        Assert.Single(game.Sent, static request => request.EndsWith("CreateProfile"));
        asked.Dismiss();

        Assert.False(game.Await(boot).ResponseError);
    }

    [Fact]
    public void A_host_may_make_his_certificate_himself()
    {
        using var host = new SelfMadeHost(new Uri(game.Server.Address));
        ServerDataManager.Settings = ServerSettings.Remote([host.Address], allowHttp: false);
        var boot = game.BeginBoot();
        Assert.Equal(TextManager.Msg("SRVERR_BODY_Certificate_Untrusted"), game.AwaitAlert().Text);
        try
        {
            Certificates.Known = host.Certificate;

            Assert.False(game.Await(boot).ResponseError);
        }
        finally
        {
            Certificates.Known = null;
        }
    }

    [Fact]
    public void Giving_up_cancels_the_failed_request_and_flushes_those_behind_it()
    {
        game.Tamper = static (path, answer) => path == "/GetCards/" ? [1] : answer;
        RequestHandle[] handles = [Player.RequestGetCards(), Player.RequestProfile(), Player.RequestGlobalPost()];

        game.AwaitAlert().Press(TextManager.Msg("SRVERR_BTNB_Retry_NetworkError"));
        game.Await(handles[^1]);

        Assert.Equal(
            [ServerErrorType.UserCancel, ServerErrorType.Flush, ServerErrorType.Flush],
            handles.Select(static handle => handle.ErrorType)
        );
        Assert.Equal("GET GetCards", game.Sent[^1]);
    }

    /// <summary>
    /// The first case is refused for its number N. The next two carry a later number, so that it is
    /// the message after it that has to be refused.
    /// </summary>
    [Theory]
    [InlineData("""[{ "CID": 19, "N": 2 }]""")] // an earlier reply, played again
    [InlineData("""[{ "CID": 19, "N": 3 }, { "CID": 5, "D": "null" }]""")]
    [InlineData(
        """[{ "CID": 19, "N": 3 }, { "CID": 13, "D": "[{\"J\":\"{\\\"FID\\\":\\\"commodityCash\\\",\\\"V\\\":5}\"},{\"J\":\"{\"}]" }]"""
    )]
    [InlineData("""[{ "CID": 4, "Str": "\"" }]""")]
    [InlineData("[7]")]
    public void A_reply_that_makes_no_sense_is_an_error_and_changes_nothing(string reply)
    {
        game.ReplaceOnce("GetCards", _ => Protocol.Installed.SealReply(Encoding.ASCII.GetBytes(reply)));

        var handle = game.Await(Player.RequestGetCards());

        Assert.Equal(ServerErrorType.MalformedData, handle.ErrorType);
        // In the third case the first card, worth 5 cash, is readable and the second is cut off.
        // Cash staying 0 shows that the readable part is not applied on its own.
        Assert.Equal(0, Player.Cash);
        Assert.NotNull(Player.AdminID());
    }

    [Fact]
    public void A_callback_that_throws_holds_nothing_up()
    {
        Player.RequestGlobalPost(static _ => throw new InvalidOperationException("oops"));

        Assert.False(game.Await(Player.RequestGetCards()).ResponseError);
        Assert.Contains("oops", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_reply_that_is_under_way_does_not_reach_the_next_boot()
    {
        var old = Player.RequestProfile();
        game.Step();

        Player.BootReset();
        game.Step(10);

        // The old handle is still waiting after ten frames: the reset empties the queue without
        // completing what was in it, and no profile has come from the old reply.
        Assert.Equal((true, null, 0), (old.keepWaiting, Player.AdminID(), Link.RequestsInQueue()));
        Assert.False(game.Await(Player.BootServer(null)).ResponseError);
    }

    [Theory]
    [InlineData("", "NoConnection")]
    [InlineData("<html>Welcome to the hotel</html>", "Portal")]
    public void The_probe_tells_no_server_from_the_wrong_one(string answer, string error)
    {
        game.Tamper = (path, real) => path == "/TC2/" ? Encoding.ASCII.GetBytes(answer) : real;
        var boot = game.BeginBoot();
        var alert = game.AwaitAlert();
        Assert.Equal(TextManager.Msg($"SRVERR_BODY_Retry_{error}"), alert.Text);

        game.Tamper = static (_, real) => real;
        alert.Press(TextManager.Msg($"SRVERR_BTNA_Retry_{error}"));

        Assert.False(game.Await(boot).ResponseError);
    }

    [Fact]
    public void A_server_is_found_at_its_second_address_and_the_next_start_begins_there()
    {
        var alive = ServerDataManager.Settings.Addresses[0];
        ServerDataManager.Settings = ServerSettings.Remote(["http://127.0.0.1:1", alive], allowHttp: false);

        game.Boot();
        var found = ServerDataManager.ServerUrl;
        ServerDataManager.KeepServer(MetaConstsManager.metaConsts.svrUrlInd);
        // This boot is begun but not awaited, so ServerUrl shows where it starts, which comes from
        // the index kept above.
        game.BeginBoot();

        Assert.Equal((alive, alive), (found, ServerDataManager.ServerUrl));
    }

    [Fact]
    public void When_the_server_answers_at_another_address_its_content_comes_from_there_too()
    {
        var style = new UISkin.UIStyle { texture = "picture.png" };
        var skin = new UISkin("Offers") { content = "Offers", styles = [style] };
        game.Server.Stop(); // it serves what was there when it started
        game.Server.Write(
            $"cdn/prd/{OfferContentManager.PathOf(skin, style, UIManager.Definition)}",
            new Texture2D(2, 2).EncodePng()
        );
        var (first, second) = (ServerDataManager.Settings.Addresses[0], game.Server.Address);
        ServerDataManager.Settings = ServerSettings.Remote([first, second], allowHttp: false);
        game.Boot();
        Assert.Equal($"{first}cdn/", ContentAddress());
        OfferContentManager.Instance.RegisterRemoteContent(skin);

        // Losing the answers drives the game from the first address to the second; the request is
        // awaited so that the move is over before the content address is read again.
        game.Tamper = static (_, _) => null;
        game.Await(ConnectedGame.Player.RequestProfile());

        Assert.Equal($"{second}cdn/", ContentAddress());
        bool? fails = null;
        RemoteContentManager.Instance.LoadRemoteTexture(skin.ContentID(style), failed => fails = failed);
        game.Until(() => fails != null);
        Assert.False(fails);

        static string ContentAddress() => GameAssetManager.BuildPatchUpdateParams("1", "common", null).CdnRootURL;
    }

    [Fact]
    public void A_probe_may_take_longer_than_the_pause_between_two()
    {
        game.Server.Stop();
        game.Server.Write("files/BootTweak.JSON", """{ "version": 1, "requestTimeout": 40 }""");
        game.BeginBoot();
        try
        {
            // A passage takes 35 * 60 = 2100 frames and the question is lost on the way, so the
            // alert has to come even though the probe is this slow.
            WebRequest.Line = static _ => new Passage(Frames: 35 * 60, Loss.Question);

            Assert.Equal(TextManager.Msg("SRVERR_BODY_Retry_NoConnection"), game.AwaitAlert().Text);
        }
        finally
        {
            WebRequest.Line = null;
        }
    }

    [Fact]
    public void The_game_takes_the_servers_time()
    {
        var serversTime = WallClock.UtcNow.AddDays(-3);
        // The probe's answer carries the time in tenths of a second since 1970: ten seconds after
        // the epoch would read 100.
        var answer = $"{Protocol.Installed.ProbeMarker}|{(serversTime - DateTime.UnixEpoch).TotalSeconds * 10}";
        game.Tamper = (path, real) => path == "/TC2/" ? Encoding.ASCII.GetBytes(answer) : real;

        game.Boot();
        game.Clock.Advance(TimeSpan.FromHours(1));

        Assert.Equal(serversTime.AddHours(1), Player.GetServerTime(), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void A_pushed_card_changes_amount_version_and_gates_in_one_frame()
    {
        var version = ProfileManager.CardsVersion;
        Assert.False(Player.EvaluateExpressionBool(["commodityCash:500", "weaponRifle"]));
        (long, bool, bool) seen = default;

        // The values are read inside the callback, because frames that pass before Await returns
        // could hide a delay between them. If the callback did not run, seen would keep its zero
        // and false values and the test would fail.
        game.Await(
            Player.DebugRequestAddReward(
                "commodityCash:500",
                _ =>
                    seen = (
                        Player.Cash,
                        ProfileManager.CardsVersion > version,
                        Player.EvaluateExpressionBool(["commodityCash:500", "weaponRifle"])
                    )
            )
        );

        Assert.Equal((500, true, true), seen);
        Assert.Equal("commodityCash", Assert.Single(Player.NewCards).FID);
    }

    /// <summary>
    /// 35 &lt;&lt; 20 is 36,700,160 characters. They are random, so that packing could not shrink
    /// them to almost nothing, and come from a fixed seed, so that runs are alike.
    /// </summary>
    static byte[] SealedButHuge() =>
        Protocol.Installed.SealReply([
            .. "[{\"CID\":0,\"D\":\""u8,
            .. new Random(5).GetItems("abcdefghijklmnopqrstuvwxyz0123456789"u8, 35 << 20),
            .. "\"}]"u8,
        ]);

    /// <summary>
    /// Gives a data file the same shape as the other requests: the name is queued first, then the
    /// drain ties what is queued to a handle made here, which the caller can await.
    /// </summary>
    static RequestHandle Download(string name)
    {
        var handle = new RequestHandle(name);
        Link.RequestDataFile(name, static _ => { });
        Link.DrainRequestedDataFiles(handle);
        return handle;
    }
}
