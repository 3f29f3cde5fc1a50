/// <summary>A band of players.</summary>
public sealed class MetaCartel
{
    public MetaID? InternalID;
    public MetaUTF8String? Name;
    public MetaUTF8String? Motto;
    public MetaUTF8String? Motd; // the message of the day, for members only
    public int Icon; // the code of its emblem
    public Accessibility Access;
    public int NumMembers;
    public int Trophies; // of all members together
    public int MinTrophies; // that a player needs to join

    /// <summary>For the log.</summary>
    public override string ToString() =>
        $"{Name}\n{Motto}\nIcon {Icon}\nMotd {Motd}\n{Access}\nNum Members {NumMembers}\nMinTrophies {MinTrophies}\n"
        + $"Trophies {Trophies}\n";

    public enum Accessibility
    {
        AnyoneCanJoin = 0,
        InviteOnly = 1,
    }
}
