/// <summary>Sets the marksman's health, and starts the mission's record of it.</summary>
public sealed class AIAction_SetHealthPlayer : AIAction
{
    public override string ActionTokenName() => "sethealth_player";

    public override void InitialiseAction()
    {
        var constants = MetaConstsManager.metaConsts;
        Brain.SetFullHealth(constants.playerHealth, constants.playerHealth);
        Brain.healthRegeneration = constants.playerHealthRegenRate;
        // The mission must have been started before this action is initialised, since the totals
        // are reset in whichever mission was started last.
        var mission = MissionManager.LastStartedMission;
        (mission.plyDamageReceived, mission.plyDamageRestored, mission.plyHealthEnd) = (0, 0, -1);
    }
}
