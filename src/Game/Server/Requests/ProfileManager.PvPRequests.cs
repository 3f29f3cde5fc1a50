/*
 * Builds the requests that take a match from finding or joining, through the updates in the lobby
 * and in play, to its restart or end. Apart from RequestPvPFind, each names its match by the UID
 * that the caller passes, and nothing here remembers it between calls. The client data are passed
 * on as they are. Rotations become two texts and shots become JSON, because a message carries only
 * texts, integers and ids.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

// The server answers each of these with the state of the match, which is stored in PvpSearch.
public partial class ProfileManager
{
    /// <summary>
    /// Mode, map, teams and members are neighbouring bytes that the compiler can't tell apart, so
    /// they are handed over by name. Keep it so when adding a value.
    /// </summary>
    public RequestHandle RequestPvPFind(
        MetaPvPType type,
        byte mode,
        byte map,
        byte numTeams,
        byte numMembers,
        bool create,
        bool locked,
        string clientData,
        string clientData2,
        string clientData3,
        int energy,
        Done? del = null
    ) =>
        Send(
            RequestNames.PvPFind,
            Named(
                new PvPFind(
                    clientData,
                    clientData2,
                    clientData3,
                    Type: (int)type,
                    Map: map,
                    Teams: numTeams,
                    Members: numMembers,
                    Create: create,
                    Mode: mode,
                    Energy: energy,
                    Locked: locked
                )
            ),
            del
        );

    /// <summary>
    /// The record takes bot before energy, the reverse of this method's parameters.
    /// </summary>
    public RequestHandle RequestPvPJoin(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        int energy,
        bool bot,
        Done? del = null
    ) => Send(RequestNames.PvPJoin, Named(new PvPJoin(UID, clientData, clientData2, clientData3, bot, energy)), del);

    public RequestHandle RequestPvPLeave(string UID, Done? del = null) => Send(RequestNames.PvPLeave, With([UID]), del);

    public RequestHandle RequestPvPHeartBeat(string UID, Done? del = null) =>
        Send(RequestNames.PvPHeartBeatQ, With([UID]), del);

    public RequestHandle RequestPvPWatch(string UID, Done? del = null) =>
        Send(RequestNames.PvPWatchQ, With([UID]), del);

    /// <summary>
    /// Start, kick index, team and cover point go out with each call. There is no null for
    /// "unchanged", so the caller has to choose a value for all four.
    /// </summary>
    public RequestHandle RequestPvPUpdate(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        bool start,
        int kickIndex,
        int team,
        int coverPoint,
        Done? del = null
    ) =>
        Send(
            RequestNames.PvPUpdate,
            Named(
                new PvPUpdate(
                    UID,
                    clientData,
                    clientData2,
                    clientData3,
                    Start: start,
                    KickIndex: kickIndex,
                    Team: team,
                    CoverPoint: coverPoint
                )
            ),
            del
        );

    /// <summary>
    /// The match goes into the text list and the trophies into the number list.
    /// </summary>
    public RequestHandle RequestPvPMatchStart(string UID, int loseTrophy, Done? del = null) =>
        Send(RequestNames.PvPMatchStart, With([UID], [loseTrophy]), del);

    /// <param name="rot">Yaw and pitch.</param>
    public RequestHandle RequestPvPMatchUpdate(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        float[] rot,
        MetaPvPShotRequest[] shots,
        Done? del = null
    ) => Send(RequestNames.PvPMatchUpdate, MatchUpdate(UID, clientData, clientData2, clientData3, rot, shots), del);

    /// <summary>
    /// Carries the same content as RequestPvPMatchUpdate, built by the same helper. Only the type
    /// differs: it ends in Q, so Send takes the quick path.
    /// </summary>
    public RequestHandle RequestPvPMatchUpdateQuick(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        float[] rot,
        MetaPvPShotRequest[] shots,
        Done? del = null
    ) => Send(RequestNames.PvPMatchUpdateQ, MatchUpdate(UID, clientData, clientData2, clientData3, rot, shots), del);

    /// <summary>
    /// Needs yaw at index 0 and pitch at index 1; a shorter array throws before anything is queued.
    /// No shots are sent.
    /// </summary>
    public RequestHandle RequestPvPMatchRespawn(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        float[] rot,
        Done? del = null
    ) =>
        Send(
            RequestNames.PvPMatchRespawn,
            Named(new PvPMatchRespawn(UID, clientData, clientData2, Yaw: $"{rot[0]}", Pitch: $"{rot[1]}", clientData3)),
            del
        );

    public RequestHandle RequestPvPMatchRestart(string UID, Done? del = null) =>
        Send(RequestNames.PvPMatchRestart, With([UID]), del);

    /// <summary>
    /// The match comes first and the result follows as JSON in the same text list.
    /// </summary>
    public RequestHandle RequestPvPMatchEnd(string UID, MetaEndMissionData data, Done? del = null) =>
        Send(RequestNames.PvPMatchEnd, With([UID, AsJson(data)]), del);

    /// <summary>
    /// Shared by the ordinary and the quick update, so a change here alters both. A rotation of 90
    /// and 5 becomes the texts "90" and "5", and entries after the second are ignored. The whole
    /// array of shots travels as one text.
    /// </summary>
    static CardMessageMulti MatchUpdate(
        string match,
        string data,
        string data2,
        string data3,
        float[] rot,
        MetaPvPShotRequest[] shots
    ) =>
        Named(
            new PvPMatchUpdate(match, data, data2, Yaw: $"{rot[0]}", Pitch: $"{rot[1]}", Shots: AsJson(shots), data3)
        );
}
