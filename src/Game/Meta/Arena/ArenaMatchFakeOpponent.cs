/// <summary>A made-up opponent for an arena that too few others have played. His seed decides his results.</summary>
public sealed class ArenaMatchFakeOpponent
{
    public string name = ""; // a text key
    public int seed;
    public int headpack; // the codex of his portrait
}
