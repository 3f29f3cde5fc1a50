/*
 * Builds the requests for the player's inbox and for shouting to everyone. Acting on, dismissing
 * and reading posts share SendForPosts, which touches the local messages only after the server has
 * accepted the request.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

public partial class ProfileManager
{
    public RequestHandle RequestPostBox(Done? del = null) => Send(RequestNames.PostBox, Nothing(), del);

    public RequestHandle RequestGlobalPost(Done? del = null) => Send(RequestNames.GlobalPostBoxQ, Nothing(), del);

    /// <summary>
    /// The count must be in the reply, but the latest post may be missing and then becomes an empty
    /// text.
    /// </summary>
    public RequestHandle RequestPostBoxNum(Done? del = null) =>
        Send(
            RequestNames.PostBoxNumQ,
            Nothing(),
            del,
            reply => (NumPostBox, LatestPost) = (reply.I[0], reply.S.FirstOrDefault(""))
        );

    public RequestHandle RequestActionPost(IEnumerable<MetaID> internalIDs, Done? del = null) =>
        SendForPosts(RequestNames.ActionPost, [.. internalIDs], RemoveMessage, del);

    public RequestHandle RequestDismissPost(IEnumerable<MetaID> internalIDs, Done? del = null) =>
        SendForPosts(RequestNames.DismissPost, [.. internalIDs], RemoveMessage, del);

    public RequestHandle RequestReadPost(IEnumerable<MetaID> internalIDs, Done? del = null) =>
        SendForPosts(RequestNames.ReadPost, [.. internalIDs], MarkOpened, del);

    public RequestHandle RequestShoutEveryone(
        string titleText,
        string bodyText,
        string buttonText,
        string URLText,
        Done? del = null
    ) =>
        Send(
            RequestNames.ShoutEveryone,
            Named(new ShoutEveryone(new(titleText), new(bodyText), new(buttonText), new(URLText))),
            del
        );

    /// <summary>
    /// Takes a finished list because the ids are used twice: for the request and, later, for the
    /// local change. That change runs before del is told, so a callback already sees the updated
    /// inbox; after an error or a graceful failure it doesn't run.
    /// </summary>
    static RequestHandle SendForPosts(string type, List<MetaID> posts, Action<MetaID> afterwards, Done? del) =>
        Send(type, With(u: posts), del, onSuccess: () => posts.ForEach(afterwards));

    /// <summary>
    /// A post that is no longer held locally is skipped.
    /// </summary>
    void MarkOpened(MetaID post) => FindMessage(post)?.OpenedDate = new ServerTime(GetServerTime());
}
