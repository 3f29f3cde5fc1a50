/// <summary>Gives a character the health of this mission's enemies, or a multiple of it.</summary>
public sealed class AIAction_SetHealth : AIAction
{
    const float UsualHealth = 100;

    public float healthMultiplier = 1;

    /// <summary>Null outside a mission.</summary>
    public static float? EnemyHealthOfMission => MissionManager.SessionMission?.MissionVars?.Var("enemyHealth");

    public override string ActionTokenName() => "sethealth";

    public override void InitialiseAction()
    {
        var health =
            GameSessionController.Instance.ActiveSession == null
                ? UsualHealth
                : (EnemyHealthOfMission ?? UsualHealth) * healthMultiplier;
        Brain.SetFullHealth(health, health);
    }

    public override int EvaluateWeight() => EvaluationForceRemove();
}
