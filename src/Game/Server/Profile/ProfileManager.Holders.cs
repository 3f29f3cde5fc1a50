// The latest data from replies, for the screens that requested it.
public partial class ProfileManager
{
    const int NotCounted = -1;

    public MetaChatCache globalChat = new(ignoreHistoric: false);
    public MetaChatCache cartelChat = new(ignoreHistoric: false);
    public MetaPrivateChatAll privateChat = new();

    InboxStore messages = new();
    List<MetaCartel>? cartelOverviews = [];

    /// <summary>One for each mission that the player has played.</summary>
    public List<MetaMissionStat> MissionStats { get; set; } = [];

    /// <summary>How many posts the server has; -1 until that is known.</summary>
    public int NumPostBox { get; set; } = NotCounted;

    /// <summary>The latest of them; empty if there is none, or the server doesn't tell.</summary>
    public string LatestPost { get; private set; } = "";

    public List<MetaChatMessage>? ChatMessages { get; set; }

    public MetaID? ChatRoomID { get; set; }

    public MetaCartel? CartelData { get; set; }

    public List<MetaCartelMember>? CartelMembers { get; set; }

    /// <summary>The player's own membership.</summary>
    public MetaCartelMember? CartelMember { get; set; }

    public List<MetaCard> CartelCards { get; set; } = [];

    public MetaProfilePeek? ProfilePeek { get; set; }

    public MetaLB? LeaderBoard { get; set; }

    public List<MetaArenaScores>? ArenaScores { get; set; }

    public MetaTransferCode? TransferCode { get; set; }

    public MetaVeryRawRewards? VeryRawRewards { get; set; }

    public MetaPvPSearch? PvpSearch { get; set; }

    public MetaOffer? Offer { get; set; }

    /// <summary>Whether the server has newer hot constants than the game.</summary>
    public bool NewHotTweak { get; set; }

    public static MetaChatMessage? FindChatMessage(List<MetaChatMessage>? msgs, MetaID uid) =>
        msgs?.Find(message => message.InternalID == uid);

    /// <summary>Replaces the previous data on that mission.</summary>
    public void AddMissionStats(MetaMissionStat missionStat)
    {
        var index = MissionStats.FindIndex(known => known.Hash == missionStat.Hash);
        if (index >= 0)
            MissionStats[index] = missionStat;
        else
            MissionStats.Add(missionStat);
    }

    public MetaMissionStat? GetMissionStat(string? hash) => MissionStats.Find(stat => stat.Hash == hash);

    public MetaMissionStat GetMissionStatOrBlank(string? hash) => GetMissionStat(hash) ?? new MetaMissionStat();

    /// <summary>How many stages of a mission are done, up to the first one that isn't.</summary>
    public int GetNextMissionNum(string setID) =>
        GetMissionStat(setID)?.StageData?.Values.TakeWhile(static stage => stage.o != 0).Count() ?? 0;

    public List<MetaMessage> GetMessages(MetaMessage.InBoxGroup group) => messages.GetMessages(group);

    public void AddMessage(MetaMessage msg) => messages.AddMessage(msg);

    public void RemoveMessage(MetaID uid) => messages.RemoveMessage(uid);

    public MetaMessage? FindMessage(MetaID uid) => messages.FindMessage(uid);

    public List<MetaCartel>? GetCartelOverviews() => cartelOverviews;

    public void DropCartelOverviews() => cartelOverviews = [];

    /// <summary>-1 if the player has no cartel.</summary>
    public int GetCartelIcon() => CartelData?.Icon ?? -1;

    void ClearHolders()
    {
        (MissionStats, CartelCards, cartelOverviews) = ([], [], []);
        (messages, NumPostBox, LatestPost) = (new InboxStore(), NotCounted, "");
        (globalChat, cartelChat) = (new MetaChatCache(ignoreHistoric: false), new MetaChatCache(ignoreHistoric: false));
        (privateChat, ChatMessages, ChatRoomID) = (new MetaPrivateChatAll(), null, null);
        (CartelData, CartelMembers, CartelMember) = (null, null, null);
        (ProfilePeek, LeaderBoard, ArenaScores, TransferCode) = (null, null, null, null);
        (VeryRawRewards, PvpSearch, Offer, NewHotTweak) = (null, null, null, false);
    }
}
