/// <summary>A mission is being played: the player sees through the game's cameras.</summary>
public sealed class LevelModePlaying(LevelController level) : LevelMode(level)
{
    public override void Begin(int prevMode)
    {
        CameraManager.Instance.ShowCamera(CameraManager.cameraMainGame, additive: false);
        CameraManager.Instance.ShowCamera(CameraManager.cameraMainGameWeapon, additive: true);
        ScenarioManagerRoot.Instance?.EnableScenarioEssentials(true);
    }

    public override void End(int nextMode) => ScenarioManagerRoot.Instance?.EnableScenarioEssentials(false);
}
