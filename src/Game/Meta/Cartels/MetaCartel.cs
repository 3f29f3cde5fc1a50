// UNFINISHED: the numbers that no screen shows are not read.
/// <summary>A band of players.</summary>
public sealed class MetaCartel
{
    public MetaID? InternalID;
    public MetaUTF8String? Name;
    public MetaUTF8String? Motto;
    public int Icon;
    public Accessibility Access;
    public int NumMembers;
    public int Trophies;
    public int MinTrophies;

    public enum Accessibility
    {
        AnyoneCanJoin = 0,
        InviteOnly = 1,
    }
}
