namespace Ulvar;

/// <summary>When a thread of a timeline exists, and what it animates.</summary>
sealed class SerializationType_TimelineThreadAnimation : RecordForm<TimelineThreadAnimation>
{
    public SerializationType_TimelineThreadAnimation()
    {
        Key("tc", thread => thread.threadComponent);
        Key("tid", thread => thread.threadID);
        Key("st", thread => thread.startTime);
        Key("et", thread => thread.endTime);
        Key("h", thread => thread.isHidden);
        Key("ap", thread => thread.animationProperties);
    }
}
