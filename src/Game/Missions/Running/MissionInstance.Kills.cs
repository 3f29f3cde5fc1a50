// Counts deaths, and the cash that skilful ones earn.
public partial class MissionInstance
{
    const string KillSound = "VO/Kill_Text";

    public int numKills;
    public int numDeaths;
    public int numHeadShots;
    public int numMultiKills; // bullets that killed several
    public int numQuickKills;
    public int numOneShotKills;
    public int numFastKills;
    public int numLongDistanceKills;
    public int headShotBase; // cash
    public int headShotBonus; // what buffs add to it
    public int multiKillBase;
    public int multiKillBonus;

    public void OnBrainKilled(AIBrain? aiBrain, HitInfo? hitInfo)
    {
        if (MissionManager.Instance.missionCompleteStarted || aiBrain == null || hitInfo == null)
            return;
        var byPlayer = hitInfo.AttackerIsPlayer();
        var isPlayer = aiBrain.GetWeaponOwnerType() == WeaponController.OwnerType.Player;
        var isEnemy = aiBrain.IsEnemy();
        if (byPlayer && isEnemy)
            numKills++;
        if (!IsArena)
        {
            if (byPlayer && GameHUDManager.Instance.AttachEnemyHUDHitInfoNormal(hitInfo))
                Audio.Post(KillSound, aiBrain.SceneObject);
        }
        else if (byPlayer || !(isEnemy || isPlayer)) // a bystander costs points whoever kills him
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
        ResetScore();
    }
}
