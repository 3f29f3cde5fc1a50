using System.Text.Json.Serialization;

namespace Vaskel.GameServer;

/// <summary>A duel as the database keeps it. What changes several times a second is in <see cref="Poses"/>.</summary>
sealed class Match
{
    const int Rounds = 3;
    const int DeathsThatLose = 2;
    const int MostShots = 500;

    /// <summary>
    /// How long the other player waits for the host's game to start the match or a later round. By then a host that has
    /// left would have been noticed.
    /// </summary>
    static readonly TimeSpan PatienceWithHost = TimeSpan.FromSeconds(8);

    static readonly TimeSpan Countdown = TimeSpan.FromSeconds(6); // of the lobby
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(3); // in which players see who has won the round

    /// <summary>A game that was cut off comes back within this time or never.</summary>
    static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(15);

    public string Id = "";
    public int Map;
    public int Mode; // the kind of duel, together with the map
    public bool IsPrivate;
    public DateTime Created;
    public DateTime Filled; // when the last free seat was taken
    public MetaPvPState State;
    public int Round; // from 0
    public DateTime StartTime; // of the round
    public DateTime? PlayStart; // when shots first count; null in the first round until somebody has loaded the level
    public MetaPvPShot? EarlyKill; // that counts once play has begun
    public DateTime? Decided; // when a kill ended the round
    public List<Seat> Seats = []; // the game of the first seat leads the match
    public List<MetaPvPShot> Shots = [];

    /// <summary>The match as it was when it was read.</summary>
    [JsonIgnore]
    public string? Stored;

    /// <summary>By then the players have long gone, and can't come back.</summary>
    [JsonIgnore]
    public DateTime Abandoned => Seats.Max(static seat => seat.Heard) + LongestAbsence;

    /// <summary>Anybody who looks for this kind of duel may join.</summary>
    [JsonIgnore]
    public bool IsOpen => State == MetaPvPState.Waiting && !IsPrivate && Seats.Count == 1;

    /// <summary>No further round can change who wins.</summary>
    [JsonIgnore]
    public bool IsDecided => Round == Rounds || Seats.Exists(static seat => seat.Profile.Deaths >= DeathsThatLose);

    public void Sit(Seat seat, Request request)
    {
        seat.Profile.Team = Seats.Count;
        seat.Profile.State = MetaPvPProfileState.Active;
        // The games pick where players start by this number, and have to agree.
        seat.Profile.Pos = request.Server.Chance.Next();
        Seats.Add(seat);
        Filled = request.Now;
    }

    public Outcome OutcomeOf(int seat) => (Outcome)Seats[1 - seat].Profile.Deaths.CompareTo(Seats[seat].Profile.Deaths);

    public void Begin(DateTime now) => (State, StartTime) = (MetaPvPState.Playing, now + Countdown);

    /// <summary>
    /// Works out when the first round can be played. The games go by the later of the moments at which they had loaded
    /// the level, but wait only so long for a game that doesn't report it.
    /// </summary>
    public void SetPlayStart(DateTime now)
    {
        if (Round > 0 || PlayStart <= now)
            return;
        var players = Seats.FindAll(static seat => seat is { Player: not null, HasLeft: false });
        var ready = players.Max(static seat => seat.Loaded);
        if (players.Exists(static seat => seat.Loaded == null))
        {
            var waited = players.Max(static seat => seat.WaitsSince) + DuelTimes.Patience + Player.ClockAllowance;
            ready = ready > waited ? ready : waited;
        }
        PlayStart = ready + DuelTimes.Introduction;
    }

    /// <summary>Enters a shot, unless it comes too late to count or makes no sense.</summary>
    public void Enter(MetaPvPShot shot, DateTime now)
    {
        if (
            State != MetaPvPState.Playing
            || Decided != null
            || shot.Type is not (MetaPvPShotType.Miss or MetaPvPShotType.Hit or MetaPvPShotType.Kill)
            || shot.Index == shot.Index2
            || shot.Index2 < 0
            || shot.Index2 >= Seats.Count
            || shot.Time!.Time < StartTime
        )
            return;
        if (PlayStart is not { } start || start > now)
        {
            // This game's clock is ahead, or it waited less for the other. It won't send the kill again in this round.
            if (shot.Type == MetaPvPShotType.Kill)
                EarlyKill ??= shot;
            return;
        }
        if (shot.Time.Time < start)
            shot.Time = new ServerTime(start);
        if (shot.Time.Time > now) // or the next round would take the shot for its own
            shot.Time = new ServerTime(now);
        if (
            Shots.Exists(known =>
                (known.Index, known.Type) == (shot.Index, shot.Type) && known.Time!.Time == shot.Time.Time
            ) || (Shots.Count >= MostShots && shot.Type != MetaPvPShotType.Kill)
        )
            return;
        Shots.Add(shot);
        if (shot.Type != MetaPvPShotType.Kill)
            return;
        // Only one kill counts in a round, or the two games would disagree about who has won it.
        Decided = now;
        Seats[shot.Index].Profile.Kills++;
        Seats[shot.Index2].Profile.Deaths++;
        Seats[shot.Index2].Profile.State = MetaPvPProfileState.Killed;
    }

    /// <summary>The player has lost all rounds that were left, and the other needn't play them.</summary>
    public void Forfeit(int seat)
    {
        if (IsDecided)
            return;
        Seats[seat].Profile.Deaths = DeathsThatLose;
        Seats[seat].Profile.State = MetaPvPProfileState.Inactive;
        Round++;
        State = MetaPvPState.Finished;
    }

    public void EnterEarlyKill(DateTime now)
    {
        if (EarlyKill is not { } kill || !(PlayStart <= now))
            return;
        EarlyKill = null;
        Enter(kill, now);
    }

    /// <summary>Does what the host's game should have done by now.</summary>
    public void GoOnWithoutHost(DateTime now, TimeSpan roundTime)
    {
        var then = now - PatienceWithHost;
        if (State == MetaPvPState.Waiting && Seats.Count > 1 && Filled <= then)
            Begin(now);
        else if (Decided == null ? IsTimeUp(then, roundTime) : Decided <= then)
            Continue(now, roundTime);
    }

    /// <summary>Goes on to the next round if this one is over. After the last round the match is over.</summary>
    public void Continue(DateTime now, TimeSpan roundTime)
    {
        if (State != MetaPvPState.Playing || (Decided == null && !IsTimeUp(now, roundTime)))
            return;
        Round++;
        (Decided, EarlyKill) = (null, null);
        StartTime = now + Pause;
        PlayStart = StartTime + DuelTimes.Introduction;
        Seats.ForEach(static seat => seat.Profile.State = MetaPvPProfileState.Active);
        if (IsDecided)
            State = MetaPvPState.Finished;
    }

    bool IsTimeUp(DateTime now, TimeSpan roundTime) => now + Player.ClockAllowance >= PlayStart + roundTime;
}

/// <summary>One participant: what the other player's game is told of him, and what only the server knows.</summary>
sealed class Seat
{
    /// <summary>How often, at most, a player's presence is written down.</summary>
    public static readonly TimeSpan SilenceNoted = TimeSpan.FromSeconds(10);

    public MetaPvPProfile Profile = new();
    public string? Player; // null for a bot
    public int? Leader; // the seat whose game plays this bot; null for a player and for the practice bot
    public int Energy; // what he plays for
    public bool HasPaid;
    public int LossChange; // trophies that his buffs add to a loss; they and the next two are known once he has paid
    public int MostExtra; // trophies that they can add to a win
    public bool CanKeepStreak; // after a loss
    public bool IsSettled;
    public bool HasLeft;
    public DateTime? Loaded; // when he was ready for the first round, as his game first reported it
    public DateTime? WaitsSince; // when he was ready, and the other had last been heard of
    public DateTime Heard; // when his game last asked for anything, less than SilenceNoted ago
}
