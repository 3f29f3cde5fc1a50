namespace Vaskel;

/// <summary>How one exchange gets through the network.</summary>
/// <param name="Frames">Frames that pass before the end of the exchange is reported.</param>
/// <param name="BytesAFrame">How many bytes of the answer arrive in each frame; 0 for no limit.</param>
public readonly record struct Passage(int Frames, Loss Loss = Loss.None, int BytesAFrame = 0);

/// <summary>The part of an exchange that the network loses.</summary>
public enum Loss
{
    None,
    Question,
    Answer,
}
