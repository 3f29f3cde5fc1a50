/// <summary>A copy of a player's progress that a server for developers keeps.</summary>
public sealed class MetaProfileClonePeek
{
    public ServerTime? TimeStamp; // when it was made
    public MetaID? InternalID;
    public MetaUTF8String? Name;
    public int Version; // how often a copy of that name has been made
    public int Scope;

    /// <summary>For the log.</summary>
    public override string ToString() => $"{InternalID} {Name} (scope {Scope}, version {Version}, {TimeStamp})";
}

/// <summary>Who can use such a copy.</summary>
public enum MetaProfileCloneScope
{
    Own = 0,
    Everybody = 1,
}
