using static AnimationConstants;

/// <summary>Chooses what a character does while he stands around, and makes him fidget now and then.</summary>
public class AIAction_Idle : AIAction
{
    public float extIdleMin = -1; // seconds between fidgets; negative for none
    public float extIdleMax = -1;
    public int initialIdle = -1; // the number of an activity in his animator controller

    float extIdleTimer = -1;

    public override string ActionTokenName() => "enemyidle";

    public override string ActionStatus() =>
        $"{base.ActionStatus()}, extIdle {extIdleMin} -> {extIdleMax}, current {extIdleTimer:0.0}";

    public void SetRandomTimer() => extIdleTimer = GlobalRandom.Range(extIdleMin, extIdleMax);

    public override void InitialiseAction() => SetRandomTimer();

    public override void PostCharacterSetup()
    {
        if (initialIdle <= 0)
            return;
        Anim?.SetInt(animVAR_JumpIdle, initialIdle);
        Anim?.SetTrigger(animTR_SetState);
    }

    public override int EvaluateWeight() => Brain.IsDead() ? ActionWeights.INACTIVE : ActionWeights.BACKGROUND;

    public override void BrainAwakeUpdate()
    {
        if (extIdleTimer < 0 || (extIdleTimer -= Time.Delta) > 0)
            return;
        Anim?.SetTrigger(animTR_ExtendedIdle);
        SetRandomTimer();
    }
}
