/// <summary>What the present level is like: its light, its air and its limits.</summary>
public sealed class LevelData : MonoSingletonAuto<LevelData>;
