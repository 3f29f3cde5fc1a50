/// <summary>Gives the game's texts in the player's language.</summary>
public sealed class TextManager : MonoSingletonAuto<TextManager>;
