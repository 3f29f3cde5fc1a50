/// <summary>Slows time during the storming of a room, and tells the script when no enemies are left there.</summary>
public sealed class BreachModeManager : MonoSingleton<BreachModeManager>, IGameSession
{
    public enum BreachState
    {
        Inactive = 0,
        Enter = 1,
        Active = 2,
        Exit = 3,
    }

    const string LoopSound = "Hud/Breach_Loop";

    // In seconds as the player experiences them.
    public float baseBreachTimeDuration = 10;
    public float breachSlowMoEnter = 1;
    public float breachSlowMoExit = 1;

    readonly List<AIBrain> breachEnemies = [];
    MarkUp? breachMarkup;
    float slowTimeLeft;
    float breachTransitionTimer;
    float slowMoRate = 1;
    float fromSlowMoRate = 1;
    bool sfxPlaying;

    public BreachState breachState { get; private set; }

    public int GetNumBreachEnemies() => breachEnemies.Count;

    public void RegisterBreachEnemy(AIBrain enemyBrain) => breachEnemies.AddUnique(enemyBrain);

    /// <param name="_breachMarkup">Its script is told when the breach is over.</param>
    /// <param name="spawn">The one who storms the room. The sound only changes if this is the player.</param>
    public void BeginBreach(MarkUp? _breachMarkup, SMk_Spawn? spawn)
    {
        breachMarkup = _breachMarkup;
        slowTimeLeft = BuffManager.Instance.ModifyStat(baseBreachTimeDuration, BuffManager.BreachTimeHash);
        (breachState, breachTransitionTimer, fromSlowMoRate) = (BreachState.Enter, 0, slowMoRate);
        if (spawn is SMk_Player)
            Muffle(true);
    }

    /// <summary>If any slow time is left, restores the speed from before the breach at once.</summary>
    public void EndBreachMode()
    {
        if (slowTimeLeft > 0)
            breachTransitionTimer = 0;
        (slowTimeLeft, breachState) = (0, BreachState.Exit);
        ReleaseSound();
    }

    public void OnMissionStart(MissionInstance mi) => Abandon();

    public void OnMissionEnd(MissionInstance mi) => Abandon();

    protected override void OnFrame()
    {
        if (PauseManager.Instance.GamePaused())
            return;
        if (breachState != BreachState.Inactive && MissionManager.Instance.missionCompleteStarted)
            Abandon(); // or whoever died last would stand there until the picture fades
        breachEnemies.RemoveAll(static enemy => !enemy.Alive() || enemy.IsDead() || !enemy.Running);
        if (breachState == BreachState.Active)
            UpdateActive();
        else if (
            breachState == BreachState.Enter
            && Ramp(MetaConstsManager.metaConsts.breachSlowMoScale, breachSlowMoEnter)
        )
            breachState = BreachState.Active;
        else if (breachState == BreachState.Exit && Ramp(1, breachSlowMoExit))
            Complete();
    }

    void UpdateActive()
    {
        if (slowTimeLeft > 0 && (slowTimeLeft -= Time.UnscaledDelta) <= 0)
        {
            (fromSlowMoRate, breachTransitionTimer) = (slowMoRate, 0);
            ReleaseSound();
        }
        if (slowTimeLeft <= 0)
            Ramp(1, breachSlowMoExit);
        if (breachEnemies.Count == 0)
            EndBreachMode();
    }

    /// <summary>Returns whether time has reached this speed.</summary>
    bool Ramp(float target, float seconds)
    {
        breachTransitionTimer += Time.UnscaledDelta;
        SetRate(Blend.Linear(fromSlowMoRate, target, seconds > 0 ? breachTransitionTimer / seconds : 1));
        return MathF.Abs(slowMoRate - target) < 0.01f;
    }

    void SetRate(float rate) =>
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.slowMoBreachTimeContextID, slowMoRate = rate);

    void Complete()
    {
        var marker = breachMarkup;
        Abandon(); // first, because the script may start the next breach
        Messager.Tell(marker, Messager_Constants.msgAI_BreachComplete);
    }

    void Abandon()
    {
        breachEnemies.Clear();
        (breachState, breachMarkup) = (BreachState.Inactive, null);
        SetRate(1);
        Muffle(false);
    }

    void ReleaseSound()
    {
        if (sfxPlaying)
            Audio.Post("Hud/Breach_Release");
        Muffle(false);
    }

    void Muffle(bool on)
    {
        if (sfxPlaying == on)
            return;
        sfxPlaying = on;
        if (on)
        {
            Audio.Post(LoopSound);
            MissionMix.Slow(soundVolume: 0.8f, soundPitch: 0.5f, MetaConstsManager.metaConsts.breachSlowMoScalePlayer);
        }
        else
        {
            Audio.Stop(LoopSound);
            MissionMix.AtNormalSpeed();
        }
    }
}
