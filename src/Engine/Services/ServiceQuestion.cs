namespace Vaskel;

/// <summary>
/// What a stand-in asks the player where the real service would show a page of its own. The game words it, since only
/// the game speaks his language.
/// </summary>
public sealed record ServiceQuestion(string Title, string Text, string Yes, string No);
