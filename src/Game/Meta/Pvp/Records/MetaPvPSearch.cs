public enum MetaPvPType
{
    Team = 0,
    TimedTeam = 1,
}

public enum MetaPvPState
{
    Waiting = 0,
    Playing = 1,
    Finished = 2,
}

/// <summary>A match between players, as the server last told of it. Everybody gets the same record.</summary>
public sealed class MetaPvPSearch
{
    public string UID = "";
    public ServerTime? CreateTime;
    public ServerTime? UpdateTime;
    public MetaPvPType Type;
    public int NTeams;
    public int NMembers; // of each team
    public int Map;
    public MetaPvPState State;
    public int Round; // counts from 0
    public ServerTime? StartTime; // of the round
    public ServerTime? BotTime; // when the practice bot takes the free place; null if it won't
    public List<MetaPvPProfile> Profiles = []; // shots and events name participants by their place here
    public List<MetaPvPShot>? Shots; // of the whole match; it only grows

    public override string ToString() =>
        $"UID\n{UID}\n\nType {Type}\nMax Teams {NTeams}\nMax Members {NMembers}\nMap {Map}\nState {State}\n"
        + $"StartTime\n{StartTime}\n";
}
