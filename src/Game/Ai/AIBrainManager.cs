/// <summary>Knows every brain that steers a character.</summary>
public sealed class AIBrainManager : MonoSingletonAuto<AIBrainManager>;
