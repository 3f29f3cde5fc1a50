using System.Globalization;
using System.Text.Json;

namespace Vaskel.Tests;

/// <summary>
/// Plays duels without a game, over the protocol. It sends what a game would, when a test says so, and shoots as it is told.
/// </summary>
sealed class Duellist(RawClient client)
{
    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    readonly List<MetaPvPShotRequest> shots = [];
    string loadedAt = "";

    public RawClient Client => client;

    /// <summary>As the last answer has told it.</summary>
    public MetaPvPSearch Match { get; private set; } = new();

    /// <summary>From the opponent's head to where he aims, while he looks through his scope.</summary>
    public Vector3? Aim { get; set; }

    /// <summary>Degrees: the way he looks.</summary>
    public float Yaw { get; set; }

    public string Name => Match.UID;

    public int Seat => Match.UID[^1] - '0';

    public MetaPvPProfile Own => Match.Profiles[Seat];

    public MetaPvPProfile Opponent => Match.Profiles[1 - Seat];

    bool RoundIsOver =>
        Match.Shots?.Exists(shot => shot.Type == MetaPvPShotType.Kill && shot.Time!.Time >= Match.StartTime!.Time)
        == true;

    /// <summary>
    /// Does what a game does by itself at this moment: waits in the lobby, starts the match, tells where it looks, and goes on
    /// to the next round.
    /// </summary>
    public Task<RawClient.Answer> KeepUp() =>
        Match.State switch
        {
            MetaPvPState.Waiting when Seat == 0 && Match.Profiles.Count == 2 => StartMatch(),
            MetaPvPState.Playing when loadedAt.Length == 0 && Match.StartTime!.Time <= WallClock.UtcNow => Enter(),
            MetaPvPState.Playing when Seat == 0 && RoundIsOver => NextRound(),
            MetaPvPState.Playing when loadedAt.Length > 0 => Push(Yaw, aims: Aim.HasValue),
            _ => Watch(),
        };

    /// <param name="map">Eight times the place of its region in the campaign.</param>
    public Task<RawClient.Answer> Find(int map = 0, int mode = 0, int stake = 1, string data = "{}", bool alone = false)
    {
        (loadedAt, Match) = ("", new MetaPvPSearch());
        return Ask("PvPFind", [data, "", ""], [(int)MetaPvPType.TimedTeam, map, 2, 1, alone ? 1 : 0, mode, stake, 0]);
    }

    /// <summary>Takes the free seat for a bot that his own game would play.</summary>
    public async Task<RawClient.Answer> BringBot(string weapon)
    {
        var (own, bot) = (Name, new PVPClientData(1, new("Bot"), "BOT", "", [], weapon, new()));
        var answer = await Ask("PvPJoin", [own, bot.ToJson(), "", ""], [1, 0]);
        Match.UID = own; // the answer names the bot's
        return answer;
    }

    public Task<RawClient.Answer> Watch() => Ask("PvPWatchQ", [Name]);

    public Task<RawClient.Answer> Leave() => Ask("PvPLeave", [Name]);

    public Task<RawClient.Answer> StartMatch() => Ask("PvPUpdate", [Name, "", "", ""], [1, -1, -1, -1]);

    /// <summary>As when the level has been loaded. Play begins when the opponent has done the same.</summary>
    public Task<RawClient.Answer> Enter(int changeOfLoss = 0)
    {
        loadedAt = $"{WallClock.UtcNow.Ticks}";
        return Ask("PvPMatchStart", [Name], [changeOfLoss]);
    }

    /// <summary>Shoots at the opponent, with the next push.</summary>
    public void Shoot(MetaPvPShotType type) =>
        shots.Add(
            new MetaPvPShotRequest
            {
                Time = $"{(WallClock.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond}",
                Index = 1 - Seat,
                Type = type,
            }
        );

    public async Task<RawClient.Answer> Push(float yaw = 0, float pitch = 0, bool aims = false)
    {
        var moment = new PVPClientData2 { ss = aims, st = loadedAt };
        if (Aim is { } distance)
            moment.AddScopeOver(1 - Seat, Match.Round, distance);
        var isUrgent = shots.Exists(static shot => shot.Type == MetaPvPShotType.Kill);
        string[] texts =
        [
            Name,
            "",
            moment.ToJson(),
            Text(yaw),
            Text(pitch),
            JsonSerializer.Serialize(shots, withFields),
            "",
        ];
        var answer = await Ask(isUrgent ? "PvPMatchUpdate" : "PvPMatchUpdateQ", texts);
        shots.Clear(); // what gets no answer is sent again
        return answer;
    }

    public Task<RawClient.Answer> NextRound() => Ask("PvPMatchRestart", [Name]);

    public Task<RawClient.Answer> End(string report = "{}") => Ask("PvPMatchEnd", [Name, report]);

    static string Text(float angle) => angle.ToString(CultureInfo.InvariantCulture);

    async Task<RawClient.Answer> Ask(string type, string[] texts, int[]? numbers = null)
    {
        var answer = await client.Ask(type, texts, numbers);
        if (answer.Has(MetaMessageResponseID.ResponsePvP))
            Match = answer.Only(MetaMessageResponseID.ResponsePvP).Payload<MetaPvPSearch>();
        return answer;
    }
}
