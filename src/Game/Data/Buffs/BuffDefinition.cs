/// <summary>One row of the buff table: which statistics a buff changes, how, and when.</summary>
public sealed class BuffDefinition : IStored
{
    public string friendlyID = "";
    public string[] modifyStats = [];
    public float[] defaultValues = []; // as many values as the buff needs
    public string[] conditions = []; // one for each statistic; an empty or missing condition always holds
    public string[] effects = []; // one for each statistic: "#5" sets, "+5%" scales, "+5" adds; "[0]" is the first value
    public string buffIcon = "";

    void IStored.OnAfterDeserialize()
    {
        friendlyID = GlobalStringCache.String(friendlyID);
        GlobalStringCache.Strings(modifyStats);
        GlobalStringCache.Strings(conditions);
        GlobalStringCache.Strings(effects);
    }
}
