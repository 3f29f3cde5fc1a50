using System.Text.Json;

// Each milestone is tracked only once for a player, whichever machine he uses: the server keeps the list.
public sealed partial class AnalyticsDataManager
{
    public static string GetClientData(ProfileManager.ClientDataIndex index) =>
        ProfileManager.Instance.FindCard("miscClientData")?.GenericStringA?.ElementAtOrDefault((int)index) ?? "";

    public static RequestHandle SetClientData(ProfileManager.ClientDataIndex index, string text) =>
        ProfileManager.Instance.RequestSetClientDataIndex([index], [text]);

    /// <summary>Tracks the milestones of the regions that the player has unlocked, and of his league.</summary>
    public RequestHandle UpdateMissionUACEvents()
    {
        var missions = MissionManager.Instance;
        var reached = missions
            .RegionIDs()
            .Take((int)ProfileManager.Instance.MaxUnlockedRegion + 1)
            .Select(region => missions.GetCampaign(region)?.uacEvent)
            .Append(LeagueManager.Instance.GetPlayerLeague()?.uacEvent);
        return UpdateUACEvents(reached.OfType<string>().Where(name => name.Length > 0));
    }

    /// <returns>The request that stores the longer list; a completed one if there is nothing to report.</returns>
    public RequestHandle UpdateUACEvents(IEnumerable<string> events)
    {
        var sent = GetUACClientData();
        var news = events.Except(sent).ToList();
        if (news.Count == 0 || !UlvarAdjustManager.Reports)
            return new RequestHandle("Empty UAC Handle", setWaiting: false, isComplete: true);
        foreach (var name in news)
        {
            if (Enum.IsDefined(typeof(UlvarAdjustManager.EventInds), name))
            {
                UlvarAdjustManager.LogEvent(Enum.Parse<UlvarAdjustManager.EventInds>(name));
                sent.Add(name);
            }
            else
            {
                Log.Error($"[UAC] Failed to find event ID : {name}");
            }
        }
        return SetClientData(ProfileManager.ClientDataIndex.UAC, ToJson(sent));
    }

    static List<string> GetUACClientData()
    {
        var text = GetClientData(ProfileManager.ClientDataIndex.UAC);
        try
        {
            return text.Length == 0 ? [] : UlvarJson.ToObject<List<string>>(text, UlvarJson.JsonLib.MapperJson) ?? [];
        }
        catch (JsonException error)
        {
            Log.Error($"[UAC] Failed to deserialize UAC client data {error.Message}");
            return [];
        }
    }
}
