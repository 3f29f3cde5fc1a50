namespace Vaskel;

/// <summary>A state of the mixer that the game switches on and off, such as quiet music under a voice.</summary>
public sealed class SoundPreset
{
    public string name = "";
    public SoundPresetVolume[] volumes = [];
    public float seconds = 0.2f; // to fade in and out
    public float lasts; // seconds until it ends by itself; 0 until the game switches it off

    internal bool on; // switched on by the game
    internal float left; // seconds until it ends
    internal bool held; // by an event that is playing
    internal readonly Glide weight = new(0);
}

public sealed class SoundPresetVolume
{
    public string group = "";
    public float volume = 1;
}
