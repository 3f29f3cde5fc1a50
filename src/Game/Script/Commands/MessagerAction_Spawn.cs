/*
 * Turns script words into actions on the enemy of the spawn that Name refers to.
 * InitActionDictionary ties the words to handlers, and these look up Spawn and Brain afresh, so a
 * command reaches whoever the spawn holds at that moment. Without a spawn or an enemy, the null
 * checks turn a command into nothing. The breach handlers share BreachModeManager: one starts the
 * slow time, others enter enemies in the list that must be empty before the breach ends.
 */
using static AnimationConstants;

/// <summary>"SPAWN": brings in a spawn's enemy, and controls the newest one from then on.</summary>
public sealed partial class MessagerAction_Spawn : MessagerAction
{
    SMk_Spawn? Spawn => SMk_Spawn.Named(Name);

    AIBrain? Brain => Spawn?.GetBrain();

    /// <summary>Runs the first command of "SPAWN" and "TAGENEMY" in the parameters.</summary>
    public static void SpawnOrTag(SMk_Spawn? spawn, string parameters)
    {
        // The first of the two words wins, and later ones are ignored. If neither occurs, the
        // result is null and nothing happens.
        var word = Array.Find(
            ScriptText.Pieces(parameters),
            word => word is Messager_Constants.cmdSPAWN_spawn or Messager_Constants.cmdSPAWN_tag
        );
        if (word == Messager_Constants.cmdSPAWN_spawn)
            spawn?.Spawn(null, "");
        else if (word != null && spawn != null)
            EnemyTagManager.Instance.TagEnemy(spawn);
    }

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction(ScriptCall.DefaultCommand, SpawnOrTag);
        AddAction(
            "ALERT",
            () => Brain?.brainStatus?.NotifyStatusChange(AIBrainStatus.Status.Alert, wakeFromAsleep: true)
        );
        AddAction("SETALERT", SetAlert);
        AddAction("KILL", () => Brain?.KillMe());
        AddAction("REMOVE", Remove);
        AddAction("SETHEALTH", SetHealth);
        AddAction("SCALE", Scale);
        AddAction("RETARGET", Retarget);
        // Passes on what ForceNewCover returns, or an empty text if there is no enemy or he has no
        // such action.
        AddAction("MOVECOVER", name => Brain?.FindAIAction<AIAction_SeekCover>()?.ForceNewCover(name) ?? "");
        AddAction("ABSEIL", Abseil);
        AddAction("BREACHBEGIN", () => Brain?.ownerAnim?.SetTrigger(animTR_Breach));
        AddAction("BREACHENTER", EnterBreach);
        AddAction("BREACHREACT", ReactToBreach);
        AddAction("BREACHREGISTER", RegisterForBreach);
        AddAnimationActions();
    }

    string SpawnOrTag(string parameters)
    {
        // Failure means that no spawn has this name. Parameters without a known word still count
        // as success.
        SpawnOrTag(Spawn, parameters);
        return Spawn == null ? Failed : "";
    }

    void SetAlert(string parameters)
    {
        // Text that is neither true nor false changes nothing. Unlike "ALERT", this doesn't wake a
        // sleeper.
        if (ScriptText.Truth(parameters) is { } alert)
            Brain?.brainStatus?.NotifyStatusChange(
                alert ? AIBrainStatus.Status.Alert : AIBrainStatus.Status.Passive,
                wakeFromAsleep: false
            );
    }

    void Remove()
    {
        // Players ride as children of the vehicle, so they must get off before it is switched off,
        // or they would vanish with it.
        Brain?.FindAIAction<AIAction_PathVehicle>()?.PutPlayersOff();
        Brain?.SceneObject.Active = false;
    }

    void SetHealth(string parameters)
    {
        if (ScriptText.Number(parameters) is not { } health)
            return;
        // Zero or less kills: "50" sets 50, "0" and "-5" kill, and text without a number is
        // ignored.
        if (health > 0)
            Brain?.SetHealth(health);
        else
            Brain?.KillMe();
    }

    void Scale(string parameters)
    {
        if (ScriptText.Number(parameters) is { } scale)
            Brain?.Transform.LocalScale = new(scale);
    }

    void Retarget(string name) =>
        (Brain?.FindAIAction<AIAction_AimAndFire>() ?? Brain?.FindAIAction<AIAction_VaskelFire>())?.SetNewTarget(name);

    void Abseil()
    {
        if (Brain is not { } brain || brain.FindAIAction<AIAction_Passenger>() is not { } passenger)
            return;
        passenger.BeginAbseil();
        brain.SetAnimTrigger(animTR_Abseil);
    }

    // With "false", he just goes through the door, and time isn't slowed.
    void EnterBreach(string parameters, SceneObject source)
    {
        // The marker that gave the command is told when the breach is over. Unreadable text acts
        // like "false".
        if (parameters == "" || ScriptText.Truth(parameters) == true)
            BreachModeManager.Instance?.BeginBreach(MarkUpManager.Instance?.FindMarkupByName(source.Name), Spawn);
        // Clears a trigger from "BREACHBEGIN" that may still be pending, so that it can't start
        // the earlier clip again.
        Brain?.ownerAnim?.ResetTrigger(animTR_Breach);
        Brain?.ownerAnim?.SetTrigger(animTR_BreachContinue);
    }

    void ReactToBreach(string parameters)
    {
        if (Brain is not { ownerAnim: not null } brain)
            return;
        // Comes before registering, because BreachModeManager drops enemies that aren't running.
        brain.SceneObject.Active = true;
        if (brain.FindAIAction<AIAction_BreachReact>() is not { } reaction)
            return;
        RegisterForBreach();
        // "2" passes 2; empty or unreadable text passes -1.
        reaction.BreachReact(int.TryParse(parameters, out var number) ? number : -1);
    }

    void RegisterForBreach()
    {
        if (Brain is { ownerAnim: not null } brain)
            BreachModeManager.Instance?.RegisterBreachEnemy(brain);
    }
}
