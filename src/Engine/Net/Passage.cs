namespace Vaskel;

/// <summary>How one exchange gets through the network.</summary>
/// <param name="Frames">That go by before its end is heard of.</param>
/// <param name="BytesAFrame">That arrive of the answer; 0 for as many as there are.</param>
public readonly record struct Passage(int Frames, Loss Loss = Loss.None, int BytesAFrame = 0);

/// <summary>What of an exchange the network loses.</summary>
public enum Loss
{
    None,
    Question,
    Answer,
}
