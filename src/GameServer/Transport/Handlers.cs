/*
 * Maps the type of a request, which the endpoint takes from the URL path, to the method that
 * answers it. Dispatcher looks in ForAnybody first, answers file requests itself, then tries
 * ForPlayers, and ForDevelopers last; a type found in none of them is refused. Handlers return
 * nothing: they write into the request's reply or throw a Refusal. The tables are filled once,
 * when the class is first used, and concurrent requests read them without a lock, so nothing may
 * be added or removed later.
 */
namespace Vaskel.GameServer;

/// <summary>Which method answers which type of request.</summary>
static class Handlers
{
    /// <summary>
    /// In characters, and inclusive: NameOf lets a type of 40 ASCII letters and digits through as
    /// it is, while one of 41 becomes "A request", as does "a/b" because of its slash. The type
    /// comes from the sender's URL, so this also bounds what one refusal can add to a log line. A
    /// handled type that is longer, or has an underscore in it, would still be answered, but its
    /// refusals couldn't be told apart in the log.
    /// </summary>
    const int LongestName = 40;

    /// <summary>These need no session.</summary>
    public static Dictionary<string, Action<Request>> ForAnybody { get; } =
        new()
        {
            [RequestNames.Connect] = LoginRequests.Connect,
            [RequestNames.DataFilesHashes] = DataFileRequests.ListFiles,
            [RequestNames.CreateProfile] = LoginRequests.CreateProfile,
            [RequestNames.LogIn] = LoginRequests.LogIn,
        };

    /// <summary>
    /// These run in AnswerPlayer, in a transaction and in the session's turn, after the session,
    /// the request's number and a block on the player have been checked. The last letter of the
    /// type decides what follows: after one that ends in Q, nothing is saved, no reply is kept and
    /// the session doesn't advance, so its handler must not change the player. After any other,
    /// AnswerOnce saves the player and keeps the reply for a repeat. Several types may share a
    /// handler, but a type listed twice silently keeps only its later entry.
    /// </summary>
    public static Dictionary<string, Action<Player, Request>> ForPlayers { get; } =
        new()
        {
            [RequestNames.Time] = OnlyAnswer,
            [RequestNames.GlobalPostBoxQ] = OnlyAnswer,
            [RequestNames.Profile] = SendProfile,
            [RequestNames.GetCards] = SendProfile,
            [AccountRequests.HotTweakRequest] = AccountRequests.HotTweak,
            [RequestNames.SetClientData] = AccountRequests.SetClientData,
            [RequestNames.SetClientData2] = AccountRequests.SetClientDataAt,
            [RequestNames.ProfileRename] = AccountRequests.Rename,
            [RequestNames.ProfileLocationChange] = AccountRequests.ChangeLocation,
            [RequestNames.RegisterNotifications] = AccountRequests.RegisterNotifications,
            [RequestNames.RegisterFB] = AccountRequests.RegisterSocialNetwork,
            [RequestNames.RegisterFBLike] = AccountRequests.RegisterLike,
            [RequestNames.RedeemInvite] = AccountRequests.RedeemInvite,
            [RequestNames.ProfilePeek] = AccountRequests.Peek,
            [RequestNames.QueryGameCentre] = LoginRequests.QueryLink,
            [RequestNames.GenerateCode] = TransferRequests.GenerateCode,
            [RequestNames.VerifyCode] = TransferRequests.VerifyCode,
            [RequestNames.TransferProfile] = TransferRequests.TransferProfile,
            [RequestNames.BanProfile] = StaffRequests.Ban,
            [RequestNames.GiftOtherUser] = StaffRequests.Gift,
            [RequestNames.ShoutEveryone] = StaffRequests.Shout,
            [RequestNames.StartMission] = MissionRequests.Start,
            [RequestNames.EndMission] = MissionRequests.End,
            [RequestNames.StarBarReward] = MissionRequests.ClaimStarBarReward,
            [RequestNames.Consume] = CardRequests.Consume,
            [RequestNames.SellCards] = CardRequests.OpenChests,
            [RequestNames.CollectRewards] = CardRequests.CollectRewards,
            [RequestNames.StartLevelUp] = UpgradeRequests.StartPart,
            [RequestNames.LevelUp] = UpgradeRequests.LevelUp,
            [RequestNames.FinishLevelUp] = UpgradeRequests.Finish,
            [RequestNames.PurchaseItem] = CatalogueRequests.Buy,
            [RequestNames.PurchaseItemMultiple] = CatalogueRequests.BuySeveral,
            [RequestNames.PurchaseEnergy] = CatalogueRequests.BuyEnergy,
            [RequestNames.PurchaseIntent] = PurchaseRequests.Intend,
            [RequestNames.PurchaseCancel] = PurchaseRequests.Cancel,
            [RequestNames.PurchaseRecord] = PurchaseRequests.Record,
            [RequestNames.PurchaseApply] = PurchaseRequests.Apply,
            [RequestNames.Advert] = AdvertRequests.Reward,
            [RequestNames.Offer] = OfferRequests.Make,
            [RequestNames.OfferClick] = OnlyAnswer,
            [RequestNames.OfferBuy] = OfferRequests.Buy,
            [RequestNames.UpdateLootDrop] = SupplyDropRequests.Update,
            [RequestNames.AssignIIDs] = LoadoutRequests.Assign,
            [RequestNames.ArenaGetScoresQ] = ArenaRequests.SendOpponents,
            [RequestNames.ArenaSetScoreQ] = ArenaRequests.SetScore,
            [RequestNames.PvPFind] = MatchRequests.Find,
            [RequestNames.PvPJoin] = MatchRequests.Join,
            [RequestNames.PvPLeave] = MatchRequests.Leave,
            [RequestNames.PvPUpdate] = MatchRequests.Update,
            [RequestNames.PvPWatchQ] = MatchRequests.Watch,
            [RequestNames.PvPHeartBeatQ] = MatchRequests.Watch,
            [RequestNames.PvPMatchRespawn] = MatchRequests.Watch,
            [RequestNames.PvPMatchStart] = MatchRequests.Start,
            [RequestNames.PvPMatchUpdate] = MatchRequests.Push,
            [RequestNames.PvPMatchUpdateQ] = MatchRequests.Push,
            [RequestNames.PvPMatchRestart] = MatchRequests.Restart,
            [RequestNames.PvPMatchEnd] = MatchRequests.End,
            [RequestNames.ChatFindChatRoom] = GlobalChat.Find,
            [RequestNames.ChatFindChatRoom2] = GlobalChat.Find,
            [RequestNames.ChatPut2] = GlobalChat.Put,
            [RequestNames.ChatGetAllQ] = GlobalChat.SendLatest,
            [RequestNames.CartelChatPut2] = CartelChat.Put,
            [RequestNames.CartelChatGetAllQ] = CartelChat.SendLatest,
            [RequestNames.CartelChatGetItems] = CartelChat.SendLines,
            [RequestNames.PrivateChatDirectPM] = PrivateChat.PutDirect,
            [RequestNames.PrivateChatPutMsg] = PrivateChat.Put,
            [RequestNames.PrivateChatGetAllMsgQ] = PrivateChat.SendLatest,
            [RequestNames.PrivateChatGetRoomsQ] = PrivateChat.ListRooms,
            [RequestNames.PrivateChatSetPMStatus] = PrivateChat.SetStatus,
            [RequestNames.PrivateChatApprove] = PrivateChat.Approve,
            [RequestNames.PrivateChatLeave] = PrivateChat.Leave,
            [RequestNames.ChatUpdateMutes] = MuteRequests.Update,
            [RequestNames.PostBoxNumQ] = InboxRequests.CountPosts,
            [RequestNames.PostBox] = InboxRequests.SendPosts,
            [RequestNames.ActionPost] = InboxRequests.Act,
            [RequestNames.DismissPost] = InboxRequests.Dismiss,
            [RequestNames.ReadPost] = InboxRequests.MarkRead,
            [RequestNames.LBsQ] = BoardRequests.Show,
            [RequestNames.CreateCartel3] = CartelRequests.Found,
            [RequestNames.ChangeCartelDetails3] = CartelRequests.ChangeDetails,
            [RequestNames.RandomCartels] = CartelRequests.ListSome,
            [RequestNames.CartelSearch2] = CartelRequests.Search,
            [RequestNames.CartelDataQ] = CartelRequests.SendCartel,
            [RequestNames.CartelMembers] = CartelRequests.SendMembers,
            [RequestNames.CartelMemberQ] = MemberRequests.SendOwn,
            [RequestNames.CartelMemberUpdate] = MemberRequests.UpdateOwn,
            [RequestNames.JoinCartel] = MemberRequests.Join,
            [RequestNames.CartelChatRequestJoin] = MemberRequests.AskToJoin,
            [RequestNames.CartelActionRequest] = MemberRequests.AnswerRequest,
            [RequestNames.CartelInviteMember] = MemberRequests.Invite,
            [RequestNames.ChangeCartelMemberRank] = MemberRequests.ChangeRank,
            [RequestNames.LeaveCartel] = MemberRequests.Leave,
        };

    /// <summary>
    /// Consulted only if the server runs with the developer option; without it, these types get the
    /// same refusal as unknown ones. A type that is also in ForPlayers never reaches its entry
    /// here, since that table is asked first. Otherwise the entries are treated like those for
    /// players: they need a session and the right request number, and the same rule about a final Q
    /// applies. The removal of all cards goes through a copy made by ToList, because a collection
    /// can't be relied on to survive removals while it is being enumerated.
    /// </summary>
    public static Dictionary<string, Action<Player, Request>> ForDevelopers { get; } =
        new()
        {
            [RequestNames.DebugAddPost] = StaffRequests.AddPost,
            [RequestNames.DebugAddReward] = StaffRequests.AddReward,
            [RequestNames.DebugRemoveCard] = static (player, request) => player.Remove(player.OwnedCard(request.Id(0))),
            [RequestNames.DebugRemoveAllCards] = static (player, _) => player.Cards.ToList().ForEach(player.Remove),
            [RequestNames.DebugResetGameCentre] = static (player, request) =>
                request.Store.Link(player.Record, account: null),
            [RequestNames.DebugGetProfileCloneList] = CloneRequests.List,
            [RequestNames.DebugStoreProfileCloneData] = CloneRequests.Keep,
            [RequestNames.DebugApplyProfileCloneData] = CloneRequests.Apply,
            [RequestNames.DebugDeleteProfileCloneData] = CloneRequests.Delete,
            [RequestNames.PrivateChatCreateGroup] = PrivateChat.CreateGroup, // no screen begins a group, or leaves one
            [RequestNames.DebugSpamChatRoom] = StaffRequests.FillChats,
            [RequestNames.DebugTestFunction] = StaffRequests.ShowLimit,
            [RequestNames.DebugTestFunction2] = StaffRequests.LiftLimit,
            [RequestNames.DebugTestFunctionUber] = StaffRequests.Try,
        };

    /// <summary>For the log, where a type that nobody handles has to be named, but no text from strangers may stand.</summary>
    public static string NameOf(string type) =>
        type.Length <= LongestName && type.All(char.IsAsciiLetterOrDigit) ? type : "A request";

    /// <summary>
    /// Stands under two types, so a game that asks for its cards gets the same full answer as one
    /// that asks for its profile. On the way through AnswerOnce, due upgrades have been completed
    /// before this runs, and with a trusted clock the season has been ended too, so the answer
    /// already includes both.
    /// </summary>
    static void SendProfile(Player player, Request request)
    {
        // Comes before TellEverything, so that the game is told of the profile as it stands after
        // the mending. The other order could leave the game with a state that the server no longer
        // holds.
        ProfileMend.Apply(player, request);
        player.TellEverything();
    }

    /// <summary>For requests that ask only for what every reply brings.</summary>
    static void OnlyAnswer(Player player, Request request) { }
}
