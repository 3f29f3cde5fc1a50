public partial class MetaConsts
{
    public int cartelMaxMembers;
    /// <summary>
    /// The four arrays share one index order, so a permission has the same position in each, and a
    /// new one needs an element in all four. An array that is shorter than the enumeration has no
    /// element for its last members.
    /// </summary>
    public bool[] cartelLeaderPermit = []; // the permissions of each rank, by MetaCartelPermitIndex
    public bool[] cartelCoLeaderPermit = [];
    public bool[] cartelElderPermit = [];
    public bool[] cartelMemberPermit = [];
    public int cartelMaxNameLength;
    public int cartelMaxMottoLength;
    public int cartelMaxSearchLength;
    public string cartelCostToCreate2 = "";
    public int cartelCreateMinPlayerTrophy;
    public int cartelCreateMaxPlayerTrophy;
    public int cartelCreateMinTrophyStep;
    /// <summary>
    /// Minutes, while the chat intervals below are in seconds: 5 here is as long as 300 there.
    /// </summary>
    public int cartelMemberUpdateMinutes;
    public int cartelMinHeroLevel;
    public string[] cartelIconColours = [];
    public int cartelIconBackgroundCount;
    public int cartelIconForegroundCount;

    public int chatCartelMaxMessageCount;
    public int chatGlobalMessagesRefresh_IntervalMin; // seconds, as are all intervals here
    public int chatGlobalMessagesRefresh_IntervalMax;
    public int chatGlobalMessagesRefresh_IntervalDelta;
    public int chatGlobalMaxMessageCount;
    public int chatMaxMessageLength;
    public int chatLifetimeBanMinDays;
    public float chatMaximumMessageTextHeight; // taller messages are folded
    public int chatPMMaxRoomCount;
    public int chatPMMaxMessageCount;
    public int chatPMMaxMessageLength;
    public int chatPMMessagesRefresh_IntervalMin;
    public int chatPMMessagesRefresh_IntervalMax;
    public int chatPMMessagesRefresh_IntervalDelta;
    public int inboxNewPostCheck_IntervalMin;
    public int inboxNewPostCheck_IntervalMax;
    public int inboxNewPostCheck_IntervalDelta;
    /// <summary>
    /// Fractions count: 0.5 is 12 hours. Zero is a special case and means no limit, not immediate
    /// removal.
    /// </summary>
    public float inboxUnreadMessageLifetime; // days; 0 keeps unread messages for ever
    /// <summary>
    /// Separate from the limit for unread messages, so a message's lifetime can differ once it is
    /// read.
    /// </summary>
    public float inboxReadMessageLifetime; // days
    public bool inboxClientCheckMsgCriteria;
    public int chatCartelMessagesRefresh_IntervalMin;
    public int chatCartelMessagesRefresh_IntervalMax;
    public int chatCartelMessagesRefresh_IntervalDelta;
    public int chatNewPostCheck_IntervalMin;
    public int chatNewPostCheck_IntervalMax;
    public int chatNewPostCheck_IntervalDelta;
    public int chatMaxMuteUsers;

    public string[] comebackNotifText = [];
    /// <summary>
    /// Paired with the texts by index, so the text at index 2 uses the number at index 2. Adding,
    /// removing or moving an entry in one array needs the same change in the other.
    /// </summary>
    public float[] comebackNotifDays = []; // one for each text
    public string[] serverNotifsText = [];
    /// <summary>
    /// A set of bits, not a count: 5 is 101 in binary and turns on the types of bits 0 and 2, and 0
    /// turns on none.
    /// </summary>
    public int serverNotifsEnabled; // one bit for each type
    public int[] serverNotifsUIOrder = [];
    public int defaultNotifFlags;
    public float pvpChestForgotNotifHours;
    public bool enableOneSignal;
    public bool syncOneSignalLang;

    public string optionsURL_Facebook = "";
    public string optionsURL_Forums = "";
    public string optionsURL_Instagram = "";
    public string optionsURL_Legal = "";
    public string optionsURL_Mobcrush = "";
    public string optionsURL_PrivacyPolicy = "";
    public string optionsURL_TermsOfService = "";
    public string optionsURL_Twitch = "";
    public string optionsURL_Twitter = "";
    public string optionsURL_Updates = "";
    public string optionsURL_YouTube = "";
    public string options_FacebookApp = "";
    public string optionsURL_ZenDeskReport = "";
    /// <summary>
    /// The two bits add up: 3 stands for both, and 0 for neither.
    /// </summary>
    public int optionsHAS_VisibilityMask; // 1 for the help centre, 2 for the forums
    public bool options_FacebookLike;
    public string[] socialAchievements = [];
    public string[] socialLeaderboards = [];
    public string[] facebookLoginReward = [];
    public string[] facebookLikeReward = [];
    public string[] rewardForRedeem = [];
    public string[] rewardForInvite = [];
    public int inviteCodeLength;

    /// <summary>
    /// A value of 90 is an hour and a half; code that works in seconds must multiply by 60, which
    /// gives 5400.
    /// </summary>
    public int leaderboardsFetchInterval_PlayerRank; // minutes, like the next three
    public int leaderboardsFetchInterval_TopN;
    public int leaderboardsFetchInterval_ArenaHighscore;
    public int leaderboardsFetchInterval_Highscore;
    public int leaderboardsDefaultFetchCount;
    public string leaderboardsID_PlayerTrophies = "";
    public string[] leaderboardsIDs_List = [];
    public string[] leaderboardsIDs_PvPHighscore = [];
    public int leagueTrophyResetValue;
}
