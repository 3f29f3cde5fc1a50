/// <summary>Who stands in where too few others have played an arena. His results follow from his seed.</summary>
public sealed class ArenaMatchFakeOpponent
{
    public string name = "";
    public int seed;
    public int headpack; // the codex of his portrait
}
