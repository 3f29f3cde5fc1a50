namespace Ulvar;

/// <summary>Code points that the player can't type.</summary>
public sealed class OSKBlackList
{
    readonly List<(int Start, int End)> blackList = [];

    /// <summary>Excludes both ends too.</summary>
    public void AddRange(int startCodepoint, int endCodepoint) => blackList.Add((startCodepoint, endCodepoint));

    public bool IsValid(int codePoint)
    {
        foreach (var (start, end) in blackList)
        {
            if (codePoint >= start && codePoint <= end)
                return false;
        }
        return true;
    }
}
