/// <summary>"SPAWNCONTROLLER_INITREPEAT": starts a wave again.</summary>
public sealed class MessagerAction_SpawnController : MessagerAction
{
    protected override void Command_Init(string parameters) =>
        ScenarioManager.Instance?.GetSpawnControllerByName(Name)?.Init();
}
