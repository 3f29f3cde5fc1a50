using static MetaMessageType;

namespace Vaskel.GameServer;

/// <summary>What a player does with the posts in his inbox. He can't reach anybody else's.</summary>
static class InboxRequests
{
    const int MostAtOnce = 64;

    /// <summary>
    /// Counts all of the player's posts, read or not, and names the latest, since it may have taken another's place. His game
    /// fetches them if it has others.
    /// </summary>
    public static void CountPosts(Player player, Request request)
    {
        var (count, latest) = request.Store.CountPostsOf(player.Record.Id);
        request.Reply.Result([latest], count);
    }

    /// <summary>Nobody can join a cartel that has ended, so its invitations go.</summary>
    public static void SendPosts(Player player, Request request)
    {
        var posts = request.Store.PostsOf(player.Record.Id);
        foreach (
            var post in posts.FindAll(post => IsToCartel(post) && request.Store.CartelWithId(post.Text(1)) == null)
        )
        {
            request.Store.RemovePost(post);
            posts.Remove(post);
        }
        request.Reply.Add(MetaMessageResponseID.ResponseMessages, posts);
    }

    /// <summary>Does what the posts are for, and removes them.</summary>
    public static void Act(Player player, Request request)
    {
        List<string> rewards = [];
        foreach (var post in OwnPosts(player, request))
        {
            switch (post.MsgType)
            {
                case MsgTypeCartelInvite or MsgTypeCartelJoinAccept:
                    if (IsPast(post.ExpireDate, request.Now))
                        throw Refusal.Graceful("InvitationOver"); // it may run out while he looks at it
                    Admission.AcceptInvitation(player, post.Text(1), request);
                    break;
                case MsgTypeNewCard or MsgTypeRequestedCard or MsgTypeAdvertCard:
                    if (IsPast(post.ExpireDate, request.Now))
                        throw Refusal.Graceful("PresentOver");
                    Refusal.Unless(
                        post.ClaimDate == null || IsPast(post.ClaimDate, request.Now + Player.ClockAllowance),
                        "The post can't be collected yet"
                    );
                    StandIns.DeclineUnlessThere(post.Rewards ?? [], request.Tables);
                    rewards.AddRange(post.Rewards ?? []);
                    break;
            }
            request.Store.RemovePost(post);
        }
        if (rewards.Count > 0)
            player.GrantAndShow(rewards);
    }

    public static void Dismiss(Player player, Request request) =>
        OwnPosts(player, request).ForEach(request.Store.RemovePost);

    public static void MarkRead(Player player, Request request)
    {
        foreach (var post in OwnPosts(player, request))
        {
            post.OpenedDate = new ServerTime(
                request.Now > post.TimeStamp!.Time ? request.Now : post.TimeStamp.Time.AddSeconds(1)
            );
            request.Store.SavePost(post);
        }
    }

    static bool IsPast(ServerTime? time, DateTime now) => time != null && time.Time <= now;

    static bool IsToCartel(MetaMessage post) => post.MsgType is MsgTypeCartelInvite or MsgTypeCartelJoinAccept;

    static List<MetaMessage> OwnPosts(Player player, Request request)
    {
        var ids = request.Ids.Distinct().ToList();
        Refusal.Unless(ids.Count <= MostAtOnce, "Too many posts");
        return ids.ConvertAll(id =>
            // The game may still show an invitation that disappeared when its player joined a cartel.
            request.Store.PostOf(player.Record.Id, id) ?? throw Refusal.Graceful("InvitationOver")
        );
    }
}
