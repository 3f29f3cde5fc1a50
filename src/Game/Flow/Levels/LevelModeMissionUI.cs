/// <summary>The level stays as it is while the menus run over it.</summary>
public sealed class LevelModeMissionUI(LevelController level) : LevelMode(level);
