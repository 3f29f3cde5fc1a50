using System.Collections;

// Finds an opponent, and fills the lobby if nobody comes.
public sealed partial class PVPManager
{
    /// <summary>Joins the lobby of a waiting player, or opens one. On success it becomes the session's match.</summary>
    /// <param name="create">Opens a lobby that nobody else can join.</param>
    /// <param name="cost">The energy that the player stakes.</param>
    public RequestHandle CreateJoinLobby(
        PVPMatchDefinition def,
        string name,
        string analID,
        string analClanID,
        List<string> skinParts,
        string weapon,
        PVPSessionBuffs buffs,
        bool create,
        int cost
    )
    {
        var result = new RequestHandle("CreateJoinLobby");
        var data = new PVPClientData(0, new(name), analID, analClanID, skinParts, weapon, buffs);
        StartCoroutine(Find());
        return result;

        IEnumerator Find()
        {
            var request = ProfileManager.Instance.RequestPvPFind(
                MetaPvPType.TimedTeam,
                def.MatchModes,
                def.MatchMap,
                PVPMatchDefinition.NumTeams,
                PVPMatchDefinition.NumTeamMembers,
                create,
                locked: false,
                data.ToJson(),
                "",
                "",
                cost
            );
            yield return request;
            var found = !request.AckResponse() && !request.ResponseFail ? ProfileManager.Instance.PvpSearch : null;
            if (found != null)
            {
                sessionMatch = new PVPMatch(def, found, cost, session: null);
                sessionMatch.PVPLog($"found\n{found}");
            }
            result.ResponseHandler(found == null);
        }
    }

    /// <summary>Gives the free seats of the session's match to bots, and starts it.</summary>
    public RequestHandle FinalizeLobby()
    {
        var result = new RequestHandle("FinalizeLobby");
        if (sessionMatch is { } match)
            StartCoroutine(Fill(match, result));
        else
            result.ResponseHandler(error: true);
        return result;
    }

    static IEnumerator Fill(PVPMatch match, RequestHandle result)
    {
        match.CloseMatch();
        while (match.FlushRequestsInFlight > 0)
            yield return null;
        for (var free = match.EmptySlots; free > 0; free--)
        {
            var joining = match.BotJoinLobby();
            yield return joining;
            if (!joining.AckResponse())
                continue;
            result.ResponseHandler(error: true);
            yield break;
        }
        var starting = match.StartMatch();
        yield return starting;
        result.ResponseHandler(starting.AckResponse());
    }
}
