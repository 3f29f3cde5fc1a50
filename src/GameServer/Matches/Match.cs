using System.Text.Json.Serialization;

namespace Vaskel.GameServer;

/// <summary>A duel as the database keeps it. What changes several times a second is in <see cref="Poses"/>.</summary>
sealed class Match
{
    const int Rounds = 3;
    const int DeathsThatLose = 2;
    const int MostShots = 500;

    /// <summary>From a round's start until its players can shoot. Their games count the same.</summary>
    static readonly TimeSpan Introduction = TimeSpan.FromSeconds(4);

    /// <summary>A game waits about a minute for another that never says that it has loaded the level, and then begins.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(50);

    static readonly TimeSpan Countdown = TimeSpan.FromSeconds(6); // of the lobby
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(3); // in which players see who has won the round

    /// <summary>A game that was cut off comes back within it or never.</summary>
    static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(15);

    public string Id = "";
    public int Map;
    public int Mode; // with the map it names the kind of duel
    public bool IsPrivate;
    public DateTime Created;
    public MetaPvPState State;
    public int Round; // from 0
    public DateTime StartTime; // of the round
    public DateTime? PlayStart; // from when it can be shot; not known in the first round until both have loaded the level
    public DateTime? Decided; // when a kill ended the round
    public List<Seat> Seats = []; // the first one's game leads the match
    public List<MetaPvPShot> Shots = [];

    /// <summary>As it was when it was read.</summary>
    [JsonIgnore]
    public string? Stored;

    /// <summary>By then its players have long gone, and can't come back.</summary>
    [JsonIgnore]
    public DateTime Abandoned => Seats.Max(static seat => seat.Heard) + LongestAbsence;

    /// <summary>Whoever looks for such a duel may join.</summary>
    [JsonIgnore]
    public bool IsOpen => State == MetaPvPState.Waiting && !IsPrivate && Seats.Count == 1;

    /// <summary>No further round can change who wins.</summary>
    [JsonIgnore]
    public bool IsDecided => Round == Rounds || Seats.Exists(static seat => seat.Profile.Deaths >= DeathsThatLose);

    public void Sit(Seat seat, Random chance)
    {
        seat.Profile.Team = Seats.Count;
        seat.Profile.State = MetaPvPProfileState.Active;
        // The games hide their players by it, and have to agree.
        seat.Profile.Pos = chance.Next();
        Seats.Add(seat);
    }

    public Outcome OutcomeOf(int seat) => (Outcome)Seats[1 - seat].Profile.Deaths.CompareTo(Seats[seat].Profile.Deaths);

    public void Begin(DateTime now) => (State, StartTime) = (MetaPvPState.Playing, now + Countdown);

    /// <summary>Enters a shot, unless it comes too late to count or makes no sense.</summary>
    public void Enter(MetaPvPShot shot, DateTime now)
    {
        if (shot.Time!.Time > now) // by a clock that is ahead; the next round must not take the shot for its own
            shot.Time = new ServerTime(now);
        if (
            State != MetaPvPState.Playing
            || Decided != null
            || shot.Type is not (MetaPvPShotType.Miss or MetaPvPShotType.Hit or MetaPvPShotType.Kill)
            || shot.Index == shot.Index2
            || shot.Index2 < 0
            || shot.Index2 >= Seats.Count
            || shot.Time.Time < (PlayStart ?? StartTime + LongestWait)
            || Shots.Exists(known =>
                (known.Index, known.Type) == (shot.Index, shot.Type) && known.Time!.Time == shot.Time.Time
            )
            || (Shots.Count >= MostShots && shot.Type != MetaPvPShotType.Kill)
        )
            return;
        Shots.Add(shot);
        if (shot.Type != MetaPvPShotType.Kill)
            return;
        // One a round, or the two games would disagree about who has won it.
        Decided = now;
        Seats[shot.Index].Profile.Kills++;
        Seats[shot.Index2].Profile.Deaths++;
        Seats[shot.Index2].Profile.State = MetaPvPProfileState.Killed;
    }

    /// <summary>Goes on to the next round if this one is over. After the last one the match is.</summary>
    public void Continue(DateTime now, TimeSpan roundTime)
    {
        var isOver = Decided != null || now + Player.ClockAllowance >= (PlayStart ?? StartTime) + roundTime;
        if (State != MetaPvPState.Playing || !isOver)
            return;
        Round++;
        Decided = null;
        StartTime = now + Pause;
        PlayStart = StartTime + Introduction;
        Seats.ForEach(static seat => seat.Profile.State = MetaPvPProfileState.Active);
        if (IsDecided)
            State = MetaPvPState.Finished;
    }
}

/// <summary>One participant, as the other's game is told of him, and what only the server knows.</summary>
sealed class Seat
{
    /// <summary>A player's being there is written down no more often.</summary>
    public static readonly TimeSpan SilenceNoted = TimeSpan.FromSeconds(10);

    public MetaPvPProfile Profile = new();
    public string? Player; // none for a bot
    public int? Leader; // the seat whose game plays this bot; none for a player and for the practice bot
    public int Energy; // what he plays for
    public bool HasPaid;
    public int LossChange; // trophies that his buffs add to a loss; they and the next two are known once he has paid
    public int MostExtra; // trophies that they can add to a win
    public bool CanKeepStreak; // after a loss
    public bool IsSettled;
    public bool HasLeft;
    public DateTime Heard; // when his game last asked for anything, less than SilenceNoted ago
}
