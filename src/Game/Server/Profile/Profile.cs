/// <summary>The player's identity and settings. The server always sends the whole profile.</summary>
public sealed class Profile
{
    public MetaUTF8String Name = new("");
    public string? AdminID; // the id that the player quotes when asking for help; null until the profile has arrived
    public string? InviteID;
    public MetaID? CartelUID;
    public MetaID? ReqCartelMsg; // the player's open request to join one
    public ServerTime? FirstLogin;
    public ServerTime? LastHealthUpdate;
    public float Health;
    public string? FaceBookID;
    public bool Specere;
    public bool InviteUsed;
    public bool FBGifted;
    public bool FBLiked;
    public int Location;
    public int NGC4826; // the role, which selects a table of permissions; 0 for players
    public int InitialRewardIndex;
    public ServerTime? InitialRewardTime;
    public int ConstantRewardIndex;
    public ServerTime? ConstantRewardTime;
    public string[]? ConsumedOffers;
    public ServerTime? ChatBanUntil;
    public float[] ABRnds = []; // from 0 to 100; these determine the player's groups in experiments
    public string? Country;
    public float Random2;
    public int PushNotifs; // one bit for each type
    public string? PushNotifID;
    public PrivateChatStatus PMStatus;
    public bool Eridanus;
    public bool AnalTU; // whether this is a tester, whom analytics treat separately

    /// <summary>Whether the player's role allows it. False in case of doubt.</summary>
    public bool Permits(MetaUserPermitIndex index, MetaConsts? consts)
    {
        var permits = NGC4826 switch
        {
            0 => consts?.permit0,
            3416 => consts?.permit3416,
            5082 => consts?.permit5082,
            6739 => consts?.permit6739,
            _ => null,
        };
        return permits?.ElementAtOrDefault((int)index) ?? false;
    }

    /// <summary>For developers: lists everything that the server says about the player.</summary>
    public override string ToString()
    {
        string?[] lines =
        [
            Name,
            $"AdminID {AdminID}",
            $"InviteID {InviteID}",
            $"InviteUsed {InviteUsed}",
            CartelUID == null ? null : $"Cartel {CartelUID}",
            ReqCartelMsg == null ? null : $"Cartel request {ReqCartelMsg}",
            $"FirstLogin {FirstLogin}",
            $"FaceBookID {FaceBookID}",
            $"FBGifted {FBGifted}",
            $"FBLiked {FBLiked}",
            $"Location {Location}",
            $"NGC4826 {NGC4826}",
            ChatBanUntil?.Time > WallClock.UtcNow ? $"Chat Ban {ChatBanUntil}" : null,
            $"InitialRewardIndex {InitialRewardIndex}",
            $"InitialRewardTime {InitialRewardTime}",
            $"ConstantRewardIndex {ConstantRewardIndex}",
            $"ConstantRewardTime {ConstantRewardTime}",
            $"Push Notifications {PushNotifs} ({PushNotifs:b})",
            $"Private Messaging {PMStatus:d} ({PMStatus})",
            .. (ConsumedOffers ?? []).Select(static offer => $"ConsumedOffers {offer}"),
        ];
        return string.Concat(lines.OfType<string>().Select(static line => $"{line}\n"));
    }
}

public enum PrivateChatStatus
{
    OptIn = 0,
    OptOut = 1,
    ApproveFirst = 2,
}

public enum MetaUserPermitIndex
{
    ProfileBan = 0,
    ChatBan = 1,
    Shout = 2,
    Gift = 3,
    CartelEventAfterJoin = 4,
    ContributeLeaderboard = 5,
    ShowInviteID = 6,
}
