/// <summary>How another player has done in an arena.</summary>
public sealed class MetaArenaScores
{
    public MetaUTF8String? Name;
    public int Score;
    public int Kills;
    public int Deaths;
    public long HeadPack; // the codex of the portrait
    public MetaUTF8String? CartelName;
    public int CartelIcon;
    public int League;
    public string? Weapon;
}
