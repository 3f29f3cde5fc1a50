namespace Ulvar;

/// <summary>When a thread of a timeline is there, and what it animates.</summary>
public sealed class TimelineThreadAnimation
{
    public TimelineThread? threadComponent;
    public int threadID; // unique within the timeline
    public float startTime;
    public float endTime = 30; // the thread is gone at this time
    public bool isHidden; // never there
    public TimelineAnimationProperty[] animationProperties = [];

    internal TimelineEvent? marker;
    internal bool plays; // whether the controller steps the thread

    internal bool Contains(float time) => !isHidden && startTime <= time && time < endTime;

    /// <summary>The same for another thread, whose own components take the places of this one's.</summary>
    public TimelineThreadAnimation DeepClone(TimelineThread thread) =>
        new()
        {
            threadComponent = thread,
            threadID = threadID,
            startTime = startTime,
            endTime = endTime,
            isHidden = isHidden,
            animationProperties = Array.ConvertAll(animationProperties, property => property.DeepClone(thread)),
        };

    /// <summary>Goes back to the nearest key of all that is animated; false if there is none before the time.</summary>
    public bool FindPrevKeyframe(ref float localTime)
    {
        var (time, nearest) = (localTime, float.MinValue);
        var found = animationProperties.Count(property => property.FindPrevKeyframe(time, ref nearest)) > 0;
        localTime = found ? nearest : time;
        return found;
    }

    /// <summary>Goes on to the nearest key of all that is animated; false if there is none after the time.</summary>
    public bool FindNextKeyframe(ref float localTime)
    {
        var (time, nearest) = (localTime, float.MaxValue);
        var found = animationProperties.Count(property => property.FindNextKeyframe(time, ref nearest)) > 0;
        localTime = found ? nearest : time;
        return found;
    }
}
