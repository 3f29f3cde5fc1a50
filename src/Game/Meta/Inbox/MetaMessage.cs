// UNFINISHED: a post's kind, texts, rewards and criteria are not read.
/// <summary>A post in the player's inbox.</summary>
public sealed class MetaMessage
{
    const int InboxGroupMask = 15;

    public MetaID? InternalID;
    public ServerTime? TimeStamp;
    public ServerTime? OpenedDate;
    public int Flags;

    public enum InBoxGroup
    {
        Default = 0,
        Rewards = 1,
        News = 2,
        TotalGroups = 3,
    }

    public InBoxGroup InboxGroup => (InBoxGroup)(Flags & InboxGroupMask);
}
