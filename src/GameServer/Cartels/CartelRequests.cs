/*
 * Lets players found a cartel, change its details and look cartels up. Found and ChangeDetails
 * bring the player's input through SetDetails, which checks it against the consts and writes it
 * into a MetaCartel in memory. Only the later call to the Store makes it last, so a refusal before
 * that leaves the stored cartel as it was. The lookups read from the Store and answer through List
 * or Tell.
 */
using static MetaCartelPermitIndex;
using static MetaMessageResponseID;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Founding a cartel, changing what it says of itself, and finding one.</summary>
static class CartelRequests
{
    const int MostListed = 20;

    public static void Found(Player player, Request request)
    {
        ChatLines.RefuseIfBanned(player, request);
        Admission.RefuseUnlessEligible(player, request);
        var asked = request.Arguments<CreateCartel>();
        var cartel = new MetaCartel
        {
            InternalID = Store.NewToken(),
            Name = Plain(asked.Name, request.Consts.cartelMaxNameLength),
        };
        if (!Names.CanBeRead(cartel.Name))
            throw Refusal.Graceful("UnreadableName");
        SetDetails(cartel, asked.Details, request.Consts);
        player.Pay([request.Consts.cartelCostToCreate2]);
        // The name is tested by the insertion itself. Enter has to wait for it, as a membership
        // needs a cartel that exists.
        if (!request.Store.Add(cartel))
            throw Refusal.Graceful("NameTaken");
        // Enter instead of Join: founding doesn't count towards CartelsJoinedADay and posts no
        // news in the chat.
        Admission.Enter(player, cartel.InternalID, MetaCartelRank.Leader, request);
    }

    public static void ChangeDetails(Player player, Request request)
    {
        var own = Membership.Of(player, request);
        var cartel = request.Store.CartelWithId(own.Cartel)!;
        // Kept from before SetDetails overwrites them, to tell below which parts the player really
        // changed.
        var (motto, icon, access, trophies) = (cartel.Motto, cartel.Icon, cartel.Access, cartel.MinTrophies);
        SetDetails(cartel, request.Arguments<ChangeCartelDetails>(), request.Consts);
        // A ban from chatting stops only a new motto; the other details can still be changed.
        if (cartel.Motto != motto)
            ChatLines.RefuseIfBanned(player, request);
        RefuseUnless(cartel.Motto == motto, ChangeCartelDescription);
        RefuseUnless(cartel.Icon == icon, ChangeCartelIcon);
        RefuseUnless(cartel.Access == access && cartel.MinTrophies == trophies, ChangeCartelAccess);
        request.Store.Save(cartel);
        Tell(cartel, request);

        void RefuseUnless(bool isSame, MetaCartelPermitIndex permit)
        {
            // A part that stays the same needs no permit, so a member who may change only the icon
            // can send all the details back with a new icon.
            if (!isSame && !request.Consts.Permits(own.Rank, permit))
                throw Refusal.Graceful(Admission.NotPermitted);
        }
    }

    public static void ListSome(Player _, Request request) =>
        List(request.Store.AnyCartels(MostListedFor(request)), request);

    public static void Search(Player _, Request request)
    {
        var name = Plain(request.TypedText(0), request.Consts.cartelMaxSearchLength);
        List(request.Store.CartelsNamed(name, MostListedFor(request)), request);
    }

    /// <summary>
    /// For an unknown id the answer is a cartel with nothing but that id.
    /// </summary>
    public static void SendCartel(Player _, Request request) =>
        Tell(request.Store.CartelWithId(request.Id(0)) ?? new MetaCartel { InternalID = request.Id(0) }, request);

    public static void SendMembers(Player player, Request request)
    {
        // Has to come before MembersOf reads the list, or the player would see his own entry as it
        // was last saved.
        if (player.Profile.CartelUID == request.Id(0))
            Admission.Renew(player, request);
        request.Reply.Add(
            ResponseCartelMembers,
            "Members",
            request.Store.MembersOf(request.Id(0)).ConvertAll(static member => member.Shown)
        );
    }

    public static void Tell(MetaCartel cartel, Request request) =>
        request.Reply.Add(ResponseCartel, "CartelData", cartel);

    static void List(List<MetaCartel> cartels, Request request) =>
        request.Reply.Add(ResponseCartelOverview, "Cartels", cartels);

    /// <summary>
    /// A game that asks for 50 gets at most 20, one that asks for 5 at most 5. The lower bound
    /// matters because SQLite takes a negative LIMIT as no limit.
    /// </summary>
    static int MostListedFor(Request request) => Math.Min(request.Number(0, least: 0), MostListed);

    /// <summary>Unchanged details may lie outside the limits, which may have been wider once.</summary>
    static void SetDetails(MetaCartel cartel, ChangeCartelDetails details, MetaConsts consts)
    {
        // Read before the motto is set, since a missing motto is what marks a new cartel. Without
        // it, a new cartel's icon or MinTrophies of 0 would equal the field's default and go
        // unchecked.
        var isNew = cartel.Motto == null;
        if (isNew || details.Motto != cartel.Motto)
            cartel.Motto = Plain(details.Motto, consts.cartelMaxMottoLength);
        if (isNew || details.Icon != cartel.Icon)
            Refusal.Unless(
                CartelEmblem.Of(details.Icon).Within(consts).Code == details.Icon,
                "There is no such emblem"
            );
        cartel.Icon = details.Icon;
        cartel.Access = (MetaCartel.Accessibility)Refusal.UnlessWithin(details.Access, 0, 1);
        if (isNew || details.MinTrophies != cartel.MinTrophies)
            cartel.MinTrophies = Refusal.UnlessWithin(
                details.MinTrophies,
                consts.cartelCreateMinPlayerTrophy,
                consts.cartelCreateMaxPlayerTrophy
            );
    }

    static MetaUTF8String Plain(string typed, int longest)
    {
        // Trimmed first, so that blanks at the ends don't count towards the length.
        var text = typed.Trim();
        ChatLines.RefuseUnlessPlain(text, longest);
        return new MetaUTF8String(text);
    }
}
