namespace Vaskel;

/// <summary>What a player can do to a text that he edits, besides writing it.</summary>
public enum TextCommand
{
    SelectAll,
    Undo,
    Copy,
    Cut,
}
