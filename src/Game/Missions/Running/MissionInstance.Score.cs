/*
 * Turns kills into points and keeps the total, its parts and the killing spree. AddBrainKillScore
 * looks up what the victim is worth, lets ScoreEnemy or ScoreBystander book the points, then
 * refreshes the ranking and shows the lines they return. Both book through AddScore, which changes
 * missionScore and one part together. The spree is counted separately, in ExtendKillingSpree and
 * SetKillingSpree; ScoreEnemy just reads it to find a multiplier, so whichever runs first decides
 * whether a kill raises its own points.
 */
using MsgType = ScoreMessageInfo.MsgType;

// The points of an arena.
public partial class MissionInstance
{
    public int missionScore;
    public int missionScoreKill; // this and the following: the parts of the score
    public int missionScoreHeadshot;
    public int missionScoreBodyshot;
    public int missionScoreArmshot;
    public int missionScoreLegshot;
    public int missionScoreFast;
    public int missionScoreLongDistance;
    public int missionScoreMultiKill;
    public int killingSpree;
    public int bestKillingSpree;
    public int numArenaCashPickups;

    KillingSpreeData? prevkillSpreeData; // the last tier that was announced
    /// <summary>
    /// Seconds since the first kill of the current series, not the latest. UpdateMissionTimers
    /// advances it, CountMultiKill sets it back to 0.
    /// </summary>
    float timeSinceFirstArenaMultiKill;
    int arenaMultiKillCount;

    static MetaConsts Consts => MetaConstsManager.metaConsts;

    public int GetMissionScore() => missionScore;

    public void ResetKillingSpree() => killingSpree = 0;

    public void SetKillingSpree(int kills)
    {
        killingSpree = kills;
        bestKillingSpree = Math.Max(bestKillingSpree, kills);
    }

    /// <param name="maxedOut">Whether the player's weapon doesn't allow a longer spree.</param>
    public void GetKillingSpreeInfo(out int level, out float multiplier, out bool maxedOut)
    {
        level = killingSpree;
        multiplier = MissionManager.Instance.GetKillingSpreeData(killingSpree)?.scoreMultiplier ?? 1;
        // The limit must exist first: without one, most is 0 and would match a spree of 0.
        maxedOut = GetWeaponMaxKillingSpree(out var most) && killingSpree == most;
    }

    /// <returns>False while the player has no weapon with a card.</returns>
    public bool GetWeaponMaxKillingSpree(out int most)
    {
        var limit = MaxKillingSpree(PlayerController.GetActivePlayer()?.GetWeapon());
        most = limit ?? 0;
        return limit != null;
    }

    /// <summary>Brings the ranking and the killing spree that an arena shows up to date.</summary>
    public void UpdateScoreDisplay()
    {
        // The ranking goes first, since it copies missionScore into the player's row and sorts
        // again before the HUD is refreshed.
        UpdateMissionScorecard();
        GameHUDManager.Instance.UpdateArenaScores();
    }

    static int? MaxKillingSpree(WeaponController? weapon) =>
        CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(weapon?.GetBaseID())?.maxKillingSpree;

    /// <summary>
    /// The limit applies even if no enemy was killed: a spree of 7 drops to 5 with a weapon that
    /// allows 5. A weapon without a card sets no limit.
    /// </summary>
    void ExtendKillingSpree(bool killedEnemy, WeaponController? weapon) =>
        SetKillingSpree(Math.Min(killingSpree + (killedEnemy ? 1 : 0), MaxKillingSpree(weapon) ?? int.MaxValue));

    void AddBrainKillScore(AIBrain victim, HitInfo hit)
    {
        // A victim without a spawner, a card ID or scoring data earns nothing and leaves the
        // display as it is.
        if (
            victim.MarkUpSpawner() is not { spawnCardID: { Length: > 0 } deck } spawn
            || MissionManager.Instance.GetScoringData(deck) is not { } scoring
        )
            return;
        var messages = victim.IsEnemy()
            ? ScoreEnemy(scoring.killScore, hit)
            : ScoreBystander(scoring.killScore, spawn.classID);
        if (victim.IsEnemy())
            Audio.Post(KillSound, victim.SceneObject);
        UpdateScoreDisplay();
        if (messages.Count == 0)
            return;
        GameHUDManager.Instance.AttachEnemyHUDHitInfoArena(hit, messages);
        var total = messages.Sum(static message => message.points);
        SendScoreMessageToHUD(victim.GetTaggingID(), ScoreMessageInfo.Signed(total));
    }

    /// <summary>Adds a line to the messages beside the sight, where the latest points stack up and fade.</summary>
    static void SendScoreMessageToHUD(string what, string points) =>
        GameHUDManager.Instance.AddScoringMessage($"{what} {points}");

    /// <returns>The lines to show the player.</returns>
    public List<ScoreMessageInfo> ScoreEnemy(int killScore, HitInfo hit)
    {
        var multiKillBonus = CountMultiKill();
        var multiplier = AnnounceKillingSpree()?.scoreMultiplier ?? 1;
        // Each part is rounded on its own, and halves go to the even number: 15 points at 1.5 give
        // 22, 25 give 38.
        int Scaled(int points) => (int)MathF.Round(points * multiplier);

        var kill = Scaled(killScore);
        AddKillScore(kill);
        var zone = (CollisionTagID)hit.GetBaseBodyPartTag() switch
        {
            CollisionTagID.Head => AddScore(ref missionScoreHeadshot, Scaled(HeadShotPoints())),
            CollisionTagID.Body => AddScore(ref missionScoreBodyshot, Scaled(Consts.arenaModeScoreBonusBodyshot)),
            CollisionTagID.Arm => AddScore(ref missionScoreArmshot, Scaled(Consts.arenaModeScoreBonusArmshot)),
            CollisionTagID.Leg => AddScore(ref missionScoreLegshot, Scaled(Consts.arenaModeScoreBonusLegshot)),
            _ => 0,
        };
        var fast = hit.HasHitBonus(HitBonus.FastKill) ? Consts.arenaModeScoreBonusFastKill : 0;
        var far = hit.HasHitBonus(HitBonus.LongDistance) ? Consts.arenaModeScoreBonusLongDistanceKill : 0;
        // Building this list also books the last three bonuses, so removing a line here would lose
        // its points as well. The kill and its body zone are already booked and share one line.
        List<ScoreMessageInfo> messages =
        [
            hit.GetHitText(out var text, out var colour)
                ? new(kill + zone, MsgType.Kill, text, colour)
                : new(kill + zone, MsgType.Kill),
            new(AddScore(ref missionScoreFast, Scaled(fast)), MsgType.FastKill),
            new(AddScore(ref missionScoreLongDistance, Scaled(far)), MsgType.LongDistance),
            new(AddScore(ref missionScoreMultiKill, Scaled(multiKillBonus)), MsgType.MultiKill),
        ];
        return messages.FindAll(static message => message.points != 0);

        static int HeadShotPoints() => Rounded(Consts.arenaModeScoreBonusHeadshot, BuffManager.ArenaHeadshotPointsHash);
    }

    /// <returns>The lines to show the player: the whole penalty, even if the score can't drop that far.</returns>
    public List<ScoreMessageInfo> ScoreBystander(int killScore, string? classID)
    {
        AddKillScore(killScore);
        var key = $"TX_EnemyTag_{classID}";
        var text = TextManager.GetHasMessage(key) ? TextManager.Msg(key) : null;
        return killScore == 0 ? [] : [new(killScore, MsgType.Kill, text, Colour.White)];
    }

    /// <summary>
    /// Cuts a penalty so that it can't take the total below 0: with a score of 30, -50 is booked as
    /// -30.
    /// </summary>
    void AddKillScore(int points) => AddScore(ref missionScoreKill, Math.Max(points, -missionScore));

    int AddScore(ref int share, int points)
    {
        share += points;
        missionScore += points;
        return points;
    }

    /// <returns>The bonus for a kill soon after others.</returns>
    int CountMultiKill()
    {
        // The interval runs from the first kill of a series, so later kills don't extend it.
        if (arenaMultiKillCount == 0 || timeSinceFirstArenaMultiKill > Consts.arenaMultiKillInterval)
            (arenaMultiKillCount, timeSinceFirstArenaMultiKill) = (0, 0);
        arenaMultiKillCount++;
        var bonuses = Consts.arenaMultiKillBonuses;
        // The count itself is the index, capped at the last entry: with five bonuses, the second
        // kill takes entry 2, the fourth and later ones entry 4.
        return arenaMultiKillCount < 2 || bonuses.Length == 0
            ? 0
            : Rounded(bonuses[Math.Min(arenaMultiKillCount, bonuses.Length - 1)], BuffManager.ArenaMultikillPointsHash);
    }

    KillingSpreeData? AnnounceKillingSpree()
    {
        var tier = MissionManager.Instance.GetKillingSpreeData(killingSpree);
        if (tier != null && tier != prevkillSpreeData)
        {
            GameHUDManager.Instance.ShowKillingSpree(TextManager.Msg(tier.textName));
            Audio.Post("Hud/ArenaText");
        }
        // Null is stored too, so after a kill without a tier, the same tier is announced anew.
        return prevkillSpreeData = tier;
    }

    static int Rounded(int value, int stat) => (int)MathF.Round(BuffManager.Instance.ModifyStat(value, stat));

    void ResetScore()
    {
        // The total and its parts are cleared together, so that they still add up.
        missionScore = missionScoreKill = missionScoreFast = missionScoreLongDistance = missionScoreMultiKill = 0;
        missionScoreHeadshot = missionScoreBodyshot = missionScoreArmshot = missionScoreLegshot = 0;
        killingSpree = bestKillingSpree = numArenaCashPickups = 0;
    }
}
