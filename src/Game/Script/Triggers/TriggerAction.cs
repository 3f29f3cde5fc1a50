using Ulvar;

/// <summary>Lets links play a range of its timeline, send a word to its script, or play a sound.</summary>
public sealed class TriggerAction : Trigger
{
    public string range = "";
    public string word = "";
    public string sound = ""; // audio event

    TimelineController? Timeline => SceneObject.GetBelow<TimelineController>();

    [TriggerFunction]
    public void PlayRange() => Timeline?.PlayRange(range);

    /// <summary>Sets the timeline to a timer's time.</summary>
    [TriggerFunction]
    public void ShowTime(float seconds) => Timeline?.Time = seconds;

    [TriggerFunction]
    public void SendWord() => Get<Messager>()?.MessageSend(word);

    /// <summary>Sends the word followed by a counter's value.</summary>
    [TriggerFunction]
    public void SendNumber(int number) => Get<Messager>()?.MessageSend($"{word}{number}");

    [TriggerFunction]
    public void PostSound() => Audio.Post(sound, SceneObject);

    /// <summary>Plays the sound at whatever has touched a shape.</summary>
    [TriggerFunction]
    public void PostSoundAt(Collider other) => Audio.Post(sound, other.SceneObject);
}
