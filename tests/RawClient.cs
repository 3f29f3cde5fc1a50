/*
 * Talks to a game server over HTTP and remembers what the replies say. Ask wraps its arguments in
 * a JSON envelope, Send seals that, Post sends it as a form field, and the Answer opens the reply
 * and splits it into records. Ask then hands each record to Take, which updates the counter,
 * profile, missions and cards. Send and Post leave that state alone, so they suit requests that
 * are malformed or out of turn. CreateProfile or LogIn has to succeed before requests go out under
 * a session's identity.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using static MetaMessageResponseID;

namespace Vaskel.Tests;

/// <summary>Speaks to a game server without a game, so that it can send anything, and many can speak at once.</summary>
/// <param name="home">Where it speaks from, if not from the same address as all others.</param>
sealed class RawClient(Func<string> address, IPAddress? home = null)
{
    public static readonly HttpClient Http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// Clients without a home share one connection pool; one with a home gets its own, because the
    /// pool's connections are bound to that address.
    /// </summary>
    readonly HttpClient http = home == null ? Http : HttpFrom(home);

    /// <summary>
    /// Keyed by IID, so a card that comes again replaces its older state instead of standing beside
    /// it.
    /// </summary>
    readonly Dictionary<MetaID, MetaCard> cards = [];

    /// <summary>What it says that it is: a session, a profile or nobody.</summary>
    public string Identity { get; set; } = "NewUser";

    /// <summary>
    /// Goes out as "n" with each Ask. It is never counted up here: the server's replies set it.
    /// </summary>
    public int Next { get; set; }

    public string ProfileId { get; set; } = "";

    public string Secret { get; set; } = "";

    public string PublicId { get; private set; } = "";

    public Profile Profile { get; private set; } = new();

    public Dictionary<string, MetaMissionStat> Missions { get; } = [];

    public IEnumerable<MetaCard> Cards => cards.Values;

    /// <summary>
    /// Throws unless exactly one card has this name, whereas Amount takes a missing card as 0.
    /// </summary>
    public MetaCard Card(string name) => Cards.Single(card => card.FID == name);

    /// <summary>As the replies so far have told it.</summary>
    public long Amount(string name) => Cards.SingleOrDefault(card => card.FID == name)?.Value ?? 0;

    public async Task<Answer> CreateProfile(string account = "")
    {
        var answer = await Ask("CreateProfile", Introduction(account), [1, 1]);
        if (answer.Error == null)
        {
            var (texts, numbers) = (answer.Result.S, answer.Result.I);
            (ProfileId, Identity, Secret, PublicId, Next) = (texts[0], texts[1], texts[2], texts[3], numbers[0]);
            // The answer itself isn't needed; Ask has filled Profile from its records by the time
            // this returns.
            await Ask("Profile");
        }
        return answer;
    }

    public async Task<Answer> LogIn(string account = "")
    {
        // A login is asked for under the profile's id, as the session is only known from the
        // reply. After a refusal the identity stays the profile's.
        Identity = ProfileId;
        var answer = await Ask("LogIn", Introduction(account), [1, 1], [Secret]);
        if (answer.Error == null)
            (Identity, Next) = (answer.Result.S[0], answer.Result.I[0]);
        return answer;
    }

    public Task<Answer> Start(string mission, string stage = "1") => Ask("StartMission", ["", mission, stage], [0]);

    public Task<Answer> End(string report) => Ask("EndMission", [report, ""]);

    /// <summary>Sends a request in its turn, and takes in the reply as a game would.</summary>
    public async Task<Answer> Ask(string type, string?[]? s = null, int[]? i = null, string?[]? u = null)
    {
        // Tenths of a second since 1970, rounded down: a second has 10,000,000 ticks, so 1.25 s
        // after the epoch gives 12.
        var t = (WallClock.UtcNow - DateTime.UnixEpoch).Ticks / (TimeSpan.TicksPerSecond / 10);
        var answer = await Send(
            type,
            JsonSerializer.Serialize(
                new
                {
                    n = Next,
                    p = Identity,
                    k = "7",
                    r = 0,
                    t,
                    s,
                    i,
                    u,
                }
            )
        );
        // Records count in the order they came, even when the request was refused. Types that end
        // in Q don't move the counter on.
        foreach (var record in answer.Records)
            Take(record, isQuick: type.EndsWith('Q'));
        return answer;
    }

    public Task<Answer> Send(string type, string json) => Post(type, Protocol.Installed.SealRequest(json));

    public async Task<Answer> Post(string type, byte[] field)
    {
        using var form = new MultipartFormDataContent { { new ByteArrayContent(field), "HB" } };
        using var response = await http.PostAsync($"{address()}{type}/", form);
        // A failed HTTP status throws here, while a refusal by the game arrives as an error record
        // in a successful reply.
        return new Answer(await response.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync());
    }

    static HttpClient HttpFrom(IPAddress home) =>
        new(
            new SocketsHttpHandler
            {
                UseProxy = false,
                ConnectCallback = async (context, cancel) =>
                {
                    var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
                    // Must come before connecting, since it fixes the sender's address; port 0
                    // lets the system choose a free one.
                    socket.Bind(new IPEndPoint(home, 0));
                    await socket.ConnectAsync(context.DnsEndPoint, cancel);
                    return new NetworkStream(socket, ownsSocket: true);
                },
            }
        );

    static string[] Introduction(string account) => [ProfileManager.ClientVersion, "", "test", "GB", account, "G"];

    void Take(CardMessageResponse record, bool isQuick)
    {
        switch (record.CID)
        {
            case ResponseOpen when !isQuick:
                Next = record.Required<int>("N");
                break;
            case ResponseProfile:
                Profile = record.Payload<Profile>();
                break;
            case ResponseMetaMissionStats when record.Payload<MetaMissionStat>() is var stat:
                Missions[stat.Hash!] = stat;
                break;
            case ResponseRemoveCard:
                cards.Remove(record.Payload<MetaCard>().IID!);
                break;
            case ResponseCards:
                // Cards are packed twice: the payload is an array of wrappers, and J in each holds
                // the card as JSON text of its own.
                foreach (
                    var card in record
                        .Payload<MetaCard[]>()
                        .Select(static wrapper => CardMessageResponse.Parse<MetaCard>(wrapper.J!))
                )
                    cards[card.IID!] = card;
                break;
        }
    }

    public sealed class Answer
    {
        public Answer(byte[] body)
        {
            Text = Protocol.Installed.OpenReply(body);
            Records =
            [
                .. JsonElement.Parse(Text).EnumerateArray().Select(static line => new CardMessageResponse(line)),
            ];
        }

        public string Text { get; }

        public CardMessageResponse[] Records { get; }

        /// <summary>None if the request was granted.</summary>
        public string? Error => Has(ResponseError) ? Only(ResponseError).Required<MetaUTF8String>("Str").text : null;

        public CardMessageResponse Result => Only(ResponseGeneric);

        /// <summary>By chest.</summary>
        public Dictionary<string, string[]> Rewards =>
            Only(ResponseVeryRawRewards).Payload<MetaVeryRawRewards>().FriendlyIDs2!;

        public bool Has(MetaMessageResponseID kind) => Records.Any(record => record.CID == kind);

        /// <summary>
        /// Throws when the reply has no such record or several, so a test that reads Result or
        /// Rewards of a refused request fails at once.
        /// </summary>
        public CardMessageResponse Only(MetaMessageResponseID kind) => Records.Single(record => record.CID == kind);
    }
}
