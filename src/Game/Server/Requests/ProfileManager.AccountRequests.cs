/*
 * Builds the requests about the player's account, profile and client data. Each request method
 * packs its arguments and hands them to Send with the caller's callback, and some add a handler
 * that stores what the reply carries. Creating a profile yields the id and secret with which later
 * logins identify the player. Both creation and login set the session id, which
 * FillCardMessageRequest puts into later requests, and the nonce against which HandleMessages
 * checks replies.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

public partial class ProfileManager
{
    /// <summary>
    /// The second number in the reply to a creation: 0 if the account's existing profile was
    /// returned, 1 if a new one was made.
    /// </summary>
    const int WasRecovered = 0;
    const int WasCreated = 1;

    /// <summary>Data that the game stores on the server for itself.</summary>
    public enum ClientDataIndex
    {
        /// <summary>
        /// These numbers are sent to the server as slot indices, so renumbering a member would make
        /// it refer to another slot's data.
        /// </summary>
        Tutorial = 0,
        Analytics = 1,
        UAC = 2,
    }

    static string DeviceModel => UlvarAnalyticsManager.GetDeviceModel();

    static string Country => UlvarAnalyticsManager.GetCountry();

    public RequestHandle RequestServerStatus(Done? del = null) =>
        Send(RequestNames.Connect, Named(new Connect(ClientVersion, DeviceModel, Country)), del);

    /// <param name="GameCentreID">The account that the player is signed in to; empty if there is none.</param>
    public RequestHandle RequestLogIn2(string GameCentreID, string provider, Done? del = null) =>
        Send(RequestNames.LogIn, Introduce(GameCentreID, provider, profileSecret), del, OnLoggedIn);

    /// <summary>If the account already has a profile, the server returns that one.</summary>
    public RequestHandle RequestCreateProfile2(string GameCentreID, string provider, Done? del = null) =>
        Send(
            RequestNames.CreateProfile,
            Introduce(GameCentreID, provider, secret: null),
            del,
            reply => OnProfileGiven(reply, GameCentreID)
        );

    /// <summary>
    /// Stores the answer in the same property that a login sets, so whichever reply comes last
    /// determines ProfilePermutation.
    /// </summary>
    public RequestHandle RequestQueryGameCentre2RH(string GameCentreID, string provider, Done? del = null) =>
        Send(
            RequestNames.QueryGameCentre,
            Named(new QueryGameCentre(GameCentreID, provider)),
            del,
            reply => ProfilePermutation = reply.I[0]
        );

    public RequestHandle deprecatedRequestServerTime(Done? del = null) => Send(RequestNames.Time, Nothing(), del);

    public RequestHandle RequestHotTweak(Done? del = null) =>
        Send("HotTweak", With([ClientVersion]), del, static reply => MetaHotConstsManager.UpdateData(reply.D));

    /// <summary>
    /// The handler takes no reply because the profile itself arrives as a record, which
    /// HandleMessages stores.
    /// </summary>
    public RequestHandle RequestProfile(Done? del = null) =>
        Send(RequestNames.Profile, Nothing(), del, onSuccess: ResolveExperiments, id: "RequestProfile");

    /// <summary>
    /// Changes nothing locally: GetName returns the old name until a new profile record arrives.
    /// </summary>
    public RequestHandle RequestProfileRename(string name, Done? del = null) =>
        Send(RequestNames.ProfileRename, With(Encoded(name)), del);

    public RequestHandle RequestProfileRegisterFB(string FBID, Done? del = null) =>
        Send(RequestNames.RegisterFB, With([FBID]), del);

    public RequestHandle RequestProfileRegisterFBLike(Done? del = null) =>
        Send(RequestNames.RegisterFBLike, Nothing(), del);

    public RequestHandle RequestProfileLocationChange(int locationIndex, Done? del = null) =>
        Send(RequestNames.ProfileLocationChange, With(i: [locationIndex]), del);

    public RequestHandle RequestGetCards(Done? del = null) => Send(RequestNames.GetCards, Nothing(), del);

    /// <summary>
    /// The parameter hides the field of the same name, so this sends the id that the caller chose,
    /// not the player's own.
    /// </summary>
    public RequestHandle RequestPeekProfile(MetaID profileID, Done? del = null) =>
        Send(RequestNames.ProfilePeek, With(u: [profileID]), del, KeepPeek);

    public RequestHandle RequestSetClientData(IEnumerable<string> data, Done? del = null) =>
        Send(RequestNames.SetClientData, With([.. data]), del);

    /// <summary>
    /// Slots travel as plain numbers: Tutorial and UAC become [0, 2]. A null index passes null
    /// instead of an empty array.
    /// </summary>
    public RequestHandle RequestSetClientDataIndex(
        IEnumerable<ClientDataIndex>? index,
        IEnumerable<string> data,
        Done? del = null
    ) => Send(RequestNames.SetClientData2, With([.. data], index?.Select(static slot => (int)slot).ToArray()), del);

    public RequestHandle RequestRedeemInvite(string inviteCode, Done? del = null) =>
        Send(RequestNames.RedeemInvite, With([inviteCode]), del);

    public RequestHandle RequestGenerateCode(Done? del = null) =>
        Send(RequestNames.GenerateCode, Nothing(), del, KeepTransferCode);

    /// <summary>
    /// Only looks: the reply fills ProfilePeek, and the player's own ids stay as they are.
    /// RequestTransferProfile sends the same arguments to carry out the transfer.
    /// </summary>
    public RequestHandle RequestVerifyCode(string code, string GameCentreID, string provider, Done? del = null) =>
        Send(RequestNames.VerifyCode, Named(new TransferProfile(code, Account: GameCentreID, provider)), del, KeepPeek);

    /// <summary>
    /// The reply replaces the TransferCode that RequestGenerateCode may have stored, as both share
    /// that holder.
    /// </summary>
    public RequestHandle RequestTransferProfile(string code, string GameCentreID, string provider, Done? del = null) =>
        Send(
            RequestNames.TransferProfile,
            Named(new TransferProfile(code, Account: GameCentreID, provider)),
            del,
            KeepTransferCode
        );

    public RequestHandle RequestRegisterNotifications(int notifFlags, string notifPushID, Done? del = null) =>
        Send(RequestNames.RegisterNotifications, With([notifPushID], [notifFlags]), del);

    /// <param name="banType">0 bans from the game, 1 from the chat.</param>
    /// <param name="duration">In days.</param>
    public RequestHandle RequestBanProfile(MetaID uid, int banType, int duration, Done? del = null) =>
        Send(RequestNames.BanProfile, Named(new BanProfile(From: banType, Days: duration, uid)), del);

    static void ResolveExperiments()
    {
        MetaConstsManager.ConcreteABTests();
        MetaHotConstsManager.ConcreteABTests();
    }

    /// <summary>
    /// Login and creation share this form; creation passes a null secret, as the server has yet to
    /// hand one out. Versions are read when the request is built, and HotTweakVersion is 0 while no
    /// hot constants are loaded.
    /// </summary>
    CardMessageMulti Introduce(string account, string provider, MetaID? secret) =>
        Named(
            new Introduction(
                ClientVersion,
                Unused: "",
                DeviceModel,
                Country,
                account,
                provider,
                TweakVersion,
                HotTweakVersion,
                secret
            )
        );

    /// <summary>
    /// Expects at least two texts, session then public id, and two numbers, nonce then permutation;
    /// further entries are ignored. A shorter reply throws before any field is set. The profile id
    /// and secret stay unchanged, since a login doesn't issue them.
    /// </summary>
    void OnLoggedIn(CardMessageResponse reply)
    {
        if (reply is not { S: [var session, var publicID, ..], I: [var nonce, var permutation, ..] })
            throw new InvalidDataException("The reply to the login is incomplete");
        (sessionID, analID, ProfilePermutation) = (session, publicID, permutation);
        Server.SetMsgNonce(nonce);
        // A login can set this flag but not clear it, so a link noted by OnProfileGiven survives
        // the logins that follow.
        profileLinked |= GetProfilePermutationEnum() == ProfilePermutationEnum.AuthAccountJustLinkedToThisProf;
    }

    /// <summary>
    /// The order of the four texts matters: id, session, secret, public id. All are checked for
    /// presence before the first assignment, so an incomplete reply can't leave a new id beside an
    /// old secret.
    /// </summary>
    void OnProfileGiven(CardMessageResponse reply, string account)
    {
        if (reply is not { S: [var id, var session, var secret, var publicID, ..], I: [var nonce, var origin, ..] })
            throw new InvalidDataException("The new profile is incomplete");
        (profileID, sessionID, profileSecret, analID) = (id, session, secret, publicID);
        Server.SetMsgNonce(nonce);
        // Must follow the assignment above, because it saves the new id and secret from the
        // fields.
        ServerDataManager.SaveUID(profileID, profileSecret);
        profileCreated = origin == WasCreated;
        // Origin 1 with an account gives created and linked; origin 1 without one gives created
        // alone. Origin 0 gives recovered alone, and any other number clears all three flags.
        profileLinked = profileCreated && account.Length > 0;
        profileRecovered = origin == WasRecovered;
    }

    /// <summary>
    /// Serves both peeking and code verification, so the later reply replaces the earlier one.
    /// </summary>
    void KeepPeek(CardMessageResponse reply) => ProfilePeek = reply.Payload<MetaProfilePeek>();

    void KeepTransferCode(CardMessageResponse reply) => TransferCode = reply.Payload<MetaTransferCode>();
}
