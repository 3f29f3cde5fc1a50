/// <summary>
/// One attempt at a mission, from its start request to its rewards. Menus also create one just to read a mission's
/// objectives and requirements.
/// </summary>
public partial class MissionInstance
{
    const float AtOnce = 0.0001f;

    public readonly MetaMissionData? missionData;
    public readonly string regionHash = "";
    public readonly string missionHash = "";
    public readonly string stageHash = "";

    public float missionTimer; // seconds of play
    public float currentAlertTimer; // seconds until the enemy notices the player
    public int numShots;
    public int numMisses;
    public int numReloads;
    public bool quit; // the player left or restarted
    public long maxUnlockedRegion; // at the start of the mission
    public string lastPlayedMissionMusic = "";

    bool[]? cachedObjectiveStates; // at the start of the mission

    /// <param name="objectiveResolvers">The caller's own texts for tokens in objectives.</param>
    /// <exception cref="ArgumentException">The region isn't loaded, or has no such mission.</exception>
    public MissionInstance(
        string region,
        string uid,
        string mission,
        Dictionary<string, Func<string>>? objectiveResolvers = null
    )
        : this(
            region,
            MissionManager.Instance.MissionData(region, uid, mission)
                ?? throw new ArgumentException($"There is no mission {region} {uid} {mission}")
        ) => objectiveTextResolveOverrides = objectiveResolvers;

    /// <summary>A new attempt at the same mission.</summary>
    public MissionInstance(MissionInstance mi)
        : this(mi.regionHash, mi.missionHash, mi.stageHash) { }

    public MissionInstance(string region, MetaMissionData row)
    {
        missionData = row;
        (regionHash, missionHash, stageHash) = (region, row.UID ?? "", row.missionID);
        objectives = CompileObjectives(row);
    }

    protected MissionInstance() { }

    public string MissionType => missionData?.MissionType ?? "";
    public bool IsPVP => MissionType == MissionManager.pvpMissionType;
    public bool IsArena => MissionType == MissionManager.arenaMissionType;
    public bool CanPlayerRespawn => IsArena || IsPVP;

    public MissionWeaponSpec? MinimumWeaponSpec => missionData?.MinimumWeaponSpec;
    public MissionWeaponSpec? RecommendedWeaponSpec => missionData?.RecommendedWeaponSpec;
    public MissionVariables? MissionVars => missionData?.ResolvedMissionVars;
    public string[] MissionCosts => missionData?.GetCosts(MetaConstsManager.metaConsts.exp01Data) ?? [];

    /// <summary>The level that it plays in.</summary>
    public string MissionLocation => missionData?.missionScene ?? "";
    public string MissionScenario => missionData?.MissionScenario ?? "";
    public string? MissionAmbience => missionData?.missionAmbience;
    public string? CardIconPath => missionData?.cardIconPath;
    public string? CardIcon => missionData?.cardIcon;

    public string? GetStoryIntro() => missionData?.storyIntro;

    public string? GetStoryFail() => missionData?.storyFail;

    public string? GetStoryUnlock() => missionData?.storyUnlock;

    public string? GetStoryBossName() => missionData?.storyBossName;

    public string? GetStoryBossImage() => missionData?.storyBossImage;

    public string? GetStoryBossImageRound() => missionData?.storyBossImageRound;

    /// <summary>The duration of a challenge or an arena, in seconds.</summary>
    public float GetChallengeTimer() => missionData?.challengeTimer ?? 0;

    /// <summary>Whether the player has ever met that objective.</summary>
    public bool GetObjectiveState(int obj) => missionData?.GetObjectiveState(obj) ?? false;

    /// <summary>Whether the player had met that objective before this attempt.</summary>
    public bool CachedObjectiveState(int obj) => cachedObjectiveStates?[obj] ?? false;

    public RequestHandle RequestStartMission()
    {
        AnalyticsDataManager.MissionCompleteDic.Clear();
        maxUnlockedRegion = ProfileManager.Instance.MaxUnlockedRegion;
        AddFinalCriteria(fail: true);
        quit = false;
        cachedObjectiveStates = [.. Enumerable.Range(0, MissionManager.objectivesPerMission).Select(GetObjectiveState)];
        AnalyticsDataManager.SetLastMission($"{MissionType}:{regionHash}:{missionHash}:{stageHash}");
        if (IsPVP) // the match has already started on the server
            return new RequestHandle("PVP Dummy Start Mission", setWaiting: false, isComplete: true);
        var energy = IsArena ? ArenaManager.Instance.GetEnergyCost() : 0;
        return ProfileManager.Instance.RequestStartMission(missionHash, stageHash, "", energy);
    }

    /// <summary>Resets everything that was counted while the mission was a backdrop for the menus.</summary>
    public void BeginPlay(float alertSeconds)
    {
        currentAlertTimer = alertSeconds;
        missionTimer = 0;
        numShots = numMisses = numReloads = 0;
        lastPlayedMissionMusic = "";
        objectiveFailStateAvailable = true;
        foreseenStates = null;
        ResetKills();
        ResetAnalytics();
    }

    public void UpdateMission()
    {
        UpdateMissionTimers();
        UpdateAlerts();
        if (IsArena)
            PointOutSomebody();
    }

    public void OnMissionTimeout()
    {
        if (IsArena) // the scorecard decides there
            GameSessionController.Instance.OnMissionComplete(true, MenuController.MenuModes.noMode);
        else
            ScenarioManager.Instance?.ObjectiveFailed("TX_ObjFail_OutOfTime");
    }

    public void SetAlertTimer(float seconds) => currentAlertTimer = seconds;

    /// <summary>Reduces the time until the alarm to at most so many seconds.</summary>
    /// <returns>Whether the alarm is still to come. It comes only once.</returns>
    public bool ShowFullAlert(float delay)
    {
        if (currentAlertTimer <= 0)
            return false;
        currentAlertTimer = MathF.Min(currentAlertTimer, MathF.Max(delay, AtOnce));
        return true;
    }

    /// <summary>Changes to the mission's music for that name.</summary>
    /// <param name="resultInfo">What happened, for the log.</param>
    public bool PlayMissionMusic(string? musicID, out string resultInfo)
    {
        resultInfo = "music ID empty or 'NONE'";
        if (musicID is null or "" or "NONE")
            return false;
        resultInfo = "failed to resolve music ID - check mission spreadsheet";
        if (missionData?.ResolvedAudioEventMap.GetValueOrDefault(musicID) is not { } music)
            return false;
        Audio.Stop("Amb/Frontend");
        resultInfo = "Resolved music is null/empty - check mission spreadsheet";
        if (music.Length == 0)
            return false;
        Audio.Stop(MissionMix.Music);
        resultInfo = $"playing {music}";
        return Audio.Post(music);
    }

    void UpdateMissionTimers()
    {
        if (!PauseManager.Instance.GamePaused() && !PlayerController.IsProjectileCameraActive())
            missionTimer += GameTimeManager.Instance.DeltaTime(GameTimeManager.slowMoPowerTimeContextID);
        timeSinceFirstArenaMultiKill += Time.Delta;
    }

    void UpdateAlerts()
    {
        if (currentAlertTimer > 0 && CutsceneManager.Playing is not { allowPlayerControl: false })
        {
            currentAlertTimer = MathF.Max(currentAlertTimer - Time.Delta, 0);
            if (currentAlertTimer == 0)
                BeaconManager.Instance?.CreateBeacon_AlertTimer();
        }
        if (MenuMode_InGame.Current is not { } screen)
            return;
        if (CanPlayerRespawn)
            screen.HideAlert();
        else if (ScenarioManager.Instance?.GetAlertTimer() is > 0 and var whole)
            screen.ShowAlert((whole - currentAlertTimer) / whole);
    }
}
