/// <summary>Knows the languages that the game speaks, and which one the player reads.</summary>
public sealed class LanguageManager : MonoSingletonAuto<LanguageManager>;
