/// <summary>Knows every character of the level.</summary>
public sealed class CharacterManager : MonoSingletonAuto<CharacterManager>;
