using Done = System.Action<RequestHandle>;

// The server answers each of these with the state of the match, which goes to PvpSearch.
public partial class ProfileManager
{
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
            "PvPFind",
            With(
                [clientData, clientData2, clientData3],
                [(int)type, map, numTeams, numMembers, Flag(create), mode, energy, Flag(locked)]
            ),
            del
        );

    public RequestHandle RequestPvPJoin(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        int energy,
        bool bot,
        Done? del = null
    ) => Send(RequestNames.PvPJoin, With([UID, clientData, clientData2, clientData3], [Flag(bot), energy]), del);

    public RequestHandle RequestPvPLeave(string UID, Done? del = null) => Send(RequestNames.PvPLeave, With([UID]), del);

    public RequestHandle RequestPvPHeartBeat(string UID, Done? del = null) =>
        Send(RequestNames.PvPHeartBeatQ, With([UID]), del);

    public RequestHandle RequestPvPWatch(string UID, Done? del = null) =>
        Send(RequestNames.PvPWatchQ, With([UID]), del);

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
            "PvPUpdate",
            With([UID, clientData, clientData2, clientData3], [Flag(start), kickIndex, team, coverPoint]),
            del
        );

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

    public RequestHandle RequestPvPMatchUpdateQuick(
        string UID,
        string clientData,
        string clientData2,
        string clientData3,
        float[] rot,
        MetaPvPShotRequest[] shots,
        Done? del = null
    ) => Send(RequestNames.PvPMatchUpdateQ, MatchUpdate(UID, clientData, clientData2, clientData3, rot, shots), del);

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
            With([UID, clientData, clientData2, $"{rot[0]}", $"{rot[1]}", clientData3]),
            del
        );

    public RequestHandle RequestPvPMatchRestart(string UID, Done? del = null) =>
        Send(RequestNames.PvPMatchRestart, With([UID]), del);

    public RequestHandle RequestPvPMatchEnd(string UID, MetaEndMissionData data, Done? del = null) =>
        Send(RequestNames.PvPMatchEnd, With([UID, AsJson(data)]), del);

    static CardMessageMulti MatchUpdate(
        string match,
        string data,
        string data2,
        string data3,
        float[] rot,
        MetaPvPShotRequest[] shots
    ) => With([match, data, data2, $"{rot[0]}", $"{rot[1]}", AsJson(shots), data3]);
}
