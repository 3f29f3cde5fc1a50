/// <summary>Puts the level to sleep, until its first frame.</summary>
public sealed class LevelModeBoot(LevelController level) : LevelMode(level)
{
    public override void Begin(int prevMode) => Level.EnableChildren(false);

    public override void Update() => LevelController.SetMode(LevelController.Mode.loading);
}
