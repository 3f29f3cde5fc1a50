using Ulvar;

/// <summary>Lets links do what takes a name: play a range of its timeline, send a word to its script, or post a sound.</summary>
public sealed class TriggerAction : Trigger
{
    public string range = "";
    public string word = "";
    public string sound = ""; // audio event

    TimelineController? Timeline => SceneObject.GetBelow<TimelineController>();

    [TriggerFunction]
    public void PlayRange() => Timeline?.PlayRange(range);

    /// <summary>Has the timeline follow a timer.</summary>
    [TriggerFunction]
    public void ShowTime(float seconds) => Timeline?.Time = seconds;

    [TriggerFunction]
    public void SendWord() => Get<Messager>()?.MessageSend(word);

    /// <summary>Sends the word with a counter's value behind it.</summary>
    [TriggerFunction]
    public void SendNumber(int number) => Get<Messager>()?.MessageSend($"{word}{number}");

    [TriggerFunction]
    public void PostSound() => Audio.Post(sound, SceneObject);

    /// <summary>Lets the sound come from whoever has met a shape.</summary>
    [TriggerFunction]
    public void PostSoundAt(Collider other) => Audio.Post(sound, other.SceneObject);
}
