using Done = System.Action<RequestHandle>;

// For tools and tests. Only a server started for developers accepts these requests.
public partial class ProfileManager
{
    /// <summary>Puts a post into the player's own inbox.</summary>
    /// <param name="card">True for a present, false for news.</param>
    /// <param name="urlOrFriendly">The reward in the present, or the web page that the news links to.</param>
    /// <param name="extras">
    /// Values for the text. "ClaimDate:90" and "ExpireDate:90" instead set the post's dates, in minutes from now.
    /// </param>
    /// <param name="autoAction">Whether the present is collected automatically.</param>
    public RequestHandle DebugRequestAddPost(
        bool card,
        string title,
        string body,
        string urlOrFriendly,
        IEnumerable<string> extras,
        bool autoAction,
        Done? del = null
    ) =>
        Send(
            RequestNames.DebugAddPost,
            With([title, body, urlOrFriendly, .. extras], [Flag(card), Flag(autoAction)]),
            del
        );

    public RequestHandle DebugRequestAddReward(string rewardString, Done? del = null) =>
        DebugRequestAddReward([rewardString], del);

    public RequestHandle DebugRequestAddReward(string[] rewardString, Done? del = null)
    {
        SnapshotCards();
        return Send(RequestNames.DebugAddReward, With(rewardString), del);
    }

    /// <summary>Has the server log whether a network address may make more profiles in this hour.</summary>
    public RequestHandle DebugRequestTestFunction(string ip, Done? del = null) =>
        Send(RequestNames.DebugTestFunction, With([ip]), del);

    /// <summary>Lets a network address make new profiles again.</summary>
    public RequestHandle DebugRequestTestFunction2(string ip, Done? del = null) =>
        Send(RequestNames.DebugTestFunction2, With([ip]), del);

    public RequestHandle DebugRequestTestFunctionUber(
        MetaDebugFunction debugFunction,
        string str1,
        string str2,
        Done? del = null
    ) => Send(RequestNames.DebugTestFunctionUber, With([str1, str2], [(int)debugFunction]), del);

    public RequestHandle DebugRequestDeleteCard(MetaID internalID, Done? del = null) =>
        Send(RequestNames.DebugRemoveCard, With(u: [internalID]), del);

    public RequestHandle DebugRequestRemoveAllCards(Done? del = null) =>
        Send(RequestNames.DebugRemoveAllCards, Nothing(), del);

    public RequestHandle DebugRequestResetGameCentre(Done? del = null)
    {
        ProfilePermutation = (int)ProfilePermutationEnum.Unknown;
        return Send(RequestNames.DebugResetGameCentre, Nothing(), del);
    }

    /// <summary>Lists the kept copies in the log.</summary>
    public RequestHandle DebugRequestGetProfileCloneList(Done? del = null) =>
        Send(RequestNames.DebugGetProfileCloneList, With([ServerDataManager.uIDFileExt]), del, LogClones);

    /// <summary>Keeps the player's progress under a name.</summary>
    /// <param name="scope">A <see cref="MetaProfileCloneScope"/>; the same below.</param>
    public RequestHandle DebugRequestStoreProfileCloneData(int scope, string name, Done? del = null) =>
        Send(RequestNames.DebugStoreProfileCloneData, With([name], [scope], []), del);

    /// <summary>Goes back to a copy.</summary>
    /// <param name="optionalName">Finds the copy if there is no valid identifier.</param>
    public RequestHandle DebugRequestApplyProfileCloneData(
        string optionalName,
        int scope,
        MetaID id,
        Done? del = null
    ) => Send(RequestNames.DebugApplyProfileCloneData, With([optionalName], [scope], [id]), del);

    public RequestHandle DebugRequestDeleteProfileCloneData(int scope, MetaID id, Done? del = null) =>
        Send(RequestNames.DebugDeleteProfileCloneData, With([], [scope], [id]), del);

    /// <summary>Fills the chats with lines from the player, for which the texts take turns.</summary>
    public RequestHandle DebugRequestSpamChatRoom(
        MetaID globalChatRoom,
        IEnumerable<string> messages,
        int numGlobalChatMessages,
        int numCartelChatMessages,
        Done? del = null
    ) =>
        Send(
            RequestNames.DebugSpamChatRoom,
            With(Encoded(messages), [numGlobalChatMessages, numCartelChatMessages], [globalChatRoom]),
            del
        );

    static void LogClones(CardMessageResponse reply)
    {
        foreach (var clone in reply.Payload<List<MetaProfileClonePeek>>())
            Log.Info($"[SERVER] It has the copy {clone}");
    }
}
