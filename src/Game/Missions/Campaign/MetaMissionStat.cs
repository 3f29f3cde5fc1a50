/// <summary>What the player has achieved in all missions with one key, as stored by the server.</summary>
public sealed class MetaMissionStat
{
    public string Hash = ""; // the mission key
    public Dictionary<string, MetaUserStageData>? StageData; // by stage key
}

/// <summary>What the player has achieved in one mission.</summary>
public sealed class MetaUserStageData
{
    public uint o; // one bit for each objective that has been met
    public int s; // starts
    public int w; // wins
    public int l; // losses
    public int q; // quits
    public int a; // starts before the first win

    public int Stars => BitOperations.PopCount(o);

    public bool Achieved(int objective) => ((o >> objective) & 1) != 0;

    public override string ToString() => $"o : {o} s : {s} w : {w} l : {l} q : {q} a : {a}";
}
