using System.Collections;
using static MetaMessage;
using static MetaMessageType;

/// <summary>Fetches new posts, settles those that don't need the player, and counts the unseen ones.</summary>
public sealed class InboxManager : MonoSingletonAuto<InboxManager>, IGameFlow
{
    const string preferenceKeyMostRecent = "UI_Inbox_MostRecentMessageDate_";

    static readonly InBoxGroup[] groups = [InBoxGroup.Default, InBoxGroup.Rewards, InBoxGroup.News];

    readonly ChatPoll poll;
    readonly int[] unseenMessageCounts = new int[groups.Length];
    bool forceUpdate;

    public InboxManager() =>
        poll = new ChatPoll(() =>
            (
                Consts.inboxNewPostCheck_IntervalMin,
                IsViewing ? Consts.inboxNewPostCheck_IntervalMin : Consts.inboxNewPostCheck_IntervalMax,
                Consts.inboxNewPostCheck_IntervalDelta
            )
        );

    /// <summary>Grows with each check that has ended.</summary>
    public int UpdateCounter => poll.Count;

    /// <summary>Whether the side window is open, so that the checks don't become rarer.</summary>
    public bool IsViewing { get; set; }

    static MetaConsts Consts => MetaConstsManager.metaConsts;

    static ProfileManager Profile => ProfileManager.Instance;

    /// <summary>Makes the next <see cref="DoUpdate"/> fetch all posts.</summary>
    public void RequestUpdate()
    {
        forceUpdate = true;
        poll.Hurry();
    }

    /// <summary>Call it in every frame in which the player may be told of posts.</summary>
    public void DoUpdate()
    {
        if (!poll.TryBegin())
            return;
        MenuController.Current!.StartCoroutine(CheckMessages(forceUpdate));
        forceUpdate = false;
    }

    public int GetUnseenCount(InBoxGroup group) => unseenMessageCounts[(int)group];

    /// <summary>The number of unopened posts, whether or not the player has seen that they are there.</summary>
    public static int UnreadMessageCount(InBoxGroup group) =>
        ProfileManager.ProfileValid()
            ? Profile.GetMessages(group).Count(static post => post is { MsgType: MsgTypeNewText, IsOpened: false })
            : 0;

    /// <summary>Hides the badge until something newer comes, even after a restart.</summary>
    public void MarkAsSeen(InBoxGroup group)
    {
        unseenMessageCounts[(int)group] = 0;
        if (Profile.GetMessages(group).Max(static post => post.TimeStamp?.Time) is { } newest)
            PlayerPrefsHelper.WriteTime($"{preferenceKeyMostRecent}{group}", newest);
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        poll.Reset();
        IsViewing = false;
        return null;
    }

    /// <summary>One post may have taken the place of another, so that their number is the same.</summary>
    static bool HasThemAll() =>
        Profile.NumPostBox == groups.Sum(static group => Profile.GetMessages(group).Count)
        && (Profile.LatestPost == "" || Profile.FindMessage(Profile.LatestPost) != null);

    /// <param name="fetchesAnyway">If false, only if the server has other posts than the game.</param>
    IEnumerator CheckMessages(bool fetchesAnyway)
    {
        var hasNews = fetchesAnyway;
        var known = groups.SelectMany(Profile.GetMessages).Select(static post => post.InternalID).ToHashSet();
        if (!fetchesAnyway)
        {
            var counting = Profile.RequestPostBoxNum();
            yield return counting;
            hasNews = !counting.AckResponse() && !HasThemAll();
        }
        if (hasNews)
        {
            var fetching = Profile.RequestPostBox();
            yield return fetching;
            hasNews = !fetching.AckResponse();
        }
        // A copy, since settled posts leave the inbox.
        foreach (var post in groups.SelectMany(Profile.GetMessages).ToList())
        {
            if (Settle(post) is not { } settling)
                continue;
            Log.Info($"[InboxManager] Settles a post without the player:\n{post}");
            yield return settling;
        }
        foreach (var group in groups)
        {
            var seen = LastSeen(group);
            unseenMessageCounts[(int)group] = Profile
                .GetMessages(group)
                .Count(post => post.TimeStamp?.Time > seen && InboxHelpers.IsShown(post));
        }
        // In the first check after a start, all posts are new.
        if (UpdateCounter > 0 && Engine.Current.InBackground)
        {
            foreach (var post in groups.SelectMany(Profile.GetMessages).Where(post => !known.Contains(post.InternalID)))
                Announce(post);
        }
        poll.End(hasNews);
    }

    /// <summary>Shows a notice of a post from the game's makers, for a player who is in another window.</summary>
    static void Announce(MetaMessage post)
    {
        if (
            post.MsgType is MsgTypeNewText or MsgTypeNewCard
            && UlvarNotificationTask.IsNotificationTypeEnabled(PushNotifType.AdHocAlerts)
        )
            UlvarNotificationManager.Instance?.ScheduleLocalNotificationNow(
                $"Post-{post.InternalID}",
                InboxHelpers.BodyText(post, post.Text(1), escapes: false),
                new() { ["CO"] = "POST" },
                textAlreadyLocalised: true,
                TextManager.Msg(post.Text(0))
            );
    }

    /// <summary>Settles a post that doesn't need the player; null if it is for him.</summary>
    static RequestHandle? Settle(MetaMessage post)
    {
        var isOver = post.HasExpired || FailsFilterCriteria(post);
        MetaID[] id = [post.InternalID!];
        switch (post.MsgType)
        {
            case MsgTypeCartelInvite or MsgTypeCartelJoinAccept when post.HasExpired:
            case MsgTypeNewCard when isOver:
                return Acknowledged(done => Profile.RequestDismissPost(id, done));
            case MsgTypeRequestedCard or MsgTypeAdvertCard:
            case MsgTypeNewCard when post is { AutoAction: true, CanBeClaimed: true }:
            case MsgTypeNewText when isOver || IsOld(post):
                return Acknowledged(done => Profile.RequestActionPost(id, done));
            default:
                return null;
        }
    }

    static RequestHandle Acknowledged(Func<Action<RequestHandle>, RequestHandle> send) =>
        send(static handle => handle.AckResponse());

    static bool IsOld(MetaMessage post) =>
        post.IsOpened
            ? post.OpenedDate!.SpanFromServer.TotalDays >= Consts.inboxReadMessageLifetime
            : Consts.inboxUnreadMessageLifetime > 0
                && post.TimeStamp?.SpanFromServer.TotalDays >= Consts.inboxUnreadMessageLifetime;

    static bool FailsFilterCriteria(MetaMessage post) =>
        Consts.inboxClientCheckMsgCriteria
        && !post.IsOpened
        && post.Criteria is { text: [_, ..] condition }
        && !Profile.EvaluateExpressionBool(condition);

    static DateTime LastSeen(InBoxGroup group) =>
        PlayerPrefsHelper.ReadTime($"{preferenceKeyMostRecent}{group}") ?? default;
}
