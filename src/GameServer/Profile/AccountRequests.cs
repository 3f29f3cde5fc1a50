/*
 * Answers requests with which a player changes or reads profile data. The handlers take their
 * values from Request, then change the Player or add an answer to the reply; none of them saves,
 * since Player.SaveAndTell writes the record and reports what differs. One-time rewards go through
 * GrantOnce, which pairs the grant with a flag in the profile, and both ways of storing client
 * data end in KeepClientData.
 */
using System.Text;

namespace Vaskel.GameServer;

/// <summary>What any player may do with his own profile.</summary>
static class AccountRequests
{
    public const string HotTweakRequest = "HotTweak";
    public const string ClientDataCard = "miscClientData";

    /// <summary>
    /// Slots 0 to 2 exist. Stored texts are copied only up to this count, so a lower number drops
    /// the later ones at the next write.
    /// </summary>
    const int ClientDataSlots = 3;
    const int LongestForeignId = 256;

    public static void HotTweak(Player _, Request request) =>
        request.Reply.AddJson(
            MetaMessageResponseID.ResponseGeneric,
            request.Tables.Files.Source.Text(ProfileManager.CreateHotTweakFileName(request.Text(0)))
                ?? throw new Refusal("Unknown version")
        );

    public static void SetClientData(Player player, Request request) =>
        KeepClientData(player, request, static index => index);

    /// <summary>
    /// Text i goes to the slot that number i names: numbers 2, 0 with texts "a", "b" fill slot 2
    /// with "a" and slot 0 with "b". Negative slots must be refused here, because KeepClientData
    /// checks only the upper end.
    /// </summary>
    public static void SetClientDataAt(Player player, Request request) =>
        KeepClientData(player, request, index => request.Number(index, least: 0));

    public static void Rename(Player player, Request request)
    {
        ChatLines.RefuseIfBanned(player, request);
        var name = request.TypedText(0).Trim();
        // Counts code points after trimming, so a letter that takes two chars in UTF-16 counts
        // once.
        var letters = name.EnumerateRunes().ToList();
        // The game's keyboard lets one letter more through than it is asked to.
        Refusal.Unless(
            letters.Count > 0 && letters.Count <= request.Consts.playerMaxNameLength + 1,
            "The name is empty or too long"
        );
        Refusal.Unless(
            Names.CanBeRead(name) && !letters.Exists(letter => IsBlackListed(letter, request.Consts)),
            "The name has forbidden characters"
        );
        player.Profile.Name = new MetaUTF8String(name);
    }

    public static void ChangeLocation(Player player, Request request) =>
        player.Profile.Location = request.Number(0, least: 0);

    /// <summary>
    /// Both values are read before either is assigned, so a failure while reading leaves the old
    /// pair whole.
    /// </summary>
    public static void RegisterNotifications(Player player, Request request) =>
        (player.Profile.PushNotifs, player.Profile.PushNotifID) = (
            request.Number(0),
            request.Text(0, LongestForeignId)
        );

    public static void RegisterSocialNetwork(Player player, Request request)
    {
        player.Profile.FaceBookID = request.Text(0, LongestForeignId);
        if (request.Consts.facebookLoginReward is [_, ..] reward) // without one, a later reward is still due
            GrantOnce(player, ref player.Profile.FBGifted, reward);
    }

    /// <summary>
    /// Unlike the login reward, an empty reward here still sets the flag, so one added to the
    /// tables later isn't given.
    /// </summary>
    public static void RegisterLike(Player player, Request request) =>
        GrantOnce(player, ref player.Profile.FBLiked, request.Consts.facebookLikeReward);

    public static void RedeemInvite(Player player, Request request)
    {
        // The player's own code gets the same answer as an unknown one. Both throw before
        // InviteUsed is set, so he can still redeem another.
        if (request.Store.PlayerWithInviteId(request.Text(0)) is not { } host || host.Id == player.Record.Id)
            throw Refusal.Graceful("UnknownCode");
        GrantOnce(player, ref player.Profile.InviteUsed, request.Consts.rewardForRedeem);
    }

    public static void Peek(Player _, Request request) =>
        request.Reply.Result(
            PublicView(
                request.Store.PlayerWithPublicId(request.Id(0)) ?? throw Refusal.Graceful("UnknownPlayer"),
                request
            )
        );

    /// <summary>Name and equipment, but neither money nor what the game keeps for itself.</summary>
    public static MetaProfilePeek PublicView(PlayerRecord player, Request request)
    {
        // Without a cartel both lookups stay null, and the view falls back to icon 0 and the rank
        // Unknown. Cards that the tables lack are left out too, as their kind can't be told.
        var place = request.Store.CartelOf(player.Id);
        var cartel = place == null ? null : request.Store.CartelWithId(place.Cartel);
        return new()
        {
            Name = player.Profile.Name,
            CartelUID = cartel?.InternalID,
            CartelName = cartel?.Name,
            Icon = cartel?.Icon ?? 0,
            Rank = place?.Rank ?? MetaCartelRank.Unknown,
            Location = player.Profile.Location,
            Cards = player.Cards.FindAll(card =>
                request.Tables.Card(card.FID) is not (null or MiscCardDefinition or CommodityCardDefinition)
            ),
        };
    }

    static void KeepClientData(Player player, Request request, Func<int, int> slotOfText)
    {
        var card = player.CardNamed(ClientDataCard);
        // Starts from the stored texts, padded with empty ones to full length, so slots that the
        // request doesn't name keep their content.
        string[] slots =
        [
            .. Enumerable.Range(0, ClientDataSlots).Select(slot => card.GenericStringA?.ElementAtOrDefault(slot) ?? ""),
        ];
        for (var i = 0; i < request.TextCount; i++)
        {
            Refusal.Unless(slotOfText(i) < ClientDataSlots, "There is no such slot");
            slots[slotOfText(i)] = request.Text(i);
        }
        // Assigned only after the loop, so a refused slot leaves all the stored texts as they
        // were.
        card.GenericStringA = slots;
    }

    /// <summary>
    /// The flag is passed by reference and set only once the grant has succeeded. A repeated
    /// request still gets a reward reply, with an empty list, rather than a refusal.
    /// </summary>
    static void GrantOnce(Player player, ref bool granted, string[] rewards)
    {
        player.GrantAndShow(granted ? [] : rewards);
        granted = true;
    }

    /// <summary>
    /// Both ends of a range are forbidden as well. A range that can't be parsed forbids nothing.
    /// </summary>
    static bool IsBlackListed(Rune letter, MetaConsts consts) =>
        consts.nameBlackListCodes.Any(range =>
            Names.TryParseRange(range, out var letters) && letter.Value >= letters.First && letter.Value <= letters.Last
        );
}
