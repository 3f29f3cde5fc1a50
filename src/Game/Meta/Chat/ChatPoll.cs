/// <summary>When to ask the server for news of a chat: soon after there was some, and then less and less often.</summary>
/// <param name="spans">Seconds: the shortest and longest wait, and what each check without news adds.</param>
public sealed class ChatPoll(Func<(int Least, int Most, int Step)> spans)
{
    const int LeastSpan = 1; // else an interval of 0, or one that the constants lack, would ask without a pause

    static int hurries; // of all chats together

    int hurriesHeeded = hurries;
    float nextCheck;
    int span;
    bool isForced;
    bool isRunning;

    /// <summary>Grows with each check that has ended.</summary>
    public int Count { get; private set; }

    /// <summary>For chats with badges, which are also checked while nobody reads them.</summary>
    public static (int Least, int Most, int Step) SpansFor(bool isViewing)
    {
        var consts = MetaConstsManager.metaConsts;
        return isViewing
            ? (
                consts.chatCartelMessagesRefresh_IntervalMin,
                consts.chatCartelMessagesRefresh_IntervalMax,
                consts.chatCartelMessagesRefresh_IntervalDelta
            )
            : (
                consts.chatNewPostCheck_IntervalMin,
                consts.chatNewPostCheck_IntervalMax,
                consts.chatNewPostCheck_IntervalDelta
            );
    }

    /// <summary>The next check of every chat comes at once.</summary>
    public static void HurryAll() => hurries++;

    /// <summary>The next check comes at once.</summary>
    public void Hurry() => isForced = true;

    /// <summary>Whether to ask now. If so, the caller calls <see cref="End"/> when the answer is there.</summary>
    public bool TryBegin()
    {
        var isDue = isForced || hurriesHeeded != hurries || nextCheck <= Time.UnscaledNow;
        if (isRunning || !isDue || !MenuController.InStableMode)
            return false;
        (isForced, hurriesHeeded) = (false, hurries);
        return isRunning = true;
    }

    public void End(bool hasNews)
    {
        var (least, most, step) = spans();
        least = Math.Max(least, LeastSpan);
        span = hasNews ? least : Math.Max(least, Math.Min(span + step, most));
        nextCheck = Time.UnscaledNow + span;
        isRunning = false;
        Count++;
    }

    /// <summary>For when the game boots again: answers from before won't come any more.</summary>
    public void Reset() => (isRunning, isForced, nextCheck, span) = (false, false, 0, 0);
}
