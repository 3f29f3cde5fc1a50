/// <summary>Follows the wait for a part's next level, in whole seconds.</summary>
struct Delivery(WeaponPartCardDefinition? part)
{
    const int NotLookedYet = -1;

    long shownSeconds = NotLookedYet;

    /// <summary>As of the last tick.</summary>
    public TimeSpan Left { get; private set; }

    public readonly bool IsUnderWay => Left > TimeSpan.Zero;

    /// <returns>Whether there is something new to show since the last tick.</returns>
    public bool Tick()
    {
        Left = part == null ? TimeSpan.Zero : WeaponManager.Instance.GetPartTimeToLevelUp(part);
        var before = shownSeconds;
        shownSeconds = (long)Math.Ceiling(Left.TotalSeconds);
        return shownSeconds != before;
    }
}
