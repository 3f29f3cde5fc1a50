using static AnimationConstants;

/// <summary>Keeps a character in a menu calm, and all his other actions inactive.</summary>
public sealed class AIAction_IdleUI : AIAction_Idle
{
    public override string ActionTokenName() => "enemyidle_ui";

    /// <summary>Makes him show how a match went.</summary>
    public void SetSuccess(int success)
    {
        Anim?.SetInt(animVAR_SuccessState, success);
        Anim?.SetTrigger(animTR_SetState);
    }

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return ActionWeights.INACTIVE;
        Anim?.SetFloat(animVAR_Alerted, 0);
        return ActionWeights.FORCE_ACTIVE_NO_OTHERS;
    }

    public override void BrainAwakeUpdate() { }
}
