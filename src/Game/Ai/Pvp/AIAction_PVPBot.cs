/// <summary>
/// Plays an opponent without a person behind him. The bot's own body is never seen: its actions go through the match,
/// and the opponent's figure shows them.
/// </summary>
public class AIAction_PVPBot : AIAction_PlayerLocal
{
    const float ShareOfTurning = 0.95f; // of each look; for the rest of it he stares

    // For the tutorial.
    const float LessonLook = 1; // seconds
    const float LessonDistance = 50; // metres; he only searches places that are farther from the player
    const int LevelThatShoots = 2;
    const int RoundThatShoots = 2;
    const int ShortestMercy = 15; // seconds
    const int MercySpread = 4;

    Vector3? trackingPoint; // null between two looks
    Vector3 lessonAnchor;
    Quaternion lookCurrent = Quaternion.Identity;
    Quaternion lookSource = Quaternion.Identity;
    Quaternion lookTarget = Quaternion.Identity;
    float lookDuration;
    float lookTime;
    List<Vector3>? places; // where the player may be
    List<Vector3> unseen = []; // places still to search in this round

    bool shotPlanned;
    bool canFire;
    int secondsToShot;

    protected static PVPMatch? Match => PVPManager.Instance.SessionMatch();

    static IEnumerable<SMk_Player> Spawners =>
        ScenarioManager.Instance?.playerSpawners.Where(static spawner => spawner.teamID == 0) ?? [];

    public override string ActionTokenName() => "player_pvpbot";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void InitialiseAction()
    {
        (trackingPoint, places, unseen, shotPlanned, canFire) = (null, null, [], false, false);
        lookCurrent = Brain.Transform.Rotation;
        Character?.SetSkinAndWeaponRenderState(skinShow: false, weaponShow: false, forced: true);
    }

    public override void PostCharacterSetup() => Brain.skinInstance?.AvatarRoot()?.SceneObject.Active = false;

    public override void BrainAwakeUpdate()
    {
        if (PVPManager.Instance.TutorialBotMatch())
        {
            ChooseLessonPoint();
            if (PVPManager.Instance.TutorialBotLevel() == LevelThatShoots && Match is { } match)
                ShootOnce(match);
        }
        UpdateTargeting();
        ShowLook();
        var look = lookCurrent.ToEulerAngles();
        ReplicateTargetLook(look.X, look.Y);
    }

    public override void OnPoolObjectDestroy()
    {
        Brain.skinInstance?.AvatarRoot()?.SceneObject.Active = true; // for the body's next user
        base.OnPoolObjectDestroy();
    }

    /// <summary>Aims a visible body where it looks.</summary>
    protected void AimAsItLooks() =>
        Brain.AdjustAimToTargetPoint(
            Brain.Transform.Position + Vector3.Transform(Vector3.UnitZ * 200, lookCurrent),
            1,
            1,
            clampFacing: false,
            doRaycastCheck: false
        );

    /// <summary>Looks at the places where the player may be, one after another.</summary>
    protected void UpdateTargeting()
    {
        if (trackingPoint is null)
        {
            places ??= PlacesBut(Brain.GetPlayerSpawn());
            if (unseen.Count == 0)
                unseen = [.. places];
            if (unseen.Count == 0)
                return;
            LookAt(unseen.PopRandom(), 2 + GlobalRandom.Range(1f, 2f));
        }
        lookCurrent = Blend.Rotation(lookSource, lookTarget, lookTime / (lookDuration * ShareOfTurning));
        lookTime += Time.Delta;
        if (lookTime >= lookDuration)
            trackingPoint = null;
    }

    /// <summary>For developers: draws where he looks in green, and where he wants to look in red.</summary>
    void ShowLook()
    {
        var place = Brain.Transform.Position;
        DebugLines.Add(place, place + Vector3.Transform(Vector3.UnitZ * 4, lookCurrent), new Colour(0, 1, 0));
        if (trackingPoint is { } wanted)
            DebugLines.Add(place, wanted, new Colour(1, 0, 0));
    }

    static List<Vector3> PlacesBut(SMk_Player? own) =>
        [.. Spawners.Where(spawner => spawner != own).Select(static spawner => spawner.markUpPos)];

    void LookAt(Vector3 point, float seconds)
    {
        trackingPoint = point;
        lookSource = lookCurrent;
        lookTarget = Rotation.Looking((point - Brain.Transform.Position).Normalised());
        (lookDuration, lookTime) = (seconds, 0);
    }

    /// <summary>For the tutorial: searches outwards from a place far from the player.</summary>
    void ChooseLessonPoint()
    {
        if (trackingPoint is not null || PlayerController.GetActivePlayer() is not { } player)
            return;
        places ??= PlacesBut(null).FindAll(place => Vector3.Distance(place, player.GetGameRootPos()) > LessonDistance);
        if (unseen.Count == 0)
        {
            unseen = [.. places];
            if (unseen.Count == 0)
                return;
            lessonAnchor = unseen.PopRandom();
            LookAt(lessonAnchor, LessonLook);
            return;
        }
        unseen = [.. unseen.OrderBy(place => Vector3.Distance(place, lessonAnchor))];
        LookAt(unseen.Pop(GlobalRandom.Range(0, 2)), LessonLook);
    }

    /// <summary>Shoots the player in the second round, to show him what losing one is like.</summary>
    void ShootOnce(PVPMatch match)
    {
        var (replicas, key) = (ReplicaManager.Instance, Brain.ReplicaKey());
        if (!shotPlanned)
        {
            (shotPlanned, canFire) = (true, match.MatchRound == RoundThatShoots);
            secondsToShot = ShortestMercy + GlobalRandom.Range(0, MercySpread);
            replicas.ReplicateRenderState(key, !canFire, !canFire);
        }
        if (
            !canFire
            || !match.MatchPlayModeActive
            || PlayerController.GetActivePlayer()?.GetAIBrain() is not { } player
            || -match.MatchSyncSpanToServer(PVPMatch.matchTime_IntroEnd).TotalSeconds < secondsToShot
        )
            return;
        canFire = false;
        replicas.ReplicateShot(key, player.ReplicaKey(), MetaPvPShotType.Kill, 0, 0);
    }
}
