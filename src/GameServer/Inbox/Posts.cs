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
            var (title, text) = ($"TX_INBOXMESSAGE_{name}_Title", $"TX_INBOXMESSAGE_{name}_Desc");
            Send(
                request.Store,
                player.Id,
                rewards is [_, ..]
                    ? Gift(title, text, rewards)
                    : new()
                    {
                        MsgType = MetaMessageType.MsgTypeNewText,
                        Flags = (int)MetaMessage.InBoxGroup.News,
                        Strs = [new(title), new(text), new($"TX_INBOXMESSAGE_{name}_ButtonText")],
                    }
            );
        }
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

/// <summary>A post that greets new players: a present if it has rewards, or else news.</summary>
/// <param name="name">Part of the keys of its texts.</param>
sealed record WelcomePost(string name, string[]? rewards);
