using static MetaPvPState;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Lets two players find and shoot each other. Each answer is the match as the asker sees it.</summary>
static class MatchRequests
{
    const int Teams = 2;
    const int HighestStake = 3;

    /// <summary>By one player in an hour. Then he meets only the practice bot.</summary>
    public const int MostLobbiesBroken = 3;

    /// <summary>A waiting game asks several times within this time.</summary>
    static readonly TimeSpan SilenceOfTheGone = TimeSpan.FromSeconds(5);

    /// <summary>By then a player's game has told him that his opponent has lost the connection.</summary>
    static readonly TimeSpan SilenceOfTheLost = TimeSpan.FromSeconds(30);

    /// <summary>
    /// How long a player who has come back from such a silence still counts as gone: until his opponent's game knows better,
    /// it says that leaving wins.
    /// </summary>
    static readonly TimeSpan UntilReturnIsKnown = TimeSpan.FromSeconds(3);

    /// <summary>How long a player who has left seems to be silent: longer than a game waits for anybody.</summary>
    static readonly TimeSpan SilenceOfTheLeft = TimeSpan.FromSeconds(61);

    /// <summary>Whether the request comes from a duel that has begun, and that the tables have.</summary>
    public static bool IsPlaying(Player player, Request request) =>
        request.Type != "PvPFind"
        && player.Record.Notes.Match is { } id
        && request.Store.FindMatch(id) is { State: not Waiting } match
        && request.Tables.Duels.Find(match.Map, match.Mode) != null
        && match.Seats.Find(seat => seat.Player == player.Record.Id) is { IsSettled: false, HasLeft: false };

    public static void Find(Player player, Request request)
    {
        var asked = request.Arguments<PvPFind>();
        var (map, mode) = (asked.Map, asked.Mode);
        var stake = Refusal.UnlessWithin(asked.Energy, 1, HighestStake);
        Refusal.Unless((asked.Teams, asked.Members) == (Teams, 1), "There are no such matches");
        Decline(!request.Consts.pvpEnabled || request.Tables.Duels.Find(map, mode) == null, "NoSuchMatch");
        GiveUpSeat(player, request);
        player.Add(Commodities.DuelEnergy, 0); // counts the energy that has come back since
        Decline(player.Amount(Commodities.DuelEnergy) < stake, "NoEnergy");
        var match = asked.Create || BreaksLobbies(player.Record.Id, request) ? null : FindLobby(request, map, mode);
        match ??= new Match
        {
            Id = Store.NewToken(),
            Map = map,
            Mode = mode,
            IsPrivate = asked.Create,
            Created = request.Now,
        };
        var cartel = request.Store.CartelOf(player.Record.Id) is { } membership
            ? request.Store.CartelWithId(membership.Cartel)
            : null;
        match.Sit(
            new Seat
            {
                Player = player.Record.Id,
                Energy = stake,
                Profile =
                {
                    PID = player.Record.PublicId,
                    Data = ClientData.OfPlayer(player, request.Tables, asked.ClientData).ToJson(),
                    Trophy = (int)player.Amount(Commodities.Trophies),
                    Streaks = (int)player.Amount(Commodities.DuelStreak),
                    CartelName = cartel?.Name,
                    CartelIcon = cartel?.Icon ?? 0,
                },
            },
            request
        );
        player.Record.Notes.Match = match.Id;
        Answer(request, match, match.Seats.Count - 1);
    }

    /// <summary>Seats a bot that the player's game will play. Players join through <see cref="Find"/>.</summary>
    public static void Join(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        var asked = request.Arguments<PvPJoin>();
        var isOpen = match.IsPrivate || request.Server.IsForDevelopers;
        Decline(!isOpen || match.Seats.Count == Teams || !asked.Bot, "Closed");
        match.Sit(
            new Seat
            {
                Leader = seat,
                Profile = { PID = "0", Data = ClientData.OfBot(request.Tables, asked.ClientData).ToJson() },
            },
            request
        );
        Answer(request, match, match.Seats.Count - 1);
    }

    public static void Watch(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        // His game goes on looking then.
        Decline(match.State == Waiting && seat > 0 && !HasHost(match, request), "HostGone");
        Decline(
            match.State == Waiting && match.Seats.Count == 1 && IsAwaitedElsewhere(player, match, request),
            "Missed"
        );
        Answer(request, match, seat);
    }

    public static void Leave(Player player, Request request)
    {
        MatchOf(player, request);
        GiveUpSeat(player, request);
    }

    /// <summary>Starts the match. Nothing else about a lobby is ever changed.</summary>
    public static void Update(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        Decline(seat != 0 || match.Seats.Count < Teams || !request.Arguments<PvPUpdate>().Start, "NotYours");
        if (match.State == Waiting)
            match.Begin(request.Now);
        Answer(request, match, seat);
    }

    /// <summary>The player has loaded the level, and pays.</summary>
    public static void Start(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        var own = match.Seats[seat];
        Decline(match.State == Waiting || own.Player == null, "NotStarted");
        MatchSettlement.Charge(player, own, request, changeOfLoss: request.Number(0));
        Answer(request, match, seat);
    }

    /// <summary>Takes in what a player has done since the last time. A game reports a hit at once.</summary>
    public static void Push(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        var news = request.Arguments<PvPMatchUpdate>();
        var pose = request.Server.Poses.Of(match, seat);
        if (ClientData.OfMoment(news.ClientData2, request.Now) is { } data)
        {
            NoteLoaded(match, seat, data, request);
            pose.Data = data;
        }
        pose.Rot = [Angle(news.Yaw), Angle(news.Pitch)];
        match.SetPlayStart(request.Now);
        var shots = Wire.Read<List<MetaPvPShotRequest?>>(news.Shots) ?? throw new Refusal("The shots are no list");
        foreach (var shot in shots.OfType<MetaPvPShotRequest>())
            match.Enter(Recorded(shot, seat), request.Now);
        Answer(request, match, seat);
    }

    public static void Restart(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        match.Continue(request.Now, RoundTime(match, request));
        Answer(request, match, seat);
    }

    public static void End(Player player, Request request)
    {
        var (match, seat) = MatchOf(player, request);
        Decline(match.State != Finished || match.Seats[seat].Player == null, "NotOver");
        var report = request.Record<MetaEndMissionData>(1);
        MatchSettlement.Settle(player, match, seat, match.OutcomeOf(seat), report, request);
        Answer(request, match, seat);
    }

    static void Decline(bool condition, string reason)
    {
        if (condition)
            throw Refusal.Graceful(reason);
    }

    static MetaPvPShot Recorded(MetaPvPShotRequest shot, int shooter)
    {
        try
        {
            return shot.Recorded(shooter);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new Refusal("A shot has no time");
        }
    }

    static float Angle(string text) =>
        float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var angle) && float.IsFinite(angle)
            ? angle
            : 0;

    /// <summary>
    /// The match that the request names, and the seat in it. The seat has to be the player's own, or that of a bot that
    /// his game plays.
    /// </summary>
    static (Match, int) MatchOf(Player player, Request request)
    {
        var (match, seat) =
            request.Text(0).Split(' ') is [var id, var number]
            && int.TryParse(number, out var index)
            && request.Store.FindMatch(id) is { } found
            && found.Seats.ElementAtOrDefault(index) is { } claimed
            && (claimed.Leader is { } leader ? found.Seats[leader] : claimed).Player == player.Record.Id
                ? (found, index)
                : throw Refusal.Graceful("NoSuchMatch");
        Decline(match.Seats[seat].HasLeft, "Left");
        match.EnterEarlyKill(request.Now);
        return (match, seat);
    }

    static Match? FindLobby(Request request, int map, int mode)
    {
        long after = 0;
        while (request.Store.NextLobby(map, mode, after) is var (number, lobby))
        {
            if (HasHost(lobby, request) && !BreaksLobbies(lobby.Seats[0].Player!, request))
                return lobby;
            after = number;
        }
        return null;
    }

    /// <summary>Whether the game that should start the match is still there.</summary>
    static bool HasHost(Match lobby, Request request) =>
        request.Now - request.Server.Poses.Of(lobby, 0).Heard < SilenceOfTheGone;

    /// <summary>Whoever has searched while this player was silent couldn't join him, and waits in a lobby of his own.</summary>
    static bool IsAwaitedElsewhere(Player player, Match lobby, Request request) =>
        !lobby.IsPrivate
        && !BreaksLobbies(player.Record.Id, request)
        && FindLobby(request, lobby.Map, lobby.Mode) is { } first
        && first.Id != lobby.Id;

    static bool BreaksLobbies(string player, Request request) =>
        request.Server.LobbiesBroken.IsUsedUp(player, request.Now);

    /// <summary>
    /// Counts who has kept two players from their match: the one who leaves, unless the host was silent already, or should
    /// have started it by then.
    /// </summary>
    static void CountIfBroken(Match match, int leaver, Request request)
    {
        if (match is not { Seats: [{ Player: { } host }, { Player: { } guest }] })
            return;
        var isGuestsFault = leaver > 0 && HasHost(match, request) && request.Now - match.Filled < DuelTimes.UntilStart;
        request.Server.LobbiesBroken.Count(isGuestsFault ? guest : host);
    }

    static void GiveUpSeat(Player player, Request request)
    {
        var id = player.Record.Notes.Match;
        player.Record.Notes.Match = null;
        if (id == null || request.Store.FindMatch(id) is not { } match)
            return;
        var seat = match.Seats.FindIndex(seat => seat.Player == player.Record.Id);
        if (match.State == Waiting)
        {
            // The other player's game looks for another lobby then. This one may be about to start, so nobody else can join.
            CountIfBroken(match, seat, request);
            request.Store.RemoveMatch(match);
            request.Server.Poses.Forget(match.Id);
            return;
        }
        if (match.State == Playing)
            GiveUpMatch(match, seat, request);
        if (match.IsDecided)
            MatchSettlement.Settle(player, match, seat, match.OutcomeOf(seat), new MetaEndMissionData(), request);
        else
            MatchSettlement.CallOff(player, match.Seats[seat]);
        request.Store.SaveMatch(match);
    }

    /// <summary>Whoever gives up has lost, unless his opponent had gone before, or the server has cut off both.</summary>
    static void GiveUpMatch(Match match, int seat, Request request)
    {
        var other = 1 - seat;
        var pose = request.Server.Poses.Of(match, other);
        var isAlone =
            match.Seats[other].HasLeft
            || request.Now - pose.Heard > SilenceOfTheLost
            || request.Now - pose.Returned < UntilReturnIsKnown;
        match.Seats[seat].HasLeft = true;
        if ((isAlone ? AbandonedMatches.OutcomeOf(match, seat) : Outcome.Lost) is { } outcome)
            match.Forfeit(outcome == Outcome.Won ? other : seat);
    }

    static TimeSpan RoundTime(Match match, Request request) =>
        TimeSpan.FromSeconds(request.Tables.Duels.Find(match.Map, match.Mode)?.roundTime ?? 0);

    /// <summary>A player who has said that he is ready can't take it back: the other game relies on it.</summary>
    static void NoteLoaded(Match match, int seat, PVPClientData2 data, Request request)
    {
        var own = match.Seats[seat];
        if (own.Loaded == null && data.MatchSync(out var loaded))
            (own.Loaded, own.WaitsSince) = (loaded, request.Server.Poses.Of(match, 1 - seat).Heard);
        if (own.Loaded is { } ready)
            data.AddMatchSync(ready);
    }

    /// <summary>Lets time pass for the match, keeps what has changed, and shows it.</summary>
    static void Answer(Request request, Match match, int seat)
    {
        var (now, poses) = (request.Now, request.Server.Poses);
        var (own, pose) = (match.Seats[seat], poses.Of(match, seat));
        if (pose.Heard > match.Created && now - pose.Heard > SilenceOfTheLost)
            pose.Returned = now;
        pose.Heard = now;
        if (
            now - own.Heard > Seat.SilenceNoted
            && now - pose.Returned >= UntilReturnIsKnown
            && !match.IsDecided // or a loser could delay the end
        )
            own.Heard = now;
        if (BotTime(match, request) <= now)
            PracticeBot.Join(match, request);
        match.GoOnWithoutHost(now, RoundTime(match, request));
        var bot = match.Seats.FindIndex(PracticeBot.IsIn);
        if (bot >= 0)
            PracticeBot.Play(match, bot, poses, now);
        request.Store.SaveMatch(match);
        request.Reply.Add(MetaMessageResponseID.ResponsePvP, Seen(match, seat, request));
    }

    /// <summary>When the practice bot takes the free place; null if it won't.</summary>
    static DateTime? BotTime(Match match, Request request) =>
        match.State == Waiting && match.Seats.Count < Teams && !match.IsPrivate
            ? match.Created.AddSeconds(request.Server.Limits.SecondsAlone)
            : null;

    static MetaPvPSearch Seen(Match match, int receiver, Request request)
    {
        var (now, poses) = (request.Now, request.Server.Poses);
        foreach (var (index, seat) in match.Seats.Index())
        {
            var (profile, pose) = (seat.Profile, poses.Of(match, index));
            if (pose.Data.RenderValid() && seat.Player != null && match.Decided == null)
                pose.Data.SetRender(true); // a player leaves the picture only for the film of the last shot
            profile.Updated = new ServerTime(seat.HasLeft ? now - SilenceOfTheLeft : pose.Heard);
            profile.Rot = pose.Rot;
            profile.Data2 = pose.Data.ToJson();
        }
        return new MetaPvPSearch
        {
            UID = $"{match.Id} {receiver}",
            CreateTime = new ServerTime(match.Created),
            UpdateTime = new ServerTime(now),
            Type = MetaPvPType.TimedTeam,
            NTeams = Teams,
            NMembers = 1,
            Map = match.Map,
            State = match.State,
            Round = match.Round,
            StartTime = new ServerTime(match.StartTime),
            BotTime = BotTime(match, request) is { } time ? new ServerTime(time) : null,
            Profiles = [.. match.Seats.Select(static seat => seat.Profile)],
            Shots = [.. match.Shots],
        };
    }
}
