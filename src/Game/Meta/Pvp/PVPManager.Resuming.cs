using System.Collections;
using System.Text.Json;

// Lets a player go back to a match if his game had to restart in the middle of it.
public sealed partial class PVPManager
{
    const string sessionFileName = "pvpmip.json";

    static readonly TimeSpan MatchLifeTime = TimeSpan.FromSeconds(900);

    /// <summary>What is stored about a match in progress.</summary>
    /// <param name="u">The player's seat on the server.</param>
    /// <param name="f">The match's definition.</param>
    /// <param name="t">When the player joined it, in ticks of the server's clock.</param>
    public sealed record SessionInfo(string u, string f, long t);

    static string SessionPath => Path.Combine(Folders.Persistent, sessionFileName);

    public static void WriteSessionFile(PVPMatch match)
    {
        var info = new SessionInfo(match.MatchKey, match.PVPMatchDefinition.friendlyID, match.MatchCreateTime.Ticks);
        try
        {
            File.WriteAllText(SessionPath, UlvarJson.ToJson(info, UlvarJson.JsonLib.MapperJson));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[PVP] The match can't be resumed if the game has to begin anew: {error.Message}");
        }
    }

    public static void DeleteSessionFile()
    {
        try
        {
            File.Delete(SessionPath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[PVP] The last match is still on file: {error.Message}");
        }
    }

    /// <summary>
    /// Whether there is a match to go back to. After the program itself was restarted there never is, and the other player is
    /// told so.
    /// </summary>
    public bool SessionOpen(bool coldBoot)
    {
        if (!File.Exists(SessionPath))
            return false;
        var session = ReadSessionFile() is { } stored && Age(stored) <= MatchLifeTime ? stored : null;
        if (session != null && !coldBoot)
            return true;
        DeleteSessionFile();
        if (session != null)
            ProfileManager.Instance.RequestPvPLeave(session.u, static handle => handle.AckResponse());
        return false;

        static TimeSpan Age(SessionInfo session) => ProfileManager.Instance.GetServerTime() - new DateTime(session.t);
    }

    /// <summary>Resumes the open match, and lets its session start next.</summary>
    public RequestHandle ResumeOpenSession(bool coldBoot)
    {
        var result = new RequestHandle("ResumePVPOpenSession");
        var session = SessionOpen(coldBoot) ? ReadSessionFile() : null;
        if (session != null && GetPVPMatchDefinition(session.f) is { } definition)
            StartCoroutine(Resume(session, definition, result));
        else
            result.ResponseHandler(error: true);
        return result;
    }

    IEnumerator Resume(SessionInfo session, PVPMatchDefinition definition, RequestHandle result)
    {
        DeleteSessionFile(); // one attempt is enough
        if (!MissionManager.Instance.RegionDataLoaded(definition.missionRegion))
        {
            var loading = MissionManager.Instance.LoadRegionData(definition.missionRegion);
            yield return loading;
            if (loading.AckResponse())
            {
                result.ResponseHandler(error: true);
                yield break;
            }
        }
        var watch = ProfileManager.Instance.RequestPvPWatch(session.u);
        yield return watch;
        var search = !watch.AckResponse() && !watch.ResponseFail ? ProfileManager.Instance.PvpSearch : null;
        if (search != null)
        {
            GameSessionController.Instance.SetNextSession(GameSession.ToPlay(definition));
            sessionMatch = new PVPMatch(definition, search, PVPMatch.PaidBefore, session);
            // The definition is a new object, and learns from this call until when it was on offer.
            MatchScheduleManager
                .Instance.GetMatchScheduleEntry(msContextPVP1v1)
                ?.ScheduledMatch(sessionMatch.MatchCreateTime);
        }
        result.ResponseHandler(search == null);
    }

    static SessionInfo? ReadSessionFile()
    {
        try
        {
            var info = UlvarJson.ToObject<SessionInfo>(File.ReadAllText(SessionPath), UlvarJson.JsonLib.MapperJson);
            return info is { u.Length: > 0, f.Length: > 0, t: >= 0 } && info.t <= DateTime.MaxValue.Ticks ? info : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"[PVP] The last match can't be read, and is given up: {error.Message}");
            return null;
        }
    }
}
