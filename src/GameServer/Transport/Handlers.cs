namespace Vaskel.GameServer;

/// <summary>Which method answers which type of request.</summary>
static class Handlers
{
    /// <summary>These need no session.</summary>
    public static Dictionary<string, Action<Request>> ForAnybody { get; } =
        new()
        {
            ["Connect"] = LoginRequests.Connect,
            ["DataFilesHashes"] = DataFileRequests.ListFiles,
            ["CreateProfile"] = LoginRequests.CreateProfile,
            ["LogIn"] = LoginRequests.LogIn,
        };

    public static Dictionary<string, Action<Player, Request>> ForPlayers { get; } =
        new()
        {
            ["Time"] = OnlyAnswer,
            ["GlobalPostBoxQ"] = OnlyAnswer,
            ["Profile"] = SendProfile,
            ["GetCards"] = SendProfile,
            [AccountRequests.HotTweakRequest] = AccountRequests.HotTweak,
            ["SetClientData"] = AccountRequests.SetClientData,
            ["SetClientData2"] = AccountRequests.SetClientDataAt,
            ["ProfileRename"] = AccountRequests.Rename,
            ["ProfileLocationChange"] = AccountRequests.ChangeLocation,
            ["RegisterNotifications"] = AccountRequests.RegisterNotifications,
            ["RegisterFB"] = AccountRequests.RegisterSocialNetwork,
            ["RegisterFBLike"] = AccountRequests.RegisterLike,
            ["RedeemInvite"] = AccountRequests.RedeemInvite,
            ["ProfilePeek"] = AccountRequests.Peek,
            ["QueryGameCentre"] = LoginRequests.QueryLink,
            ["GenerateCode"] = TransferRequests.GenerateCode,
            ["VerifyCode"] = TransferRequests.VerifyCode,
            ["TransferProfile"] = TransferRequests.TransferProfile,
            ["BanProfile"] = StaffRequests.Ban,
            ["GiftOtherUser"] = StaffRequests.Gift,
            ["ShoutEveryone"] = StaffRequests.Shout,
            ["StartMission"] = MissionRequests.Start,
            ["EndMission"] = MissionRequests.End,
            ["StarBarReward"] = MissionRequests.ClaimStarBarReward,
            ["Consume"] = CardRequests.Consume,
            ["SellCards"] = CardRequests.OpenChests,
            ["CollectRewards"] = CardRequests.CollectRewards,
            ["StartLevelUp"] = UpgradeRequests.StartPart,
            ["LevelUp"] = UpgradeRequests.LevelUp,
            ["FinishLevelUp"] = UpgradeRequests.Finish,
            ["PurchaseItem"] = CatalogueRequests.Buy,
            ["PurchaseItemMultiple"] = CatalogueRequests.BuySeveral,
            ["PurchaseEnergy"] = CatalogueRequests.BuyEnergy,
            ["PurchaseIntent"] = PurchaseRequests.Intend,
            ["PurchaseCancel"] = PurchaseRequests.Cancel,
            ["PurchaseRecord"] = PurchaseRequests.Record,
            ["PurchaseApply"] = PurchaseRequests.Apply,
            ["Advert"] = AdvertRequests.Reward,
            ["Offer"] = OfferRequests.Make,
            ["OfferClick"] = OnlyAnswer,
            ["OfferBuy"] = OfferRequests.Buy,
            ["UpdateLootDrop"] = SupplyDropRequests.Update,
            ["AssignIIDs"] = LoadoutRequests.Assign,
            ["ArenaGetScoresQ"] = ArenaRequests.SendOpponents,
            ["ArenaSetScoreQ"] = ArenaRequests.SetScore,
            ["PvPFind"] = MatchRequests.Find,
            ["PvPJoin"] = MatchRequests.Join,
            ["PvPLeave"] = MatchRequests.Leave,
            ["PvPUpdate"] = MatchRequests.Update,
            ["PvPWatchQ"] = MatchRequests.Watch,
            ["PvPHeartBeatQ"] = MatchRequests.Watch,
            ["PvPMatchRespawn"] = MatchRequests.Watch,
            ["PvPMatchStart"] = MatchRequests.Start,
            ["PvPMatchUpdate"] = MatchRequests.Push,
            ["PvPMatchUpdateQ"] = MatchRequests.Push,
            ["PvPMatchRestart"] = MatchRequests.Restart,
            ["PvPMatchEnd"] = MatchRequests.End,
            ["ChatFindChatRoom"] = GlobalChat.Find,
            ["ChatFindChatRoom2"] = GlobalChat.Find,
            ["ChatPut2"] = GlobalChat.Put,
            ["ChatGetAllQ"] = GlobalChat.SendLatest,
            ["CartelChatPut2"] = CartelChat.Put,
            ["CartelChatGetAllQ"] = CartelChat.SendLatest,
            ["PrivateChatDirectPM"] = PrivateChat.PutDirect,
            ["PrivateChatPutMsg"] = PrivateChat.Put,
            ["PrivateChatGetAllMsgQ"] = PrivateChat.SendLatest,
            ["PrivateChatGetRoomsQ"] = PrivateChat.ListRooms,
            ["PrivateChatSetPMStatus"] = PrivateChat.SetStatus,
            ["ChatUpdateMutes"] = MuteRequests.Update,
            ["PostBoxNumQ"] = InboxRequests.CountPosts,
            ["PostBox"] = InboxRequests.SendPosts,
            ["ActionPost"] = InboxRequests.Act,
            ["DismissPost"] = InboxRequests.Dismiss,
            ["ReadPost"] = InboxRequests.MarkRead,
            ["LBsQ"] = BoardRequests.Show,
            ["CreateCartel3"] = CartelRequests.Found,
            ["ChangeCartelDetails3"] = CartelRequests.ChangeDetails,
            ["RandomCartels"] = CartelRequests.ListSome,
            ["CartelSearch2"] = CartelRequests.Search,
            ["CartelDataQ"] = CartelRequests.SendCartel,
            ["CartelMembers"] = CartelRequests.SendMembers,
            ["CartelMemberQ"] = MemberRequests.SendOwn,
            ["CartelMemberUpdate"] = MemberRequests.UpdateOwn,
            ["JoinCartel"] = MemberRequests.Join,
            ["CartelChatRequestJoin"] = MemberRequests.AskToJoin,
            ["CartelActionRequest"] = MemberRequests.AnswerRequest,
            ["CartelInviteMember"] = MemberRequests.Invite,
            ["ChangeCartelMemberRank"] = MemberRequests.ChangeRank,
            ["LeaveCartel"] = MemberRequests.Leave,
        };

    public static Dictionary<string, Action<Player, Request>> ForDevelopers { get; } =
        new()
        {
            ["DebugAddReward"] = StaffRequests.AddReward,
            ["DebugRemoveCard"] = static (player, request) => player.Remove(player.OwnedCard(request.Id(0))),
            ["DebugRemoveAllCards"] = static (player, _) => player.Cards.ToList().ForEach(player.Remove),
            ["DebugResetGameCentre"] = static (player, request) => request.Store.Link(player.Record, account: null),
        };

    /// <summary>For the log, where no stranger's text belongs.</summary>
    public static string NameOf(string type) =>
        ForAnybody.ContainsKey(type) || ForPlayers.ContainsKey(type) || type == DataFileRequests.FileRequest
            ? type
            : "A request";

    static void SendProfile(Player player, Request request)
    {
        NewPlayer.AddCommonCards(player, request);
        player.TellEverything();
    }

    /// <summary>These ask for nothing but what any reply brings.</summary>
    static void OnlyAnswer(Player player, Request request) { }
}
