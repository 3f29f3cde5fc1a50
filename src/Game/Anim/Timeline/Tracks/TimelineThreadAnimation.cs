namespace Ulvar;

/// <summary>When a timeline's thread is present, and what it animates.</summary>
public sealed class TimelineThreadAnimation
{
    public TimelineThread? threadComponent;
    public int threadID; // unique within the timeline
    public float startTime;
    public float endTime = 30; // from this time on, the thread is no longer present
    public bool isHidden; // never present
    public TimelineAnimationProperty[] animationProperties = [];

    internal TimelineEvent? marker;
    internal bool plays; // whether the controller steps the thread

    internal bool Contains(float time) => !isHidden && startTime <= time && time < endTime;

    /// <summary>A copy for another thread, which uses that thread's components.</summary>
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

    /// <summary>Goes back to the nearest key of any animated value. False if there is none before the time.</summary>
    public bool FindPrevKeyframe(ref float localTime)
    {
        var (time, nearest) = (localTime, float.MinValue);
        var found = animationProperties.Count(property => property.FindPrevKeyframe(time, ref nearest)) > 0;
        localTime = found ? nearest : time;
        return found;
    }

    /// <summary>Goes on to the nearest key of any animated value. False if there is none after the time.</summary>
    public bool FindNextKeyframe(ref float localTime)
    {
        var (time, nearest) = (localTime, float.MaxValue);
        var found = animationProperties.Count(property => property.FindNextKeyframe(time, ref nearest)) > 0;
        localTime = found ? nearest : time;
        return found;
    }
}
