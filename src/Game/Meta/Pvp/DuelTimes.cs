/// <summary>
/// How long the games of a duel wait for each other. The server uses the same times, so that nobody is hit before his
/// own play has begun.
/// </summary>
public static class DuelTimes
{
    /// <summary>
    /// A full lobby becomes a match within this time. Whoever left it then would have lost that match; later, it is the
    /// host's fault if there is none.
    /// </summary>
    public static readonly TimeSpan UntilStart = TimeSpan.FromSeconds(3);

    /// <summary>
    /// From the start of a round until its players can shoot. The first starts when the later player has loaded the level.
    /// </summary>
    public static readonly TimeSpan Introduction = TimeSpan.FromSeconds(4);

    /// <summary>How long an opponent may be silent while he should be loading the level.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);
}
