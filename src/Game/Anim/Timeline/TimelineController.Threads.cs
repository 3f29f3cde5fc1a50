namespace Ulvar;

public sealed partial class TimelineController
{
    public TimelineThreadAnimation? GetThreadAnimation(int threadID) =>
        Array.Find(threadAnimations, thread => thread.threadID == threadID);

    /// <summary>
    /// The record of a thread that claims a number. One that was copied from another thread gets a copy of that thread's
    /// record, and one that nobody knows an empty record; both get a number of their own.
    /// </summary>
    public TimelineThreadAnimation ValidateThreadID(ref int threadID, TimelineThread thread)
    {
        var known = GetThreadAnimation(threadID);
        if (known?.threadComponent == thread)
            return known;
        threadID = threadAnimations.Length == 0 ? 1 : threadAnimations.Max(record => record.threadID) + 1;
        var added =
            known?.DeepClone(thread)
            ?? new TimelineThreadAnimation
            {
                threadComponent = thread,
                startTime = startTime,
                endTime = endTime,
            };
        added.threadID = threadID;
        threadAnimations = [.. threadAnimations, added];
        return added;
    }
}
