namespace Ulvar;

public sealed partial class TimelineController
{
    public int GetThreadAnimationCount() => threadAnimations.Length;

    /// <summary>-1 for a number that no thread has.</summary>
    public int GetThreadAnimationIndex(int threadID) =>
        Array.FindIndex(threadAnimations, thread => thread.threadID == threadID);

    public TimelineThreadAnimation? GetThreadAnimation(int threadID) =>
        Array.Find(threadAnimations, thread => thread.threadID == threadID);

    public TimelineThreadAnimation? GetThreadAnimation(TimelineThread thread) =>
        Array.Find(threadAnimations, record => record.threadComponent == thread);

    /// <summary>
    /// The record of a thread that claims a number. One that was copied from another thread gets a copy of that thread's
    /// record, and one that nobody knows an empty record; both get a number of their own.
    /// </summary>
    public TimelineThreadAnimation ValidateThreadID(ref int threadID, TimelineThread thread)
    {
        var known = GetThreadAnimation(threadID);
        if (known?.threadComponent == thread)
            return known;
        threadID = GetNextFreeThreadID();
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

    /// <summary>A number that no thread has or had.</summary>
    public int GetNextFreeThreadID()
    {
        var free = nextFreeThreadID;
        foreach (var thread in threadAnimations)
            free = int.Max(free, thread.threadID + 1);
        nextFreeThreadID = free + 1;
        return free;
    }
}
