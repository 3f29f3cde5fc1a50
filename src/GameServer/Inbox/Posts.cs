namespace Vaskel.GameServer;

/// <summary>Puts posts into players' inboxes.</summary>
static class Posts
{
    /// <summary>Dates the post now if it has no date. The game fetches it with its next check of the inbox.</summary>
    public static void Send(Store store, string playerId, MetaMessage post)
    {
        post.TimeStamp ??= new ServerTime(WallClock.UtcNow);
        store.AddPost(playerId, post);
    }

    /// <summary>Players who join later don't get it.</summary>
    public static void SendToEverybody(Store store, MetaMessage post)
    {
        post.TimeStamp ??= new ServerTime(WallClock.UtcNow);
        store.AddPostForEverybody(post);
    }

    /// <summary>What a new player finds in his inbox.</summary>
    public static void Welcome(Request request, PlayerRecord player)
    {
        foreach (var (name, rewards) in request.Tables.WelcomePosts)
        {
            Send(
                request.Store,
                player.Id,
                rewards is [_, ..]
                    ? Gift($"TX_INBOXMESSAGE_{name}_Title", $"TX_INBOXMESSAGE_{name}_Desc", rewards)
                    : News(name)
            );
        }
    }

    /// <summary>Something to read, for the page of news.</summary>
    /// <param name="name">Part of the keys of its texts.</param>
    /// <param name="values">What the text shows at its tokens.</param>
    public static MetaMessage News(string name, params string[] values) =>
        new()
        {
            MsgType = MetaMessageType.MsgTypeNewText,
            Flags = (int)MetaMessage.InBoxGroup.News,
            // A web address comes fourth, and the values begin with the fifth.
            Strs =
            [
                new($"TX_INBOXMESSAGE_{name}_Title"),
                new($"TX_INBOXMESSAGE_{name}_Desc"),
                new($"TX_INBOXMESSAGE_{name}_ButtonText"),
                new(""),
                .. values.Select(static value => new MetaUTF8String(value)),
            ],
        };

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

/// <summary>A post that greets new players: a present if it has rewards, or else news.</summary>
/// <param name="name">Part of the keys of its texts.</param>
sealed record WelcomePost(string name, string[]? rewards);
