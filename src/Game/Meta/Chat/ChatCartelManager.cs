/// <summary>Keeps the cartel's chat up to date, and counts the lines that the player hasn't seen.</summary>
public sealed class ChatCartelManager : MonoSingletonAuto<ChatCartelManager>, IGameFlow
{
    const string SeenKey = "UI_Chat_LastSeenServerTime";

    const int ChatsOfLocalMessages = 3; // times as many as the server keeps

    static readonly string[] departures = ["TX_CARTELMESSAGE_LeaveCartel", "TX_CARTELMESSAGE_PlayerKicked"];

    static readonly string[] changesOfMembers =
    [
        .. departures,
        "TX_CARTELMESSAGE_JoinCartel",
        "TX_CARTELMESSAGE_Promoted",
        "TX_CARTELMESSAGE_Demoted",
    ];

    readonly ChatPoll poll;
    MetaID? cartel; // whose chat it is
    int newMessageCount;
    DateTime? lastNotifiedMessageTime; // of the newest line that the player has seen

    public ChatCartelManager() => poll = new ChatPoll(() => ChatPoll.SpansFor(IsViewing));

    /// <summary>Whether the side window is open, so that nothing counts as unseen.</summary>
    public bool IsViewing { get; set; }

    /// <summary>Grows with each check, so that the page knows when to look again.</summary>
    public int UpdateCounter => poll.Count;

    /// <summary>Grows whenever there is news that somebody came, went or got another rank.</summary>
    public int ChangesOfMembers { get; private set; }

    /// <summary>Lines that the game itself has added to the cartel's chat. Nobody else sees them.</summary>
    public List<MetaChatMessage> AllLocalMessages { get; } = [];

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        poll.Reset();
        AllLocalMessages.Clear();
        (cartel, newMessageCount, lastNotifiedMessageTime) = (null, 0, null);
        return null;
    }

    /// <summary>Asks the server if it is time to.</summary>
    public void DoUpdate()
    {
        if (ProfileManager.Instance.GetProfile().CartelUID != cartel)
            BeginAnew();
        if (!poll.TryBegin())
            return;
        lastNotifiedMessageTime ??= PlayerPrefsHelper.ReadTime(SeenKey) ?? ProfileManager.Instance.GetServerTime();
        if (CartelHelpers.GetIsPlayerCartelValid())
            ProfileManager.Instance.RequestCartelChatGetAll(
                MetaConstsManager.metaConsts.chatCartelMaxMessageCount,
                handle => poll.End(hasNews: !handle.AckResponse() && CountNews())
            );
        else
            poll.End(hasNews: false);
    }

    public void RequestUpdate() => poll.Hurry();

    /// <summary>Shows a line of the game's own at the next check. It needs an identifier and a time.</summary>
    public void InjectLocalMessage(MetaChatMessage chatMessage)
    {
        if (AllLocalMessages.Count >= ChatsOfLocalMessages * MetaConstsManager.metaConsts.chatCartelMaxMessageCount)
            return;
        AllLocalMessages.Add(chatMessage);
        newMessageCount++;
    }

    /// <summary>Whether the chat's latest news of that player is that he has gone.</summary>
    public static bool GetHasPlayerKickedOrLeftCartelMessage(MetaID profileID) =>
        profileID.Valid
        && ProfileManager.Instance.cartelChat.messages.Find(message =>
            message is { MsgType: MetaChatType.NewCartel, Strs.Length: > 0 } && message.ProfileID == profileID
        )
            is { } last
        && departures.Contains(last.Slot(0));

    public int GetUnseenCount() => IsViewing ? 0 : newMessageCount;

    /// <summary>Marks all lines as seen.</summary>
    /// <param name="time">The time of the newest line; null if the chat is now empty.</param>
    public void Sync(DateTime? time)
    {
        newMessageCount = 0;
        if (time is not { } newest || newest <= lastNotifiedMessageTime)
            return;
        lastNotifiedMessageTime = newest;
        PlayerPrefsHelper.WriteTime(SeenKey, newest);
    }

    /// <summary>The player has left his cartel, or is in another.</summary>
    void BeginAnew()
    {
        var profile = ProfileManager.Instance;
        (cartel, newMessageCount) = (profile.GetProfile().CartelUID, 0);
        profile.cartelChat = new MetaChatCache(ignoreHistoric: false);
        AllLocalMessages.Clear();
        if (CartelHelpers.GetIsPlayerCartelValid())
        {
            if (PlayerPrefsHelper.ReadTime(SeenKey) == null)
                PlayerPrefsHelper.WriteTime(SeenKey, profile.GetServerTime()); // or he isn't told of what comes while he is away
            profile.RequestCartelMember(static handle => handle.AckResponse()); // some lines are only for the higher ranks
        }
        poll.Hurry();
    }

    /// <summary>Whether the last reply has brought unseen lines; the player's own lines count too.</summary>
    bool CountNews()
    {
        var profile = ProfileManager.Instance;
        var joined = profile.CartelMember?.Joined?.Time; // what was written before is no news to him
        var seen = joined > lastNotifiedMessageTime ? joined : lastNotifiedMessageTime;
        var news = profile.cartelChat.newMessages.FindAll(message =>
            ChatHelpers.GetIsValidMessage(message) && message.TimeStamp?.Time > seen
        );
        newMessageCount += news.Count(static message => !ChatHelpers.IsOwn(message));
        if (
            profile.cartelChat.newMessages.Exists(static message =>
                message is { MsgType: MetaChatType.NewCartel, Strs.Length: > 0 }
                && changesOfMembers.Contains(message.Slot(0))
            )
        )
            ChangesOfMembers++;
        return news.Count > 0;
    }
}
