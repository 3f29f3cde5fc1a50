using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Keeps what players have scored in arenas, and lets others play against it.</summary>
static class ArenaRequests
{
    const int HighestStake = 3;
    const int Opponents = 3;
    const int DaysThatRunsAreKept = 30;
    const int MostKills = 500; // where there is no limit of time

    /// <summary>As fast as the last enemies of an arena come. In slow motion, a player can get them all.</summary>
    const float MostKillsInASecond = 1.25f;

    /// <summary>Takes the stake for a run in an open arena. On a server for developers, all arenas are open.</summary>
    public static OpenMission Enter(Player player, Request request, OpenMission run, int? energy)
    {
        var arenas = request.Tables.Arenas;
        var open = arenas.Open(run.Key, run.Stage, request.Now);
        var match = open ?? (request.Server.IsForDevelopers ? arenas.Find(run.Key, run.Stage) : null);
        Refusal.Unless(match != null, "The arena is closed");
        var stake = Refusal.UnlessWithin(energy, 1, HighestStake);
        player.Pay([$"{Commodities.Energy}:{stake}"]);
        return run with
        {
            Stake = stake,
            Slot = open?.ResolvedScheduleStartTime().Time ?? request.Now,
            Rewards = match.includeRewards,
        };
    }

    /// <summary>
    /// Up to three runs of other players, about as good as the player's own. If there are none, the player meets his
    /// own last run: against his best, every first place would have to be a new record.
    /// </summary>
    public static void SendOpponents(Player player, Request request)
    {
        var (mission, stage, own) = (request.Text(0), request.Text(1), player.Record.Id);
        var arena = ArenaRun.NameOf(mission, stage);
        var weaponSpec = request.Tables.Campaign.Mission(mission)?.Stage(stage)?.minWeaponSpecSL3;
        var weaponType = new MissionWeaponSpec(weaponSpec, merge: null, request.Tables.Card).WeaponType;
        var last = request.Store.RunOf(own, arena);
        var runs = request.Store.RunsNear(arena, last?.Score ?? 0, except: own, Opponents);
        if (runs.Count == 0 && last != null)
            runs.Add(last);
        request.Reply.Result(runs.ConvertAll(run => ScoresOf(run, own, weaponType, request)));
    }

    /// <summary>Counts for the run that the player has just ended. The game may send the score twice.</summary>
    public static void SetScore(Player player, Request request)
    {
        var run = request.Arguments<ArenaSetScore>();
        var arena = ArenaRun.NameOf(run.Mission, run.Stage);
        var (store, own) = (request.Store, player.Record.Id);
        if (store.AwaitedSlot(own, arena) is not { } slot)
            return;
        var buffs = new LoadoutBuffs(player, request.Tables, MissionManager.arenaMissionType);
        var mostForAKill = request.Tables.Arenas.MostForAKill(request.Consts, buffs);
        // A run that claims too much still counts: the tables may have changed since it began.
        var mostKills = MostKillsIn(run.Mission, run.Stage, request.Tables);
        var kills = Settlement.Bounded(request, run.Kills, mostKills, "kills in an arena");
        var score = (int)Settlement.Bounded(request, run.Score, kills * mostForAKill, "points in an arena");
        var deaths = Refusal.UnlessWithin(run.Deaths, least: 0);
        store.EndRun(new ArenaRun(own, arena, score, (int)kills, deaths), request.Now);
        var season = store.SeasonFrom(arena, LeaderboardManager.GetDateTimeAsLong(slot));
        if (score > (store.PlaceOf(season, own)?.Score ?? 0))
            store.SetScore(season, own, score, request.Now);
    }

    public static void ForgetOldRuns(Store store, Tables tables, DateTime now) =>
        store.RemoveRuns(before: now.AddDays(-DaysThatRunsAreKept));

    public static int MostKillsIn(string mission, string stage, Tables tables) =>
        tables.Campaign.Mission(mission)?.Stage(stage) is { challengeTimer: > 0 and var seconds }
            ? (int)(seconds * MostKillsInASecond)
            : MostKills;

    static MetaArenaScores ScoresOf(ArenaRun run, string asker, string weaponType, Request request)
    {
        var record = request.Store.PlayerWithId(run.Player)!;
        var player = Face.Of(record, request.Tables);
        var cartel = request.Store.CartelOf(run.Player) is { } membership
            ? request.Store.CartelWithId(membership.Cartel)
            : null;
        return new MetaArenaScores
        {
            Name = run.Player == asker ? new MetaUTF8String("Your last run") : player.Name,
            Score = run.Score,
            Kills = run.Kills,
            Deaths = run.Deaths,
            HeadPack = player.HeadPack,
            CartelName = cartel?.Name,
            CartelIcon = cartel?.Icon ?? 0,
            League = player.League,
            Weapon = Appearance.WeaponOf(record, request.Tables, MissionManager.arenaMissionType, weaponType),
        };
    }
}
