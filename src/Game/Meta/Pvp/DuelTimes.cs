/// <summary>
/// How long the games of a duel wait for each other. The server counts the same, so that nobody is hit before his own play
/// has begun.
/// </summary>
public static class DuelTimes
{
    /// <summary>From the start of any round but the first until its players can shoot.</summary>
    public static readonly TimeSpan Introduction = TimeSpan.FromSeconds(4);

    /// <summary>For an opponent who never says that he has loaded the level, since he was last heard.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>From the moment at which the later of the two is ready for the first round until both know of it.</summary>
    public static TimeSpan UntilBothKnow(MetaConsts consts) =>
        2 * TimeSpan.FromMilliseconds(consts.pvpMatchUpdateFrequency);
}
