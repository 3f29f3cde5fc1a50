// Counts deaths, and the cash for skilful kills.
public partial class MissionInstance
{
    const string KillSound = "VO/Kill_Text";
    const float SecondsToFindSomebody = 10;

    public int numKills;
    public int numDeaths;
    public int numHeadShots;
    public int numMultiKills; // bullets that killed several people
    public int numQuickKills;
    public int numOneShotKills;
    public int numFastKills;
    public int numLongDistanceKills;
    public int headShotBase; // cash
    public int headShotBonus; // what buffs add to headShotBase
    public int multiKillBase;
    public int multiKillBonus;

    float secondsSinceKill; // or since an enemy was last pointed out

    public void OnBrainKilled(AIBrain? aiBrain, HitInfo? hitInfo)
    {
        if (MissionManager.Instance.missionCompleteStarted || aiBrain == null || hitInfo == null)
            return;
        var byPlayer = hitInfo.AttackerIsPlayer();
        var isPlayer = aiBrain.GetWeaponOwnerType() == WeaponController.OwnerType.Player;
        var isEnemy = aiBrain.IsEnemy();
        if (byPlayer && isEnemy)
            (numKills, secondsSinceKill) = (numKills + 1, 0);
        if (!IsArena)
        {
            // A vehicle that blows up with its driver has had no shot in the head, though the hit is his.
            if (
                byPlayer
                && (hitInfo.IsBlast() || !hitInfo.IsDamageTypeForceKill())
                && GameHUDManager.Instance.AttachEnemyHUDHitInfoNormal(hitInfo)
            )
                Audio.Post(KillSound, aiBrain.SceneObject);
        }
        else if (byPlayer || !(isEnemy || isPlayer)) // a bystander costs points, whoever kills him
        {
            if (byPlayer)
                ExtendKillingSpree(isEnemy, hitInfo.attackingWeapon);
            AddBrainKillScore(aiBrain, hitInfo);
        }
        if (isPlayer)
            numDeaths++;
    }

    public void RecordHeadShot(HitInfo hitInfo)
    {
        numHeadShots++;
        Earn(missionData?.headShotReward, BuffManager.HeadShotRewardHash, hitInfo, ref headShotBase, ref headShotBonus);
    }

    public void RecordMultiKill()
    {
        numMultiKills++;
        Earn(
            missionData?.multiKillReward,
            BuffManager.MultiKillRewardHash,
            null,
            ref multiKillBase,
            ref multiKillBonus
        );
    }

    /// <summary>If the player doesn't find anybody for a while, shows him the nearest enemy.</summary>
    void PointOutSomebody()
    {
        secondsSinceKill += Time.Delta;
        if (secondsSinceKill < SecondsToFindSomebody || PlayerController.GetMainCamera()?.Transform is not { } eyes)
            return;
        if (EnemyTagManager.Instance.NearestUntagged(eyes.Position) is not { } nearest)
            return; // shown as soon as there is one
        EnemyTagManager.Instance.TagEnemy(nearest);
        secondsSinceKill = 0;
    }

    static void Earn(string? reward, int stat, HitInfo? hit, ref int earned, ref int bonus)
    {
        var cash = MissionRewards.CashIn(reward);
        if (cash == 0)
            return;
        earned += cash;
        bonus += (int)MathF.Ceiling(BuffManager.Instance.ModifyStat(cash, stat, hitInfo: hit)) - cash;
    }

    void ResetKills()
    {
        numKills = numDeaths = numHeadShots = numMultiKills = 0;
        numQuickKills = numOneShotKills = numFastKills = numLongDistanceKills = 0;
        headShotBase = headShotBonus = multiKillBase = multiKillBonus = 0;
        secondsSinceKill = 0;
        ResetScore();
    }
}
