/*
 * Builds the requests about cartels: their chat, founding, search, joining, membership and ranks.
 * A method packs its values by position into lists of texts, numbers and ids with With, or through
 * a record with Named, then hands them to Send and returns the handle at once. The lists built by
 * With carry no names, so the order inside them is part of the protocol. Chat history from a reply
 * goes into cartelChat and a membership goes into CartelMember; both are filled only when the
 * reply comes, so wait for the handle before reading them.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

public partial class ProfileManager
{
    public RequestHandle RequestCartelChatPutNew(IEnumerable<string> strs, Done? del = null) =>
        Send(RequestNames.CartelChatPut2, With(Encoded(strs)), del);

    /// <summary>
    /// The hash is read when this is called, not when the request leaves the queue, so two calls
    /// made before a reply is merged can carry the same one. The answer is merged through
    /// DeltaChatMessages instead of being stored as a new chat.
    /// </summary>
    public RequestHandle RequestCartelChatGetAll(int numMessages, Done? del = null) =>
        Send(
            RequestNames.CartelChatGetAllQ,
            With([cartelChat.chatHash], [numMessages]),
            del,
            reply => cartelChat.DeltaChatMessages(reply.Payload<MetaChatMessageAll>())
        );

    /// <summary>For single messages; <see cref="ChatMessages"/> holds them afterwards.</summary>
    public RequestHandle RequestCartelUpdateChat(IEnumerable<MetaID> messageInternalIDs, Done? del = null) =>
        Send(RequestNames.CartelChatGetItems, With(u: messageInternalIDs), del);

    /// <summary>
    /// Icon, access, trophies and location are all plain integers in the record, so they are passed
    /// by name: the compiler would not notice two of them swapped. Access travels as its enum
    /// number, so renumbering MetaCartel.Accessibility changes what is sent.
    /// </summary>
    public RequestHandle RequestCreateCartel3(
        string name,
        string motto,
        int icon,
        MetaCartel.Accessibility access,
        int minTrophies,
        int location,
        Done? del = null
    ) =>
        Send(
            RequestNames.CreateCartel3,
            Named(
                new CreateCartel(
                    new(name),
                    new(motto),
                    Icon: icon,
                    Access: (int)access,
                    MinTrophies: minTrophies,
                    Location: location
                )
            ),
            del
        );

    /// <summary>
    /// Takes no name, unlike the request that creates a cartel. All five values go out on each call
    /// and none can be left out, so a caller who changes just the motto still has to pass the other
    /// four.
    /// </summary>
    public RequestHandle RequestChangeCartelDetails3(
        string motto,
        int icon,
        MetaCartel.Accessibility access,
        int minTrophies,
        int location,
        Done? del = null
    ) =>
        Send(
            RequestNames.ChangeCartelDetails3,
            Named(
                new ChangeCartelDetails(
                    new(motto),
                    Icon: icon,
                    Access: (int)access,
                    MinTrophies: minTrophies,
                    Location: location
                )
            ),
            del
        );

    /// <summary>Sets the message of the day. An empty text takes it down.</summary>
    public RequestHandle RequestCartelMotdPut(string msg, Done? del = null) =>
        Send(RequestNames.CartelMotdPut, With(Encoded(msg)), del);

    public RequestHandle RequestFindRandomCartels(int numToReturn, Done? del = null) =>
        Send(RequestNames.RandomCartels, With(i: [numToReturn]), del);

    public RequestHandle RequestSearchCartel(string name, int numToReturn, Done? del = null) =>
        Send(RequestNames.CartelSearch2, With(Encoded(name), [numToReturn]), del);

    public RequestHandle RequestLeaveCartel(Done? del = null) => Send(RequestNames.LeaveCartel, Nothing(), del);

    /// <summary>
    /// Passes no handler for the result, so this call does not fill CartelMember from its reply;
    /// RequestCartelMember and RequestCartelMemberUpdate do that.
    /// </summary>
    public RequestHandle RequestJoinCartel(MetaID internalID, Done? del = null) =>
        Send(RequestNames.JoinCartel, With(u: [internalID]), del);

    public RequestHandle RequestRequestJoinCartel(MetaID internalID, string requestMessage, Done? del = null) =>
        Send(RequestNames.CartelChatRequestJoin, With(Encoded(requestMessage), u: [internalID]), del);

    public RequestHandle RequestCartelData(MetaID internalID, Done? del = null) =>
        Send(RequestNames.CartelDataQ, With(u: [internalID]), del);

    /// <summary>For what members have given to the cartel; <see cref="CartelCards"/> holds it afterwards.</summary>
    public RequestHandle RequestCartelCards(MetaID internalID, Done? del = null) =>
        Send(RequestNames.CartelCardsQ, With(u: [internalID]), del);

    /// <summary>Gives the cartel one copy of a perk or of gear for each name.</summary>
    public RequestHandle RequestCartelDonate(IEnumerable<string> fids, Done? del = null) =>
        Send(RequestNames.CartelDonate, With([.. fids]), del);

    public RequestHandle RequestCartelMembers(MetaID internalID, Done? del = null) =>
        Send(RequestNames.CartelMembers, With(u: [internalID]), del);

    /// <summary>
    /// The type ends in Q, so Send takes the quick path, while RequestCartelMemberUpdate goes
    /// through the ordinary queue. Both store their reply in the same way.
    /// </summary>
    public RequestHandle RequestCartelMember(Done? del = null) =>
        Send(RequestNames.CartelMemberQ, Nothing(), del, KeepMembership);

    public RequestHandle RequestCartelMemberUpdate(Done? del = null) =>
        Send(RequestNames.CartelMemberUpdate, Nothing(), del, KeepMembership);

    /// <param name="internalID">The id of the membership, not of the player.</param>
    public RequestHandle RequestChangeCartelMemberRank(MetaID internalID, MetaCartelRank rank, Done? del = null) =>
        Send(RequestNames.ChangeCartelMemberRank, With(i: [(int)rank], u: [internalID]), del);

    public RequestHandle RequestCartelInviteMember(MetaID profileID, string inviteMessage, Done? del = null) =>
        Send(RequestNames.CartelInviteMember, With(Encoded(inviteMessage), u: [profileID]), del);

    /// <summary>
    /// The answer travels as a number: accepting sends 1 and refusing sends 0, next to the one id
    /// in the id list.
    /// </summary>
    public RequestHandle RequestActionJoinCartelRequest(MetaID internalID, bool accept, Done? del = null) =>
        Send(RequestNames.CartelActionRequest, With(i: [Flag(accept)], u: [internalID]), del);

    /// <summary>
    /// Runs for each result in a reply and replaces the whole membership, so the last result stays.
    /// </summary>
    void KeepMembership(CardMessageResponse reply) => CartelMember = reply.Payload<MetaCartelMember>();
}
