using System.Collections;
using static EquippedBuff;

// Who wins a round and the match, and what the server is told about them.
public sealed partial class PVPMatch
{
    const int DeathsToLose = 2;
    const int Rounds = 3;

    readonly Dictionary<int, ReplicaKey?> matchRoundWinners = []; // null for a drawn round
    int lossTrophies;
    bool matchRoundTimedOut;

    /// <summary>Counts from 1, while the server's round counts from 0.</summary>
    public int MatchRound { get; private set; } = 1;

    /// <summary>The round that is shown; between two rounds, the next one.</summary>
    public int UIMatchRound => matchController.CurrentMode == matchMode_missionOutro ? pvpSearch.Round + 1 : MatchRound;

    /// <summary>Whether each player has won once.</summary>
    public bool FinalRound => pvpSearch.Profiles is [{ Deaths: 1 }, { Deaths: 1 }, ..];

    public bool MatchComplete =>
        pvpSearch.Round >= Rounds || pvpSearch.Profiles.Exists(static profile => profile.Deaths >= DeathsToLose);

    public bool MatchDrawn => ByDeaths is [var first, var second, ..] && first.Deaths == second.Deaths;

    /// <summary>In a drawn match, the first player in the record.</summary>
    public MetaPvPProfile? MatchWinner => ByDeaths.FirstOrDefault();

    public bool MatchPlayModeActive => matchController.CurrentMode == matchMode_missionPlay;

    public bool MatchEndModeActive => matchController.CurrentMode == matchMode_missionMatchEnd;

    List<MetaPvPProfile> ByDeaths => [.. pvpSearch.Profiles.OrderBy(static profile => profile.Deaths)];

    /// <summary>Whether the server has opened the round after the one that is played here.</summary>
    bool NextRoundOpen => pvpSearch.Round >= MatchRound;

    public bool CanTag() => MatchPlayModeActive;

    /// <summary>Null for a draw, and for a round that hasn't ended here.</summary>
    public ReplicaKey? RoundWinner(int round) => matchRoundWinners.GetValueOrDefault(round);

    /// <summary>The shot with which the player here won his last round.</summary>
    public MetaPvPShot? WinningShot()
    {
        var me = MyProfileIndex;
        return pvpSearch.Shots?.FindLast(shot => shot.Index == me && shot.Type == MetaPvPShotType.Kill);
    }

    /// <summary>Whether that kill ends the match. The record already counts other machines' kills, not ours.</summary>
    public bool IsCompletionShot(ReplicaKey shooter, ReplicaKey target)
    {
        if (FindProfile(target) is not { } victim)
            return false;
        var kills = FindProfile(shooter) is { } killer ? killer.Kills + (killer.IsMe() ? 1 : 0) : 0;
        return Math.Max(kills, victim.Kills) >= DeathsToLose || pvpSearch.Round >= Rounds - 1;
    }

    /// <summary>Asks the server for the next round; does nothing if that is already open.</summary>
    public RequestHandle RestartRound() => ProfileManager.Instance.RequestPvPMatchRestart(MatchKey);

    /// <summary>Makes the server bring back the player here, or a bot. The other player's game asks for him.</summary>
    public RequestHandle Respawn(ReplicaKey key)
    {
        var respawning = new RequestHandle("Respawn");
        PVPManager.Instance.StartCoroutine(Ask());
        return respawning;

        IEnumerator Ask()
        {
            if (FindProfile(key) is { } profile && Speaks(profile))
            {
                var seat = profile.IsBot() ? SeatOf(key) : MatchKey;
                var request = ProfileManager.Instance.RequestPvPMatchRespawn(seat, "", "", "", [0, 0]);
                yield return request;
                request.AckResponse();
            }
            respawning.ClearWaiting();
        }
    }

    /// <summary>What a player loses who leaves before the end, in words; or that he has won, if his opponent has gone.</summary>
    public string PriceOfGivingUp()
    {
        if (OpponentHasGone)
            return NoteOn("TX_PVP_OpponentGone", OpponentProfile1v1!);
        var (consts, profile) = (MetaConstsManager.metaConsts, ProfileManager.Instance);
        var trophies = Math.Min(
            DuelStakes.Trophies(consts.pvpBaseLoseTrophies, consts.pvpStaminaLoseMultipliers, costOnJoin) + LossChange,
            LeagueManager.GetPlayerLeagueTrophyCount()
        );
        var text = TextManager.Msg("TX_PVP_GiveUp");
        if (costOnJoin != PaidBefore && trophies > 0)
            text += " " + MenuMode_Helpers.WithValue("TX_PVP_GiveUp_Trophies", trophies);
        if (profile.PvPWinStreak > 0)
            text += " " + TextManager.Msg("TX_PVP_GiveUp_Streak");
        return text;
    }

    public RequestHandle EndMatch() => ProfileManager.Instance.RequestPvPMatchEnd(MatchKey, BuildPVPMissionEndData());

    /// <summary>The first kill decides, even if both have fired within one push.</summary>
    ReplicaKey? CheckRoundWinner(List<MetaPvPShot> shots) =>
        shots
            .Where(static shot => shot.Type == MetaPvPShotType.Kill)
            .OrderBy(static shot => shot.Time?.Time)
            .Select(shot => Profile(shot.Index).ReplicaKey())
            .FirstOrDefault();

    void OnRoundStart(DateTime start)
    {
        foreach (var report in reports.Values)
            report.ForgetScopeOver();
        RegisterMatchSyncTime(matchTime_AutoTag, start.AddSeconds(PVPMatchDefinition.AutoTagDuration + TagGrace));
        RegisterMatchSyncTime(matchTime_MaxRound1v1, start.AddSeconds(PVPMatchDefinition.MaxRoundDuration));
        matchRoundTimedOut = autoTagComplete = false;
        ScheduleNextMatchPush(PushPeriod);
        GameSessionController.Instance.OnRoundStart();
    }

    void EndRound(ReplicaKey? winner)
    {
        matchRoundWinners[MatchRound] = winner;
        SetMode(matchMode_missionWaitRoundEnd);
        ScheduleNextMatchPush(UntilNextRound);
    }

    /// <summary>The server knows how many rounds were played; who won them no longer matters.</summary>
    void ResumeRounds() => MatchRound = pvpSearch.Round + 1;

    /// <summary>Usually the next round, but a game that was in the background for long may have missed some.</summary>
    void GoToOpenRound()
    {
        while (++MatchRound <= pvpSearch.Round)
            PassPlacesOfRound();
    }

    IEnumerator TellStart()
    {
        var buffed = BuffManager.Instance.ModifyStat(
            MetaConstsManager.metaConsts.pvpBaseLoseTrophies,
            BuffManager.PVPTrophyLossHash
        );
        lossTrophies = (int)MathF.Round(buffed);
        var request = ProfileManager.Instance.RequestPvPMatchStart(MatchKey, LossChange);
        yield return request;
        if (request.AckResponse())
            PVPManager.DeleteSessionFile(); // nobody could come back to it
    }

    /// <summary>What buffs add to the trophies of a loss, or take away.</summary>
    int LossChange => lossTrophies - MetaConstsManager.metaConsts.pvpBaseLoseTrophies;

    MetaEndMissionData BuildPVPMissionEndData() =>
        new()
        {
            o = new bool[MissionManager.objectivesPerMission],
            tw = WinBonus(SourceType.weapon) + WinBonus(SourceType.perk) + WinBonus(SourceType.gear),
            tl = LossChange,
            s = (int)MathF.Round(BuffManager.Instance.ModifyStat(0, BuffManager.PVPKeepWinStreakHash)),
        };

    static int WinBonus(SourceType source)
    {
        var trophies = MetaConstsManager.metaConsts.pvpBaseWinTrophies;
        return (int)BuffManager.Instance.ModifyStat(trophies, BuffManager.PVPTrophyHash, source) - trophies;
    }
}
