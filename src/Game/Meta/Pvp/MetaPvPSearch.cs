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

// UNFINISHED: the participants and their shots are not read.
/// <summary>A duel, as the server last told of it.</summary>
public sealed class MetaPvPSearch
{
    public string UID = "";
    public MetaPvPType Type;
    public int NTeams;
    public int NMembers; // of each team
    public int Map;
    public MetaPvPState State;
    public int Round;
    public ServerTime? StartTime; // of the round
}
