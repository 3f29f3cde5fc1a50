namespace Vaskel;

/// <summary>How one exchange gets through the network.</summary>
/// <param name="Frames">That go by before its end is heard of.</param>
public readonly record struct Passage(int Frames, Loss Loss = Loss.None);

/// <summary>What of an exchange the network loses.</summary>
public enum Loss
{
    None,
    Question,
    Answer,
}
