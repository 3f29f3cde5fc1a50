// What the character is to the player: friend or foe, its name, and its mark on the screen.
public partial class AIBrain
{
    // Tagging resumes if the scope leaves the target for less than this many seconds.
    const float ScopeCoolDownTime = 0.25f;

    public bool isEnemy = true;
    public bool canTag = true;

    EnemyHUD? enemyHUD;
    string? resolvedScreenName;
    string? resolvedTaggingID;
    MissionCriteria.tagType? resolvedTagType;

    float scopeTagTimer;

    /// <summary>Seconds that the scope must stay on him to tag him.</summary>
    public float TagTime { get; private set; }
    int nextScopeTagFrame = -1;
    double lastScopeOverTime = double.NegativeInfinity;

    MissionCriteria.tagType TagType =>
        resolvedTagType ??= MissionManager.Instance.ResolveTagType(GetScenarioSpawn(), GetPlayerSpawn());

    Colour TagColour => EnemyHUD.TagColorFromTagType(TagType);

    public bool IsEnemySimple() => isEnemy;

    public void SetIsEnemy(bool val) => isEnemy = val;

    /// <summary>False if the mission marks it as a bystander, even if its behaviour says enemy.</summary>
    public bool IsEnemy() => isEnemy && TagType != MissionCriteria.tagType.unknown;

    public bool CanTag() => canTag && hasHitAction;

    public void SetCanTag(bool state) => canTag = state;

    public void AttachHUD(EnemyHUD hud) => (enemyHUD, lastScopeOverTime) = (hud, double.NegativeInfinity);

    public void DetachHUD() => enemyHUD = null;

    /// <summary>Empty if it has no name.</summary>
    public string GetScreenName() =>
        resolvedScreenName ??= GetScenarioSpawn() is { screenName: not "" } spawn
            ? TextManager.Msg(spawn.screenName)
            : "";

    /// <summary>The kind of enemy, or the player's name.</summary>
    public string GetTaggingID() =>
        (
            resolvedTaggingID ??= GetPlayerSpawn() is { } player
                ? ResolveTaggingID(player)
                : ResolveTaggingID(GetScenarioSpawn())
        ) ?? "TAGGING ERROR";

    public void OnTagBrain(bool tag)
    {
        if (!enemyHUD.Alive())
            return;
        enemyHUD.SetTagColor(TagColour);
        enemyHUD.SetTagged(tag);
    }

    public bool InScopeCoolDownPeriod() => Time.PreciseUnscaledNow - lastScopeOverTime < ScopeCoolDownTime;

    /// <summary>Called in each frame in which the player's sights are on this character.</summary>
    /// <param name="scopeFrame">A count of the frames in which the player aims.</param>
    public void OnScopeOver(int scopeFrame, bool zoomed)
    {
        if (IsDead() || !enemyHUD.Alive())
            return;
        var isDuel = MissionManager.SessionMission?.IsPVP == true;
        if (isDuel && PVPManager.Instance.SessionMatch() is { } match)
        {
            match.AnalyticsRecordScopeOver(replicaKey);
            if (!match.CanTag())
                return;
        }
        var isTagged = EnemyTagManager.Instance.IsTagged(this);
        if (GetScreenName() != "")
            enemyHUD.ShowIDText(GetScreenName());
        else if (isTagged || !isDuel)
            GameHUDManager.Instance?.ShowTaggingID(GetTaggingID(), this);
        if (!zoomed)
            return;
        if (CanTag() && !isTagged)
            AdvanceTagging(enemyHUD, scopeFrame);
        if (!isDuel && skinInstance.Alive())
        {
            skinInstance.SetOutlineColor(TagColour);
            skinInstance.ShowOutline(true);
        }
    }

    static string ResolveTaggingID(SMk_Player player) =>
        PVPManager.Instance.SessionMatch() is { } match && match.MatchMissionStarted()
            ? match.ClientName(player.ReplicaKey())
            : "";

    static string? ResolveTaggingID(SMk_Spawn? spawn) =>
        spawn == null ? null : TextManager.Msg("TX_EnemyTag_" + spawn.classID);

    void AdvanceTagging(EnemyHUD hud, int scopeFrame)
    {
        hud.SetTagColor(TagColour);
        if (scopeFrame != nextScopeTagFrame && !InScopeCoolDownPeriod())
            scopeTagTimer = 0;
        hud.UpdateScopeTagging(scopeTagTimer, scopeFrame);
        lastScopeOverTime = Time.PreciseUnscaledNow;
        scopeTagTimer += Time.Delta * GameTimeManager.Instance.TimeScalarPlayer();
        nextScopeTagFrame = scopeFrame + 1;
        if (scopeTagTimer >= TagTime)
            EnemyTagManager.Instance.TagEnemy(this);
    }

    /// <summary>Removes its outline and its mark from the screen, and makes it impossible to tag.</summary>
    public void Unmark()
    {
        if (skinInstance.Alive())
            skinInstance.EndOutline();
        if (enemyHUD != null)
            GameHUDManager.Instance?.DetachEnemyHUD(this);
        if (EnemyTagManager.ValidInstance())
            EnemyTagManager.Instance.Forget(this);
    }

    void ForgetWhoItIs()
    {
        (resolvedScreenName, resolvedTaggingID, resolvedTagType) = (null, null, null);
        (scopeTagTimer, nextScopeTagFrame) = (0, -1);
    }
}
