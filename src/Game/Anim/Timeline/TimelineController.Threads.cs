namespace Ulvar;

public sealed partial class TimelineController
{
    public int GetThreadAnimationCount() => threadAnimations.Length;

    /// <summary>-1 if no thread has this number.</summary>
    public int GetThreadAnimationIndex(int threadID) =>
        Array.FindIndex(threadAnimations, thread => thread.threadID == threadID);

    public TimelineThreadAnimation? GetThreadAnimation(int threadID) =>
        Array.Find(threadAnimations, thread => thread.threadID == threadID);

    public TimelineThreadAnimation? GetThreadAnimation(TimelineThread thread) =>
        Array.Find(threadAnimations, record => record.threadComponent == thread);

    /// <summary>
    /// The record of a thread with a given number. If the thread was copied from another, it gets a copy of that
    /// thread's record; an unknown thread gets an empty one. Both also get a new number.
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

    /// <summary>A number that no thread has ever had.</summary>
    public int GetNextFreeThreadID()
    {
        var free = nextFreeThreadID;
        foreach (var thread in threadAnimations)
            free = int.Max(free, thread.threadID + 1);
        nextFreeThreadID = free + 1;
        return free;
    }
}
