using System.Text.Json.Serialization;

/// <summary>A post in the player's inbox.</summary>
public sealed class MetaMessage
{
    public const int AutoActionMask = 16;

    const int InboxGroupMask = 15;

    public MetaID? InternalID;
    public ServerTime? TimeStamp;
    public ServerTime? OpenedDate; // later than the time stamp once the player has opened it
    public ServerTime? ExpireDate;
    public ServerTime? ClaimDate; // the earliest time at which it can be collected
    public MetaMessageType MsgType;
    public MetaUTF8String[]? Strs; // their meaning depends on the kind
    public string[]? Rewards;
    public int Flags;
    public MetaUTF8String? Criteria; // a condition on the profile; the post is shown only if it holds

    public enum InBoxGroup
    {
        Default = 0,
        Rewards = 1,
        News = 2,
        TotalGroups = 3,
    }

    [JsonIgnore]
    public InBoxGroup InboxGroup => (InBoxGroup)(Flags & InboxGroupMask);

    /// <summary>Whether it is collected without the player.</summary>
    [JsonIgnore]
    public bool AutoAction => (Flags & AutoActionMask) != 0;

    [JsonIgnore]
    public bool HasExpired => ExpireDate?.IsInThePast() == true;

    [JsonIgnore]
    public bool CanBeClaimed => ClaimDate?.IsInThePast() != false;

    [JsonIgnore]
    public bool IsOpened => OpenedDate?.Time > (TimeStamp?.Time ?? default);

    /// <summary>Empty for a post that isn't about a cartel.</summary>
    [JsonIgnore]
    public string CartelName =>
        MsgType
            is MetaMessageType.MsgTypeCartelInvite
                or MetaMessageType.MsgTypeCartelJoinAccept
                or MetaMessageType.MsgTypeCartelJoinDeny
            ? Text(0)
            : "";

    /// <summary>The card to show with it: the one it names, or else its first reward. Empty without either.</summary>
    [JsonIgnore]
    public string PreviewCard
    {
        get
        {
            var named = MsgType switch
            {
                MetaMessageType.MsgTypeRequestedCard or MetaMessageType.MsgTypeAdvertCard => Text(0),
                MetaMessageType.MsgTypeNewCard => Text(2),
                _ => "",
            };
            return named.Length > 0 ? named : Rewards?.FirstOrDefault() ?? "";
        }
    }

    /// <summary>Empty if there is no such text.</summary>
    public string Text(int index) => Strs?.ElementAtOrDefault(index);

    /// <summary>What the log needs to trace it. Uses this machine's clock, since servers have posts too.</summary>
    public override string ToString()
    {
        var text = $"Date\n{TimeStamp}\nOpened date\n{OpenedDate}\n";
        if (ExpireDate != null)
            text += ExpireDate.Time < WallClock.UtcNow ? "<EXPIRED>\n" : $"Expire date\n{ExpireDate}\n";
        if (ClaimDate != null)
            text += $"Claim date\n{ClaimDate}\n";
        if (Criteria != null)
            text += $"Criteria\n{Criteria}\n";
        return $"{text}{MsgType}\nGroup {(int)InboxGroup}\n{Content()}";
    }

    string Content() =>
        MsgType switch
        {
            MetaMessageType.MsgTypeCartelInvite => $"Please join my cartel\n{CartelName}",
            MetaMessageType.MsgTypeCartelJoinAccept => $"Accepted into cartel\n{CartelName}\nBy\n{Text(2)}",
            MetaMessageType.MsgTypeCartelJoinDeny => $"Denied from cartel\n{CartelName}\nBy\n{Text(2)}",
            MetaMessageType.MsgTypeRequestedCard => $"Got a requested card\n{Text(0)}",
            MetaMessageType.MsgTypeAdvertCard => $"Reward for watching advert\n{Text(0)}",
            _ => $"Auto Action {AutoAction}\n{string.Join('\n', Strs ?? [])}\n[{string.Join('\n', Rewards ?? [])}]",
        };
}

public enum MetaMessageType
{
    MsgTypeCartelInvite = 2, // the cartel's name, its id
    MsgTypeCartelJoinAccept = 3, // the cartel's name, its id, who has answered
    MsgTypeCartelJoinDeny = 4, // the same
    MsgTypeRequestedCard = 5, // the card
    MsgTypeAdvertCard = 6, // the card
    MsgTypeNewCard = 8, // the keys of title and text, the card to show; then values for the text
    MsgTypeNewText = 9, // the keys of title, text and button, a web address; then values for the text
}
