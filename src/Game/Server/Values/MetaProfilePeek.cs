/// <summary>What others can see of a player.</summary>
public sealed class MetaProfilePeek
{
    public MetaUTF8String? Name;
    public MetaID? CartelUID;
    public string? FaceBookID;
    public int Location;
    public MetaUTF8String? CartelName;
    public int Icon;
    /// <summary>
    /// Not nullable, so until it is set it holds the enum's zero value, whereas an unset text is
    /// null.
    /// </summary>
    public MetaCartelRank Rank;
    public int IconLeaguePersonal;
    public int IconLeagueCartel;
    public List<MetaCard>? Cards;
    public string? Winnable;
}
