/// <summary>Contains what scenarios only need while a mission is played.</summary>
public sealed class ScenarioManagerRoot : MonoSingleton<ScenarioManagerRoot>
{
    public SceneObject? essentials;

    public void EnableScenarioEssentials(bool state) => essentials?.Active = state;

    protected override void OnStart() => EnableScenarioEssentials(LevelController.IsLevelPlaying);
}
