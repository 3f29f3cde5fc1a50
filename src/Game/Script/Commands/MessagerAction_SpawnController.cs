/// <summary>"SPAWNCONTROLLER_INITREPEAT": restarts a wave.</summary>
public sealed class MessagerAction_SpawnController : MessagerAction
{
    /// <summary>
    /// The controller is found by Name, not by the parameters; without one, nothing happens.
    /// </summary>
    protected override void Command_Init(string parameters) =>
        ScenarioManager.Instance?.GetSpawnControllerByName(Name)?.Init();
}
