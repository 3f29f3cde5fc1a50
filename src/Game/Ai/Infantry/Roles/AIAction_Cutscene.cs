/// <summary>Leaves a character to his clips during a cutscene.</summary>
public sealed class AIAction_Cutscene : AIAction
{
    public bool totalControl = true; // even while the player controls the view
    public bool stopPathMove = true;

    public override string ActionTokenName() => "cutscene";

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return EvaluationDead(ActionWeights.INACTIVE);
        if (CutsceneManager.Playing is not { } cutscene)
            return ActionWeights.INACTIVE;
        if (stopPathMove)
            Brain.aiPathBrain?.StopDead();
        if (!totalControl && cutscene.cutsceneValues?.aimWeight > 0)
            return ActionWeights.BACKGROUND;
        Brain.ApplyAnimPlaceAnimMovement();
        return ActionWeights.FORCE_ACTIVE_NO_OTHERS;
    }
}
