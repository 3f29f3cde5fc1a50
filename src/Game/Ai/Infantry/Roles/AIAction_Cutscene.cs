/// <summary>Leaves a character to his clips while a cutscene plays.</summary>
public sealed class AIAction_Cutscene : AIAction
{
    public bool totalControl = true; // also while the view is still the player's own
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
