namespace Vaskel.GameServer;

/// <summary>Puts posts into players' inboxes.</summary>
static class Posts
{
    /// <summary>It is dated now unless it has a date; its game asks for it with its next check of the inbox.</summary>
    public static void Send(Store store, string playerId, MetaMessage post)
    {
        post.TimeStamp ??= new ServerTime(WallClock.UtcNow);
        store.AddPost(playerId, post);
    }

    /// <summary>Whoever joins later doesn't get it.</summary>
    public static void SendToEverybody(Store store, MetaMessage post)
    {
        post.TimeStamp ??= new ServerTime(WallClock.UtcNow);
        store.AddPostForEverybody(post);
    }

    /// <summary>A present to collect, for the page of rewards.</summary>
    /// <param name="values">What the text shows at its tokens.</param>
    public static MetaMessage Gift(string title, string text, string[] rewards, params string[] values) =>
        new()
        {
            MsgType = MetaMessageType.MsgTypeNewCard,
            Flags = (int)MetaMessage.InBoxGroup.Rewards,
            // The card to show comes third, and the values begin with the fifth.
            Strs =
            [
                new(title),
                new(text),
                new(""),
                new(""),
                .. values.Select(static value => new MetaUTF8String(value)),
            ],
            Rewards = rewards,
        };
}
