/// <summary>The order in which the missions of a set open.</summary>
public static class MissionOrder
{
    /// <summary>The missions with a star, and the one after them, unless its condition hides it.</summary>
    public static IEnumerable<MetaMissionData> Open(
        IEnumerable<MetaMissionData> set,
        Func<MetaMissionData, bool> hasStar,
        Func<MetaMissionData, bool> isShown
    )
    {
        var follows = true;
        foreach (var mission in set)
        {
            var isWon = hasStar(mission);
            if (isWon || (follows && isShown(mission)))
                yield return mission;
            follows = isWon;
        }
    }
}
