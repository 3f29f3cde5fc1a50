/// <summary>One session of play: facts about the player, and actions that have no event of their own.</summary>
/// <remarks>The public members are what a snapshot contains.</remarks>
public sealed class SessionData
{
    public string UserId = ""; // empty before the session starts and after it ends
    public int SamplingAssignment; // from 0 to 99, always the same for a player
    public DateTime StartTime,
        EndTime;
    public double Duration; // seconds
    public double EarlierPlay; // total seconds of all earlier sessions
    public long ActiveDay;
    public string NotifType = "",
        NotifContext = "",
        XpromoFollowed = "";

    /// <summary>How often each id occurred, for each counter in the session's report.</summary>
    public Dictionary<string, Dictionary<string, int>> Counters = [];
    public Dictionary<string, int> ModeChanges = [];
    public List<List<string>> XpromoMap = [],
        XpromoPopup = [];

    /// <summary>The user properties, by the names used when sending them.</summary>
    public Dictionary<string, object?> UserProps = [];

    readonly HashSet<string> unsent = [];

    /// <summary>Sets a user property. If it has changed, it is sent with the next event.</summary>
    public void Set(string name, object? value)
    {
        if (UserProps.TryGetValue(name, out var old) && Equals(old, value))
            return;
        UserProps[name] = value;
        unsent.Add(name);
    }

    public void Count(string counter, string id)
    {
        Counters.TryAdd(counter, []);
        Counters[counter][id] = Counters[counter].GetValueOrDefault(id) + 1;
    }

    public void DirtyUserProps() => unsent.UnionWith(UserProps.Keys);

    /// <summary>Sends an event, preceded by the user properties that have changed since the last one.</summary>
    public void DoLogEvent(string name, IReadOnlyDictionary<string, object?> properties)
    {
        Set("user_id", UserId);
        Set("session_time", Math.Round(Duration, 2));
        Set("in_app_time", Math.Round(EarlierPlay + Duration, 2));
        var changed = unsent.ToDictionary(property => property, property => UserProps[property]);
        unsent.Clear();
        if (changed.ContainsKey("user_id"))
            UlvarAmplitude.SetUserId(UserId);
        if (changed.Count > 0)
            UlvarAmplitude.SetUserProperties(changed);
        UlvarAmplitude.LogEvent(name, properties);
    }

    public void End() => UserId = "";
}
